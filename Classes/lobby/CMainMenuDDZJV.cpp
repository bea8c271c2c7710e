/*
 * Makes this edition's lobby and fills its game list through keepVenues.
 */
#include "CMainMenuDDZJV.h"

#include "BuiltInVenues.h"

using namespace engine;

CMainMenuDDZJV* CMainMenuDDZJV::create() { return make<CMainMenuDDZJV>(); }

void CMainMenuDDZJV::fillGameListManager() { keepVenues(); }
