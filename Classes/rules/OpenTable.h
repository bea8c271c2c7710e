#pragma once

#include <array>
#include <vector>

#include "Play.h"

namespace rules {

// What a computer player knows, and that is everything: it plays with open cards.
// The turn passes to the seat numbered one lower.
struct OpenTable {
    std::array<Cards, 3> hands;  // sorted
    Cards biddingHand;           // its own cards with the landlord's three, sorted
    int landlord = 0;
    int landlordPlays = 0;  // plays this robot has made as the landlord

    int afterLandlord() const { return (landlord + 2) % 3; }
    int beforeLandlord() const { return (landlord + 1) % 3; }

    // Whether the landlord's first play left him with a single one, before anybody could answer.
    bool landlordLeadsToWin() const {
        const bool nobodyAnswered =
            hands[afterLandlord()].size() == 17 && hands[beforeLandlord()].size() == 17;
        return nobodyAnswered && playOf(hands[landlord]);
    }

    // The landlord, or both peasants.
    std::vector<int> opponentsOf(int seat) const {
        if (seat != landlord) return {landlord};
        return {afterLandlord(), beforeLandlord()};
    }
};

constexpr bool isSeat(int seat) { return seat >= 0 && seat < 3; }

}  // namespace rules
