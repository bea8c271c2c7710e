#pragma once

#include <set>

// How the leaderboards of the house stand. Everybody else on them is made up.
struct Leaderboards {
    int rows = 20;
    int ownPlace = 7;      // now; it may lie beyond the rows
    int ownLastPlace = 2;  // in the period before, and on the lists of the web service
};

// A player's rewards of the last period, by board.
struct RankRewards {
    std::set<int> waiting{2};
    std::set<int> claimed;
};
