#pragma once

#include <vector>

#include "Cards.h"

// Whether a number from a server is a card: one of the 52, or any of the 54.
constexpr bool hasSuit(int code) {
    return code > 0 && code < 0x40 && code % 16 >= 1 && code % 16 <= rules::king;
}
constexpr bool isCard(int code) {
    return hasSuit(code) || code == rules::smallJoker || code == rules::bigJoker;
}

// A card as it lies on the table. A wild one may show another face than its own.
struct CardFace {
    int card;
    bool wild = false;
};
using Faces = std::vector<CardFace>;
