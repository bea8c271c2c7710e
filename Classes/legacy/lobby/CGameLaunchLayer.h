#pragma once

#include "engine/Layer.h"

// A splash that tells after a moment that it has been seen
// (NOTIFICATION_GAMELAUNCH_FINISHED). This edition starts without it.
class CGameLaunchLayer : public engine::Layer {
public:
    static CGameLaunchLayer* create();
    // The one made last, or a new one when that is gone.
    static CGameLaunchLayer* shareInstance();

    bool init() override;
    void onEnter() override;
};
