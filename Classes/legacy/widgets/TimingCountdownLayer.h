#pragma once

#include "engine/Sprite.h"

// A ring around a player that fills while his time runs out: green, then yellow, then red.
class TimingCountdownLayer : public engine::Node {
public:
    static TimingCountdownLayer* CreateTiming(int gameKind);
    bool init(int gameKind);

    // The whole way takes so many seconds; at its end the ring hides itself.
    void ShowTiming(engine::Point position, float seconds, float startPercent = 0);
    void RunProcess(float seconds, float startPercent);
    void HideTiming() { ring_->setVisible(false); }

private:
    void showPercent(float percent);

    engine::Ref<engine::ProgressBar> ring_;
};
