/*
 * Shows the pool's size from the store, once at the start and again at each notification, and
 * explains the pool on a tap.
 */
#include "RewardPoolButton.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "TipLayer.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornButton button{"bn_GamePlay_JiangChi_s01.png", "", "bn_GamePlay_JiangChi_s03.png", {568, 534}};
constexpr VornText amount{"", palette::gold, "Arial Bold", 23, {116, 30}, {606, 535}};

}  // namespace

RewardPoolButton* RewardPoolButton::create() { return make<RewardPoolButton>(); }

bool RewardPoolButton::init() {
    addChild(Menu::create({makeButton(button, [](auto*) { onClickJiangChi(); })}));
    amount_ = addFitted(*this, amount);
    // A notification tells only of later changes, so the number already known is drawn here.
    UpdateJiangChiNo();
    observe(this, NOTIFICATION_UPDATE_REWARDPOOLINFO, [this](const Payload&) { UpdateJiangChiNo(); });
    return true;
}

void RewardPoolButton::UpdateJiangChiNo() {
    // -1 means no number is known: the label keeps its last text, blank at first.
    if (store().m_llRewardPool != -1) amount_->setText(std::to_string(store().m_llRewardPool));
}

void RewardPoolButton::onClickJiangChi() { TipLayer::showNotice(localized("Tips_JiangChi")); }
