#include "RootScene.h"

#include "AudioManager.h"
#include "BackpackPage.h"
#include "BestListEx.h"
#include "CDataManager.h"
#include "CKickTips.h"
#include "CLanguageManager.h"
#include "CZhiFuOper.h"
#include "Commands.h"
#include "CompetitionDUV.h"
#include "ConfirmationLayer.h"
#include "DeviceBridge.h"
#include "GamePlayLayer.h"
#include "GameType.h"
#include "InformLayerExt.h"
#include "Login.h"
#include "MainMenuBase.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "SuserFullInfo.h"
#include "TipLayer.h"
#include "TournamentRooms.h"
#include "Web.h"
#include "engine/Services.h"
#include "needServer.h"
#include "showTable.h"
#include "uiutil.h"

using namespace engine;

namespace {

constexpr float pumpInterval = 0.1f;

// They stay in front of the screen that follows.
constexpr int shopZ = 1, loginAwardZ = 2, missionsZ = 40, kickedOutZ = 50;

// A hand that went on without the player: opens its table and tells it, under
// this name, how the hand stands.
template <class Scene, class Rules>
void returnToTable(const GameServer::ClientGameServerOffline2OnlineResponse& answer, std::string_view name) {
    Scene scene;
    // A hand that has no wild card yet needn't say so.
    if constexpr (requires { scene.laizicard(); }) scene.set_laizicard(-1);
    if (!scene.MergeFromString(answer.offline2onlinegamescene())) return;
    if (Rules room; room.ParseFromString(answer.tableinfo().serialized())) {
        store().m_llBaseScore = static_cast<std::int64_t>(room.basescore());
        store().m_llMinScorePlay = room.minscoreplay();
    }
    showTable(answer.tableinfo().gametype());
    post(name, NetworkMsgData(scene));
}

void askForMyChips() { sender().QueryUseInfo(myId()); }

}  // namespace

RootScene& RootScene::sharedRootScene() {
    static const Ref<RootScene> scene = make<RootScene>();
    return *scene;
}

bool RootScene::init() {
    // Answers first, then the sockets: what a socket reads is told in the next turn.
    schedule("messages", pumpInterval,
             [](float) { NetworkMsgReceiver::sharedNetworkMsgReceiver().PopRecvPacketQueue(); });
    schedule("sockets", pumpInterval,
             [](float seconds) { NetworkClient::sharedNetworkClient().update(seconds); });
    missions_ = make<MissionNews>();
    addChild(missions_, missionsZ);
    observeAll();
    return true;
}

void RootScene::onEnter() {
    Node::onEnter();
    store().m_strChipsName = localized("Chips");
}

void RootScene::observeAll() {
    for (const ScreenEntry& screen : allScreens()) {
        observe(this, screen.notification, [this, &screen](const Payload&) { show(screen); });
    }
    observe(this, NOTIFICATION_SHOW_COMPETITION, [this](const Payload& payload) {
        if (const auto* opening = payload.as<CompetitionOpening>()) OnShowCompetition(*opening);
    });
    // Whichever screen is shown: a hand begins there unasked.
    observe(this, NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE,
            [](const Payload&) { showTable(store().m_nGameType); });
    listen<GameServer::ClientGameServerOffline2OnlineResponse>(
        this, NOTIFICATION_GAMESERVER_OFF2ONLINE_RESPONSE,
        [this](const auto& answer) { dealGameServerOff2OnlineResponse(answer); });
    listen<GameServer::ChipsBonusInfo>(this, NOTIFICATION_BONUSCHIPS,
                                       [this](const auto& bonus) { showLoginAwardLayer(bonus); });
    // The back key passes these two, which would hide the question of the screen below.
    observe(this, ConfirmationLayer::opened, [this](const Payload&) {
        destroyLoginAwardLayer();
        if (kickTips_) kickTips_->close();
    });
    observe(this, NOTIFICATION_TOURNAMENT_START,
            [this](const Payload& start) { OnNotificationTournamentStart(start); });
    observe(this, NOTIFICATION_TOURNAMENT_END, [this](const Payload&) { OnNotificationTournamentEnd(); });
    observe(this, NOTIFICATION_KICKEDOUT, [this](const Payload& payload) { showKickTips(payload); });
    observe(this, NOTIFICATION_ORDER_QUERY, [this](const Payload&) { onQueryOrderInfo(); });
    // All venues, before the lobby looks: without the wall some were left out.
    observe(this, NOTIFICATION_AD_WALL_IS_ENABLED, [](const Payload&) { store().getGameVenueInfo(); });
    observe(this, NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE,
            [this](const Payload&) { onServerConnectedStateChange(); });
    observe(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
            [this](const Payload&) { onGameServerLoginResponse(); });
    observe(this, NOTIFICATION_NOT_ANSWERED, [this](const Payload& answer) {
        const auto* ranks = currentAs<BestListEx>();
        if (ranks && ranks->isWaiting() && answer.number() == command::answerTo(command::RANKS))
            renewConnection();
    });
    observe(this, NOTIFICATION_KICKDUPLICATEUSER, [this](const Payload&) { isElsewhere_ = true; });
    observePayments();
}

void RootScene::observePayments() {
    constexpr float patience = 10;
    observe(this, NOTIFICATION_PRODUCT_PURCHASEINFOCHANGE,
            [](const Payload&) { payments().onpurchaseinfochange(); });
    observe(this, NOTIFICATION_PRODUCT_RESPONSE_TIMEOUT, [this](const Payload&) {
        scheduleOnce("products", patience, [] { payments().onRequestIapProductsTimeout(); });
    });
    observe(this, NOTIFICATION_PRODUCT_RESPONSE_TIMEOUT_CANCEL,
            [this](const Payload&) { unschedule("products"); });
}

// ---- Screens ---------------------------------------------------------------

void RootScene::show(const ScreenEntry& screen) {
    if (screen.canOpen && !screen.canOpen()) {
        return uiutil::log2("There is nothing to show for %s", screen.notification);
    }

    // The old screen ends before the new one is made: it stops its music and
    // empties the queues that the new one fills.
    if (currentAs<MainMenuBase>()) destroyLoginAwardLayer();
    if (current_) current_->removeFromParent();
    if (screen.orientation) orientation_ = *screen.orientation;
    if (screen.orientation || mall_) turnWindow();
    current_ = screen.create();
    addChild(current_);
    // What he wanted in the lobby doesn't open when he comes back there much later.
    if (!currentAs<MainMenuBase>()) store().setEGTtype(EGTEnterGameType::none);
    takeNoSlowSecondClick();
    if (mall_) mall_->turnWindow();
}

void RootScene::OnShowCompetition(const CompetitionOpening& opening) {
    show({NOTIFICATION_SHOW_COMPETITION, {}, []() -> Node* { return CompetitionDUV::create(); }});
    currentAs<CompetitionDUV>()->InitCompetitionDUVInfo(opening);
}

void RootScene::OnNotificationTournamentStart(const Payload& payload) {
    const auto* start = payload.as<tournament::News>();
    if (!start || !store().m_CurrentTournament || !isTournament(start->room.gameType)) return;
    const Tournament::Run run{start->room.gameType, start->room.kind, start->tournamentId};
    if (run.is(*store().m_CurrentTournament)) showTable(run.gameType);
}

void RootScene::OnNotificationTournamentEnd() {
    if (!store().m_CurrentTournament) return log("RootScene::OnTournamentEnd__当局游戏信息为空");
    post(NOTIFICATION_GOTO_HALL);
}

// As a screen, the registration leaves nothing behind.
void RootScene::onRegisterLayerDidClose(bool) { post(NOTIFICATION_GOTO_MAINMENU); }

void RootScene::turnWindow() {
    orientation_ == Director::Orientation::Portrait ? uiutil::set_H() : uiutil::set_HA();
}

void RootScene::showMallLayerJV(ProductTabJV tab) { mall_.show(MallLayerJV::create(tab), this, shopZ); }

// ---- Connection and sound --------------------------------------------------

void RootScene::resumeVoice() {
    scheduleOnce("voice", 2.0f, [] {
        audio::resumeMusic();
        AudioManager::sharedAudioManager().m_bVoiceResumed = true;
    });
}

void RootScene::StopResumeVoiceSchedule() {
    unschedule("voice");
    AudioManager::sharedAudioManager().m_bVoiceResumed = false;
}

void RootScene::ConnectServer() {
    scheduleOnce("connect", 0.5f, [] {
        if (!store().m_bServerConneted_v() && !store().m_bOfflineMode) {
            sender().ConnectDispatch();
        }
    });
}

// The lobby, the hall and the account screens log the player in themselves; these don't.
bool RootScene::isPage() const { return currentAs<BackpackPage>() || currentAs<BestListEx>(); }

void RootScene::onServerConnectedStateChange() {
    if (store().m_bServerConneted_v()) {
        // Whoever reads the notices meanwhile is led back to his hand as well.
        const bool isLedBack = currentAs<InformLayerExt>() && isScheduled("renewal");
        if (isPage() || isLedBack) login::again();
        return;
    }
    if (currentAs<GamePlayLayer>() && !store().m_bOfflineMode) renewConnection();
    if (isPage() && store().m_bButtonWaits) showNoConnection();
}

// A hand goes on without the player, with his chips, so he is led back to it as soon as
// the line allows. Until then it may come and go, and he may play offline.
void RootScene::renewConnection() {
    constexpr float pause = 3;
    constexpr int mostTries = 60;
    unschedule("renewal");
    schedule("renewal", pause, [this, tries = 0](float) mutable {
        if (store().m_bOfflineMode) return;
        const bool hasLeft = isElsewhere_ || !Settings::shared().getBool(UD_KEY_BOOL_BACTIVE);
        if (++tries > mostTries || hasLeft) return unschedule("renewal");
        const bool hasNetwork = DeviceBridge::sharedDevice().getNetworkState() != "0";
        if (hasNetwork && !store().m_bServerConneted_v()) sender().ConnectDispatch();
    });
}

void RootScene::onGameServerLoginResponse() {
    const bool isLedBack = store().m_bLoggedIn && store().answers->m_LoginResponse.offline2online();
    if (!isLedBack) unschedule("renewal");
    if (store().m_bLoggedIn) {
        isElsewhere_ = false;
        payments().request_iap_products();  // for this player, so that every offer finds them
    } else if (isPage()) {
        post(NOTIFICATION_GOTO_MAINMENU);  // where he is asked for his account
    }
}

void RootScene::onRequestGameVenueVersion() {
    sendHttp(web::plainRequest(web::address(SERVICE_WEB, "/downconfigversionx")), this,
             [](const HttpResponse& answer) {
                 if (answer.ok) store().m_strGameVenueVersion = answer.body;
             });
}

// ---- What the servers say --------------------------------------------------

void RootScene::dealGameServerOff2OnlineResponse(
    const GameServer::ClientGameServerOffline2OnlineResponse& answer) {
    if (answer.userid() != myId()) {
        return post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_OTHERUSER, answer.userid());
    }
    unschedule("renewal");
    switch (static_cast<int>(answer.tableinfo().gametype())) {
        case GAME_DOUDIZHU:
            return returnToTable<DouDiZhu::DouDiZhuOffline2OnlineGameScene, DouDiZhu::DouDiZhuTableInfo>(
                answer, NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE);
        case GAME_ZAVARU:
            return returnToTable<ZavaRuDouDiZhu::ZavaRuDouDiZhuOffline2OnlineGameScene,
                                 ZavaRuDouDiZhu::ZavaRuDouDiZhuTableInfo>(
                answer, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_OFF2ONLINE_GAMESCENE);
        case GAME_LAIZI:
            return returnToTable<LaiZiDouDiZhu::LaiZiDouDiZhuOffline2OnlineGameScene,
                                 LaiZiDouDiZhu::LaiZiDouDiZhuTableInfo>(
                answer, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_OFF2ONLINE_GAMESCENE);
        default:
            return;
    }
}

// The server has paid the bonus already. The player sees it among his chips when
// the award has left the screen.
void RootScene::showLoginAwardLayer(const GameServer::ChipsBonusInfo& bonus) {
    if (!current_ || bonus.userid() != myId() || !bonus.isloginbonus()) return;
    auto* award = loginAward_.show(LoginAwardLayerJV::create(), this, loginAwardZ);
    award->setLoginBonus(static_cast<int>(bonus.consecutivelogindays()), bonus.bonuschips());
    award->setDelegate(this);
    award->gone = [] {
        store().m_llAwardOnOffer = 0;
        askForMyChips();
    };
    store().m_llAwardOnOffer = bonus.bonuschips();
}

void RootScene::onGetReward(std::int64_t amount) {
    TipLayer::showNotice(localized("get success", amount), 3);
}

void RootScene::showKickTips(const Payload& payload) {
    const auto* kicker = payload.as<SuserFullInfo>();
    if (!kicker) return;
    kickTips_ = CKickTips::create(*kicker);
    kickTips_->setBtnVipCallBack([this] { showMallLayerJV(MALL_TAB_TOOLS); });
    addChild(kickTips_, kickedOutZ);
}

// Chips that were paid for arrive some time after the order: looks for them
// every ten seconds, nine times, as long as their buyer is the player here.
void RootScene::onQueryOrderInfo() {
    unschedule("order");
    schedule("order", 10.0f, [this, ticks = 0, buyer = store().accountId()](float) mutable {
        const bool isHere = buyer == store().accountId() && !isElsewhere_;
        if (++ticks > 9 || !isHere) return unschedule("order");
        store().m_bLoggedIn ? askForMyChips() : ConnectServer();
    });
}
