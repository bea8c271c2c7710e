#pragma once

#include "CMainMenuJV.h"

// The lobby of this edition, the one that is shown: its own venues, and the
// tables of the three games.
class CMainMenuDDZJV : public CMainMenuJV {
public:
    static CMainMenuDDZJV* create();

protected:
    void fillGameListManager() override;
};
