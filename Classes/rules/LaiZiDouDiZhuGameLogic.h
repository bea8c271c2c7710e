#pragma once

#include <array>

#include "DouDiZhuGameLogic.h"

// The rules with wild cards. Once the landlord is known, one face is revealed;
// every card of it may stand for any face from ace to king, so that one play can
// be several things at once.
//
// Cards are passed as in the classic rules (DouDiZhuGameLogic.h).
namespace GAME_LOGIC_LAIZIDOUDIZHU {

// 1 to 10 are those of the classic rules.
enum EnumLaiZiDouDiZhuCardType : signed char {
    enumCardTypeInvalid,
    enumCardTypeSingle,
    enumCardTypePair,
    enumCardTypeTriple,
    enumCardTypeStraight,
    enumCardTypePairStraight,
    enumCardTypeTripleStraight,
    enumCardTypeTripleWithSingle,
    enumCardTypeTripleWithPair,
    enumCardTypeFourWithTwoSingles,
    enumCardTypeFourWithTwoPairs,
    enumCardTypeSoftBomb,  // a four with the help of wild cards
    enumCardTypeHardBomb,  // a four without them
    enumCardTypeWildBomb,  // the four wild cards themselves
    enumCardTypeRocket,
};

using GAME_LOGIC_DOUDIZHU::EnumSortKind;
using enum GAME_LOGIC_DOUDIZHU::EnumSortKind;

// What a search proposes to play; a count of 0 means nothing.
struct tagOutCardResult {
    signed char cbCardCount = 0;
    std::array<signed char, 20> cbResultCard{};
};

class CLaiZiDouDiZhuGameLogic {
public:
    virtual ~CLaiZiDouDiZhuGameLogic() = default;

    // The wild face, 1 to 13; 0 while there is none. The owner sets it when the wild card is revealed.
    signed char m_cbLaiZiCard = 0;

    // Never true for a joker.
    bool IsLaiZiCard(int card) const;
    signed char GetLaiZiCount(const signed char* cards, signed char count) const;

    static signed char GetCardLogicValue(signed char card);

    // Sorts as the classic rules do, then puts the wild cards in front.
    void SortCardListEx(signed char* cards, signed char count, signed char kind) const;

    // All that these cards can be as one play: bit (1 << type) for each type, 0 for no legal play.
    int GetCardType(const signed char* cards, signed char count) const;

    // Whether the next play beats the first. The rocket is above the four wild cards, then come hard bombs,
    // soft bombs and the rest; a play counts as its strongest reading.
    bool CompareCard(const signed char* first, const signed char* next, signed char firstCount,
                     signed char nextCount) const;

    // Writes the play as its wild cards are read for one of the types in the mask; `read` has room for 20
    // cards and ends at the first 0. The four wild cards are left blank.
    void ChangeCard(int mask, const signed char* cards, signed char count, signed char* read) const;
    // The same for a play that CompareCard has found to beat the first: a reading that does beat it. With
    // wild threes, 3 K K 4 4 on Q Q Q 5 5 is three kings, not three fours.
    void ChangeCard(int mask, const signed char* cards, signed char count, signed char* read,
                    const signed char* first, signed char firstCount) const;

    static void GetAllLineCard(const signed char* hand, signed char handCount, signed char* lines,
                               signed char& lineCount);

    // A hint: a play that beats the turn with as few wild cards as can be, or one to lead with when the turn
    // is empty. `read` gets the play as its wild cards are read (20 bytes).
    bool SearchOutCard(const signed char* hand, signed char handCount, const signed char* turn,
                       signed char turnCount, tagOutCardResult& result, signed char* read) const;

    // ---- Legacy: the server shuffles, and reveals the wild card --------------

    // Shuffles the first count cards of the deck, and deals nothing.
    static void RandCardList(signed char* cards, signed char count);
    // Draws a card that is no joker, and makes its face wild.
    signed char GetLaiZiCard();
    // A hint without what its wild cards stand for.
    bool SearchOutCard_maybe_laizhi(const signed char* hand, signed char handCount, const signed char* turn,
                                    signed char turnCount, tagOutCardResult& result) const;

    // Wild cards change nothing about these.
    using Classic = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;
    static constexpr auto& SortCardList = Classic::SortCardList;
    static constexpr auto& RemoveCard = Classic::RemoveCard;
    static constexpr auto& IsValidCard = Classic::IsValidCard;
    static constexpr auto& GetRandomCard = Classic::GetRandomCard;
    static constexpr auto& GetGoodCardData = Classic::GetGoodCardData;
    static constexpr auto& RemoveGoodCardData = Classic::RemoveGoodCardData;
};

}  // namespace GAME_LOGIC_LAIZIDOUDIZHU
