/*
 * Shows the time left or the reward, both read afresh from the store once a second, and answers a
 * tap by the same two values. The button keeps no count of its own, so a change in the store
 * appears at the next tick.
 */
#include "OnlineRewardButton.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Format.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "Palette.h"
#include "TipLayer.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornButton button{"bn_GamePlay_OnlineRewardTexas_s01.png", "", "", {860, 386}, 0.6f};
constexpr VornText state{"", palette::gold, "Arial Bold", 21, {100, 28}, {860, 344}};
constexpr int minute = 60;

}  // namespace

OnlineRewardButton* OnlineRewardButton::create() { return make<OnlineRewardButton>(); }

bool OnlineRewardButton::init() {
    addChild(Menu::create({makeButton(button, [](auto*) { onShowOnlineReward(); })}));
    state_ = addFitted(*this, state);
    // Called once by hand, as the label would stay blank until the first tick.
    onOnlineRewardUpdate();
    schedule("onOnlineRewardUpdate", 1, [this](float) { onOnlineRewardUpdate(); });
    return true;
}

void OnlineRewardButton::onOnlineRewardUpdate() {
    const int seconds = store().m_nOnlineRewardState;
    const std::int64_t reward = store().m_llOnlineReward;
    // 125 seconds read " 2:05". At zero a reward of 500 reads "$500", and no reward leaves the
    // label blank.
    state_->setText(seconds > 0   ? format("%2d:%02d", seconds / minute, seconds % minute)
                    : reward != 0 ? format("$%llu", reward)
                                  : "");
}

void OnlineRewardButton::onShowOnlineReward() {
    if (const int seconds = store().m_nOnlineRewardState; seconds > 0) {
        TipLayer::showNotice(
            localized("Take %2d:%02d to get online awards", seconds / minute, seconds % minute));
    } else if (store().m_llOnlineReward != 0) {
        sender().SendOnlineRewardRequest(myId());
    }
}
