#pragma once

#include "engine/Layer.h"

// The loudspeaker as a tab of the chat panel. Unlike XiaolabaLayer it wraps long
// lines and stays open after sending.
class SmallXiaolabaLayer : public engine::Layer {
public:
    static SmallXiaolabaLayer* create(engine::Rect area);
    bool init(engine::Rect area);

    // Whether it keeps the touches beside its controls from what lies below; at first it does.
    void EnableTouchDelegate(bool on) { coversTouches_ = on; }

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    bool coversTouches_ = true;
};
