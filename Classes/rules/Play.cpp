/*
 * Works out what a set of cards is as a play and whether one play beats another. Cards are first
 * reduced to sets of values held exactly one, two, three or four times; the largest group present
 * decides which types are considered, and its highest value becomes the strength of the play.
 * Anything that fits no type gives an invalid play, which tests as false.
 */
#include "Play.h"

namespace rules {

namespace {

// Neighbours without a gap, none above the ace.
bool isRun(ValueSet values) { return highestRun(values, 1) == values; }

EnumDouDiZhuCardType typeWithFour(int fours, int pairs, int singles, int count) {
    if (fours != 1) return enumCardTypeInvalid;
    if (count == 4) return enumCardTypeBomb;
    // Two equal cards do not pass as singles: 3 3 3 3 4 4 has six cards but no single value, so it
    // is invalid.
    if (count == 6 && singles == 2) return enumCardTypeFourWithTwoSingles;
    if (count == 8 && pairs == 2) return enumCardTypeFourWithTwoPairs;
    return enumCardTypeInvalid;
}

EnumDouDiZhuCardType typeWithTriples(int triples, int pairs, int singles, int count, Wings wings) {
    if (count == 3 * triples) return triples == 1 ? enumCardTypeTriple : enumCardTypeTripleStraight;
    if (count == 4 * triples && (wings == Wings::any || singles == count / 3))
        return enumCardTypeTripleWithSingle;
    if (count == 5 * triples && pairs == triples) return enumCardTypeTripleWithPair;
    return enumCardTypeInvalid;
}

}  // namespace

Play playOf(const Groups& groups, int count, Wings wings) {
    const ValueSet four = groups.exactly(4), triple = groups.exactly(3);
    const ValueSet pair = groups.exactly(2), single = groups.exactly(1);
    const int fours = sizeOf(four), triples = sizeOf(triple);
    const int pairs = sizeOf(pair), singles = sizeOf(single);

    if (count == 0 || groups.atLeast(5)) return {};
    if (four) return {typeWithFour(fours, pairs, singles, count), highest(four), count};
    if (triple) {
        // A lone triple skips the run test, which would refuse three twos because runs end at the
        // ace.
        if (triples > 1 && !isRun(triple)) return {};
        return {typeWithTriples(triples, pairs, singles, count, wings), highest(triple), count};
    }
    if (count == 1) return {enumCardTypeSingle, highest(single), count};
    if (count == 2 && pair) return {enumCardTypePair, highest(pair), count};
    if (pairs >= 3 && !single && isRun(pair)) return {enumCardTypePairStraight, highest(pair), count};
    if (singles >= 5 && !pair && isRun(single)) return {enumCardTypeStraight, highest(single), count};
    return {};
}

Play playOf(const Cards& cards) {
    // The jokers need their own test, as by their counts alone they would be two unrelated
    // singles.
    if (cards.size() == 2 && startsWithRocket(cards)) return {enumCardTypeRocket, value(bigJoker), 2};
    return playOf(Groups(cards), cards.size());
}

// Bomb against bomb falls through to the last comparison, as do plays of equal type, which must
// also match in length. Against an invalid first play, only a bomb or the rocket wins.
bool beats(const Play& next, const Play& first) {
    if (!next || first.type == enumCardTypeRocket) return false;
    if (next.type == enumCardTypeRocket) return true;
    if (next.type == enumCardTypeBomb && first.type != enumCardTypeBomb) return true;
    return next.type == first.type && next.count == first.count && next.value > first.value;
}

}  // namespace rules
