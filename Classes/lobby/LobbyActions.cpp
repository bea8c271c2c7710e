/*
 * Opens the page behind each lobby entry. Most taps pass a wish and a callback to needServer or
 * needNetworkAndServer; the callback opens the page, and a wish that had to wait for the login
 * comes back through run, which mostly calls the tap's own method again. Pages go into a PopupSlot
 * that shows them over lobby_, some entries only post a notification, and web pages are handed to
 * the phone by openPage. Another lobby changes the screens by overriding the virtual makers and
 * openers.
 */
#include "LobbyActions.h"

#include <algorithm>

#include "ActivityCenter.h"
#include "CLanguageManager.h"
#include "CWheelGameLayer.h"
#include "CoinGiftLayer.h"
#include "DeviceBridge.h"
#include "FristPayrewardLayer.h"
#include "GamePlace.h"
#include "LobbyHeights.h"
#include "MallLayerJV.h"
#include "MyPersonalCenterLayerJV.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OurGamesLayer.h"
#include "RegisterLayerJV.h"
#include "ServerAnswers.h"
#include "SettingsKeys.h"
#include "SignatureLayer.h"
#include "Statistical.h"
#include "TipLayer.h"
#include "UserProfileLayer.h"
#include "Utility.h"
#include "VersionSwitchManager.h"
#include "Web.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "loginlistlayerJV.h"
#include "needServer.h"

using namespace engine;

namespace {

// Both lie above the pages at aboveVenues, which is 200, and the coin gift also lies above the
// list of games.
constexpr int moreGamesZ = 1000, coinGiftZ = 1001;

void showComingSoon() { TipLayer::showNotice(localized("coming soon")); }

std::string helpPage() {
    // Only "english" is shortened, to "en"; the name of another language goes into the address as
    // it is.
    std::string language = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    if (language == "english") language = "en";
    // Channel and language are text and may hold characters that mean something in a query, so
    // they are encoded; the numbers need no encoding.
    return web::address(SERVICE_WEB, format("/pkhelp?channel=%s&userid=%llu&g=%d&l=%s&versions=3.0",
                                            web::encoded(store().m_strDistriChannelID), myId(),
                                            Utility::getGameType(), web::encoded(language)));
}

// The voucher shop belongs to a partner, who knows the player by the signature.
std::string voucherPage(const std::string& channel, const std::string& ending) {
    const std::string key = Settings::shared().getString(PARTNER_KEY);
    const std::string user = std::to_string(myId());
    // Without the key there is nothing to sign with. The empty address makes openPage show its
    // notice instead of a page.
    if (key.empty()) return {};
    // The signature is the MD5 of the key followed directly by the user id: key "k" and user 42
    // give the MD5 of "k42". The ending is put in unencoded, so callers must pass text that
    // already fits an address, such as the "1" of onshowExpiry.
    return web::address(
        SERVICE_PARTNER,
        format("?userid=%s&reason=2&gameid=081&gametype=%d&roomid=-1&channel=%s&sign=%s&displaytitle=%s",
               user, Utility::getGameType(), web::encoded(channel), web::md5(key + user), ending));
}

}  // namespace

void LobbyActions::openPage(const char* hostAction, const std::string& url) {
    if (url.empty()) return TipLayer::showNotice(localized("No page"));  // its service has no address yet
    DeviceBridge::sharedDevice().getStringByKey2(hostAction, url);
}

// ---- The menu --------------------------------------------------------------

void LobbyActions::onShowMall() {
    Statistical::AddUpACountevent("gamebtnmallclick");
    // The click has just been counted by hand, so the event name is left empty here. Most other
    // entries pass theirs along instead.
    needNetworkAndServer(EGTEnterGameType::mall, "", [this] { openMall(); });
}

void LobbyActions::openMall() { mall_.show(MallLayerJV::create(MALL_TAB_CHIPS), &lobby_, aboveVenues); }

void LobbyActions::showCoinGiftLayer(std::int64_t loginReward, std::int64_t vipReward) {
    // The gift leads to the mall through onShowMall and not openMall, so the connection is checked
    // again at that moment.
    coinGift_.show(CoinGiftLayer::create(loginReward, vipReward, [this] { onShowMall(); }), &lobby_,
                   coinGiftZ);
}

void LobbyActions::onCoinGiftResponse(const GameServer::ChipsBonusInfo& bonus) {
    showCoinGiftLayer(bonus.bonuschips(), bonus.vipbonuschips());
}

void LobbyActions::onShowBackpack() {
    Statistical::AddUpACountevent("gamebtnBackPackclick");
    needNetworkAndServer(EGTEnterGameType::backpack, "", [] { post(NOTIFICATION_GOTO_BAGGAGE); });
}

void LobbyActions::onShowBestList() {
    needNetworkAndServer(EGTEnterGameType::ranks, "gamebtnbestlistclick", [this] { openBestList(); });
}

void LobbyActions::openBestList() { post(NOTIFICATION_SHOW_BESTLIST_LAYER); }

void LobbyActions::onShowMyProfile() {
    needNetworkAndServer(EGTEnterGameType::profile, "gamebtnshowmyprofileclick", [this] {
        // show returns the page it was given, which allows the callback for its closing to be set
        // in the same statement.
        personalCentre_.show(makePersonalCentre(), &lobby_, aboveVenues)->gone = takeNoSlowSecondClick;
    });
}

ModalLayer* LobbyActions::makePersonalCentre() const {
    auto* page = MyPersonalCenterLayerJV::create();
    page->setInitUserInfo(store().m_MyUserInfo);
    return page;
}

AccountForm* LobbyActions::makeAccountForm() const { return loginlistlayerJV::create(); }

RegistrationForm* LobbyActions::makeRegistration() const { return RegisterLayerJV::create(); }

void LobbyActions::onShowSettings() {
    store().setCtType(CTConnectType::button);
    if (!store().IsNetWorkStatusOk()) return;  // the check has told him
    // The network was checked above, so the server is all that is left to ask for.
    needServer(EGTEnterGameType::settings, "gamebtnshowsettingsclick", [this] {
        auto* settings = SettingsLayer::create();
        // LobbyLogin puts itself here in its init; a logout chosen in the settings goes to it.
        settings->delegate = settingsDelegate;
        settings_.show(settings, &lobby_, aboveVenues);
    });
}

void LobbyActions::onShowUserProfile(std::uint64_t user) {
    // A wish is a bare enum value and cannot carry the user id, so none is passed: run could not
    // tell whose profile to open after a login.
    needServer(EGTEnterGameType::none, "", [this, user] {
        auto* page = UserProfileLayer::create();
        userProfile_.show(page, &lobby_, aboveVenues);
        page->set_uid(user);
    });
}

void LobbyActions::onShowHelp() {
    if (!isOfferWallOn()) return showComingSoon();
    needNetworkAndServer(EGTEnterGameType::help, "gamebtnshowhelpclick",
                         [] { openPage("openurlbybrowserview", helpPage()); });
}

void LobbyActions::onShowSysNotice() { post(NOTIFICATION_SHOW_INFORM_LAYEREX); }

void LobbyActions::onShowActivity() {
    needServer(EGTEnterGameType::none, "huodongclick",
               [this] { activities_.show(makeActivities(), &lobby_, aboveVenues); });
}

ModalLayer* LobbyActions::makeActivities() const { return createActivityCenter(); }

void LobbyActions::onShowMoreGame() {
    needServer(EGTEnterGameType::moreGames, "showmoregameclick", [this] {
        // Tested when the list is about to open and not at the tap, so a list that is already
        // there stays as it is.
        if (!moreGames_) moreGames_.show(OurGamesLayer::create(), &lobby_, moreGamesZ);
    });
}

void LobbyActions::onClickQuickStart() {
    needServer(EGTEnterGameType::quickStart, "", [] { sender().QuickStart(latestGameType()); });
}

// ---- The row of offers -----------------------------------------------------

void LobbyActions::onShowFristPay() {
    const auto& bought = store().m_MyUserInfo.m_bFirstBuy;
    // There is one flag for each first purchase. With 2 of 3 set the gift bag still opens; with 3
    // of 3 there is nothing left to offer, and the tap leads to the mall.
    if (std::ranges::count(bought, true) == std::ssize(bought)) return onShowMall();
    needServer(EGTEnterGameType::firstPurchase, "gamebtnFristBuyclick",
               [this] { giftBag_.show(FristPayrewardLayer::create(), &lobby_, aboveVenues); });
}

// Also opens by itself, perhaps when the player has just done so.
void LobbyActions::onShowSigin() {
    if (signIn_) return;
    needNetworkAndServer(EGTEnterGameType::signIn, "gamebtnSignInclick", [this] {
        signIn_.show(SignatureLayer::create(TabProductdays::fiveDays), &lobby_, aboveVenues);
    });
}

void LobbyActions::onshowLuckyRotor() {
    needNetworkAndServer(EGTEnterGameType::luckyWheel, "gamebtnLuckRotorclick", [this] {
        auto* wheel = CWheelGameLayer::create();
        // The wheel may fail to be created. Leaving before SetVenue avoids using a null pointer
        // and keeps the slot empty.
        if (!wheel) return TipLayer::showNotice(localized("wheel damaged"));
        // The wheel's ways back: a first purchase takes the same path as a tap on its button, and
        // closing goes through the slot that holds the wheel.
        wheel->SetVenue(
            {.onShowFristPay = [this] { onShowFristPay(); }, .onCloseWheel = [this] { wheel_.close(); }});
        wheel_.show(wheel, &lobby_, aboveVenues);
    });
}

void LobbyActions::onshowExpiry() {
    if (!isOfferWallOn()) return showComingSoon();
    openVoucherPage("openurlbybrowserviewdh", store().m_strDistriChannelID, "1");
}

void LobbyActions::openVoucherPage(const char* hostAction, const std::string& channel,
                                   const std::string& ending) {
    needNetworkAndServer(EGTEnterGameType::exchange, "gamebtnexchangejinhuaclick", [&] {
        // The setting remembers the visit for later runs, and the flush writes it out before the
        // browser takes over. The callback tells the lobby on screen; it is empty until a lobby
        // sets it, hence the test.
        Settings::shared().setString(UD_KEY_STR_EXCHANGE_FIRST, "notfirst");
        Settings::shared().flush();
        if (exchangeFound) exchangeFound();
        openPage(hostAction, voucherPage(channel, ending));
    });
}

// ---- Wishes ----------------------------------------------------------------

void LobbyActions::run(EGTEnterGameType wish) {
    // The offers of the last row wait for another tap.
    static constexpr struct {
        EGTEnterGameType wish;
        // Calling a virtual member through such a pointer still reaches the override, so an older
        // lobby gets its own help, settings and voucher page.
        void (LobbyActions::*action)();
    } pages[] = {
        {EGTEnterGameType::quickStart, &LobbyActions::onClickQuickStart},
        {EGTEnterGameType::moreGames, &LobbyActions::onShowMoreGame},
        {EGTEnterGameType::notices, &LobbyActions::onShowSysNotice},
        {EGTEnterGameType::settings, &LobbyActions::onShowSettings},
        {EGTEnterGameType::help, &LobbyActions::onShowHelp},
        {EGTEnterGameType::profile, &LobbyActions::onShowMyProfile},
        {EGTEnterGameType::ranks, &LobbyActions::onShowBestList},
        {EGTEnterGameType::exchange, &LobbyActions::onshowExpiry},
        {EGTEnterGameType::mall, &LobbyActions::onShowMall},
    };
    // The whole method of the tap runs again, with its check for the server. A remembered mall
    // wish, for example, calls onShowMall, which opens the mall if the server is there.
    for (const auto& page : pages) {
        if (page.wish == wish) return (this->*page.action)();
    }
    if (wish == EGTEnterGameType::backpack) return post(NOTIFICATION_GOTO_BAGGAGE);  // its tap was counted
    // Whatever the table leaves out ends here, so signIn, firstPurchase and luckyWheel arrive as
    // well as the games.
    startWishedGame(wish);
}
