/*
 * Listens for three kinds of gifts from the server and shows the player's own as a banner or a
 * question, while a timer counts down the seconds to the online reward. Scores are refreshed
 * through the table, by user id. The countdown lives in the store, which the server's answers also
 * write.
 */
#include "TableNews.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ConfirmationLayer.h"
#include "CurtainDownMsg.h"
#include "GamePlayLayer.h"
#include "Loudspeaker.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"

using namespace engine;

TableNews* TableNews::create(GamePlayLayer* table) { return make<TableNews>(table); }

bool TableNews::init(GamePlayLayer* table) {
    table_ = table;
    observeRewards();
    schedule("onOnlineRewardUpdate", 1, [this](float) { countDownReward(); });
    InitShowMsg();
    return true;
}

void TableNews::observeRewards() {
    listen<GameServer::TableReward>(this, NOTIFICATION_GET_REWARDPOOLINFO, [this](const auto& reward) {
        if (reward.userid() == myId()) {
            CurtainDownMsg::showMsg(localized("Tips_Get_JiangChi", reward.scoreadd()));
        }
        // Outside the test on purpose: the score of another player at the table changes too, only
        // the banner is for the player himself.
        table_->UpdateUserScore(reward.userid());
    });
    listen<GameServer::OnlineRewardResponse>(
        this, NOTIFICATION_ONLINE_REWARD_RESPONSE, [this](const auto& reward) {
            if (reward.result() != GameServer::enumResultSuccess) return;
            CurtainDownMsg::showMsg(
                localized("Congratulations, You get $%llu online rewards", reward.reward()));
            // With the state at 0 the countdown rests until a new number of seconds is put in the
            // store.
            store().m_nOnlineRewardState = 0;
            store().m_llOnlineReward = 0;
            table_->UpdateUserScore(reward.userid());
        });
    listen<GameServer::ChipsBonusInfo>(this, NOTIFICATION_BONUSCHIPS, [this](const auto& bonus) {
        table_->UpdateUserScore(bonus.userid());
        // The score is already refreshed for whoever got the chips; the question is only for the
        // player himself, and only if the message tells how many reliefs remain.
        if (bonus.userid() != myId() || !bonus.has_remainreliefrewardcount()) return;
        const auto text =
            localized("not enough gold system left", bonus.bonuschips(), bonus.remainreliefrewardcount());
        table_->ask(ConfirmationLayer::create(CFTL_OK, text, table_));
    });
}

// The seconds belong to the player, not to the table: they go on at the next one.
void TableNews::countDownReward() {
    // Stops at 0 and never goes below it.
    if (store().m_nOnlineRewardState > 0) --store().m_nOnlineRewardState;
}

void TableNews::InitShowMsg() { showLoudspeakerMessages(*this); }
