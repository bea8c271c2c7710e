#pragma once

#include "CMainMenu.h"

// The older lobby of Dou Di Zhu: the venues that were kept, and the tables of the three games.
class CMainMenuDUV : public CMainMenu {
public:
    static CMainMenuDUV* create();

    void initXiaolaba() override {}

private:
    void fillGameListManager() override;
};
