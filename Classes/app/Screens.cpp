/*
 * Ties each screen's notification to the way the window lies, a function that makes the screen
 * and, for the hall, a test whether it may open. RootScene goes through allScreens() once in
 * observeAll() and subscribes to each entry; a posted notification then leads to
 * RootScene::show(), which asks the test first, removes the old screen and only then calls the
 * maker.
 */
#include "Screens.h"

#include "BestListEx.h"
#include "CBackpack.h"
#include "CDDZMatchListLayer.h"
#include "CDataManager.h"
#include "CMainMenuDDZJV.h"
#include "CSafeBox.h"
#include "GamePlayLayerDouDiZhu.h"
#include "GamePlayLayerLaiZiDouDiZhu.h"
#include "GamePlayLayerZavaRuDouDiZhu.h"
#include "GameType.h"
#include "InformLayerExt.h"
#include "LoginLayer.h"
#include "NotificationNames.h"
#include "RegisterLayerJV.h"
#include "RootScene.h"
#include "SafeBoxForm.h"

namespace {

constexpr auto upright = engine::Director::Orientation::Portrait;
constexpr auto across = engine::Director::Orientation::Landscape;

// A pointer to a function returning a derived class doesn't convert to ScreenEntry::create, so
// this wrapper returns engine::Node* for every screen.
template <class Screen>
engine::Node* make() {
    return Screen::create();
}

// The server may name a game that this program doesn't have.
bool isOwnGame() {
    // Read when the hall is asked for, so m_nGameType must be set before NOTIFICATION_GOTO_HALL is
    // posted. On false, show() logs and keeps the present screen.
    const int game = store().m_nGameType;
    return hasRooms(game) || isTournament(game);
}

// As its delegate, RootScene posts NOTIFICATION_GOTO_MAINMENU once the form closes.
engine::Node* makeRegistration() {
    auto* screen = RegisterLayerJV::createAsScreen();
    screen->delegate = &RootScene::sharedRootScene();
    return screen;
}

// The observers in RootScene hold references to these entries, so the array has to stay static.
const ScreenEntry screens[] = {
    {NOTIFICATION_GOTO_MAINMENU, upright, make<CMainMenuDDZJV>},
    // Begins anew, so that nothing of the last player's stays open.
    {NOTIFICATION_ACCOUNT_CHANGED, upright, make<CMainMenuDDZJV>},
    {NOTIFICATION_GOTO_HALL, across, make<CDDZMatchListLayer>, isOwnGame},
    {NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU, across, make<GamePlayLayerDouDiZhu>},
    {NOTIFICATION_GOTO_GAMEPLAY_ZAVARUDOUDIZHU, across, make<GamePlayLayerZavaRuDouDiZhu>},
    {NOTIFICATION_GOTO_GAMEPLAY_LAIZIDOUDIZHU, across, make<GamePlayLayerLaiZiDouDiZhu>},
    {NOTIFICATION_GOTO_LOGIN, {}, make<LoginLayer>},
    {NOTIFICATION_GOTO_REGISTER, {}, makeRegistration},
    {NOTIFICATION_GOTO_BAGGAGE, upright, make<CBackpack>},
    {NOTIFICATION_GOTO_SAFEBOX, upright, make<CSafeBox>},
    {NOTIFICATION_GOTO_SAFEBOX1, upright, make<CSafeBox1>},
    {NOTIFICATION_GOTO_SAFEBOX2, upright, make<CSafeBox2>},
    {NOTIFICATION_SHOW_BESTLIST_LAYER, upright, make<BestListEx>},
    {NOTIFICATION_SHOW_INFORM_LAYEREX, upright, make<InformLayerExt>},
};

}  // namespace

std::span<const ScreenEntry> allScreens() { return screens; }
