#pragma once

#include <vector>

#include "Play.h"

namespace rules {

// A player's hand together with another's, played as if they were one. No game of ours allows that.
class Pool {
public:
    Pool(const Cards& own, const Cards& other);

    // The lowest play of the turn's type that beats it, else a four that does; a single comes from the other
    // hand alone. Empty when there is none.
    Cards answerTo(const Play& turn) const;

    // The lowest four above a value, up to the aces, and only for a player who has four cards himself.
    Cards bombAbove(int bound) const;

private:
    Cards groupsAbove(const Play& turn, int n, int wing) const;
    Cards take(ValueSet values, int n) const;

    Cards own_, other_;
    std::vector<Card> cards_;  // of both, in the order of their suits
    Groups groups_;
};

}  // namespace rules
