/*
 * Builds the lobby screen and keeps it current. init creates the background, the menu, the player
 * panel, the venues and the news, and subscribes to notifications last, so that the handlers find
 * their widgets in place. Buttons call members of LobbyActions; notifications lead to the same
 * members or refresh a single widget. Entering asks the server for the player's data and the venue
 * list, and the end of the transition fills the venues and opens a page that was left pending.
 */
#include "CMainMenuJV.h"

#include "CDataManager.h"
#include "DeviceBridge.h"
#include "Layout.h"
#include "LoadResourcesTest.h"
#include "Loading.h"
#include "LobbyNews.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "Palette.h"
#include "SettingsKeys.h"
#include "VersionSwitchManager.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "needServer.h"
#include "uiutil.h"

using namespace engine;

namespace {

// A higher value lies on top: the glitter covers the menu buttons, the venues cover both, and the
// news covers the venues. The pages that LobbyActions opens start at 200, above all four.
enum Height { menuHeight = 20, glitterHeight = 50, venuesHeight = 101, newsHeight = 102 };

constexpr VornImage ground[] = {
    {"img_MainMenu_Background_down.png", {320, 69}},     {"common/img_mainmenu_er_title_bg.png", {320, 1091}},
    {"img_mainmenu_amplight.png", {320, 999}},           {"Pelmar/img_MainMenu_Reception.png", {533, 340}},
    {"quendal/img_MainMenu_MallTuoPan.png", {541, 118}},
};
constexpr VornImage titleWithOffers{"img_MainMenu_GameName1.png", {320, 1093}};
constexpr VornImage title{"img_MainMenu_GameName.png", {320, 1090}};

constexpr VornText version{"V1.0.1", palette::cream, "Arial", 14, {}, {46, 1030}};

// Buttons that nobody touches again once they are made. Those that are hidden or carry a mark
// later are added by hand in addMenu, which keeps a pointer to them.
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

}  // namespace

// ---- What it is made of ----------------------------------------------------

bool CMainMenuJV::init() {
    // The base receives the LobbyActions that actions() is used for further down, so it comes
    // before everything that is built here.
    if (!MainMenuBase::init(std::make_unique<LobbyActions>(*this), CFTL_BACK_KEY)) return false;
    addBackground();
    addMenu();
    addShopGlitter();

    player_ = PlayerPanel::create([this] { actions().onShowMyProfile(); });
    addChild(player_);
    // The mark stays until the setting reads "notfirst", which LobbyActions writes as the voucher
    // shop is opened. exchangeFound then hides it on the lobby that is already on screen.
    player_->showFirstExchange(Settings::shared().getString(UD_KEY_STR_EXCHANGE_FIRST) != "notfirst");
    actions().exchangeFound = [this] { player_->showFirstExchange(false); };

    venues_ = GameVenueLayerJV::create(*this);
    addChild(venues_, venuesHeight);
    addChild(LobbyNews::create(*this, actions(), LobbyNews::Edition::Present), newsHeight);

    observeAll();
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
    // A child of the ranks button, so {80, 100} counts from the button and not from the screen.
    // The 3.0f matters: 4 / 3 in integers would scale by 1 instead of 1.33.
    rankReward_ = makeImage({"img_MainMenu_ActivityNew.png", {80, 100}, 4 / 3.0f});
    rankReward_->setVisible(store().m_nRankRewardCount > 0);
    ranks->addChild(rankReward_);

    // These two are kept in members because showWheel hides them while the offer wall is off.
    firstPurchase_ =
        addButton("quendal/bn_MainMenu_special_price_s01.png", {75, 68}, &LobbyActions::onShowFristPay);
    wheel_ = addButton("quendal/bn_MainMenu_rotor_s01.png", {470, 68}, &LobbyActions::onshowLuckyRotor);
    showWheel();
}

// Needs menu_ to exist. The action is a member pointer that is called on actions() at the moment
// of the tap, so an override in another lobby's actions is reached as well.
PictureItem* CMainMenuJV::addButton(std::string_view picture, Point place, void (LobbyActions::*action)()) {
    auto* button = uiutil::create_menuitem(picture, [this, action](auto*) { (actions().*action)(); });
    button->setPosition(place);
    menu_->add(button);
    return button;
}

void CMainMenuJV::addShopGlitter() {
    addChild(makeImage({"quendal/img_MainMenu_MallPic.png", {544, 150}}), glitterHeight);
    // The wait grows with each star to 0.3, 0.6 and 0.9 seconds. It is part of the repeated
    // sequence, so the rounds last 2.3, 2.6 and 2.9 seconds and the stars keep drifting apart
    // instead of flashing together.
    float wait = 0;
    for (const Point place : {Point{554, 174}, Point{566, 159}, Point{531, 157}}) {
        auto* sparkle = makeImage({"quendal/img_mall_stardonghua.png", place, 0.7f});
        // fadeIn(0) brings the star back at once, since the round before ended with it faded out.
        sparkle->runAction(repeatForever(
            sequence({delay(wait += 0.3f), fadeIn(0), together({rotateBy(2, 720), fadeOut(2)})})));
        addChild(sparkle, glitterHeight);
    }
}

void CMainMenuJV::showWheel() {
    firstPurchase_->setVisible(isOfferWallOn());
    wheel_->setVisible(isOfferWallOn());
}

// ---- What reaches it -------------------------------------------------------

void CMainMenuJV::observeAll() {
    // For handlers that need no payload. The handler is copied into the subscription, because it
    // has to outlive this method.
    const auto on = [this](std::string_view name, auto handler) {
        observe(this, name, [handler](const Payload&) { handler(); });
    };
    for (const auto name : {NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_MODIFYUSERINFO_RESPONSE,
                            NOTIFICATION_MAINMENU_MODIFY_NICKNAME}) {
        on(name, [this] { player_->updateMyInfoUI(); });
    }
    on(NOTIFICATION_RESET_PLAYER_INFO, [this] { player_->ResetPlayerInfo(); });
    on(NOTIFICATION_OPEN_PERSONAL, [this] { actions().onShowMyProfile(); });
    on(NOTIFICATION_SIGIN_FIRSTSIGIN, [this] {
        if (isLoggedInOnServer()) actions().onShowSigin();  // unasked, it connects nobody again
    });
    on(NOTIFICATION_AD_WALL_IS_ENABLED, [this] {
        showWheel();
        // The list is filled before the venue layer is updated, so that the update finds the new
        // content.
        fillGameListManager();
        venues_->UpdateGameVenueLayer();
    });
    on(NOTIFICATION_LOVEGAME_RESPONS_CLOSE, [this] {
        if (!isAskingToDownload()) Director::shared().quit();
    });
    // Shared by two notifications: the count may differ after a reward was fetched and after a
    // login.
    const auto showRankReward = [this] { rankReward_->setVisible(store().m_nRankRewardCount > 0); };
    on(NOTIFICATION_RANK_AWARD_SUCCESS, showRankReward);
    on(NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, [showRankReward] {
        showRankReward();
        // There may have been no line as the lobby came up.
        if (store().m_bLoggedIn) VersionSwitchManager::sharedVersionSwitchManager().loadAdWallEnabled();
    });
}

// Reaches the buttons in menu_ only; the glitter and the background pictures keep their opacity.
void CMainMenuJV::onSomeBtnOpacity(float opacity) {
    for (const auto& entry : menu_->children()) entry->setOpacity(opacity);
}

void CMainMenuJV::showVenues() { venues_->UpdateGameVenueLayer(); }

// ---- Coming and going ------------------------------------------------------

void CMainMenuJV::onEnter() {
    Layer::onEnter();
    sender().QueryUserBaggageInfoRequest(myId());
    sender().QueryUseInfo(myId());
    VersionSwitchManager::sharedVersionSwitchManager().loadAdWallEnabled();
    // The result tells the caller whether the list was usable. Text that setGameVenueInfo refuses
    // gives false and leaves the game list as it was.
    onRequestVenueData("/downconfigxguandan", [this](const std::string& list) {
        if (!store().setGameVenueInfo(list)) return false;
        fillGameListManager();
        return true;
    });
}

void CMainMenuJV::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    Loading::coverFirstLobby();
    LoadResourcesTest::getInstance();
    fillGameListManager();
    venues_->UpdateGameVenueLayer();
    // The wish is good for one entry: it is cleared and flushed before the page opens, so neither
    // the next entry nor a restart opens the page again.
    if (Settings::shared().getBool(EXCHANGE_FROM_BACKPACK)) {
        Settings::shared().setBool(EXCHANGE_FROM_BACKPACK, false);
        Settings::shared().flush();
        actions().onshowExpiry();
    }
    // connect() stands first so that it runs on each entry, whatever the phone says about the
    // mall. The phone is asked only if connect() returns true.
    if (connect() && DeviceBridge::sharedDevice().getStringByKey("isMallOpen") == "111111")
        actions().onShowMall();
}
