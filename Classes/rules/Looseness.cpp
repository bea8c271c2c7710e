/*
 * Measures how untidy a hand is by counting the values left with one card over once its groups are
 * taken out. A recursive search applies four extraction steps in different orders to copies of the
 * hand's groups and keeps the smallest leftover set. That set either picks the matching cards out
 * of the hand or, taken after a play has been removed, gives the base score to which penalties are
 * added.
 */
#include "Looseness.h"

#include <utility>

namespace rules {

namespace {

using Extract = void (*)(Groups&);

void takeBombs(Groups& groups) { groups.removeBombs(); }

void takeLines(Groups& groups) {
    while (const ValueSet run = highestRun(groups.atLeast(1), 5)) groups.remove(run, 1);
}

void takeTriples(Groups& groups) { groups.remove(groups.atLeast(3), 3); }

void takePairs(Groups& groups) { groups.remove(groups.atLeast(2), 2); }

constexpr ValueSet everyValue = ~ValueSet{0};

// Tries every order of the steps from this place on; the first best result stays.
void tryOrders(const Groups& rest, std::array<Extract, 4>& steps, int place, ValueSet& best) {
    if (place == std::ssize(steps)) {
        if (sizeOf(rest.exactly(1)) < sizeOf(best)) best = rest.exactly(1);
        return;
    }
    // The order matters: in 3 4 5 6 7 7, taking the straight first leaves one 7, but taking pairs
    // first leaves 3 4 5 6. An empty leftover cannot be improved, so the search ends there.
    for (int next = place; next < std::ssize(steps) && best != 0; ++next) {
        std::swap(steps[place], steps[next]);
        Groups groups = rest;
        steps[place](groups);
        tryOrders(groups, steps, place + 1, best);
        std::swap(steps[place], steps[next]);
    }
}

ValueSet singleValues(const Cards& hand) {
    std::array<Extract, 4> steps{takeBombs, takeLines, takeTriples, takePairs};
    ValueSet best = everyValue;
    tryOrders(Groups(hand), steps, 0, best);
    return best;
}

constexpr int tornUp = 25, tornUpTwice = 20;

}  // namespace

Cards looseSingles(const Cards& hand) {
    const ValueSet values = singleValues(hand);
    Cards singles;
    for (int i = 0; i < hand.size(); ++i) {
        // Relies on equal cards lying side by side, so that a value is added once.
        const bool lastOfValue = i + 1 == hand.size() || value(hand[i + 1]) != value(hand[i]);
        if (lastOfValue && holds(values, value(hand[i]))) singles.add(hand[i]);
    }
    return singles;
}

int AnalyseSinleCardCount(const Cards& hand, const Cards& cards) {
    const Play play = playOf(cards);
    const Groups held(hand);
    const ValueSet played = Groups(cards).atLeast(1);
    int score = sizeOf(singleValues(hand.without(cards)));

    if (play.type == enumCardTypeTripleWithSingle || play.type == enumCardTypeTripleWithPair)
        score += 3 * static_cast<int>(std::count_if(cards.begin() + 3, cards.end(),
                                                    [](Card card) { return value(card) >= ace; }));

    const bool breaksTriple = play.type == enumCardTypePair && (held.atLeast(3) & played) != 0;
    if (breaksTriple && (Groups(allLines(hand)).atLeast(1) & played) == 0) score += 2;

    const ValueSet brokenFours = held.exactly(4) & played & ~above(ace);
    if (play.type >= enumCardTypeBomb || allBombs(hand).empty()) return score;
    if (play.type == enumCardTypeStraight) {
        if (sizeOf(brokenFours) > 1) return tornUpTwice;
        // A broken four counts twice here, as a four and as at least a triple, so one is enough
        // for 25. Two broken triples also make 2, while a single one keeps the plain score.
        return sizeOf(brokenFours) + sizeOf(held.atLeast(3) & played) > 1 ? tornUp : score;
    }
    if (play.type == enumCardTypePairStraight) return score + 4 * sizeOf(brokenFours);
    return brokenFours ? tornUp : score;
}

}  // namespace rules
