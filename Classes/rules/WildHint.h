#pragma once

#include "WildPlay.h"

namespace GAME_LOGIC_LAIZIDOUDIZHU {

struct WildHint {
    Cards cards;  // to play; empty when the hand can only pass
    Cards read;   // the same with each wild card as what it stands for
};

// The cheapest legal play: with no wild card if it can be, then with one, two,
// three, each standing for as little as will do; the four wild cards last.
WildHint wildHint(const Cards& sortedHand, const Cards& turn, WildFace wild);

}  // namespace GAME_LOGIC_LAIZIDOUDIZHU
