/*
 * Runs a lobby's smaller errands: it opens pages through the phone, acts on a pending shortcut,
 * adds lights and a hint, and lays a hall over the lobby. The functions keep no state of their own
 * between calls; they work on the store, the settings and the node passed in, and what they build
 * becomes a child of that node. The hall's back button leads to onHallBack, which undoes the stay
 * in the hall and asks by notification for the main menu.
 */
#include "LobbyLegacy.h"

#include <algorithm>

#include "CDDZMatchListLayer.h"
#include "CDataManager.h"
#include "CMenuItemCombineButton.h"
#include "DeviceBridge.h"
#include "Format.h"
#include "GamePlace.h"
#include "GameType.h"
#include "Layout.h"
#include "LobbyHeights.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "XiaoMiHintInfomation.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {
constexpr int aboveButtons = 100;
constexpr int hintTag = 5060;
}  // namespace

void lobbyLegacy::onAbout() {
    const std::string page = web::address(SERVICE_WEB, "/mobile/about?gameid=011");
    if (!page.empty()) DeviceBridge::sharedDevice().OpenUrlByBrowserView(page);
}

void lobbyLegacy::onShowCommandWall() { DeviceBridge::sharedDevice().getStringByKey2("MMCommondWall", "14"); }

void lobbyLegacy::onShowLoveGameMoreGame() {
    DeviceBridge::sharedDevice().getStringByKey2("showLoveGamemore", "");
}

// The table's order decides when several shortcuts are set: the first one found opens its page and
// ends the function, so the others keep their flags until a later call.
void lobbyLegacy::onRecieveNewChooseKeyCutMessage(LobbyActions& actions) {
    static constexpr std::pair<std::string_view, void (LobbyActions::*)()> shortcuts[] = {
        {SHORTCUT_SHOP, &LobbyActions::onShowMall},
        {SHORTCUT_PERSONAL, &LobbyActions::onShowMyProfile},
        {SHORTCUT_BACKPACK, &LobbyActions::onShowBackpack},
        {SHORTCUT_RANKS, &LobbyActions::onShowBestList},
        {SHORTCUT_NOTICES, &LobbyActions::onShowSysNotice},
    };
    for (const auto& [key, open] : shortcuts) {
        if (!Settings::shared().getBool(key)) continue;
        // Cleared and flushed before the page opens, so that the next call doesn't meet the same
        // request again.
        Settings::shared().setBool(key, false);
        Settings::shared().flush();
        return (actions.*open)();
    }
}

void lobbyLegacy::gotoPlayLoacGame(const SGameListItemInfo& tile) {
    if (tile.m_nGameType == GAME_DOUDIZHU) startGamePlace(offlineVenue, {.m_nGameType = GAME_DOUDIZHU});
}

void lobbyLegacy::onShowFreeChips() {
    needConnection("", [] {});
}

void lobbyLegacy::onShowXiaomiHint(Node& lobby) {
    // Taking away the earlier hint by its tag keeps the lobby at one hint, however often this is
    // called.
    lobby.removeChildByTag(hintTag);
    lobby.addChild(XiaoMiHintInfomation::create(), aboveVenues, hintTag);
}

void lobbyLegacy::onGameServerGetTableListResponse() { post(NOTIFICATION_GOTO_HALL); }

// Lifts a negative count to zero and leaves others alone: -1 becomes 0, 3 stays 3.
void lobbyLegacy::setTaskSigh() { store().m_nFinishTaskCount = std::max(store().m_nFinishTaskCount, 0); }

// ---- Lights ----------------------------------------------------------------

void lobbyLegacy::PlayExchangeAnimation(Node& lobby, Point at) {
    const auto add = [&](std::string_view picture, Action* round) {
        auto* light = makeImage({picture, at});
        light->runAction(repeatForever(round));
        lobby.addChild(light, aboveButtons);
    };
    // The light shrinks and fades for 0.4 seconds and comes back in another 0.4, so its round
    // lasts 0.8 seconds.
    add("img_MainMenu_ExchangeDidOda_light.png", sequence({together({scaleTo(0.4f, 0.7f), fadeTo(0.4f, 64)}),
                                                           together({scaleTo(0.4f, 1), fadeTo(0.4f, 255)})}));
    // Both stars have rounds of 0.9 seconds but with the parts swapped: the second blinks from 0
    // to 0.5, the first from 0.4 to 0.9, so they take turns.
    add("img_MainMenu_ExchangeDidOda_star1.png", sequence({delay(0.4f), blink(0.5f, 1)}));
    add("img_MainMenu_ExchangeDidOda_star2.png", sequence({blink(0.5f, 1), delay(0.4f)}));
}

void lobbyLegacy::ShowRayAction(Node& lobby, Point at) {
    auto* twinkle = makeImage({"img_Fristpay_twinkle_effect.png", at});
    twinkle->runAction(pulse(1));
    lobby.addChild(twinkle, aboveButtons);
}

// A quarter turn in five seconds makes a full one in twenty.
void lobbyLegacy::RayReatpeaverAction(Node& node) { node.runAction(repeatForever(rotateBy(5, 90))); }

// ---- The hall within the lobby ---------------------------------------------

void lobbyLegacy::InitMainMenuNoHall(Node& lobby) {
    // One node carries the match list, the name and the back button, so that they stand over the
    // lobby as a whole.
    auto* hall = Node::create();
    hall->addChild(CDDZMatchListLayer::create());
    const int game = store().m_nGameType;
    // A game that is neither of the two gets no suffix, which gives img_MainMenu_GameName.png.
    const char* kind = game == GAME_DOUDIZHU ? "_jindian" : game == GAME_ZAVARU ? "_zavaru" : "";
    hall->addChild(makeImage({format("img_MainMenu_GameName%s.png", kind), {96, 592}, 0.6f}));

    const std::string ground = "common/img_mainmenu_erji_back_bg.png",
                      words = "common/img_mainmenu_erji_back_words.png";
    auto* back = CMenuItemCombineButton::create(ground, ground, ground, [](auto*) { onHallBack(); });
    back->addStatusImg(words, words, words);
    back->setPosition({1060, 592});
    hall->addChild(Menu::create({back}));
    lobby.addChild(hall, aboveVenues);
}

void lobbyLegacy::onHallBack() {
    store().m_bBackToHall = false;
    sender().LeaveGame(store().m_nGameType);
    // Posted last, so that whoever hears it finds the flag cleared and the leaving already handed
    // to the sender.
    post(NOTIFICATION_GOTO_MAINMENU);
}
