#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <initializer_list>
#include <optional>

// Cards and lists of cards: what both rule engines, the hints and the computer
// players are built from.
namespace rules {

// The suit in the high four bits, the face in the low four: 0x01 is the ace of
// diamonds, 0x3D the king of spades. The jokers are 0x4E and 0x4F.
using Card = signed char;

inline constexpr Card smallJoker = 0x4E;
inline constexpr Card bigJoker = 0x4F;

// The values that cards are ranked by: 3 to 10 and the court cards by their
// number, then ace, two and the jokers.
inline constexpr int king = 13;
inline constexpr int ace = 14;
inline constexpr int two = 15;

constexpr int face(Card card) { return card & 0x0F; }

constexpr int value(Card card) {
    if ((card & 0xF0) == 0x40) return face(card) + 2;
    return face(card) <= 2 ? face(card) + 13 : face(card);
}

constexpr bool valid(Card card) {
    if (card == smallJoker || card == bigJoker) return true;
    return card > 0 && card < 0x40 && face(card) >= 1 && face(card) <= 13;
}

// Highest value first, equal values by suit from spades to diamonds.
constexpr bool ranksBefore(Card a, Card b) { return value(a) != value(b) ? value(a) > value(b) : a > b; }

// A set of card values: bit 14 stands for the ace.
using ValueSet = std::uint32_t;

constexpr ValueSet only(int wanted) { return ValueSet{1} << wanted; }
constexpr ValueSet above(int bound) { return ~ValueSet{0} << (bound + 1); }
constexpr ValueSet neighbours(int top, int length) { return (only(length) - 1) << (top + 1 - length); }
constexpr bool holds(ValueSet values, int wanted) { return (values & only(wanted)) != 0; }
constexpr int sizeOf(ValueSet values) { return std::popcount(values); }
constexpr int highest(ValueSet values) { return std::bit_width(values) - 1; }

// The highest run of neighbours that is at least so long, in full length; none goes beyond the ace.
ValueSet highestRun(ValueSet values, int minimum);

// A hand, a play or a part of one: up to twenty cards, held in place.
class Cards {
public:
    static constexpr int capacity = 20;

    Cards() = default;
    Cards(std::initializer_list<Card> cards) {
        for (Card card : cards) add(card);
    }

    // The cards of a caller's array. Nothing when they can't be a hand: more than
    // twenty, a negative count or a byte that is no card.
    static std::optional<Cards> read(const Card* cards, int count);

    int size() const { return count_; }
    bool empty() const { return count_ == 0; }
    const Card* begin() const { return cards_.data(); }
    const Card* end() const { return cards_.data() + count_; }
    Card* begin() { return cards_.data(); }
    Card* end() { return cards_.data() + count_; }

    // A place outside the list reads as 0, which is no card.
    Card operator[](int place) const { return place >= 0 && place < count_ ? cards_[place] : Card{0}; }
    Card front() const { return (*this)[0]; }
    Card back() const { return (*this)[count_ - 1]; }

    // A full list takes no more cards.
    void add(Card card) {
        if (count_ < capacity) cards_[count_++] = card;
    }
    void add(const Cards& others) {
        for (Card card : others) add(card);
    }

    // Takes every one of these cards out once; false, and no change, when one is missing.
    bool remove(const Cards& others);

    Cards first(int count) const { return part(0, count); }
    Cards from(int place) const { return part(place, count_ - place); }
    Cards part(int place, int count) const;

    Cards without(const Cards& others) const;
    // The first n cards of each of these values, in the order of the list.
    Cards ofEach(ValueSet values, int n) const;

    // Highest value first.
    Cards sorted() const;
    // Fours first, then triples, pairs and singles.
    Cards grouped() const;

    bool operator==(const Cards& other) const {
        return std::equal(begin(), end(), other.begin(), other.end());
    }

private:
    std::array<Card, capacity> cards_{};
    std::int8_t count_ = 0;
};

// How often each value occurs among some cards.
class Groups {
public:
    Groups() = default;
    explicit Groups(const Cards& cards) {
        for (Card card : cards) add(value(card));
    }

    void add(int added) {
        for (int n = most; n > 1; --n) atLeast_[n] |= atLeast_[n - 1] & only(added);
        atLeast_[1] |= only(added);
    }

    // Takes n cards of each of these values out.
    void remove(ValueSet values, int n) {
        for (int i = 1; i <= most; ++i) {
            const ValueSet left = i + n <= most ? atLeast_[i + n] : 0;
            atLeast_[i] = (atLeast_[i] & ~values) | (left & values);
        }
    }

    bool hasRocket() const { return (atLeast_[1] & jokers) == jokers; }
    // Takes the rocket and all fours out.
    void removeBombs() {
        if (hasRocket()) remove(jokers, 1);
        remove(exactly(4), 4);
    }

    // Values that occur n times or more, n from 1 to 5.
    ValueSet atLeast(int n) const { return atLeast_[n]; }
    // Values that occur exactly n times, n from 1 to 4.
    ValueSet exactly(int n) const { return atLeast_[n] & ~atLeast_[n + 1]; }

    // Equal for hands that differ only in suits; without wild cards, no other hands share it.
    std::uint64_t key() const {
        std::uint64_t key = 0;
        for (int n = 1; n <= 4; ++n) key = key << 15 | atLeast_[n] >> 3;
        return key;
    }

private:
    static constexpr ValueSet jokers = only(value(smallJoker)) | only(value(bigJoker));
    // Five of a kind come about when wild cards join a four.
    static constexpr int most = 5;
    std::array<ValueSet, most + 1> atLeast_{};
};

// Whether the cards begin with both jokers, the big one first.
bool startsWithRocket(const Cards& cards);

// What a sorted hand is made of, each time in the order of the hand. A card can be part of several.
Cards allBombs(const Cards& hand);    // the rocket, then the fours
Cards allLines(const Cards& hand);    // the straights, each as long as can be, the highest first
Cards allTriples(const Cards& hand);  // three cards of every triple and four
Cards allPairs(const Cards& hand);    // two cards of every pair, triple and four

}  // namespace rules
