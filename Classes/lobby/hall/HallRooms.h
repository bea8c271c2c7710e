#pragma once

#include <cstdint>
#include <optional>
#include <vector>

// A room as the hall shows it.
struct SMatchListItemInfo {
    std::int64_t baseScore = 0;
    std::optional<std::int64_t> minScore;  // the least chips to get in
    std::int64_t capScore = 0;
    bool isTest = false;
};

// The open rooms of the current game. The dearest one that the player can afford
// comes first, then the dearer ones, then the cheaper ones.
std::vector<SMatchListItemInfo> SortEnterGameResponseCell();

// Asks for a seat in a room of the current game.
void startIn(const SMatchListItemInfo& room);
// Looks for the game server, which leads to a login, and tells the player so.
void connectForRoom();
