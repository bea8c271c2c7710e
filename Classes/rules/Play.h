#pragma once

#include "Cards.h"

namespace rules {

// What the cards of one play can be.
enum EnumDouDiZhuCardType : signed char {
    enumCardTypeInvalid,
    enumCardTypeSingle,
    enumCardTypePair,
    enumCardTypeTriple,
    enumCardTypeStraight,            // five or more neighbours, up to the ace
    enumCardTypePairStraight,        // three or more neighbouring pairs
    enumCardTypeTripleStraight,      // two or more neighbouring triples
    enumCardTypeTripleWithSingle,    // one or more neighbouring triples, a card with each
    enumCardTypeTripleWithPair,      // one or more neighbouring triples, a pair with each
    enumCardTypeFourWithTwoSingles,  // two cards of different values
    enumCardTypeFourWithTwoPairs,
    enumCardTypeBomb,
    enumCardTypeRocket,  // both jokers
};

// All that counts when two plays meet.
struct Play {
    EnumDouDiZhuCardType type = enumCardTypeInvalid;
    int value = 0;  // of the highest card of the pair, triple, run or four
    int count = 0;

    explicit operator bool() const { return type != enumCardTypeInvalid; }
};

// Which cards may go with two or more neighbouring triples as singles.
enum class Wings { any, different };

Play playOf(const Groups& groups, int count, Wings wings = Wings::any);
Play playOf(const Cards& cards);

bool beats(const Play& next, const Play& first);

}  // namespace rules
