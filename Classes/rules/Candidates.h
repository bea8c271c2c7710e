#pragma once

#include <vector>

#include "Play.h"

namespace rules {

// Plays by type. The rocket stands first among the bombs, so there is no list for
// its own type. Each list runs from high to low; where several plays are equally
// good, the computer players take the last, so the order matters.
class PlayLists {
public:
    static constexpr int types = enumCardTypeBomb;  // 1 to 11

    std::vector<Cards>& operator[](int type) { return lists_[type]; }
    const std::vector<Cards>& operator[](int type) const { return lists_[type <= types ? type : 0]; }
    const std::vector<Cards>& bombs() const { return lists_[enumCardTypeBomb]; }

private:
    std::array<std::vector<Cards>, types + 1> lists_;
};

// What a hand can open a trick with. Fours with two cards are kept back.
PlayLists leadsOf(const Cards& hand);

// What a hand can play on a turn.
PlayLists answersOf(const Cards& hand, const Play& turn);

// The same question without the cards: whether there is an answer of the turn's own type, or a bomb.
bool hasSameType(const Groups& hand, const Play& turn);
bool hasBomb(const Groups& hand, const Play& turn);

}  // namespace rules
