/*
 * Builds the older lobby from fixed tables of pictures and buttons, and keeps its venues and
 * unread count up to date. Buttons call LobbyActions through member pointers, while notifications
 * refresh the badge and, after a login, the venue list. On entering, venues that are at hand are
 * shown before the connection is made, so the lobby isn't empty while it waits for the server. A
 * newer list is then downloaded if the store asks for one.
 */
#include "CMainMenu.h"

#include "CMsgManager.h"
#include "ControlBroadcast.h"
#include "LobbyNews.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OlderLobbyActions.h"
#include "Palette.h"
#include "SettingsKeys.h"
#include "engine/Action.h"
#include "engine/Services.h"

using namespace engine;

namespace {

// Drawing order among the children: the badge and the hint lie above the menu and the venues, and
// the news above them all.
enum Height { menuHeight = 20, badgeHeight = 21, newsHeight = 100 };

constexpr VornImage ground[] = {
    {"img_MainMenu_Background.jpg", {568, 320}},
    {"img_MainMenu_Background_up.png", {568, 600}},
    {"img_MainMenu_GameName.png", {568, 602}},
    {"Pelmar/img_MainMenu_Reception.png", {1020, 190}, 0.8f},
};
constexpr VornText version{"V1.0.1", palette::cream, "Arial", 18, {}, {48, 540}};
constexpr Point unreadAt{386, 88}, hintAt{200, 130};

// The order matters: addMenu() takes the first entry for the exchange button. Positions are set
// here, so a new button needs just a new row.
constexpr struct Entry {
    VornButton button;
    void (LobbyActions::*action)();
    bool fades = false;  // while a game is chosen
} entries[] = {
    {{"bn_MainMenu_Exchange_s01.png", "", "", {200, 56}}, &LobbyActions::onshowExpiry, true},
    {{"bn_MainMenu_account_s01.png", "bn_MainMenu_account_s02.png", "", {336, 56}},
     &LobbyActions::onShowMyProfile,
     true},
    {{"bn_MainMenu_Mall_s01.png", "", "", {490, 56}}, &LobbyActions::onShowMall, true},
    {{"bn_MainMenu_BestList_s01.png", "", "", {644, 56}}, &LobbyActions::onShowBestList, true},
    {{"bn_MainMenu_Settings_s01.png", "", "", {798, 56}}, &LobbyActions::onShowSettings},
    {{"bn_MainMenu_SystemNotice_s01.png", "bn_MainMenu_SystemNotice_s02.png", "", {972, 600}},
     &LobbyActions::onShowSysNotice},
    {{"bn_MainMenu_Help_s01.png", "bn_MainMenu_Help_s02.png", "", {1072, 600}}, &LobbyActions::onShowHelp},
};

constexpr VornText ticker{"", white, "Arial", 22, {300, 28}, {30, 596}};

}  // namespace

bool CMainMenu::init() {
    if (!MainMenuBase::init(std::make_unique<OlderLobbyActions>(*this), CFTL_LEAVE_STAY)) return false;
    for (const VornImage& picture : ground) addChild(makeImage(picture));
    addChild(makeText(version));
    addMenu();
    showFirstExchangeAction();
    addChild(venues_ = GameVenueLayer::create(), menuHeight);
    addChild(unread_ = CountBadge::create(unreadAt), badgeHeight);
    addChild(LobbyNews::create(*this, actions(), LobbyNews::Edition::Older), newsHeight);

    for (const auto name : {NOTIFICATION_UNREAD_MSG_COUNT_CHANGED, NOTIFICATION_UPDATE_MYINFO}) {
        observe(this, name, [this](const Payload&) { updateUnReadMsgCount(); });
    }
    // A response can come without a login having succeeded, so the flag is checked before venues
    // are asked for.
    observe(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, [this](const Payload&) {
        if (store().m_bLoggedIn) updateVenuesIfOutdated();
    });
    return true;
}

void CMainMenu::addMenu() {
    auto* menu = Menu::create();
    for (const Entry& entry : entries) {
        // The reference to entry outlives the loop because the table lasts as long as the program;
        // with a local table it would dangle.
        auto* button = makeButton(entry.button, [this, &entry](auto*) { (actions().*entry.action)(); });
        menu->add(button);
        if (entry.fades) fading_.emplace_back(button);
    }
    // SetExchangeBtnVisible() works on this one, hence the rule that Exchange stands first in the
    // table.
    exchange_ = menu->children().front();
    addChild(menu, menuHeight);
}

void CMainMenu::showFirstExchangeAction() {
    if (Settings::shared().getString(UD_KEY_STR_EXCHANGE_FIRST) == "notfirst") return;
    auto* hint = makeImage({"img_MainMenu_FirstExchange.png", hintAt});
    // Up 15 and down 15 again, 2.4 seconds a round. The two moves cancel out, so the hint doesn't
    // drift.
    hint->runAction(repeatForever(sequence({moveBy(1.2f, {0, 15}), moveBy(1.2f, {0, -15})})));
    addChild(hint, badgeHeight);
    // The hint is hidden and not removed, so the plain pointer in this callback still leads to a
    // child of the lobby.
    actions().exchangeFound = [hint] { hint->setVisible(false); };
}

void CMainMenu::initXiaolaba() {
    auto* strip = ControlBroadcast::create(ticker);
    strip->setBackground("img_Hall_XiaolabaBackground.png");
    strip->setPosition(ticker.position);
    strip->setDelegate(this);
    addChild(strip, menuHeight);
}

void CMainMenu::onSomeBtnOpacity(float opacity) {
    for (const auto& button : fading_) button->setOpacity(opacity);
}

void CMainMenu::updateUnReadMsgCount() { unread_->setCount(inbox().unreadCount()); }

void CMainMenu::onEnter() {
    MainMenuBase::onEnter();
    sender().QueryUseInfo(myId());
    // Counts from the inbox at once, without waiting for the answer to the query above.
    updateUnReadMsgCount();
}

void CMainMenu::onEnterTransitionDidFinish() {
    MainMenuBase::onEnterTransitionDidFinish();
    // Filling comes before showing, and venues already in the store are left as they are.
    if (store().m_Venues.all.empty()) fillGameListManager();
    showVenues();
    connect();
}

// The store notes the new version as soon as it is asked; here that counts only
// once the list has come, so that a failed download is tried again. The version
// outlives the program and this list doesn't, so a lobby without venues asks anyway.
void CMainMenu::updateVenuesIfOutdated() {
    // The store has to be asked first: were the empty check in front, an empty list would skip the
    // question.
    if (!store().bNeedUpdateGameVenue() && !store().m_Venues.all.empty()) return;
    // Forgets the kept version and writes that out at once, so a program that ends during the
    // download still counts as outdated at the next start.
    Settings::shared().remove(UD_KEY_STR_GAMEVENUE_VERSION);
    Settings::shared().flush();
    store().m_bVenueRequesting = true;
    onRequestVenueData("/downconfig", [](const std::string& list) {
        constexpr bool withOtherApps = true;
        if (!store().m_Venues.read(list, withOtherApps)) return false;
        // Asked for its side effect alone: it notes the version again, now that the list could be
        // read. An unreadable list returns before this.
        store().bNeedUpdateGameVenue();
        return true;
    });
}
