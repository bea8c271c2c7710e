/*
 * Answers the questions of the classic rules for a game in which one face is wild. GetLaiZiCard
 * draws that face and keeps it in m_cbLaiZiCard; the methods that heed wild cards build a WildFace
 * from it on every call, so it has to be set before they are asked. Since wild cards let the same
 * cards be several types at once, GetCardType returns a bit mask of types, and ChangeCard turns
 * such a mask into the cards that the play is read as. Plain sorting, values and lines are left to
 * the classic class.
 */
#include "LaiZiDouDiZhuGameLogic.h"

#include "Deck.h"
#include "WildHint.h"
#include "WildPlay.h"

namespace GAME_LOGIC_LAIZIDOUDIZHU {

using GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;

namespace {

void write(const Cards& cards, Card* out) { std::copy(cards.begin(), cards.end(), out); }

}  // namespace

bool CLaiZiDouDiZhuGameLogic::IsLaiZiCard(int card) const {
    return WildFace(m_cbLaiZiCard).is(static_cast<Card>(card));
}

signed char CLaiZiDouDiZhuGameLogic::GetLaiZiCount(const signed char* cards, signed char count) const {
    const WildFace wild(m_cbLaiZiCard);
    // A negative count is treated as an empty list. The array isn't read as Cards, so the limit of
    // 20 doesn't apply here.
    return static_cast<signed char>(
        std::count_if(cards, cards + std::max<int>(count, 0), [&](Card card) { return wild.is(card); }));
}

signed char CLaiZiDouDiZhuGameLogic::GetCardLogicValue(signed char card) {
    return CDouDiZhuGameLogic::GetCardLogicValue(card);
}

void CLaiZiDouDiZhuGameLogic::SortCardListEx(signed char* cards, signed char count, signed char kind) const {
    CDouDiZhuGameLogic::SortCardList(cards, count, kind);
    const auto sorted = Cards::read(cards, count);
    // A list that can't be read as Cards keeps the plain sorting, with its wild cards not moved to
    // the front.
    if (!sorted) return;
    Cards wildFirst = WildFace(m_cbLaiZiCard).wildAmong(*sorted);
    wildFirst.add(sorted->without(wildFirst));
    write(wildFirst, cards);
}

int CLaiZiDouDiZhuGameLogic::GetCardType(const signed char* cards, signed char count) const {
    const auto play = Cards::read(cards, count);
    // Bit n of the result stands for the type with number n; 0 means that the cards are no play.
    return play ? wildPlayOf(*play, WildFace(m_cbLaiZiCard)).types : 0;
}

bool CLaiZiDouDiZhuGameLogic::CompareCard(const signed char* first, const signed char* next,
                                          signed char firstCount, signed char nextCount) const {
    const WildFace wild(m_cbLaiZiCard);
    const auto toBeat = Cards::read(first, firstCount), play = Cards::read(next, nextCount);
    // The first cards are the ones to beat. If either list is unreadable, the answer is false.
    return toBeat && play && beats(wildPlayOf(*play, wild), wildPlayOf(*toBeat, wild));
}

void CLaiZiDouDiZhuGameLogic::ChangeCard(int mask, const signed char* cards, signed char count,
                                         signed char* read) const {
    const WildFace wild(m_cbLaiZiCard);
    // This happens before cards is read, so read must be a separate array, with room for at least
    // four cards. When no reading is found, these zeros are what the caller gets.
    std::fill_n(read, 4, Card{0});
    const auto play = Cards::read(cards, count);
    if (!play) return;
    if (wild.wildAmong(*play).empty()) return write(*play, read);
    // Bombs come before all other types, the hard one first, however many bits are set. After them
    // the lowest type number wins.
    for (int type : {enumCardTypeHardBomb, enumCardTypeSoftBomb})
        if (mask >> type & 1) return write(readAs(type, *play, wild), read);
    for (int type = enumCardTypeSingle; type <= enumCardTypeFourWithTwoPairs; ++type)
        if (mask >> type & 1) return write(readAs(type, *play, wild), read);
}

void CLaiZiDouDiZhuGameLogic::ChangeCard(int mask, const signed char* cards, signed char count,
                                         signed char* read, const signed char* first,
                                         signed char firstCount) const {
    // The plain reading is written first and stays in place whenever one of the conditions below
    // rules out a better one.
    ChangeCard(mask, cards, count, read);
    const WildFace wild(m_cbLaiZiCard);
    const auto play = Cards::read(cards, count), toBeat = Cards::read(first, firstCount);
    // Any bit from the soft bomb upwards counts, and such a play keeps its plain reading whatever
    // lies on the table.
    const bool isBomb = mask >> enumCardTypeSoftBomb != 0;
    if (!play || !toBeat || isBomb || wild.wildAmong(*play).empty()) return;
    const WildPlay onTable = wildPlayOf(*toBeat, wild);
    // A comparedType of 0 means that there is no type to compare by. Otherwise the play is read
    // again in that type, this time with the value that the cards on the table have in it.
    if (const int type = comparedType(mask, onTable.types)) {
        write(readAs(type, *play, wild, onTable.values[type]), read);
    }
}

void CLaiZiDouDiZhuGameLogic::GetAllLineCard(const signed char* hand, signed char handCount,
                                             signed char* lines, signed char& lineCount) {
    // The wild face plays no part here: wild cards count as what is printed on them.
    CDouDiZhuGameLogic::GetAllLineCard(hand, handCount, lines, lineCount);
}

bool CLaiZiDouDiZhuGameLogic::SearchOutCard(const signed char* hand, signed char handCount,
                                            const signed char* turn, signed char turnCount,
                                            tagOutCardResult& result, signed char* read) const {
    result = {};
    const auto held = Cards::read(hand, handCount), toBeat = Cards::read(turn, turnCount);
    if (!held || !toBeat) return false;
    const WildHint found = wildHint(held->sorted(), *toBeat, WildFace(m_cbLaiZiCard));
    // Passing and unreadable input both return false with a count of 0, and read is not touched.
    if (found.cards.empty()) return false;
    result.cbCardCount = static_cast<signed char>(found.cards.size());
    write(found.cards, result.cbResultCard.data());
    // All 20 places are cleared, however short the play is, so read must have room for a full
    // hand.
    std::fill_n(read, Cards::capacity, Card{0});
    write(found.read, read);
    return true;
}

void CLaiZiDouDiZhuGameLogic::RandCardList(signed char* cards, signed char count) {
    if (count < 0 || count > deckSize) return;
    // Unlike the classic shuffle this doesn't seed the generator, and it deals no seats: the cards
    // lie in the order drawn.
    std::ranges::copy(drawAll({fullDeck.begin(), fullDeck.begin() + count}), cards);
}

signed char CLaiZiDouDiZhuGameLogic::GetLaiZiCard() {
    // The jokers take the last two places of fullDeck, so leaving those out means that no joker is
    // drawn.
    const Card card = fullDeck[drawBelow(deckSize - 2)];
    // Only the face is kept, while the caller gets the whole card: for 0x27 the member holds 7.
    m_cbLaiZiCard = static_cast<signed char>(face(card));
    return card;
}

bool CLaiZiDouDiZhuGameLogic::SearchOutCard_maybe_laizhi(const signed char* hand, signed char handCount,
                                                         const signed char* turn, signed char turnCount,
                                                         tagOutCardResult& result) const {
    // SearchOutCard clears 20 places of its reading, so this array needs the full capacity
    // although its contents are dropped.
    std::array<Card, Cards::capacity> read{};
    return SearchOutCard(hand, handCount, turn, turnCount, result, read.data());
}

}  // namespace GAME_LOGIC_LAIZIDOUDIZHU
