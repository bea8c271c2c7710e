#pragma once

#include "engine/Layer.h"

// A small empty bubble that takes the touches that fall on it. No screen shows one.
class SiginHintLayer : public engine::Layer {
public:
    static SiginHintLayer* create();
    bool init() override;

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
};
