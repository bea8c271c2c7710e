#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/Geometry.h"

// One tile of a list of games.
struct SGameListItemInfo {
    int m_nGameType = 0;
    int m_nGameTypeStatus = 0;  // 1: locked
    bool m_bQuickStart = false;
    bool m_bOnline = false;
    bool m_bMoreGames = false;
    bool m_bSpare = false;
    int m_nOrderOffset = 0;
};

struct SGameListElem : SGameListItemInfo {
    std::int64_t m_nOrderKey = 0;
};

// The pictures of a tile and their places.
struct SGameListItemUIInfo {
    enum Slot { Background, Icon, Title, Extra, Description, Status, Slots };
    std::array<std::string, Slots> m_strImages;
    std::array<engine::Point, Slots> m_ptImages;
};

// The tiles in the order in which they show: quick start, the games online, those
// offline, more games, and last whatever is locked.
class CGameListManager {
public:
    // One that is there already is left out, and so are the two machine games.
    void addGameInfo(const SGameListItemInfo& entry);
    void clean() { elements_.clear(); }

    int size() const { return static_cast<int>(elements_.size()); }
    const SGameListElem* getGameInfo(int index) const;   // null outside the list
    int findElem(const SGameListItemInfo& entry) const;  // -1 for none; the status doesn't count

private:
    static void setElemOrder(SGameListElem& element);

    std::vector<SGameListElem> elements_;
};
