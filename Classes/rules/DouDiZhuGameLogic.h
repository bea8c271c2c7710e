#pragma once

#include <array>
#include <ctime>

#include "OpenTable.h"

// The classic rules: three players, 54 cards, and a computer player.
//
// Cards are passed as arrays of card bytes (Cards.h) with a count. A list that
// can't be a hand (unknown bytes, more than 20 cards, a negative count) is no
// legal play, and no operation touches it.
namespace GAME_LOGIC_DOUDIZHU {

using rules::EnumDouDiZhuCardType;
using enum rules::EnumDouDiZhuCardType;

enum EnumSortKind : signed char {
    enumSortByValue,  // highest first
    enumSortByCount,  // fours, triples, pairs, singles
};

// What a search proposes to play; a count of 0 means nothing.
struct tagOutCardResult {
    signed char cbCardCount = 0;
    std::array<signed char, 255> cbResultCard{};
};

class CDouDiZhuGameLogic {
public:
    virtual ~CDouDiZhuGameLogic() = default;

    // Shuffles the first count cards of the deck. With 54 it also deals: 17 cards
    // for each seat, one seat after the other, then the landlord's three. The
    // clock seeds the shuffle: equal seconds give equal decks.
    static void RandCardList(signed char* cards, signed char count, std::time_t now = std::time(nullptr));

    static void SortCardList(signed char* cards, signed char count, signed char kind);

    // Takes the cards out of a hand, whose count the caller then lowers. When one is
    // missing, the answer is false and the hand stays as it is.
    static bool RemoveCard(const signed char* removed, signed char removedCount, signed char* hand,
                           signed char handCount);

    // 3 to 10, jack 11, queen 12, king 13, ace 14, two 15, small joker 16, big joker 17.
    static signed char GetCardLogicValue(signed char card);

    // What these cards are as one play: a value of EnumDouDiZhuCardType. The big joker must stand first.
    static signed char GetCardType(const signed char* cards, signed char count);

    // Whether the next play beats the first.
    static bool CompareCard(const signed char* first, const signed char* next, signed char firstCount,
                            signed char nextCount);

    // The cards of every straight in the hand, the highest straight first. `lines` takes up to 20 cards.
    static void GetAllLineCard(const signed char* hand, signed char handCount, signed char* lines,
                               signed char& lineCount);

    // A hint: the lowest play that beats the turn, or the lowest cards to lead with when the turn is empty.
    static bool SearchOutCard(const signed char* hand, signed char handCount, const signed char* turn,
                              signed char turnCount, tagOutCardResult& result);

    // The computer player sees every hand. It is told of the deal, of the landlord
    // (who then takes the three cards) and of every play; seats are 0 to 2.
    void SetUserCard(short seat, const signed char* cards, signed char count);
    void SetBanker(short seat);
    void SetBackCard(short seat, const signed char* cards, signed char count);
    bool RemoveUserCardData(short seat, const signed char* cards, signed char count);

    // What it bids after this highest bid: 0 to 3. It judges its hand together with the landlord's three
    // cards.
    void SetLandScoreCardData(const signed char* cards, signed char count);
    signed char LandScore(short seat, signed char highestBid) const;

    // What it plays: after turnSeat's cards, or as it likes when the turn is empty. A count of 0 is a pass.
    bool SearchOutCard(const signed char* hand, signed char handCount, const signed char* turn,
                       signed char turnCount, short turnSeat, short mySeat, tagOutCardResult& result);

private:
    rules::OpenTable table_;
};

}  // namespace GAME_LOGIC_DOUDIZHU
