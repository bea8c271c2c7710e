#pragma once

#include "CMainMenuJV.h"

// The lobby of this edition, the one that is shown.
class CMainMenuDDZJV : public CMainMenuJV {
public:
    static CMainMenuDDZJV* create();
};
