#pragma once

#include <array>

#include "LaiZiDouDiZhuGameLogic.h"
#include "Play.h"

// Plays with wild cards: what they can be, and which one is higher.
namespace GAME_LOGIC_LAIZIDOUDIZHU {

using namespace rules;

// The cards of one face are wild; 0 when none are.
class WildFace {
public:
    explicit WildFace(int face) : face_(face >= 1 && face <= 13 ? face : 0) {}

    bool is(Card card) const { return face_ != 0 && face(card) == face_; }
    Cards wildAmong(const Cards& cards) const;

private:
    int face_;
};

// A face as a card: wild cards are shown as diamonds of what they stand for.
constexpr Card standIn(int face) { return static_cast<Card>(face); }

// All that one play can be.
struct WildPlay {
    int types = 0;                 // bit (1 << type)
    std::array<int, 15> values{};  // of each type, the highest that can be read
    int count = 0;

    bool is(int type) const { return (types >> type & 1) != 0; }
};

WildPlay wildPlayOf(const Cards& cards, WildFace wild);

// The type in which two plays meet that are no bombs: the lowest that both can be, or 0.
int comparedType(int types, int otherTypes);

bool beats(const WildPlay& next, const WildPlay& first);

// The play as its wild cards are read for this type and a value above the bound, in groups; empty when it
// can't be that.
Cards readAs(int type, const Cards& cards, WildFace wild, int bound = 0);

}  // namespace GAME_LOGIC_LAIZIDOUDIZHU
