#pragma once

#include <array>
#include <cstdlib>
#include <vector>

#include "Cards.h"

// The 54 cards, and drawing from them.
namespace rules {

inline constexpr int deckSize = 54, seatSize = 17;

using Deck = std::array<Card, deckSize>;

constexpr Card cardOf(int suit, int face) { return static_cast<Card>(suit << 4 | face); }

// Suit by suit from the ace to the king, then the jokers.
inline constexpr Deck fullDeck = [] {
    Deck deck{};
    int place = 0;
    for (int suit = 0; suit < 4; ++suit)
        for (int face = 1; face <= 13; ++face) deck[place++] = cardOf(suit, face);
    deck[52] = smallJoker;
    deck[53] = bigJoker;
    return deck;
}();

// From 0 to one less than the bound.
inline int drawBelow(int bound) { return static_cast<int>(lrand48() % bound); }

// The cards of a pile in the order in which chance draws them.
inline std::vector<Card> drawAll(std::vector<Card> pile) {
    std::vector<Card> drawn;
    for (; !pile.empty(); pile.pop_back()) {
        Card& card = pile[drawBelow(static_cast<int>(pile.size()))];
        drawn.push_back(card);
        card = pile.back();
    }
    return drawn;
}

}  // namespace rules
