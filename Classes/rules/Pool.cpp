/*
 * Finds the lowest play that beats a given one, taken from two hands joined together. The
 * constructor merges the hands into one card list and counts the cards of each value; searches run
 * on those counts, and take turns the chosen values back into cards. Ordinary types go through
 * groupsAbove with the numbers of their row in shapes, and a turn that finds nothing there falls
 * back on bombAbove.
 */
#include "Pool.h"

namespace rules {

namespace {

ValueSet lowestOf(ValueSet values, int count) {
    while (sizeOf(values) > count) values &= ~only(highest(values));
    return values;
}

// Cards of each value in the play proper, and in each of its wings.
constexpr struct {
    EnumDouDiZhuCardType type;
    int n, wing;
} shapes[] = {
    {enumCardTypePair, 2, 0},           {enumCardTypeTriple, 3, 0},
    {enumCardTypeStraight, 1, 0},       {enumCardTypePairStraight, 2, 0},
    {enumCardTypeTripleStraight, 3, 0}, {enumCardTypeTripleWithSingle, 3, 1},
    {enumCardTypeTripleWithPair, 3, 2},
};

}  // namespace

Pool::Pool(const Cards& own, const Cards& other) : own_(own), other_(other), cards_(own.begin(), own.end()) {
    cards_.insert(cards_.end(), other.begin(), other.end());
    std::ranges::sort(cards_);
    // unique drops equal neighbours, which is why the sort comes first. A card found in both hands
    // thus counts once in groups_.
    cards_.erase(std::unique(cards_.begin(), cards_.end()), cards_.end());
    for (const Card card : cards_) groups_.add(value(card));
}

Cards Pool::answerTo(const Play& turn) const {
    if (!turn || turn.type == enumCardTypeRocket) return {};
    if (turn.type == enumCardTypeSingle) {
        const Cards higher = other_.sorted().ofEach(above(turn.value), 4);
        if (!higher.empty()) return {higher.back()};
    }
    for (const auto& [type, n, wing] : shapes) {
        const Cards play = type == turn.type ? groupsAbove(turn, n, wing) : Cards{};
        if (!play.empty()) return play;
    }
    // Singles with nothing higher and types without a row in shapes end up here too. A bomb sets
    // the bound at its own value, other types at 0.
    return bombAbove(turn.type == enumCardTypeBomb ? turn.value : 0);
}

Cards Pool::bombAbove(int bound) const {
    if (own_.size() < 4 || bound >= ace) return {};
    return take(lowestOf(groups_.atLeast(4) & above(std::max(bound, 0)) & ~above(ace), 1), 4);
}

Cards Pool::groupsAbove(const Play& turn, int n, int wing) const {
    const int length = turn.count / (n + wing);
    for (int top = turn.value + 1; top <= (length == 1 ? two : ace); ++top) {
        const ValueSet run = neighbours(top, length);
        Cards play = take(run & groups_.atLeast(n), n);
        if (wing > 0) play.add(take(lowestOf(groups_.atLeast(wing) & ~run, length), wing));
        // take returns fewer cards when a value or wing is lacking, so the size shows whether the
        // play is complete. For eight cards of triples with singles, length is 8 / 4 = 2: six
        // cards from the run and two wings.
        if (play.size() == turn.count) return play;
    }
    return {};
}

// The first n cards of each of these values, the highest value first.
Cards Pool::take(ValueSet values, int n) const {
    Cards taken;
    for (; values != 0; values &= ~only(highest(values))) {
        int wanted = n;
        for (const Card card : cards_)
            if (value(card) == highest(values) && wanted-- > 0) taken.add(card);
    }
    return taken;
}

}  // namespace rules
