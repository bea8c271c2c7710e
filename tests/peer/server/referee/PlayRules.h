#pragma once

#include <optional>

#include "Cards.h"

// A play, and what it counts as once its wild cards are read. No cards: a pass.
struct Laid {
    rules::Cards cards, counted;
};

// The rules of one hand: the classic ones, or those with wild cards.
class PlayRules {
public:
    PlayRules() = default;
    explicit PlayRules(int wildFace) : wildFace_(wildFace) {}  // 0: these rules, but no face is wild

    // Whether this may be laid on that; on no cards one leads. What the play
    // claims to count as must be one of its readings.
    bool allow(const Laid& play, const rules::Cards& toBeat) const;

    // By how much a play raises the multiplier; 1 unless it is a bomb or the rocket.
    int factorOf(const rules::Cards& cards) const;

    // A computer player's choice, made legal: wild cards may spoil it, or beat a
    // play that it gave up on.
    Laid mend(const rules::Cards& choice, const rules::Cards& hand, const rules::Cards& toBeat,
              bool wantsToBeat) const;
    // The cards with a reading of theirs; as a bomb where they can be one.
    Laid read(const rules::Cards& cards) const;

private:
    std::optional<int> wildFace_;
};
