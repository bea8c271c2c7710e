#include "CMainMenuDDZJV.h"

using namespace engine;

CMainMenuDDZJV* CMainMenuDDZJV::create() { return make<CMainMenuDDZJV>(); }
