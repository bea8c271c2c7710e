#pragma once

#include <vector>

#include "Play.h"

namespace rules {

// What a hand could answer to a turn, cheapest first: the lowest play of the same
// type that breaks up no larger group, then bombs, then the rocket. One proposal
// for each height, with the lowest wings that fit.
std::vector<Cards> answersByPrice(const Cards& sortedHand, const Play& turn, Wings wings = Wings::any);

// The lowest cards to lead with: the last card and all that equal it.
Cards lowestGroup(const Cards& sortedHand);

// The cheapest legal play; empty when the hand can only pass.
Cards hint(const Cards& sortedHand, const Cards& turn);

}  // namespace rules
