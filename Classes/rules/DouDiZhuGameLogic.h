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

    // ---- Legacy ------------------------------------------------------------

    static bool IsValidCard(signed char card) { return rules::valid(card); }
    static signed char GetRandomCard();

    // Hands to order, of 17 cards each. With the weak one come the other 37 cards, shuffled.
    static void GetGoodCardData(signed char* hand);
    static void GetBadCardData(signed char* hand, signed char* rest);
    // RemoveCard for a list as long as the deck.
    static bool RemoveGoodCardData(const signed char* removed, signed char removedCount, signed char* list,
                                   signed char listCount);

    // Whether a seat can play out its hand, beginning with these cards, with nothing that an opponent beats.
    // Unlike the computer players it searches to the end.
    bool _TestOutAllCard(short seat, const signed char* cards, signed char count,
                         const signed char (&hands)[3][20], const signed char (&counts)[3],
                         bool cautious) const;
    // Whether a seat can lead more than a single so that neither of the others has a higher lead of that
    // kind.
    bool JudgeIfUsePartnerCardTwoPeasants(signed char seat) const;

    // Two hands played as one (Pool.h): their lowest four above a value, and their answer to a turn.
    static bool CombineNormalBomb(const signed char* a, signed char countA, const signed char* b,
                                  signed char countB, signed char* bomb, signed char& bombCount,
                                  signed char bound);
    static bool SearchOutCardCombination(const signed char* a, signed char countA, const signed char* b,
                                         signed char countB, const signed char* turn, signed char turnCount,
                                         tagOutCardResult& result);

private:
    rules::OpenTable table_;
};

}  // namespace GAME_LOGIC_DOUDIZHU
