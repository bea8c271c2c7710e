#pragma once

#include <vector>

#include "Cards.h"

// Whether a number from a server is one of the 54 cards, or of the 52 that are no jokers.
constexpr bool isCard(int code) {
    return code == static_cast<rules::Card>(code) && rules::valid(static_cast<rules::Card>(code));
}
constexpr bool hasSuit(int code) {
    return isCard(code) && code != rules::smallJoker && code != rules::bigJoker;
}

// A card as it lies on the table. A wild one may show another face than its own.
struct CardFace {
    int card;
    bool wild = false;
};
using Faces = std::vector<CardFace>;
