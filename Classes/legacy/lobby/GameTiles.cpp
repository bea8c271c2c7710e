/*
 * Turns an entry of the game list into picture names and places, by looking up its game type in a
 * table of tiles. A tile gives a background, an icon and one picture of words, whose file lies in
 * a folder named after the current language. The status adds a mark on top, independently of the
 * table.
 */
#include "GameTiles.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "GamePlace.h"
#include "GameType.h"

using Look = SGameListItemUIInfo;

namespace {

constexpr int locked = 1, hot = 2;

struct Tile {
    int gameType;
    const char* name;
    Look::Slot words = Look::Description;
    const char* ending = "Describe";
};
// Kept out of the table because the game type alone doesn't lead to them: flags of the entry
// choose them.
constexpr Tile moreGames{0, "MoreGame", Look::Description, "Title"}, offline{GAME_DOUDIZHU, "Offline"};
constexpr Tile tiles[] = {
    {slotsGame, "Slots", Look::Title, "Title"},
    {rouletteGame, "Roulette", Look::Title, "Title"},
    {GAME_DOUDIZHU, "Normal"},
    {GAME_ZAVARU, "Joy"},
    {GAME_LAIZI, "Joy"},
    {GAME_TOURNAMENT_ZAVARU, "TournamentHL"},
    {GAME_TOURNAMENT_DOUDIZHU, "TournamentHL"},
};

void put(Look& look, Look::Slot slot, std::string picture, engine::Point at) {
    look.m_strImages[slot] = std::move(picture);
    look.m_ptImages[slot] = at;
}

void put(Look& look, const Tile& tile) {
    const std::string language = CLanguageManager::sharedCLanguageManager().getCurrentLanguage();
    put(look, Look::Background, "img_MainMenuDUV_GeneralBg.png", {66, 84});
    put(look, Look::Icon, format("img_MainMenuDUV_%sIcon.png", tile.name), {66, 106});
    // The Normal tile in a language "xx" gives "xx/img_MainMenuDUV_NormalDescribe.png"; the icon
    // is the same in all languages.
    put(look, tile.words, format("%s/img_MainMenuDUV_%s%s.png", language, tile.name, tile.ending), {66, 41});
}

void addStatusItemInfo(int status, Look& look) {
    if (status == locked) put(look, Look::Status, "img_MainMenu_GeneralLock.png", {60, 22});
    if (status == hot) put(look, Look::Status, "img_MainMenu_GeneralHot.png", {59, 69});
}

}  // namespace

void getGameListItemInfo(const SGameListItemInfo& entry, Look& look) {
    // Returns before the status is looked at, so this tile gets no mark.
    if (entry.m_bMoreGames) return put(look, moreGames);
    const Tile* tile = std::ranges::find(tiles, entry.m_nGameType, &Tile::gameType);
    if (tile != std::end(tiles))
        put(look, tile->gameType == GAME_DOUDIZHU && !entry.m_bOnline ? offline : *tile);
    addStatusItemInfo(entry.m_nGameTypeStatus, look);
}

std::string getGameCardStatus(int status) {
    return status == locked ? localized("coming soon") : status == hot ? localized("HOT") : "";
}

// Call this before addGameInfo(), which copies the entry and derives its place from the flag.
// Online state and status stay as the caller set them.
void setQuickStartGameType(SGameListItemInfo& entry) {
    entry.m_nGameType = latestGameType();
    entry.m_bQuickStart = true;
}
