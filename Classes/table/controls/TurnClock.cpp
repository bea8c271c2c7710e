#include "TurnClock.h"

#include "Layout.h"

TurnClock* TurnClock::create() { return engine::make<TurnClock>(); }

bool TurnClock::init() {
    if (!Sprite::init("doudizhu/img_GamePlay_Timing_bg.png")) return false;
    const engine::Point middle{contentSize().width / 2 - 1, contentSize().height / 2};
    digits_ = makeText({"", {154, 4, 4}, "Arial Bold", 28, {}, middle});
    addChild(digits_);
    setVisible(false);
    return true;
}

void TurnClock::start(engine::Point place, int seconds) {
    stop();
    seconds_ = seconds;
    digits_->setText(std::to_string(seconds));
    setPosition(place);
    setVisible(true);
    schedule("tick", 1, [this](float) { tick(); });
}

void TurnClock::stop() {
    setVisible(false);
    unschedule("tick");
}

void TurnClock::tick() {
    if (--seconds_ > 0) {
        digits_->setText(std::to_string(seconds_));
    } else {
        stop();
    }
}
