#pragma once

#include "CImgNum.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

// Counts down the seconds of a turn at the seat whose turn it is. It only shows
// the time; what happens when it is over is up to the table.
class TurnClock : public engine::Sprite {
public:
    static TurnClock* create();
    bool init();

    // The seconds are written, or with `label` off made of gold digits.
    void start(engine::Point place, int seconds, bool label = true);
    void stop();
    int secondsLeft() const { return isVisible() ? seconds_ : 0; }

private:
    void Timing();
    void showTimingNum();

    engine::Ref<engine::Label> digits_;
    engine::Ref<CImgNum> goldDigits_;
    int seconds_ = 0;
};
