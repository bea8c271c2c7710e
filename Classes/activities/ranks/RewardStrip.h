#pragma once

#include "Ranks.h"
#include "engine/Node.h"

// What a place on a leaderboard is worth: a column for each thing, with its name,
// its icon and its amount. The node is as wide as its columns, and anchored at its
// centre.
engine::Node* makeRewardStrip(const RankListInfo& period);
