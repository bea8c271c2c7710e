#pragma once

#include <unordered_map>
#include <vector>

#include "OpenTable.h"

namespace rules {

// Whether a player can get rid of the whole hand in plays that no opponent beats.
class PlayOut {
public:
    enum Care { daring, cautious };

    PlayOut(const OpenTable& table, int seat, Care care);

    bool IsLargestCard(const Play& play) const;

    // Whether the play is a good step on the way: unbeaten, and no bomb or high card wasted.
    bool VerifyOutCard(const Cards& play, const Cards& hand) const;

    // Whether the hand can be played out beginning with this play.
    bool TestOutAllCard(const Cards& play);

private:
    bool search(const Cards& hand);
    bool sparesBombs(const Play& play, const Cards& cards, const Cards& hand, const Cards& bombs) const;

    Cards hand_;
    std::vector<Groups> opponents_;
    bool opponentNearlyOut_ = false;  // with a hand that is a single play
    Care care_;

    // The search gives up after so many steps. A hand that led nowhere before
    // costs the steps it took then, but not the time.
    int stepsLeft_ = 0;
    std::unordered_map<std::uint64_t, int> deadEnds_;
};

// The same question without a limit on the search.
bool canPlayOutAtAll(const OpenTable& table, int seat, const Cards& play, PlayOut::Care care);

// Whether a seat has a lead between single and bomb that no lead of the two others beats.
bool hasUnbeatenGroup(const OpenTable& table, int seat);

}  // namespace rules
