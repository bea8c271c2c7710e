#pragma once

#include "Play.h"

namespace rules {

// How loose a hand is: the cards that stay single however it is split into bombs,
// straights, triples and pairs.
struct LooseSingles {
    int count = 25;
    ValueSet values = 0;
};

LooseSingles looseSingles(const Groups& groups);

}  // namespace rules
