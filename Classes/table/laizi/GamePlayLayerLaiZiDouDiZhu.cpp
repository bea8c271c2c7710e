#include "GamePlayLayerLaiZiDouDiZhu.h"

#include "CDataManager.h"
#include "GamePlayUIComponLayerLZDDZ.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "RobbingEvents.h"
#include "ServerAnswers.h"

namespace {

constexpr float revealLasts = 2;

struct LaiZiGame {
    using Prepare = LaiZiDouDiZhu::LaiZiDouDiZhuServerPrepare;
    using SendCard = LaiZiDouDiZhu::LaiZiDouDiZhuServerSendCard;
    using SetVisibleCard = LaiZiDouDiZhu::LaiZiDouDiZhuServerSetVisibleCard;
    using SendVisibleCard = LaiZiDouDiZhu::LaiZiDouDiZhuServerSendVisibleCard;
    using LandScore = LaiZiDouDiZhu::LaiZiDouDiZhuServerLandScore;
    using QiangDiZhu = LaiZiDouDiZhu::LaiZiDouDiZhuServerQiangDiZhu;
    using Double = LaiZiDouDiZhu::LaiZiDouDiZhuServerDouble;
    using TimesChanged = LaiZiDouDiZhu::LaiZiDouDiZhuServerTimesChanged;
    using SendDiZhuCards = LaiZiDouDiZhu::LaiZiDouDiZhuSendDiZhuCards;
    using GameStart = LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStart;
    using PlayCard = LaiZiDouDiZhu::LaiZiDouDiZhuServerPlayCard;
    using PassCard = LaiZiDouDiZhu::LaiZiDouDiZhuServerPassCard;
    using Trusteeship = LaiZiDouDiZhu::LaiZiDouDiZhuServerTrusteeship;
    using GameStop = LaiZiDouDiZhu::LaiZiDouDiZhuServerGameStop;
    using Scene = LaiZiDouDiZhu::LaiZiDouDiZhuOffline2OnlineGameScene;

    static constexpr auto prepare = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PREPARE;
    static constexpr auto sendCard = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDCARD;
    static constexpr auto setVisibleCard = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SETVISIBLECARD;
    static constexpr auto sendVisibleCard = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDVISIBLECARD;
    static constexpr auto landScore = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_LANDSCORE;
    static constexpr auto qiangDiZhu = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_QIANGDIZHU;
    static constexpr auto doubling = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_DOUBLE;
    static constexpr auto timesChanged = NOTIFICATION_GAMESERVER_LAIZI_GAMETIMES_CHANGE;
    static constexpr auto sendDiZhuCards = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDDIZHUCARD;
    static constexpr auto gameStart = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GAMESTART;
    static constexpr auto playCard = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PLAYCARD;
    static constexpr auto passCard = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PASSCARD;
    static constexpr auto trusteeship = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_TRUSTEESHIP;
    static constexpr auto gameStop = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GAMESTOP;
    static constexpr auto scene = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_OFF2ONLINE_GAMESCENE;
    static constexpr auto task = NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GETATASKNOTIFY;
};

}  // namespace

GamePlayLayerLaiZiDouDiZhu* GamePlayLayerLaiZiDouDiZhu::create() {
    return engine::make<GamePlayLayerLaiZiDouDiZhu>();
}

bool GamePlayLayerLaiZiDouDiZhu::init() {
    wildHand_ = CCardSelectLayerLZDDZ::create(rules_);
    wildOpponents_ = CCardOtherUserLayerLZDDZ::create(rules_);
    const Terms terms =
        termsOf(store().answers->m_LaiZiDouDiZhuTableInfo, store().m_mapLaiZiVisibleCardTimes);
    if (!RobbingFlow::init(wildOpponents_, wildHand_, GamePlayUIComponLayerLZDDZ::create(wildHand_), terms)) {
        return false;
    }
    observeRobbingHand<LaiZiGame>(this);
    return true;
}

void GamePlayLayerLaiZiDouDiZhu::takeEvent() {
    NetworkMsgReceiver::sharedNetworkMsgReceiver().HandleLZDDZGameMsg();
}

void GamePlayLayerLaiZiDouDiZhu::dropEvents() {
    NetworkMsgReceiver::sharedNetworkMsgReceiver().ClearLZDDZMsgPool();
}

// ---- The wild card ----------------------------------------------------------------

void GamePlayLayerLaiZiDouDiZhu::OnSendDiZhuCard(int landlord, const Cards& landlordCards, int wildCard) {
    RobbingFlow::OnSendDiZhuCard(landlord, landlordCards, wildCard);
    wildCard_ = wildCard;
    if (!hasSuit(wildCard)) return LaiZiDongHuaDelay();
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
    unschedule("LaiZiDongHuaDelay");
    wildHand_->SetLaiZiICard(wildCard_);
    wildHand_->ReDrawAllCardByLaiZi();
    wildOpponents_->markWildCards();
}

void GamePlayLayerLaiZiDouDiZhu::changeheadcallback(bool shown) {
    RobbingFlow::changeheadcallback(shown);
    if (reveal_) reveal_->setVisible(shown);
}

void GamePlayLayerLaiZiDouDiZhu::handBegins() {
    clearTable();
    wildHand_->SetLaiZiICard(wildCard_ = -1);
}

void GamePlayLayerLaiZiDouDiZhu::clearTable() {
    unschedule("LaiZiDongHuaDelay");
    if (reveal_) reveal_->onMyClose();
    reveal_ = nullptr;
}

// ---- Play -------------------------------------------------------------------------

void GamePlayLayerLaiZiDouDiZhu::layCards(const SeatCards& play, bool fromHand) {
    if (isScheduled("LaiZiDongHuaDelay")) LaiZiDongHuaDelay();  // somebody was quicker than the reveal
    const bool landlord = isLandlord(play.seat);
    if (isMe(play.seat)) {
        wildHand_->SelectCard(play.cards);
        wildHand_->PopSelectedCard(landlord, play.counted);
    } else {
        wildOpponents_->UserPlayCard2(GetUISeatFromLogic(play.seat), play.cards, landlord, play.counted,
                                      fromHand);
    }
}

void GamePlayLayerLaiZiDouDiZhu::OnOff2OnlineGameScene(const RestoredTable& scene) {
    clearTable();
    wildHand_->SetLaiZiICard(wildCard_ = scene.wildCard);
    RobbingFlow::OnOff2OnlineGameScene(scene);
    if (!hasSuit(wildCard_)) return;
    wildHand_->ReDrawAllCardByLaiZi();
    addReveal()->LaiZiCardStatic();
}
