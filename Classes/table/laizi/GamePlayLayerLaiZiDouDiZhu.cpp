/*
 * Runs a wild-card hand on top of the robbing game. The own hand, the opponents' cards and this
 * table share one set of rules, so a wild card set through the hand holds for all of them. It
 * arrives with the landlord's cards, is shown for a moment and counts only when LaiZiDongHuaDelay
 * has run, by timer or because a play came first. A new hand resets it to -1, and a restored table
 * sets it before anything is laid out.
 */
#include "GamePlayLayerLaiZiDouDiZhu.h"

#include "CDataManager.h"
#include "GamePlayUIComponLayerLZDDZ.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "RobbingEvents.h"
#include "ServerAnswers.h"

using namespace LaiZiDouDiZhu;

namespace {

constexpr float revealLasts = 2;

// Ties each message of this game to the notification that announces it. An instance goes to
// observeRobbingHand, which subscribes the table to them.
struct LaiZiGame {
    Event<LaiZiDouDiZhuServerPrepare> prepare{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PREPARE};
    Event<LaiZiDouDiZhuServerSendCard> sendCard{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDCARD};
    Event<LaiZiDouDiZhuServerSetVisibleCard> setVisibleCard{
        NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SETVISIBLECARD};
    Event<LaiZiDouDiZhuServerSendVisibleCard> sendVisibleCard{
        NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDVISIBLECARD};
    Event<LaiZiDouDiZhuServerLandScore> landScore{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_LANDSCORE};
    Event<LaiZiDouDiZhuServerQiangDiZhu> qiangDiZhu{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_QIANGDIZHU};
    Event<LaiZiDouDiZhuServerDouble> doubling{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_DOUBLE};
    Event<LaiZiDouDiZhuServerTimesChanged> timesChanged{NOTIFICATION_GAMESERVER_LAIZI_GAMETIMES_CHANGE};
    Event<LaiZiDouDiZhuSendDiZhuCards> sendDiZhuCards{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDDIZHUCARD};
    Event<LaiZiDouDiZhuServerGameStart> gameStart{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GAMESTART};
    Event<LaiZiDouDiZhuServerPlayCard> playCard{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PLAYCARD};
    Event<LaiZiDouDiZhuServerPassCard> passCard{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PASSCARD};
    Event<LaiZiDouDiZhuServerTrusteeship> trusteeship{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_TRUSTEESHIP};
    Event<LaiZiDouDiZhuServerGameStop> gameStop{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GAMESTOP};
    Event<LaiZiDouDiZhuOffline2OnlineGameScene> scene{
        NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_OFF2ONLINE_GAMESCENE};
    Event<GameServer::UserGetATaskNotify> task{NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GETATASKNOTIFY};
};

constexpr HandFlow::Queue queue{&NetworkMsgReceiver::HandleLZDDZGameMsg,
                                &NetworkMsgReceiver::ClearLZDDZMsgPool};

}  // namespace

GamePlayLayerLaiZiDouDiZhu* GamePlayLayerLaiZiDouDiZhu::create() {
    return engine::make<GamePlayLayerLaiZiDouDiZhu>();
}

bool GamePlayLayerLaiZiDouDiZhu::init() {
    // Hand and opponents must exist before RobbingFlow::init, which receives both, along with
    // controls that are built around the hand.
    wildHand_ = CCardSelectLayerLZDDZ::create(rules_);
    wildOpponents_ = CCardOtherUserLayerLZDDZ::create(rules_);
    const Terms terms =
        termsOf(store().answers->m_LaiZiDouDiZhuTableInfo, store().m_mapLaiZiVisibleCardTimes);
    if (!RobbingFlow::init(wildOpponents_, wildHand_, GamePlayUIComponLayerLZDDZ::create(wildHand_), queue,
                           terms)) {
        return false;
    }
    // Comes last, so a table whose base failed to start observes nothing.
    observeRobbingHand(this, LaiZiGame());
    return true;
}

// ---- The wild card ----------------------------------------------------------------

void GamePlayLayerLaiZiDouDiZhu::OnSendDiZhuCard(int landlord, const Cards& landlordCards, int wildCard) {
    RobbingFlow::OnSendDiZhuCard(landlord, landlordCards, wildCard);
    wildCard_ = wildCard;
    // A card without a suit can't be revealed, so the step after the reveal follows at once.
    if (!hasSuit(wildCard)) return LaiZiDongHuaDelay();
    // A reveal that is already on the table is kept and no second one is added.
    if (!reveal_) addReveal()->LaiZiCardDynamic();
    scheduleOnce("LaiZiDongHuaDelay", revealLasts, [this] { LaiZiDongHuaDelay(); });
}

SelectLaiziCardLayer* GamePlayLayerLaiZiDouDiZhu::addReveal() {
    reveal_ = SelectLaiziCardLayer::create(wildCard_);
    addChild(reveal_);
    return reveal_;
}

// The player has seen the wild card; from now on it counts.
void GamePlayLayerLaiZiDouDiZhu::LaiZiDongHuaDelay() {
    // A play may call this ahead of the timer. Left running, the timer would sort the hand again
    // later, lower the cards the player had raised by then and disable the play button.
    unschedule("LaiZiDongHuaDelay");
    wildHand_->SetLaiZiICard(wildCard_);
    wildHand_->ReDrawAllCardByLaiZi();
    wildOpponents_->markWildCards();
    controls().SetActionBtnEnable(TableControls::Play, false);  // nothing is raised any more
}

void GamePlayLayerLaiZiDouDiZhu::changeheadcallback(bool shown) {
    RobbingFlow::changeheadcallback(shown);
    // The reveal is a weak reference and is empty before the wild card is drawn and after
    // clearTable.
    if (reveal_) reveal_->setVisible(shown);
}

void GamePlayLayerLaiZiDouDiZhu::handBegins() {
    clearTable();
    // Resets the member and the shared rules together, so the last hand's wild card marks nothing
    // in the new one.
    wildHand_->SetLaiZiICard(wildCard_ = -1);
}

void GamePlayLayerLaiZiDouDiZhu::clearTable() {
    // The timer goes along with the reveal; otherwise it would apply the wild card to a table that
    // has been cleared.
    unschedule("LaiZiDongHuaDelay");
    if (reveal_) reveal_->onMyClose();
    reveal_ = nullptr;
}

// ---- Play -------------------------------------------------------------------------

void GamePlayLayerLaiZiDouDiZhu::layCards(const SeatCards& play, bool fromHand) {
    // The faces of a play depend on the wild card, so the rules must know it before the cards are
    // laid.
    if (isScheduled("LaiZiDongHuaDelay")) LaiZiDongHuaDelay();  // somebody was quicker than the reveal
    const bool landlord = isLandlord(play.seat);
    if (isMe(play.seat)) {
        // PopSelectedCard plays whatever is selected, so the cards of the play are selected first.
        // This also covers plays the player did not choose by hand, such as those laid again on a
        // restored table.
        wildHand_->SelectCard(play.cards);
        wildHand_->PopSelectedCard(landlord, play.counted);
    } else {
        wildOpponents_->UserPlayCard2(GetUISeatFromLogic(play.seat), play.cards, landlord, play.counted,
                                      fromHand);
    }
}

void GamePlayLayerLaiZiDouDiZhu::OnOff2OnlineGameScene(const RestoredTable& scene) {
    clearTable();
    // Set before the base class rebuilds the table, because the plays it lays out already need the
    // wild card for their faces. The earlier clearTable has stopped any waiting timer, so layCards
    // can't bring back the old card.
    wildHand_->SetLaiZiICard(wildCard_ = scene.wildCard);
    RobbingFlow::OnOff2OnlineGameScene(scene);
    if (!hasSuit(wildCard_)) return;
    // The hand is filled only by the base class, so it is sorted and marked after that. The reveal
    // then stands still, with no timer, since the card counts already.
    wildHand_->ReDrawAllCardByLaiZi();
    addReveal()->LaiZiCardStatic();
}
