/*
 * Holds the basic operations on a list of cards, from which plays are built. Selection works by
 * value through ofEach, and the helpers for bombs, lines, triples and pairs combine it with the
 * counts in Groups. The results keep the order of the hand they are taken from, so a sorted hand
 * gives sorted parts.
 */
#include "Cards.h"

namespace rules {

std::optional<Cards> Cards::read(const Card* cards, int count) {
    // Refuses the whole list if the count is out of range or a single card is invalid.
    if (count < 0 || count > capacity || !std::all_of(cards, cards + count, valid)) return std::nullopt;
    Cards list;
    for (int i = 0; i < count; ++i) list.add(cards[i]);
    return list;
}

bool Cards::remove(const Cards& others) {
    // Works on a copy, so either all the cards go or, if one is missing, none does.
    Cards rest = *this;
    for (Card card : others) {
        Card* found = std::find(rest.begin(), rest.end(), card);
        if (found == rest.end()) return false;
        std::copy(found + 1, rest.end(), found);
        --rest.count_;
    }
    *this = rest;
    return true;
}

Cards Cards::part(int place, int count) const {
    Cards result;
    // Places outside the list are dropped: part(-1, 3) gives the first two cards.
    for (int i = std::max(place, 0); i < std::min<int>(place + count, count_); ++i) result.add(cards_[i]);
    return result;
}

Cards Cards::without(const Cards& others) const {
    Cards rest = *this;
    // If some of the others are not here, nothing is removed and the full list comes back.
    rest.remove(others);
    return rest;
}

Cards Cards::ofEach(ValueSet values, int n) const {
    Cards result;
    Groups taken;
    for (Card card : *this) {
        const int v = value(card);
        // A value drops out once n of its cards are taken. From K K K 9 with n = 2 come K K 9, so
        // values with fewer cards still give what they have.
        if (!holds(values & ~taken.atLeast(n), v)) continue;
        taken.add(v);
        result.add(card);
    }
    return result;
}

Cards Cards::sorted() const {
    Cards result = *this;
    std::sort(result.begin(), result.end(), ranksBefore);
    return result;
}

Cards Cards::grouped() const {
    const Cards inOrder = sorted();
    const Groups groups(*this);
    Cards result;
    // Larger groups come first, whatever their value: K 9 9 becomes 9 9 K.
    for (int n = 4; n > 0; --n) result.add(inOrder.ofEach(groups.exactly(n), n));
    return result;
}

ValueSet highestRun(ValueSet values, int minimum) {
    // Starting at the ace keeps twos and jokers out of runs.
    for (int top = ace; top >= minimum; --top) {
        int length = 0;
        while (holds(values, top - length)) ++length;
        if (length >= minimum) return neighbours(top, length);
        // Skips the short run, and the loop's own step skips the gap below it. With A Q J 10 9 8
        // and a minimum of five, the search goes from A straight to Q and finds Q to 8.
        top -= length;
    }
    return 0;
}

bool startsWithRocket(const Cards& cards) { return cards[0] == bigJoker && cards[1] == smallJoker; }

Cards allBombs(const Cards& hand) {
    Cards bombs = startsWithRocket(hand) ? hand.first(2) : Cards{};
    bombs.add(hand.ofEach(Groups(hand).exactly(4), 4));
    return bombs;
}

Cards allLines(const Cards& hand) {
    Cards lines, rest = hand;
    while (const ValueSet run = highestRun(Groups(rest).atLeast(1), 5)) {
        const Cards line = rest.ofEach(run, 1);
        lines.add(line);
        rest.remove(line);
    }
    return lines;
}

// A four gives three of its cards here, and allPairs likewise takes two from any larger group.
Cards allTriples(const Cards& hand) { return hand.ofEach(Groups(hand).atLeast(3), 3); }

Cards allPairs(const Cards& hand) { return hand.ofEach(Groups(hand).atLeast(2), 2); }

}  // namespace rules
