#pragma once

#include <vector>

#include "Ranks.h"
#include "engine/Layer.h"

// The three lists of the older leaderboard.
enum class ProductTabX { totalChips = 1, scores = 2, moneyPaid = 3, none = 4 };
using BestListXinfo = BestListItem;

// The list that the data store has for one of the three.
std::vector<BestListXinfo>& storedList(ProductTabX tab);

// One of those lists below the player's own line: its first twenty rows.
class ChipsBestListLayer : public engine::Layer {
public:
    static ChipsBestListLayer* create(ProductTabX tab);
    bool init(ProductTabX tab);

private:
    void addOwnLine();

    ProductTabX tab_{};
    std::vector<BestListXinfo> rows_;
};
