// Hands that are strong or weak on purpose. The table never deals these.

#include <algorithm>
#include <vector>

#include "Deck.h"
#include "DouDiZhuGameLogic.h"

namespace GAME_LOGIC_DOUDIZHU {

using namespace rules;

namespace {

// Aces and twos, the jokers, sevens to nines, tens to kings.
constexpr Card goodCards[] = {0x01, 0x02, 0x11, 0x12, 0x21, 0x22, 0x31, 0x32, 0x4E, 0x4F, 0x07, 0x08, 0x09,
                              0x17, 0x18, 0x19, 0x27, 0x28, 0x29, 0x37, 0x38, 0x39, 0x0A, 0x0B, 0x0C, 0x0D,
                              0x1A, 0x1B, 0x1C, 0x1D, 0x2A, 0x2B, 0x2C, 0x2D, 0x3A, 0x3B, 0x3C, 0x3D};

struct Share {
    int face, most;
};

// Draws cards of these faces, none more often than its share, until the hand is so large.
void fill(Cards& hand, int size, const std::vector<Share>& shares) {
    while (hand.size() < size) {
        const int suit = drawBelow(4);
        const Share share = shares[drawBelow(static_cast<int>(shares.size()))];
        const Card card = cardOf(suit, share.face);
        const bool isTaken = std::ranges::count(hand, card) > 0;
        if (!isTaken && std::ranges::count(hand, share.face, face) < share.most) hand.add(card);
    }
}

Cards weakHand() {
    // Two gaps, so that no straight comes about among the low cards.
    const int lowGap = 4 + drawBelow(3), highGap = 7 + drawBelow(3);
    std::vector<Share> low;
    for (int face = 3; face <= 10; ++face) low.push_back({face, face == lowGap || face == highGap ? 0 : 3});
    Cards hand;
    fill(hand, 12, low);

    const int luck = drawBelow(100);
    if (luck < 50) hand.add(luck < 25 ? smallJoker : cardOf(drawBelow(4), 2));
    fill(hand, seatSize, {{11, 3}, {12, 3}, {13, 2}, {1, 2}});
    return hand;
}

}  // namespace

signed char CDouDiZhuGameLogic::GetRandomCard() { return fullDeck[drawBelow(deckSize)]; }

void CDouDiZhuGameLogic::GetGoodCardData(signed char* hand) {
    std::copy_n(drawAll({std::begin(goodCards), std::end(goodCards)}).begin(), seatSize, hand);
}

void CDouDiZhuGameLogic::GetBadCardData(signed char* hand, signed char* rest) {
    const Cards weak = weakHand();
    std::vector<Card> others(fullDeck.begin(), fullDeck.end());
    for (const Card card : weak) std::erase(others, card);
    std::ranges::copy(weak, hand);
    std::ranges::copy(drawAll(others), rest);
}

bool CDouDiZhuGameLogic::RemoveGoodCardData(const signed char* removed, signed char removedCount,
                                            signed char* list, signed char listCount) {
    if (removedCount < 0 || removedCount > listCount || listCount > deckSize) return false;
    std::vector<Card> rest(list, list + listCount);
    for (int i = 0; i < removedCount; ++i) {
        const auto found = std::ranges::find(rest, removed[i]);
        if (found == rest.end() || !valid(*found)) return false;
        rest.erase(found);
    }
    std::ranges::copy(rest, list);
    return true;
}

}  // namespace GAME_LOGIC_DOUDIZHU
