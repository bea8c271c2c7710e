#include "CMainMenuJV.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "GamePlace.h"
#include "Layout.h"
#include "LoadResourcesTest.h"
#include "Loading.h"
#include "LobbyNews.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "VersionSwitchManager.h"
#include "Web.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "needServer.h"
#include "uiutil.h"

using namespace engine;

namespace {

enum Height {
    menuHeight = 20,
    glitterHeight = 50,
    venuesHeight = 101,
    newsHeight = 102,
    aboveAll = 0x7FFFFFFE
};

constexpr VornImage ground[] = {
    {"img_MainMenu_Background_down.png", {320, 69}},     {"common/img_mainmenu_er_title_bg.png", {320, 1091}},
    {"img_mainmenu_amplight.png", {320, 999}},           {"Pelmar/img_MainMenu_Reception.png", {533, 340}},
    {"quendal/img_MainMenu_MallTuoPan.png", {541, 118}},
};
constexpr VornImage titleWithOffers{"img_MainMenu_GameName1.png", {320, 1093}};
constexpr VornImage title{"img_MainMenu_GameName.png", {320, 1090}};

constexpr VornText version{"V1.0.1", {255, 244, 214}, "Arial", 14, {}, {46, 1030}};

constexpr struct {
    std::string_view picture;
    Point place;
    void (LobbyActions::*action)();
} entries[] = {
    {"quendal/bn_MainMenu_account_s01.png", {95, 146}, &LobbyActions::onShowMyProfile},
    {"quendal/bn_MainMenu_backpack_s01.png", {246, 146}, &LobbyActions::onShowBackpack},
    {"quendal/bn_MainMenu_Mall_s01.png", {544, 146}, &LobbyActions::onShowMall},
    {"bn_MainMenu_Help_s01.png", {572, 1093}, &LobbyActions::onShowHelp},
    {"bn_MainMenu_SystemNotice_s01.png", {69, 1093}, &LobbyActions::onShowSysNotice},
    {"quendal/bn_MainMenu_Sigin_s01.png", {203, 68}, &LobbyActions::onShowSigin},
    {"quendal/bn_MainMenu_Expiry_s01.png", {335, 68}, &LobbyActions::onshowExpiry},
};

constexpr float dimmed = 153;  // of the menu while a game is chosen

}  // namespace

// ---- What it is made of ----------------------------------------------------

bool CMainMenuJV::init() {
    if (!Layer::init()) return false;
    setKeypadEnabled(true);
    addBackground();
    addMenu();
    addShopGlitter();

    player_ = PlayerPanel::create([this] { actions_.onShowMyProfile(); });
    addChild(player_);
    player_->showFirstExchange(Settings::shared().getString(UD_KEY_STR_EXCHANGE_FIRST) != "notfirst");
    actions_.exchangeFound = [this] { player_->showFirstExchange(false); };

    venues_ = GameVenueLayerJV::create(*this);
    addChild(venues_, venuesHeight);
    login_ = LobbyLogin::create(actions_);
    addChild(login_);
    downloads_ = LobbyDownloads::create(*this);
    addChild(downloads_);
    social_ = LobbySocial::create();
    social_->showProfile = [this](std::uint64_t user) { actions_.onShowUserProfile(user); };
    addChild(social_);
    addChild(LobbyNews::create(*this, actions_), newsHeight);

    observeAll();
    observeGames();
    return true;
}

void CMainMenuJV::addBackground() {
    addHallGround(*this);
    for (const VornImage& picture : ground) addChild(makeImage(picture));
    addChild(makeImage(isOfferWallOn() ? titleWithOffers : title));
    auto* release = makeText(version);
    release->setOpacity(153);
    addChild(release);
}

void CMainMenuJV::addMenu() {
    menu_ = Menu::create();
    addChild(menu_, menuHeight);
    for (const auto& entry : entries) addButton(entry.picture, entry.place, entry.action);

    auto* ranks =
        addButton("quendal/bn_MainMenu_BestList_s01.png", {397, 146}, &LobbyActions::onShowBestList);
    rankReward_ = makeImage({"img_MainMenu_ActivityNew.png", {80, 100}, 4 / 3.0f});
    rankReward_->setVisible(store().m_nRankRewardCount > 0);
    ranks->addChild(rankReward_);

    firstPurchase_ =
        addButton("quendal/bn_MainMenu_special_price_s01.png", {75, 68}, &LobbyActions::onShowFristPay);
    wheel_ = addButton("quendal/bn_MainMenu_rotor_s01.png", {470, 68}, &LobbyActions::onshowLuckyRotor);
    showOffers();
}

PictureItem* CMainMenuJV::addButton(std::string_view picture, Point place, void (LobbyActions::*action)()) {
    auto* button = uiutil::create_menuitem(picture, [this, action](auto*) { (actions_.*action)(); });
    button->setPosition(place);
    menu_->add(button);
    return button;
}

void CMainMenuJV::addShopGlitter() {
    addChild(makeImage({"quendal/img_MainMenu_MallPic.png", {544, 150}}), glitterHeight);
    float wait = 0;
    for (const Point place : {Point{554, 174}, Point{566, 159}, Point{531, 157}}) {
        auto* sparkle = makeImage({"quendal/img_mall_stardonghua.png", place, 0.7f});
        sparkle->runAction(repeatForever(
            sequence({delay(wait += 0.3f), fadeIn(0), together({rotateBy(2, 720), fadeOut(2)})})));
        addChild(sparkle, glitterHeight);
    }
}

void CMainMenuJV::showOffers() {
    firstPurchase_->setVisible(isOfferWallOn());
    wheel_->setVisible(isOfferWallOn());
}

// ---- What reaches it -------------------------------------------------------

void CMainMenuJV::observeAll() {
    const auto on = [this](std::string_view name, auto handler) {
        observe(this, name, [handler](const Payload&) { handler(); });
    };
    for (const auto name : {NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_MODIFYUSERINFO_RESPONSE,
                            NOTIFICATION_SIGIN_SUCCUEED_UPDATA, NOTIFICATION_MAINMENU_MODIFY_NICKNAME}) {
        on(name, [this] { player_->updateMyInfoUI(); });
    }
    on(NOTIFICATION_RESET_PLAYER_INFO, [this] { player_->ResetPlayerInfo(); });
    on(NOTIFICATION_LANGUAGE_CHANGE, [] { post(NOTIFICATION_GOTO_MAINMENU); });
    on(NOTIFICATION_OPEN_MALL, [this] { actions_.onShowMall(); });
    on(NOTIFICATION_OPEN_PERSONAL, [this] { actions_.onShowMyProfile(); });
    on(NOTIFICATION_SIGIN_FIRSTSIGIN, [this] { actions_.onShowSigin(); });
    on(NOTIFICATION_AD_WALL_IS_ENABLED, [this] {
        showOffers();
        venues_->UpdateGameVenueLayer();
    });
    on(NOTIFICATION_SWITCHUPDATE_BACKMUSIC, [] {
        if (!Settings::shared().getBool(UD_KEY_BOOL_MUSIC, true)) audio::stopMusic();
    });
    on(NOTIFICATION_LOVEGAME_RESPONS_CLOSE, [this] {
        if (!downloads_->isAsking()) Director::shared().quit();
    });
    const auto dimMenu = [this](float opacity) {
        for (const auto& entry : menu_->children()) entry->setOpacity(opacity);
    };
    on(NOTIFICATION_CHOOSETOPLAYGAME_START, [dimMenu] { dimMenu(dimmed); });
    on(NOTIFICATION_CHOOSETOPLAYGAME_OVER, [dimMenu] { dimMenu(255); });
}

void CMainMenuJV::observeGames() {
    observe(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
            [this](const Payload&) { rankReward_->setVisible(store().m_nRankRewardCount > 0); });
    listen<GameServer::GameServerEnterGameResponse>(
        this, NOTIFICATION_GAMESERVER_ENTERGAME_RESPONSE, [](const auto& answer) {
            if (answer.result() != GameServer::enumResultSuccess) {
                return TipLayer::showNotice(localized("join game fail"));
            }
            post(NOTIFICATION_GOTO_HALL);
        });
    observe(this, NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE, [this](const Payload&) {
        constexpr int slots = 65, roulette = 81;  // games with screens of their own
        if (store().m_nGameType != slots && store().m_nGameType != roulette) {
            dealGameServerQuickStartResponse();
        }
    });
    static constexpr struct {
        std::string_view notification;
        const char* text;
    } failures[] = {
        {NOTIFICATION_GAMESERVER_QUICKSTART_FAIL, "Not neough chips to enter room"},
        {NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_GAMING, "UnFinished Game to enter room"},
        {NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_OTHER, "Other Exception to enter room"},
    };
    for (const auto& failure : failures) {
        observe(this, failure.notification,
                [&failure](const Payload&) { TipLayer::showNotice(localized(failure.text)); });
    }
}

// ---- Coming and going ------------------------------------------------------

void CMainMenuJV::onEnter() {
    Layer::onEnter();
    sender().QueryUserBaggageInfoRequest(store().m_MyUserInfo.m_uUserID);
    sender().QueryUseInfo(store().m_MyUserInfo.m_uUserID);
    VersionSwitchManager::sharedVersionSwitchManager().loadAdWallEnabled();
    onRequestVenueData();
}

void CMainMenuJV::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    Loading::coverFirstLobby();
    LoadResourcesTest::getInstance();
    fillGameListManager();
    venues_->UpdateGameVenueLayer();
    if (Settings::shared().getBool(EXCHANGE_FROM_BACKPACK)) {
        Settings::shared().setBool(EXCHANGE_FROM_BACKPACK, false);
        Settings::shared().flush();
        actions_.onshowExpiry();
    }
    // After an offline game a lost connection waits for the next button.
    if (std::exchange(store().m_bBackFromOffline, false)) {
        if (store().m_bServerConneted_v()) connect();
        return;
    }
    if (connect() && DeviceBridge::sharedDevice().getStringByKey("isMallOpen") == "111111")
        actions_.onShowMall();
}

// Also logs in on a connection that came up while another screen was shown.
bool CMainMenuJV::connect() {
    const bool hasNetwork = store().IsNetWorkStatusOk();
    if (!hasNetwork) showNetworkError();
    if (hasNetwork && !store().m_bLoggedIn) sender().ConnectDispatch();
    return hasNetwork;
}

// Asks once for each run of the program, or until an answer comes.
void CMainMenuJV::onRequestVenueData() {
    if (!store().m_Venues.all.empty() && !store().m_bVenueRequesting) return;
    const std::string url = web::address(SERVICE_WEB, "/downconfigxguandan");
    sendHttp(web::request(url), this, [this](const HttpResponse& answer) {
        if (!answer.ok) return;
        store().m_bVenueRequesting = false;
        if (!store().setGameVenueInfo(answer.body)) return;
        fillGameListManager();
        venues_->UpdateGameVenueLayer();
    });
}

void CMainMenuJV::keyBackClicked() {
    const auto question = localized("Exit, Are you sure?");
    exit_.show(ConfirmationLayer::create(CFTL_BACK_KEY, question, this), this, aboveAll);
}

void CMainMenuJV::onConfirmationLayerDidOK(void*) { Director::shared().quit(); }

void CMainMenuJV::onConfirmationLayerDidCloseQD(void*) { login_->onChangeAccountQD(); }
