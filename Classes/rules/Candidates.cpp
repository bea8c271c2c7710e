/*
 * Lists what a hand can lead or answer with, and also tells from card counts alone whether an
 * answer exists. Hands are expected in order from high to low with the jokers first, since the
 * lists take their own order from that. The list builders share two tools: one walks through the
 * runs in a hand, the other attaches wings. Bombs are gathered apart from the answers of the
 * turn's own type. The yes-or-no checks work on sets of values, so they build no plays.
 */
#include "Candidates.h"

namespace rules {

namespace {

using List = std::vector<Cards>;

// Each group of n cards as a play of its own.
void addEach(List& list, const Cards& groups, int n) {
    // Needs equal cards side by side and a whole number of groups, which ofEach gives when each
    // chosen value has at least n cards.
    for (int i = 0; i < groups.size(); i += n) list.push_back(groups.part(i, n));
}

// The play with every choice of so many wings; a wing is a single card or a pair.
void addWithWings(List& list, const Cards& play, const Cards& wings, int wing, int wanted) {
    if (wanted == 0) return list.push_back(play);
    // Later wings are taken only from behind the current one, so each choice appears once: two out
    // of A B C give AB, AC and BC. With too few wings the loop does not run and nothing is listed.
    for (int i = 0; i + wanted * wing <= wings.size(); i += wing) {
        Cards longer = play;
        longer.add(wings.part(i, wing));
        addWithWings(list, longer, wings.from(i + wing), wing, wanted - 1);
    }
}

// Calls visit(line) for the longest runs of groups of n, the highest first, taking each out of the hand.
template <typename Visit>
void eachLine(Cards hand, int n, int minimum, const Visit& visit) {
    // The hand is a copy, so the caller's cards stay. Taking a line out lets a second run of the
    // same values be found, and as each pass removes cards, the loop ends.
    while (const ValueSet run = highestRun(Groups(hand).atLeast(n), minimum)) {
        const Cards line = hand.ofEach(run, n);
        if (!visit(line)) return;
        hand.remove(line);
    }
}

// Parts of a line from its top, then parts from its end, each time the shortest first.
void addPartsOfLines(List& list, const Cards& hand, int n, int minimum) {
    eachLine(hand, n, minimum, [&](const Cards& line) {
        // A line from 9 down to 3 with a minimum of five gives 9-5 and 9-4 here, then 7-3, 8-3 and
        // 9-3 below. The strict limit keeps the whole line from being listed twice. Parts that
        // touch neither end are left out.
        for (int size = n * minimum; size < line.size(); size += n) list.push_back(line.first(size));
        for (int size = n * minimum; size <= line.size(); size += n)
            list.push_back(line.from(line.size() - size));
        return true;
    });
}

// Triples and runs of triples with every choice of wings from the other cards.
void addTriplesWithWings(List& list, const Cards& triples, const Cards& wings, int wing) {
    for (int i = 0; i < triples.size(); i += 3) addWithWings(list, triples.part(i, 3), wings, wing, 1);
    eachLine(triples, 3, 2, [&](const Cards& line) {
        // Only the top is cut off: 999888777 is listed whole with three wings, then 888777 with
        // two, but not 999888.
        for (int start = 0; start + 6 <= line.size(); start += 3) {
            const Cards part = line.from(start);
            addWithWings(list, part, wings, wing, part.size() / 3);
        }
        return true;
    });
}

// Parts of lines that are as long as the turn and higher.
void answerLine(List& list, const Cards& hand, const Play& turn, int n) {
    // Slides a window down each line while its top still beats the turn. Against 7-3, a line from
    // 10 to 4 gives 10-6, 9-5 and 8-4.
    eachLine(hand, n, turn.count / n, [&](const Cards& line) {
        for (int start = 0; start + turn.count <= line.size() && value(line[start]) > turn.value; start += n)
            list.push_back(line.part(start, turn.count));
        // Later lines never reach higher than this one, so the search can stop once its top is too
        // low.
        return value(line.front()) > turn.value;
    });
}

// The tops of all runs of this length above a value. A single group may be of twos.
ValueSet topsOfRuns(ValueSet values, int length, int bound) {
    if (length > 1) values &= ~above(ace);
    ValueSet tops = values;
    // Shifting by i keeps a value only if the one i below it is there too. For length 3, the
    // values 4 5 6 7 leave 6 and 7 as tops.
    for (int i = 1; i < length; ++i) tops &= values << i;
    return tops & above(bound);
}

void answerTriples(List& list, const Cards& hand, const Play& turn, int wing) {
    // Each triple comes with its wing, so eight cards with single wings are two triples, and ten
    // with pairs are two as well.
    const int length = turn.count / (3 + wing);
    // With single wings, fours and the rocket stay whole: they serve neither as triples nor as
    // wings. With pairs, a four may be split.
    const Cards usable = wing == 1 ? hand.without(allBombs(hand)) : hand;
    const ValueSet tops = topsOfRuns(Groups(usable).atLeast(3), length, turn.value);
    for (int top = two; top > turn.value; --top) {
        if (!holds(tops, top)) continue;
        const Cards line = usable.ofEach(neighbours(top, length), 3);
        const Cards rest = usable.without(line);
        addWithWings(list, line, wing == 1 ? rest : allPairs(rest), wing, length);
    }
    // Three equal wings are a triple.
    if (length > 2) std::erase_if(list, [&](const Cards& play) { return playOf(play).type != turn.type; });
}

void answerFours(List& list, const Cards& hand, const Play& turn, int wing) {
    const Cards fours = hand.ofEach(Groups(hand).exactly(4) & above(turn.value), 4);
    // All fours that beat the turn are taken out, so none of them is broken up for wings; lower
    // fours still may be.
    const Cards rest = hand.without(fours);
    for (int i = 0; i < fours.size(); i += 4)
        addWithWings(list, fours.part(i, 4), wing == 1 ? rest : allPairs(rest), wing, 2);
    // The four comes first, so places 4 and 5 are the wings. Two equal ones make a pair and not
    // two singles: 8888 with K 9 stays, with K K it goes.
    if (wing == 1) std::erase_if(list, [](const Cards& play) { return value(play[4]) == value(play[5]); });
}

}  // namespace

PlayLists leadsOf(const Cards& hand) {
    PlayLists leads;
    const Cards bombs = allBombs(hand), triples = allTriples(hand);
    addEach(leads[enumCardTypeSingle], hand, 1);
    addEach(leads[enumCardTypePair], allPairs(hand), 2);
    addEach(leads[enumCardTypeTriple], triples, 3);
    addPartsOfLines(leads[enumCardTypeStraight], hand, 1, 5);
    addPartsOfLines(leads[enumCardTypePairStraight], hand, 2, 3);
    eachLine(hand, 3, 2, [&](const Cards& line) {
        leads[enumCardTypeTripleStraight].push_back(line);
        return true;
    });
    // Single wings come from cards outside bombs and triples, so leading this way breaks up
    // neither. The version with pairs uses all triples, even those inside a four.
    const Cards unbombed = hand.without(bombs), loose = allTriples(unbombed);
    addTriplesWithWings(leads[enumCardTypeTripleWithSingle], loose, unbombed.without(loose), 1);
    addTriplesWithWings(leads[enumCardTypeTripleWithPair], triples, allPairs(hand.without(triples)), 2);

    // Counts cards, not rockets: allBombs puts the two jokers first, so skipping 2 or 0 cards
    // reaches the first four.
    const int rocket = startsWithRocket(hand) ? 2 : 0;
    if (rocket) leads[enumCardTypeBomb].push_back(hand.first(rocket));
    addEach(leads[enumCardTypeBomb], bombs.from(rocket), 4);
    return leads;
}

PlayLists answersOf(const Cards& hand, const Play& turn) {
    PlayLists answers;
    // Nothing beats a rocket, and its type has no list, so it must not get as far as the indexing
    // below.
    if (!turn || turn.type == enumCardTypeRocket) return answers;

    // Only a bomb on the table sets a limit; against any other type every four will do.
    const int bound = turn.type == enumCardTypeBomb ? turn.value : 0;
    if (startsWithRocket(hand)) answers[enumCardTypeBomb].push_back(hand.first(2));
    addEach(answers[enumCardTypeBomb], hand.ofEach(Groups(hand).exactly(4) & above(bound), 4), 4);

    List& list = answers[turn.type];
    switch (turn.type) {
        case enumCardTypeSingle:
            // No value has more than four cards, so this takes every higher card, each as a play
            // of its own.
            addEach(list, hand.ofEach(above(turn.value), 4), 1);
            break;
        case enumCardTypePair:
        case enumCardTypeTriple:
            // For these types the number of cards in the turn is also the size of the group
            // needed.
            addEach(list, hand.ofEach(Groups(hand).atLeast(turn.count) & above(turn.value), turn.count),
                    turn.count);
            break;
        case enumCardTypeStraight:
            answerLine(list, hand, turn, 1);
            break;
        case enumCardTypePairStraight:
            answerLine(list, hand, turn, 2);
            break;
        case enumCardTypeTripleStraight:
            answerLine(list, hand, turn, 3);
            break;
        case enumCardTypeTripleWithSingle:
            answerTriples(list, hand, turn, 1);
            break;
        case enumCardTypeTripleWithPair:
            answerTriples(list, hand, turn, 2);
            break;
        case enumCardTypeFourWithTwoSingles:
            answerFours(list, hand, turn, 1);
            break;
        case enumCardTypeFourWithTwoPairs:
            answerFours(list, hand, turn, 2);
            break;
        default:
            break;
    }
    return answers;
}

bool hasBomb(const Groups& hand, const Play& turn) {
    if (!turn || turn.type == enumCardTypeRocket) return false;
    const int bound = turn.type == enumCardTypeBomb ? turn.value : 0;
    return hand.hasRocket() || (hand.exactly(4) & above(bound)) != 0;
}

namespace {

bool hasTriples(Groups hand, const Play& turn, int wing) {
    const int length = turn.count / (3 + wing);
    // The counts were passed by value, so the caller's stay as they are. Bombs are left out as in
    // answerTriples.
    if (wing == 1) hand.removeBombs();
    const ValueSet tops = topsOfRuns(hand.atLeast(3), length, turn.value);
    for (int top = highest(tops); top > turn.value; --top) {
        if (!holds(tops, top)) continue;
        const ValueSet others = ~neighbours(top, length);
        const int pairs = sizeOf(hand.atLeast(2) & others);
        // A value held twice or more counts as two single wings, so K K 9 gives 1 + 2 = 3. A
        // further triple counts as two, not three.
        if ((wing == 1 ? pairs + sizeOf(hand.atLeast(1) & others) : pairs) >= length) return true;
    }
    return false;
}

bool hasFours(Groups hand, const Play& turn, int wing) {
    const ValueSet fours = hand.exactly(4) & above(turn.value);
    hand.remove(fours, 4);
    // Wings are counted by value, so a pair does not pass for two single wings.
    return fours && sizeOf(hand.atLeast(wing)) >= 2;
}

}  // namespace

bool hasSameType(const Groups& hand, const Play& turn) {
    switch (turn.type) {
        case enumCardTypeSingle:
        case enumCardTypePair:
        case enumCardTypeTriple:
            return (hand.atLeast(turn.count) & above(turn.value)) != 0;
        case enumCardTypeStraight:
            return topsOfRuns(hand.atLeast(1), turn.count, turn.value) != 0;
        case enumCardTypePairStraight:
            // Turns cards into groups: six cards in pairs are a run of length 3.
            return topsOfRuns(hand.atLeast(2), turn.count / 2, turn.value) != 0;
        case enumCardTypeTripleStraight:
            return topsOfRuns(hand.atLeast(3), turn.count / 3, turn.value) != 0;
        case enumCardTypeTripleWithSingle:
            return hasTriples(hand, turn, 1);
        case enumCardTypeTripleWithPair:
            return hasTriples(hand, turn, 2);
        case enumCardTypeFourWithTwoSingles:
            return hasFours(hand, turn, 1);
        case enumCardTypeFourWithTwoPairs:
            return hasFours(hand, turn, 2);
        case enumCardTypeBomb:
            return hasBomb(hand, turn);
        default:
            return false;
    }
}

}  // namespace rules
