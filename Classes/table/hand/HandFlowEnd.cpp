// The end of a hand: the cards that were left, the result and where the player goes from it.

#include "CDataManager.h"
#include "GameType.h"
#include "HandFlow.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "Statistical.h"

using namespace engine;

namespace {

constexpr float beforeResult = 1.2f, springLasts = 1.0f;  // seconds

}  // namespace

void HandFlow::OnGameStop(const HandEnd& end) {
    // Kept in a member because time2GameStop reads it after a delay, when the reference passed in
    // may no longer be valid.
    end_ = end;
    autoPlay_ = false;
    turn_ = -1;
    unschedule("time2ShowSendCard");
    unschedule("timerSendCard");
    endMyTurn();
    showClock({});
    controls_->TrusteeshipTurnoff();
    controls_->DelOtherTrusteeshipImg(TableControls::bothOpponents);
    handStops();
    controls_->ShowJiPaiQi(false);
    if (isOffline()) Statistical::AddUpACountevent("danjidoudizhu");
    post(NOTIFICATION_GAMESSTOP_CHIPS_CONPON_VALUE);
    // Online the table stands for 1.2 seconds before the result; offline the delay is 0.
    // CloseEndSummaryLayer looks this timer up by name, so the name has to be the same in both
    // places.
    scheduleOnce("time2GameStop", isOffline() ? 0 : beforeResult, [this] { time2GameStop(); });
}

void HandFlow::time2GameStop() {
    ShowAvatarScore(store().m_nGameType != GAME_TOURNAMENT_DOUDIZHU);
    controls_->HideAllActionTips();
    opponents_->DeleteDiPai();
    clearTable();
    // Lays open what the opponents still held. The player's own seat is skipped, and so is a seat
    // with nothing left, such as that of the player who went out.
    for (const SeatCards& left : end_.left) {
        const int seat = GetUISeatFromLogic(left.seat);
        if (isMe(left.seat) || left.cards.empty()) continue;
        opponents_->ClearOutCard(seat);
        opponents_->UserPlayCard(seat, left.cards, isLandlord(left.seat), true);
    }
    UpdateAllAvatarScore();
    setAllUserIsPlaying(false);

    const HandResult result = resultOf(end_);
    if (result.springs != 0) {
        actions().playDUVSprite();
        // Online the summary waits one second for the spring animation. The lambda copies the
        // result, since the local variable is gone by the time it runs.
        scheduleOnce("time2ShowGameEndSummary", isOffline() ? 0 : springLasts,
                     [this, result] { ShowGameEndSummaryLayer(result); });
    } else {
        ShowGameEndSummaryLayer(result);
    }
    SetChangeTableBtnVisible(true);
    kickOuts().Time2DealKickOutFromVector();
}

HandResult HandFlow::resultOf(const HandEnd& end) const {
    HandResult result{
        .rockets = end.rockets, .springs = end.springs, .bombs = end.bombs, .raises = end.raises};
    for (const SeatScore& score : end.scores) {
        const int seat = GetUISeatFromLogic(score.seat);
        // A seat without a place on the screen has a negative index and its score is left out. The
        // landlord is compared by logic seat, so his win is still found; a score of 0 counts as
        // not won.
        if (seat >= 0) result.scores[seat] = score.won;
        if (score.seat == landlord_) result.landlordWon = score.won > 0;
    }
    result.iAmLandlord = isMe(landlord_);
    return result;
}

void HandFlow::ShowGameEndSummaryLayer(const HandResult& result) {
    // The lock lasts until the player answers the summary or CloseEndSummaryLayer closes it. In a
    // tournament it is released at the end of this method, with the summary still open.
    LockMsg(true);
    hand_->ClearMyCard();  // the panel would cover all but the ends of it
    auto* summary = summary_.show(DouDiZhuGameEndSummaryLayer::create(result), this, heights_.result);
    summary->delegate = this;
    summary->ShowTiming(secondsToPrepare());
    if (isTournament(store().m_nGameType)) LockMsg(false);
}

void HandFlow::CloseEndSummaryLayer() {
    // A result that is still waiting is worked through now, so that its scores and leftover cards
    // get shown. That call may itself open the summary, or schedule it after a spring, which is
    // why both are undone afterwards.
    if (isScheduled("time2GameStop")) {
        unschedule("time2GameStop");
        time2GameStop();
    }
    unschedule("time2ShowGameEndSummary");
    if (!summary_) return;
    summary_.close();
    LockMsg(false);
}

// The table only waits for his answer now. A result would count down below the offer, and open a second one.
void HandFlow::onShowQuickBuyLayer() {
    dropEvents();
    CloseEndSummaryLayer();
    GamePlayLayer::onShowQuickBuyLayer();
}

void HandFlow::onDouDiZhuGameEndSummaryLayerDidOK() {
    LockMsg(false);
    controls_->DeleteAllRoleImg();
    requestNextHand(store().m_MyUserInfo.m_nSeatID);
}

void HandFlow::onDouDiZhuGameEndSummaryLayerDidCancel() {
    LockMsg(false);
    if (isOffline()) {
        onGotoMainMenu();
    } else if (store().getQuickToBuy()) {
        // Cleared before leaving, so that one request decides only one exit.
        store().setQuickToBuy(false);
        BackToHall();
    } else {
        onGotoHall();
    }
}
