#include "GamePlace.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "CLocalGameManager.h"
#include "DeviceBridge.h"
#include "GameType.h"
#include "Login.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "SettingsKeys.h"
#include "Statistical.h"
#include "TipLayer.h"
#include "Utility.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr int underMaintenance = 3;

bool isOwnGame(const GamePlaceItemInfo& place) { return place.m_nGameID == Utility::getGameType(); }

void handToHost(const GamePlaceItemInfo& place, bool isOffline) {
    DeviceBridge::sharedDevice().downloadAPK(place.m_strAppUrl, login::forAnotherApp(place, isOffline));
}

void launch(const GamePlaceItemInfo& place, bool isOffline) {
    if (!isOwnGame(place)) handToHost(place, isOffline);
}

void launchOnline(const GamePlaceItemInfo& place) {
    if (!isLoggedInOnServer()) store().m_PendingLaunch = place;
    needServer(EGTEnterGameType::launchApp, "", [&] { launch(place, false); });
}

// Enters the rooms of an online game; the answer leads to the hall.
void enterGame(int gameType) {
    sender().EnterGame(gameType);
    Settings::shared().setInt(UD_KEY_INT_LATEST_GAME_TYPE, gameType);
    Settings::shared().flush();
}

// The hall of a tournament needs no asking.
void gotoHall(int gameType) {
    store().m_nGameType = gameType;
    post(NOTIFICATION_GOTO_HALL);
}

constexpr struct {
    int type;
    EGTEnterGameType wish;
    void (*start)(int gameType);
} ownGames[] = {
    {GAME_DOUDIZHU, EGTEnterGameType::enterDouDiZhu, enterGame},
    {GAME_ZAVARU, EGTEnterGameType::enterZavaRu, enterGame},
    {GAME_LAIZI, EGTEnterGameType::enterLaiZi, enterGame},
    {GAME_TOURNAMENT_DOUDIZHU, EGTEnterGameType::tournamentDouDiZhu, gotoHall},
    {GAME_TOURNAMENT_ZAVARU, EGTEnterGameType::tournamentZavaRu, gotoHall},
};

void startOfflineGame() {
    store().beginOfflinePlay(false);
    CLocalGameManager::SharedLocalGameManager().StartGame(GAME_DOUDIZHU);
}

void startOwnGame(int gameType) {
    for (const auto& game : ownGames) {
        if (game.type == gameType) needServer(game.wish, "", [&game] { game.start(game.type); });
    }
}

}  // namespace

void startGamePlace(int venueType, const GamePlaceItemInfo& place) {
    const bool isOffline = venueType == offlineVenue;
    if (!isOffline && !store().IsNetWorkStatusOk()) return showNetworkError();
    if (!isOffline && place.m_nGameStatus == underMaintenance) {
        return TipLayer::showNotice(localized("The game is under maintenance"));
    }
    if (!isOffline) sender().UseNoteCardDeviceRequest(myId());
    if (isOffline) {
        if (place.m_nGameType == GAME_DOUDIZHU || place.m_nGameType == offlineGame) return startOfflineGame();
        launch(place, true);
    } else if (venueType == ownGamesVenue) {
        startOwnGame(place.m_nGameType);
    } else {
        launchOnline(place);
    }
}

void startHotGame(const GamePlaceItemInfo& place) {
    constexpr int needsNoServer = 2, otherAppsVenue = 1;
    const bool isOnline =
        std::ranges::count(ownGames, place.m_nGameType, [](const auto& game) { return game.type; }) > 0;
    const bool isOffline = place.m_nGameType == offlineGame;
    if (!isOnline && !isOffline && place.m_nGameStatus == needsNoServer) return handToHost(place, true);
    startGamePlace(isOnline ? ownGamesVenue : isOffline ? offlineVenue : otherAppsVenue, place);
}

int latestGameType() {
    const int latest = Settings::shared().getInt(UD_KEY_INT_LATEST_GAME_TYPE, GAME_DOUDIZHU);
    return hasRooms(latest) ? latest : GAME_DOUDIZHU;
}

void startWishedGame(EGTEnterGameType wish) {
    for (const auto& game : ownGames) {
        if (game.wish == wish) return game.start(game.type);
    }
    // Legacy: these two.
    if (wish == EGTEnterGameType{7}) return enterGame(slotsGame);
    if (wish == EGTEnterGameType{8}) return enterGame(rouletteGame);
    if (wish == EGTEnterGameType::launchApp) launch(std::exchange(store().m_PendingLaunch, {}), false);
}

// ---- How places are called -------------------------------------------------

void countGamePlace(const GamePlaceItemInfo& place, std::string_view suffix) {
    static constexpr int anyGame = 0;
    static constexpr struct {
        int app, game;
        std::string_view event;
    } events[] = {
        {0, anyGame, "gameplaceSkarvellon"},
        {1, anyGame, "gameplaceNiuNiu"},
        {3, anyGame, "gameplaceZhaDidOda"},
        {6, GAME_DOUDIZHU, "gameplacedoudizhu"},
        {6, GAME_ZAVARU, "gameplacehuanledoudizhu"},
        {6, GAME_LAIZI, "gameplacelaizidoudizhu"},
        {6, offlineGame, "gameplacedanjidoudizhu"},
        {6, GAME_TOURNAMENT_ZAVARU, "gameplacebisaidoudizhu"},
        {6, GAME_TOURNAMENT_DOUDIZHU, "gameplacebisaidoudizhu"},
        {7, anyGame, "gameplaceStud"},
        {8, anyGame, "gameplaceGuanDan"},
        {14, anyGame, "gameplaceMaJiang"},
    };
    const auto found = std::ranges::find_if(events, [&place](const auto& event) {
        return event.app == place.m_nGameID && (event.game == anyGame || event.game == place.m_nGameType);
    });
    Statistical::AddUpACountevent(found == std::end(events) ? "" : std::string(found->event).append(suffix));
}

// ---- Pictures --------------------------------------------------------------

namespace {

// Names come from the net too, so only plain ones may become part of a path.
bool isPlain(const std::string& name) {
    return !name.empty() && std::ranges::all_of(name, [](unsigned char c) {
        return c < 0x80 && (std::isalnum(c) || c == '_' || c == '-');
    });
}

RemotePicture* makePicture(std::string_view kind, std::string_view standIn, const std::string& name,
                           const std::string& url) {
    auto* picture = RemotePicture::create(std::string(standIn));
    const std::string packed = std::string(kind) + name + ".png";
    if (isPlain(name) && pictureExists(packed)) {
        picture->showFile(packed);
    } else {
        picture->showServerPicture(url);
    }
    return picture;
}

}  // namespace

RemotePicture* makePicture(const GameVenueInfo& venue) {
    return makePicture("quendal/img_venue_", "img_venue_default.png", venue.m_strName, venue.m_strIconUrl);
}

RemotePicture* makePicture(const GamePlaceItemInfo& place) {
    return makePicture("img_place_", "img_place_default.png", place.m_strName, place.m_strIconUrl);
}
