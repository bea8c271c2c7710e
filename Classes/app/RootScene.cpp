#include "RootScene.h"

#include "AudioManager.h"
#include "CDataManager.h"
#include "CKickTips.h"
#include "CLanguageManager.h"
#include "GameType.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Popups.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "SuserFullInfo.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Services.h"
#include "uiutil.h"

using namespace engine;

namespace {

constexpr float pumpInterval = 0.1f;

// A hand that went on without the player: the table it was played at, and the
// notification that tells the table how it stands.
template <class Scene>
void returnToTable(std::string_view screen, std::string_view restored, const std::string& bytes) {
    Scene scene;
    if (!scene.ParseFromString(bytes)) return;
    post(screen);
    post(restored, NetworkMsgData(scene));
}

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
    observeAll();
    return true;
}

void RootScene::onEnter() {
    Node::onEnter();
    CDataManager::sharedDataManager().m_strChipsName = localized("Chips");
}

void RootScene::observeAll() {
    for (const ScreenEntry& screen : allScreens()) {
        observe(this, screen.notification, [this, &screen](const Payload&) { show(screen); });
    }
    observe(this, NOTIFICATION_GAMESERVER_OFF2ONLINE_RESPONSE,
            [this](const Payload& payload) { dealGameServerOff2OnlineResponse(payload); });
    observe(this, NOTIFICATION_BONUSCHIPS, [this](const Payload& payload) { showLoginAwardLayer(payload); });
    observe(this, NOTIFICATION_KICKEDOUT, [this](const Payload& payload) { showKickTips(payload); });
    observe(this, NOTIFICATION_ORDER_QUERY, [this](const Payload&) { onQueryOrderInfo(); });
}

// ---- Screens ---------------------------------------------------------------

void RootScene::show(const ScreenEntry& screen) {
    if (!screen.create) return TipLayer::showNotice(localized("coming soon"));

    // The old screen ends before the new one is made: it stops its music and
    // empties the queues that the new one fills.
    if (current_) current_->removeFromParent();
    if (screen.orientation == Director::Orientation::Portrait) uiutil::set_H();
    if (screen.orientation == Director::Orientation::Landscape) uiutil::set_HA();
    current_ = screen.create();
    addChild(current_);
}

void RootScene::showMallLayerJV(int tab) {
    const auto orientation = Director::shared().orientation();
    auto* mall = popups::create("MallLayerJV", tab);
    if (!mall) return;
    uiutil::set_H();
    mall_.show(mall, this);
    // The screen below may lie across.
    mall->gone = [orientation] {
        if (orientation == Director::Orientation::Landscape) uiutil::set_HA();
    };
}

// ---- Connection and sound --------------------------------------------------

void RootScene::resumeVoice() {
    scheduleOnce("voice", 2.0f, [this] {
        audio::resumeMusic();
        voiceResumed_ = true;
    });
}

void RootScene::StopResumeVoiceSchedule() {
    unschedule("voice");
    voiceResumed_ = false;
}

void RootScene::ConnectServer() {
    scheduleOnce("connect", 0.5f, [] {
        const auto& store = CDataManager::sharedDataManager();
        if (!store.m_bServerConneted_v() && !store.m_bOfflineMode) {
            NetworkMsgSender::sharedNetworkMsgSender().ConnectDispatch();
        }
    });
}

void RootScene::onRequestGameVenueVersion() {
    HttpRequest request;
    request.url = web::address(SERVICE_WEB, "/downconfigversionx");
    request.headers = {"Content-Type: application/x-www-form-urlencoded", "Connection: close"};
    sendHttp(std::move(request), this, [](const HttpResponse& answer) {
        if (answer.ok) CDataManager::sharedDataManager().m_strGameVenueVersion = answer.body;
    });
}

// ---- What the servers say --------------------------------------------------

void RootScene::dealGameServerOff2OnlineResponse(const Payload& payload) {
    const auto* answer = message<GameServer::ClientGameServerOffline2OnlineResponse>(payload);
    if (!answer) return;
    if (answer->userid() != CDataManager::sharedDataManager().m_MyUserInfo.m_uUserID) {
        return post(NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_OTHERUSER, answer->userid());
    }
    const std::string& scene = answer->offline2onlinegamescene();
    switch (answer->tableinfo().gametype()) {
        case GAME_DOUDIZHU:
            return returnToTable<DouDiZhu::DouDiZhuOffline2OnlineGameScene>(
                NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU, NOTIFICATION_GAMESERVER_DOUDIZHU_OFF2ONLINE_GAMESCENE,
                scene);
        case GAME_ZAVARU:
            return returnToTable<ZavaRuDouDiZhu::ZavaRuDouDiZhuOffline2OnlineGameScene>(
                NOTIFICATION_GOTO_GAMEPLAY_ZAVARUDOUDIZHU,
                NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_OFF2ONLINE_GAMESCENE, scene);
        case GAME_LAIZI:
            return returnToTable<LaiZiDouDiZhu::LaiZiDouDiZhuOffline2OnlineGameScene>(
                NOTIFICATION_GOTO_GAMEPLAY_LAIZIDOUDIZHU,
                NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_OFF2ONLINE_GAMESCENE, scene);
        default:
            return;
    }
}

// The daily award takes the bonus back until the player has collected it.
void RootScene::showLoginAwardLayer(const Payload& payload) {
    const auto* bonus = message<GameServer::ChipsBonusInfo>(payload);
    auto& me = CDataManager::sharedDataManager().m_MyUserInfo;
    if (!current_ || !bonus || bonus->userid() != me.m_uUserID || !bonus->isloginbonus()) return;
    if (!popups::exists("LoginAwardLayerJV")) return;
    me.m_llScore -= bonus->bonuschips();
    post(NOTIFICATION_UPDATE_MYINFO);
    loginAward_.show(popups::create("LoginAwardLayerJV", bonus->bonuschips()), this);
}

void RootScene::showKickTips(const Payload& payload) {
    const auto* kicker = payload.as<SuserFullInfo>();
    if (!kicker) return;
    constexpr int toolsTab = 4;
    auto* notice = CKickTips::create(*kicker);
    const Size window = Director::shared().windowSize();
    notice->setPosition({window.width / 2, window.height / 2});
    notice->setBtnVipCallBack([this] { showMallLayerJV(toolsTab); });
    addChild(notice, 50);
}

// Chips that were paid for arrive some time after the order: looks for them
// every ten seconds, nine times.
void RootScene::onQueryOrderInfo() {
    unschedule("order");
    schedule("order", 10.0f, [this, ticks = 0](float) mutable {
        if (++ticks > 9) return unschedule("order");
        NetworkMsgSender::sharedNetworkMsgSender().QueryUseInfo(
            CDataManager::sharedDataManager().m_MyUserInfo.m_uUserID);
    });
}
