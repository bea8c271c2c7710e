/*
 * Brings the program up and ties its parts together. The launch loads the language, fills the
 * hooks, records what the device reports, starts the connection and registers the handlers of
 * answers; then it runs the scene and posts the call for the main menu. From there on the
 * Director's two callbacks drive the object: going to the background quiets the sound, and coming
 * back resumes it and connects again.
 */
#include "GameApplication.h"

#include "AudioManager.h"
#include "CA.h"
#include "CDataManager.h"
#include "CHttpAvatar.h"
#include "CLanguageManager.h"
#include "CLocalDataManagerImp.h"
#include "CLocalGameManager.h"
#include "CMainMenuDDZJV.h"
#include "CZhiFuMgr.h"
#include "DeviceBridge.h"
#include "Hooks.h"
#include "NetworkClient.h"
#include "NetworkMsgReceiver.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Orders.h"
#include "RootScene.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "SocialAnswers.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

void GameApplication::applicationDidFinishLaunching() {
    auto& settings = Settings::shared();
    CLanguageManager::sharedCLanguageManager().loadLanguageResource(
        settings.getString(UD_KEY_STR_DEFAULTLANGUAGE));
    fillHooks();
    // Downloads are on for a player who has never set this.
    store().m_bDownloadAvatar = settings.getBool(UD_KEY_DOWNLOAD_AVATAR, true);
    askTheDevice();
    store().getaccountinfofromxml();
    store().onRequestMallVersion();

    auto& scene = RootScene::sharedRootScene();
    scene.onRequestGameVenueVersion();
    NetworkClient::sharedNetworkClient().connect();
    addSocialAnswers(NetworkMsgReceiver::sharedNetworkMsgReceiver());
    CA::createCA("gameposition1.dat", false)->GetAllPosition();
    addWheelAnswers(NetworkMsgReceiver::sharedNetworkMsgReceiver());
    CZhiFuMgr::addAnswers(NetworkMsgReceiver::sharedNetworkMsgReceiver());
    orders::addAnswers(NetworkMsgReceiver::sharedNetworkMsgReceiver());
    CHttpAvatar::ShareHttpAvatar().DeleteAllDownLoadingFile();
    CHttpAvatar::ShareHttpAvatar().ReUploadFile();
    CLocalGameManager::SharedLocalGameManager().Init(std::make_unique<CLocalDataManagerImp>());

    Director::shared().runScene(&scene);
    // Posted after runScene(), so the Director has its scene before the menu is asked for.
    post(NOTIFICATION_GOTO_MAINMENU);

    Director::shared().onBackground = [this] { applicationDidEnterBackground(); };
    Director::shared().onForeground = [this] { applicationWillEnterForeground(); };
}

GameApplication::~GameApplication() {
    // Both callbacks hold a bare this. Left in place, they would let the Director call a destroyed
    // object.
    Director::shared().onBackground = Director::shared().onForeground = nullptr;
}

// What the lower layers ask of those above them.
void GameApplication::fillHooks() {
    // These lambdas capture nothing and fetch sender() at each call, so they don't depend on this
    // object's life.
    hooks().queryUser = [](std::uint64_t user) { sender().QueryUseInfo(user); };
    hooks().isConnected = [] { return sender().GetStatus(); };
    hooks().showTip = [](const Tip& tip) {
        // An empty text is the order to take the current tip down.
        if (tip.text.empty()) return TipLayer::destoryTip();
        tip.fades ? TipLayer::showNotice(tip.text, tip.seconds) : TipLayer::showWait(tip.text, tip.seconds);
    };
    hooks().hostResult = [](const std::string& key, const std::string& value1, const std::string& value2) {
        GameServer::AndroidJNIResponse response;
        response.set_key(key);
        response.set_value1(value1);
        response.set_value2(value2);
        sender().OnAndroidJNIResponse(response);
    };
}

void GameApplication::askTheDevice() {
    const auto& device = DeviceBridge::sharedDevice();
    // The store keeps copies from the launch; coming back to the foreground doesn't refresh them.
    store().m_strPhoneNoAndProvider = device.getPhoneNoAndProvider();
    store().m_strDeviceVersion = device.myDeviceVersion();
    store().m_strOSVersion = device.myOSVersion();
    store().m_strDistriChannelID = device.getDistriChannelID();
    store().m_strDistriChannelIDNew = device.getDistriChannelIDNew();
}

void GameApplication::applicationDidEnterBackground() {
    audio::pauseMusic();
    audio::stopAllEffects();
    RootScene::sharedRootScene().StopResumeVoiceSchedule();
}

void GameApplication::applicationWillEnterForeground() {
    auto& scene = RootScene::sharedRootScene();
    scene.resumeVoice();
    scene.ConnectServer();
    // The lobby stays silent until a screen starts music again.
    if (!scene.currentLayer() || scene.currentAs<CMainMenuDDZJV>()) {
        AudioManager::sharedAudioManager().stopBackgroundMusic();
    }
}

void GameApplication::limeiActivate() {
    // Encoded because it goes into a form body, where a "&" in it would start a new field. Without
    // the setting, "0" is sent.
    const std::string app = web::encoded(Settings::shared().getString(AD_NETWORK_APP, "0"));
    // Sent and forgotten: the empty handler ignores the answer, a failure included.
    sendHttp(web::plainPost(web::address(SERVICE_WEB, "/adapi/limei_callback"),
                            "appId=" + app + "&udid=&returnFormat=1"),
             &RootScene::sharedRootScene(), [](const HttpResponse&) {});
}
