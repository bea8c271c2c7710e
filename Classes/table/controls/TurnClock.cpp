/*
 * Shows the seconds of a turn and lowers them once a second by its own schedule, until it hides
 * itself. Being visible means that it runs, and secondsLeft() relies on that.
 */
#include "TurnClock.h"

#include <algorithm>

#include "Layout.h"

TurnClock* TurnClock::create() { return engine::make<TurnClock>(); }

bool TurnClock::init() {
    if (!Sprite::init("doudizhu/img_GamePlay_Timing_bg.png")) return false;
    const engine::Point middle{contentSize().width / 2 - 1, contentSize().height / 2};
    digits_ = makeText({"", {154, 4, 4}, "Arial Bold", 28, {}, middle});
    addChild(digits_);
    addChild(goldDigits_ = CImgNum::create());
    goldDigits_->setPosition(middle);
    setVisible(false);
    return true;
}

void TurnClock::start(engine::Point place, int seconds, bool label) {
    stop();
    seconds_ = std::max(seconds, 0);
    digits_->setVisible(label);
    goldDigits_->setVisible(!label);
    // This picks the digits by their visibility, so it has to follow the two lines above.
    showTimingNum();
    setPosition(place);
    setVisible(true);
    schedule("Timing", 1, [this](float) { Timing(); });
}

void TurnClock::stop() {
    setVisible(false);
    unschedule("Timing");
}

void TurnClock::Timing() {
    // Started with 3 it shows 3, 2 and 1, and hides at the third tick. A 0 is seen only when it
    // starts with 0 or less.
    if (--seconds_ > 0) {
        showTimingNum();
    } else {
        stop();
    }
}

void TurnClock::showTimingNum() {
    if (digits_->isVisible()) return digits_->setText(std::to_string(seconds_));
    goldDigits_->SetNum(seconds_, ENumImgCorlor::Gold);
}
