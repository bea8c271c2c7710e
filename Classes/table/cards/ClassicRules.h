#pragma once

#include <vector>

#include "HandRules.h"

// The rules of a hand without wild cards.
class ClassicRules : public HandRules {
public:
    int valueOf(int card) const override;
    bool isPlay(const Cards& cards) const override;
    bool beats(const Cards& cards, const Cards& toBeat) const override;
    Cards search(const Cards& hand, const Cards& toBeat) const override;
    Cards straights(const Cards& cards) const override;

protected:
    // A list of cards as the card rules take it. They refuse one that is too long.
    struct Bytes {
        explicit Bytes(const Cards& cards) : all(cards.begin(), cards.end()) {}
        const signed char* data() const { return all.data(); }
        signed char count() const;
        std::vector<signed char> all;
    };
};
