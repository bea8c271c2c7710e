#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

// One way to play that the lobby offers: a game of this program or another app.
struct GamePlaceItemInfo {
    int m_nGameType = 0;
    int m_nGameID = 3;      // which app of the maker
    int m_nGameStatus = 1;  // 1 and 2: a hot game, 3: closed for maintenance
    std::string m_strName;
    std::string m_strIconUrl;

    // Of another app.
    std::string m_strAppUrl;
    std::string m_strPackage;
    std::string m_strVersion;
    std::string m_strMd5;
};

// A venue of the lobby with its places.
struct GameVenueInfo {
    std::string m_strIconUrl;
    std::string m_strName;
    int m_nType = 3;  // 3 plays offline
    std::vector<GamePlaceItemInfo> m_vecPlaces;
};

// Another game that the maker recommends.
struct OurGamesItem {
    int m_nGameID = 0;
    int m_nStatus = 1;  // 1: not to be had yet
    std::string m_strStatusUrl;
    std::string m_strIconUrl;
    std::string m_strNameUrl;
    std::string m_strAppUrl;
    std::string m_strPackage;
    std::string m_strBgImgUrl;
};

// What the lobby shows: the venues, and the hot games among their places.
struct Venues {
    std::vector<GameVenueInfo> all;
    std::vector<GamePlaceItemInfo> hot;

    // Both drop what is too much for the lobby.
    void add(GameVenueInfo venue);
    void addHot(GamePlaceItemInfo place);

    // Replaces everything by the answer of the web service, also by one without
    // venues. False, and nothing changed, when it is a refusal or can't be read.
    // With the offer wall switched off only the places of this program are taken.
    bool read(std::string_view json, bool offerWall);
};
