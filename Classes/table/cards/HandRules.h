#pragma once

#include <vector>

// What a hand asks the rules of its game. Cards are card bytes in the order of
// the hand; an empty play to beat means that the player leads.
class HandRules {
public:
    using Cards = std::vector<int>;
    virtual ~HandRules() = default;

    // By what the hand is sorted, the highest on the left.
    virtual int valueOf(int card) const = 0;
    virtual bool isPlay(const Cards& cards) const = 0;
    virtual bool beats(const Cards& cards, const Cards& toBeat) const = 0;
    // The lowest play in the hand that beats this one; empty when there is none.
    virtual Cards search(const Cards& hand, const Cards& toBeat) const = 0;
    // The cards that belong to a straight.
    virtual Cards straights(const Cards& cards) const = 0;
};
