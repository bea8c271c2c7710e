#include "BuiltInVenues.h"

#include <algorithm>

#include "CDataManager.h"
#include "GamePlace.h"
#include "GameType.h"
#include "Utility.h"

namespace {

GamePlaceItemInfo place(int gameType, int status, const char* name) {
    GamePlaceItemInfo info;
    info.m_nGameType = gameType;
    info.m_nGameID = Utility::getGameType();
    info.m_nGameStatus = status;
    info.m_strName = name;
    info.m_strVersion = "1";
    return info;
}

const GameVenueInfo& online() {
    static const GameVenueInfo venue{
        "",
        "doudizhu",
        ownGamesVenue,
        {place(GAME_DOUDIZHU, 1, "doudizhu"), place(GAME_ZAVARU, 1, "huanledoudizhu"),
         place(GAME_LAIZI, 0, "laizidoudizhu"), place(GAME_TOURNAMENT_DOUDIZHU, 0, "bisaidoudizhu")}};
    return venue;
}

const GameVenueInfo& offline() {
    static const GameVenueInfo venue{"", "danji", offlineVenue, {place(offlineGame, 2, "danjidoudizhu")}};
    return venue;
}

bool playsOffline(const GameVenueInfo& venue) {
    return venue.m_nType == offlineVenue && std::ranges::any_of(venue.m_vecPlaces, [](const auto& each) {
               return each.m_nGameType == offlineGame || each.m_nGameType == GAME_DOUDIZHU;
           });
}

}  // namespace

void keepVenues() {
    if (store().m_Venues.all.empty() && !store().getGameVenueInfo()) {
        store().AddGameVenueInfo(online());
        store().AddHotGameInfo(online().m_vecPlaces[0]);
        store().AddHotGameInfo(online().m_vecPlaces[1]);
    }
    auto& venues = store().m_Venues.all;
    if (std::ranges::any_of(venues, playsOffline)) return;
    // On the first page, however long the list from the net is.
    store().AddHotGameInfo(offline().m_vecPlaces[0]);
    venues.insert(venues.begin() + std::min<std::ptrdiff_t>(1, std::ssize(venues)), offline());
}
