#pragma once

#include "engine/Layer.h"

// The lobby: the first screen, and the one every way back leads to.
class CMainMenuJV : public engine::Layer {
public:
    bool init() override;

private:
    void addBackground();
};
