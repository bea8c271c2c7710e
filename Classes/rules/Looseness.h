#pragma once

#include "Play.h"

namespace rules {

// The cards that stay single however a hand is split into bombs, straights,
// triples and pairs: the fewer, the sooner it is played out. Highest first.
Cards looseSingles(const Cards& sortedHand);

// How many loose singles a play leaves behind, with penalties for high wings and
// broken triples; 20 and more when it tears up a bomb.
int AnalyseSinleCardCount(const Cards& hand, const Cards& play);

}  // namespace rules
