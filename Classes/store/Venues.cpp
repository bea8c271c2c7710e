/*
 * Reads a JSON list of venues and their places into one list, and gathers a few of those places in
 * a second, hot one. read() replaces both, while add() and addHot() quietly drop what exceeds the
 * limits, so the first entries in the text win. Without the offer wall, only venues of one type
 * are kept, and in them only one game.
 */
#include "Venues.h"

#include "Json.h"

namespace {

constexpr std::size_t MOST_VENUES = 90;
constexpr std::size_t MOST_HOT_GAMES = 4;

// What stays when the offer wall is off.
constexpr int OWN_VENUE_TYPE = 6;
constexpr int OWN_GAME_ID = 8;

GamePlaceItemInfo readPlace(const Json::Value& place) {
    return {static_cast<int>(json::number(place, "gametype")),
            static_cast<int>(json::number(place, "gameID")),
            static_cast<int>(json::number(place, "eGameStatus")),
            json::text(place, "strname"),
            json::text(place, "iconUrl"),
            json::text(place, "appUrl"),
            json::text(place, "strPackage"),
            json::text(place, "strversion"),
            json::text(place, "strmd5")};
}

}  // namespace

void Venues::add(GameVenueInfo venue) {
    if (all.size() < MOST_VENUES) all.push_back(std::move(venue));
}

void Venues::addHot(GamePlaceItemInfo place) {
    if (hot.size() < MOST_HOT_GAMES) hot.push_back(std::move(place));
}

bool Venues::read(std::string_view text, bool offerWall) {
    const auto document = json::parse(text);
    // A bad answer is turned away before the lists are cleared, so the old ones stay.
    if (!document || json::number(*document, "result") != 1) return false;
    all.clear();
    hot.clear();
    for (const auto& entry : json::list(*document, "data")) {
        GameVenueInfo venue{json::text(entry, "iconUrl"),
                            json::text(entry, "name"),
                            static_cast<int>(json::number(entry, "type")),
                            {}};
        if (!offerWall && venue.m_nType != OWN_VENUE_TYPE) continue;
        for (const auto& item : json::list(entry, "data")) {
            const GamePlaceItemInfo place = readPlace(item);
            if (!offerWall && place.m_nGameID != OWN_GAME_ID) continue;
            venue.m_vecPlaces.push_back(place);
            // This comes after both filters, so a place hidden without the offer wall doesn't turn
            // up as hot either.
            if (place.m_nGameStatus == 1 || place.m_nGameStatus == 2) addHot(place);
        }
        // A venue is added even when no place in it is left.
        add(std::move(venue));
    }
    return true;
}
