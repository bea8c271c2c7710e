/*
 * Keeps a list of game tiles sorted by a numeric key. Adding a tile turns away duplicates, derives
 * the key from the tile's kind, game type and state, and sorts the list again; readers then go by
 * index. The key is worked out once, on adding, so a tile added before the login response keeps
 * the key it got then.
 */
#include "CGameListManager.h"

#include <algorithm>
#include <map>
#include <tuple>

#include "CDataManager.h"
#include "GamePlace.h"
#include "ServerAnswers.h"

namespace {

constexpr int locked = 1;
constexpr int firstOfAll = 1, quickStartKey = 256, moreGamesKey = 13568, unknownKey = 65535;
// Larger than the spread of the bases: the highest offline key is 4608 + 8192 = 12800, still
// before more games at 13568, and the lowest locked base, 512 + 16384 = 16896, comes after it. Big
// order offsets would break this.
constexpr int offlineShift = 8192, lockedShift = 16384;

int baseOf(int gameType) {
    static const std::map<int, int> bases{{97, 512},   {98, 528},   {99, 544},   {100, 561}, {101, 576},
                                          {18, 768},   {17, 784},   {19, 800},   {1, 1024},  {2, 1040},
                                          {3, 1056},   {49, 1280},  {129, 1536}, {33, 1792}, {113, 2048},
                                          {145, 2304}, {193, 2560}, {177, 4097}, {65, 4352}, {81, 4608}};
    const auto base = bases.find(gameType);
    return base == bases.end() ? unknownKey : base->second;
}

auto identity(const SGameListItemInfo& entry) {
    return std::tuple(entry.m_nGameType, entry.m_bOnline, entry.m_bQuickStart, entry.m_bMoreGames,
                      entry.m_nOrderOffset);
}

}  // namespace

void CGameListManager::addGameInfo(const SGameListItemInfo& entry) {
    if (entry.m_nGameType == slotsGame || entry.m_nGameType == rouletteGame || findElem(entry) >= 0) return;
    // The key has to be set before the sort. Tiles with equal keys, such as two unknown types,
    // stay in the order of adding.
    setElemOrder(elements_.emplace_back(SGameListElem{entry}));
    std::ranges::stable_sort(elements_, {}, &SGameListElem::m_nOrderKey);
}

void CGameListManager::setElemOrder(SGameListElem& element) {
    std::int64_t& key = element.m_nOrderKey;
    // These two return early, so neither an offset nor a lock moves them.
    if (element.m_bQuickStart || element.m_bMoreGames) {
        key = element.m_bQuickStart ? quickStartKey : moreGamesKey;
        return;
    }
    // Type 1 gets 1024 online and 1024 + 8192 = 9216 offline, or 1 while no games are named, which
    // puts it even before quick start.
    key = std::int64_t{baseOf(element.m_nGameType)} + element.m_nOrderOffset;
    // Until the server has named its games, only those offline can be played.
    if (!element.m_bOnline)
        key = store().answers->m_LoginResponse.gameinfo().empty() ? firstOfAll : key + offlineShift;
    if (element.m_nGameTypeStatus == locked) key += lockedShift;
}

const SGameListElem* CGameListManager::getGameInfo(int index) const {
    return index >= 0 && index < size() ? &elements_[static_cast<std::size_t>(index)] : nullptr;
}

int CGameListManager::findElem(const SGameListItemInfo& entry) const {
    const auto found = std::ranges::find(elements_, identity(entry), identity);
    return found == elements_.end() ? -1 : static_cast<int>(found - elements_.begin());
}
