#include "Robot.h"

#include "Looseness.h"

namespace rules {

int LandScore(const OpenTable& table, int seat, int highestBid) {
    const Cards& hand = table.hands[seat];
    const auto strongCards = std::count_if(table.biddingHand.begin(), table.biddingHand.end(),
                                           [](Card card) { return value(card) > ace; });
    const bool strong = !allBombs(hand).empty() || !allTriples(hand).empty() || !allLines(hand).empty() ||
                        looseSingles(Groups(table.biddingHand)).count <= 4;
    const int middling = highestBid <= 1 ? 2 : 0;
    if (strongCards >= 4) return strong ? 3 : middling;
    if (strongCards >= 2) return strong ? middling : (highestBid == 0 ? 1 : 0);
    return 0;
}

}  // namespace rules
