#pragma once

#include "Strategy.h"

namespace rules {

// What the player in this seat bids after the highest bid so far: 0 to 3.
int LandScore(const OpenTable& table, int seat, int highestBid);

// What the player in this seat plays, by the strategy of the seat; no cards for a
// pass. Counts the landlord's plays.
Cards SearchOutCard(OpenTable& table, int seat, const Turn& turn);

}  // namespace rules
