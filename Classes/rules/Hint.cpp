/*
 * Works out what a sorted hand can answer to a turn. answersByPrice collects the proposals in one
 * list whose order is the price: plays of the same type from addGroups or addLines, then fours,
 * then the rocket. It doesn't check them; hint goes through the list and takes the first that
 * really beats the turn. The hand must be sorted highest first, since the rocket is looked for at
 * the front and the lowest card at the back.
 */
#include "Hint.h"

namespace rules {

namespace {

// A play made of neighbouring groups: pairs in a straight of pairs, triples with wings.
struct Pattern {
    int group;     // cards of each value
    int wing = 0;  // cards that go with each group
};

Pattern patternOf(EnumDouDiZhuCardType type) {
    switch (type) {
        case enumCardTypeStraight:
            return {1};
        case enumCardTypePairStraight:
            return {2};
        case enumCardTypeTripleStraight:
            return {3};
        case enumCardTypeTripleWithSingle:
            return {3, 1};
        case enumCardTypeTripleWithPair:
            return {3, 2};
        default:
            // A group of 0 marks a type that addLines can't answer. answersByPrice has to skip it,
            // or the length would be a division by zero.
            return {0};
    }
}

// Calls visit(value) for each value, lowest first.
template <typename Visit>
void upwards(ValueSet values, Visit visit) {
    // No card has a value below 3. For an empty set highest is -1, so nothing is visited.
    for (int v = 3; v <= highest(values); ++v)
        if (holds(values, v)) visit(v);
}

// The lowest cards that can go with a line, from the smallest groups first. More
// than two of a value would be a triple or a four of its own.
Cards singleWings(const Cards& rest, int count, Wings wings) {
    const int most = wings == Wings::any ? 2 : 1;
    const Groups groups(rest);
    Cards result;
    for (int n = 1; n <= 4; ++n)
        upwards(groups.exactly(n), [&](int v) {
            const Cards group = rest.ofEach(only(v), n);
            // Larger groups give only their last cards: where two are allowed, a four gives those
            // at places 2 and 3.
            result.add(group.from(n - most));
        });
    return result.first(count);
}

// Real pairs go first, then triples and fours are broken up. Each value gives one pair at most, so
// a four never fills two wings.
Cards pairWings(const Cards& rest, int count) {
    const Groups groups(rest);
    Cards result;
    for (int n = 2; n <= 4; ++n)
        upwards(groups.exactly(n), [&](int v) { result.add(rest.ofEach(only(v), 2)); });
    return result.first(2 * count);
}

void addGroups(std::vector<Cards>& answers, const Cards& hand, const Play& turn) {
    const Groups groups(hand);
    // Against a single 9, a hand with K, QQ and JJJ proposes the king, then a queen, then a jack.
    // Fours stay whole for addBombs.
    for (int n = turn.count; n <= 3; ++n)
        upwards(groups.exactly(n) & above(turn.value),
                [&](int v) { answers.push_back(hand.ofEach(only(v), turn.count)); });
}

void addLines(std::vector<Cards>& answers, const Cards& hand, const Play& turn, Wings wings) {
    const Pattern pattern = patternOf(turn.type);
    // Eight cards of triples with single wings make 8 / (3 + 1) = 2 triples.
    const int length = turn.count / (pattern.group + pattern.wing);
    const ValueSet held = Groups(hand).atLeast(pattern.group);
    // The turn's value is that of its highest group: after 3 to 7 the first line tried is 4 to 8.
    // A lone triple may consist of twos, while longer lines end at the ace.
    for (int top = turn.value + 1; top <= (length == 1 ? two : ace); ++top) {
        const ValueSet line = neighbours(top, length);
        if ((held & line) != line) continue;
        Cards answer = hand.ofEach(line, pattern.group);
        // All cards of the line's values are taken out, not just those played; otherwise the
        // fourth card of a broken four could return as a wing.
        const Cards rest = hand.without(hand.ofEach(line, 4));
        if (pattern.wing == 1) answer.add(singleWings(rest, length, wings));
        if (pattern.wing == 2) answer.add(pairWings(rest, length));
        // An answer that found too few wings is added too, which is one reason why hint tests each
        // proposal.
        answers.push_back(answer);
    }
}

void addBombs(std::vector<Cards>& answers, const Cards& hand, const Play& turn) {
    // Against anything but a four the bound is 0, which lets every four through.
    const int bound = turn.type == enumCardTypeBomb ? turn.value : 0;
    upwards(Groups(hand).atLeast(4) & above(bound),
            [&](int v) { answers.push_back(hand.ofEach(only(v), 4)); });
    if (startsWithRocket(hand)) answers.push_back(hand.first(2));
}

}  // namespace

std::vector<Cards> answersByPrice(const Cards& hand, const Play& turn, Wings wings) {
    std::vector<Cards> answers;
    if (turn.type == enumCardTypeRocket) return answers;
    // The comparison relies on the single and the pair standing before the triple in the enum.
    if (turn.type <= enumCardTypeTriple) addGroups(answers, hand, turn);
    if (patternOf(turn.type).group > 0) addLines(answers, hand, turn, wings);
    addBombs(answers, hand, turn);
    return answers;
}

Cards lowestGroup(const Cards& hand) {
    // In an empty hand back() is card 0, whose value of 13 matches nothing, so the group is empty
    // as well.
    Cards group = hand.ofEach(only(value(hand.back())), 4);
    std::reverse(group.begin(), group.end());
    return group;
}

Cards hint(const Cards& hand, const Cards& turn) {
    const Play toBeat = playOf(turn);
    // A turn that is no play, the empty one included, leaves the hand free to lead.
    if (!toBeat) return lowestGroup(hand);
    for (const Cards& answer : answersByPrice(hand, toBeat))
        if (beats(playOf(answer), toBeat)) return answer;
    return {};
}

}  // namespace rules
