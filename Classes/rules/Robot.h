#pragma once

#include <array>

#include "Play.h"

namespace rules {

// What a computer player knows, and that is everything: it plays with open cards.
struct OpenTable {
    std::array<Cards, 3> hands;  // sorted
    Cards biddingHand;           // its own cards with the landlord's three, sorted
    int landlord = 0;
    int landlordPlays = 0;  // plays this robot has made as the landlord
};

constexpr bool isSeat(int seat) { return seat >= 0 && seat < 3; }

// What the player in this seat bids after the highest bid so far: 0 to 3.
int LandScore(const OpenTable& table, int seat, int highestBid);

}  // namespace rules
