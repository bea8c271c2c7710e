#include "TimingCountdownLayer.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int bullGame = 1;
constexpr float yellowAt = 37.5f, redAt = 75;  // percent

std::uint8_t channel(float share) { return static_cast<std::uint8_t>(255 * std::clamp(share, 0.0f, 1.0f)); }

}  // namespace

TimingCountdownLayer* TimingCountdownLayer::CreateTiming(int gameKind) {
    return make<TimingCountdownLayer>(gameKind);
}

bool TimingCountdownLayer::init(int gameKind) {
    ring_ = ProgressBar::create(gameKind == bullGame ? "niuniu_qiangzhuang/img_Player_CountDownProgress.png"
                                                     : "img_Player_CountDownProgress.png",
                                ProgressBar::Kind::Radial);
    ring_->setScale(-1, 1);  // against the clock
    ring_->setVisible(false);
    addChild(ring_);
    return true;
}

void TimingCountdownLayer::ShowTiming(Point position, float seconds, float startPercent) {
    ring_->setPosition(position);
    ring_->setVisible(true);
    RunProcess(seconds, startPercent);
}

void TimingCountdownLayer::RunProcess(float seconds, float startPercent) {
    showPercent(startPercent);
    schedule("tick", 0, [this, seconds](float passed) {
        showPercent(seconds > 0 ? ring_->percentage() + 100 * passed / seconds : 100);
        if (ring_->percentage() < 100) return;
        HideTiming();
        unschedule("tick");
    });
}

void TimingCountdownLayer::showPercent(float percent) {
    ring_->setPercentage(percent);
    ring_->setColor({channel(percent / yellowAt), channel((redAt - percent) / (redAt - yellowAt)), 0});
}
