/*
 * Checks the classic rules with hands written as short texts: type codes, which play beats which,
 * the cheapest answer to a play, and the sorting, removing and dealing of cards. The helpers turn
 * text into card bytes with cards(), pass pointers and counts to the static rule functions, and
 * turn results back with text(), which drops the suits. Tests about suits, or about bytes that are
 * no cards, therefore spell out raw bytes, with the suit in the high four bits and the face in the
 * low four.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "DouDiZhuGameLogic.h"
#include "Notation.h"

using namespace GAME_LOGIC_DOUDIZHU;
using testing::ElementsAre;

using Rules = CDouDiZhuGameLogic;

namespace {

// The temporary vector lives until the end of the full call, so the pointer into it stays valid.
int typeOf(std::string_view play) { return Rules::GetCardType(cards(play).data(), size(cards(play))); }

// CompareCard takes the play on the table first and tells whether the second one beats it, the
// reverse of the order here.
bool beats(std::string_view next, std::string_view first) {
    const Bytes a = cards(first), b = cards(next);
    return Rules::CompareCard(a.data(), b.data(), size(a), size(b));
}

std::string hint(std::string_view hand, std::string_view turn) {
    const Bytes held = cards(hand), toBeat = cards(turn);
    tagOutCardResult result;
    const bool found = Rules::SearchOutCard(held.data(), size(held), toBeat.data(), size(toBeat), result);
    // Flag and count have to agree, so an empty text from here means that no answer was found.
    EXPECT_EQ(found, result.cbCardCount > 0);
    return text(result.cbResultCard.data(), result.cbCardCount);
}

}  // namespace

TEST(Cards, SortByValueThenSuitOrByGroups) {
    Bytes hand{0x21, 0x01, 0x4E, 0x32, 0x03};
    Rules::SortCardList(hand.data(), size(hand), enumSortByValue);
    // Small joker, two, aces, three; of the aces, 0x21 comes before 0x01 because its suit is
    // higher.
    EXPECT_THAT(hand, ElementsAre(0x4E, 0x32, 0x21, 0x01, 0x03));

    Bytes groups = cards("2 KKK 9999 55");
    Rules::SortCardList(groups.data(), size(groups), enumSortByCount);
    // The larger group goes first whatever its value, so four nines stand before three kings and
    // the single two comes last.
    EXPECT_EQ(text(groups.data(), size(groups)), "9999KKK552");
}

TEST(Cards, LeaveAHandOnlyTogether) {
    Bytes hand{0x3D, 0x05, 0x13};
    const Bytes twoKings{0x3D, 0x3D}, kingAndNothing{0x3D, 0x00}, five{0x05};
    // The hand has one 0x3D, so two can't be taken. A failed call has to leave the hand as it was,
    // even though one of the cards was there.
    EXPECT_FALSE(Rules::RemoveCard(twoKings.data(), 2, hand.data(), 3));
    EXPECT_FALSE(Rules::RemoveCard(kingAndNothing.data(), 2, hand.data(), 3));
    EXPECT_THAT(hand, ElementsAre(0x3D, 0x05, 0x13));
    EXPECT_TRUE(Rules::RemoveCard(five.data(), 1, hand.data(), 3));
    // The cards that stay move to the front, and it is up to the caller to shorten the hand; the
    // third byte is not looked at.
    EXPECT_THAT(Bytes(hand.begin(), hand.begin() + 2), ElementsAre(0x3D, 0x13));
}

TEST(Deal, GivesEveryCardOnceWhateverThePacket) {
    Bytes deck(54), first(54);
    Rules::RandCardList(first.data(), 54, 0);
    int changed = 0;
    for (int second = 1; second < 50; ++second) {
        Rules::RandCardList(deck.data(), 54, second);
        // Compared before the sort, which would put the deck in another order and make the
        // comparison meaningless.
        changed += deck != first;
        std::sort(deck.begin(), deck.end());
        EXPECT_EQ(std::unique(deck.begin(), deck.end()), deck.end());
        EXPECT_TRUE(std::all_of(deck.begin(), deck.end(), rules::valid));
    }
    EXPECT_EQ(changed, 49);
}

TEST(ClassicPlay, HasTheTypeOfTheTable) {
    // Codes by example: 4 is a straight of at least five, 5 pairs and 6 triples in a row, 7 and 8
    // triples with single or paired wings, 9 and 10 four with two singles or two pairs, 11 four
    // alike, 12 both jokers, 0 no play. Twos stay out of runs, equal single wings are allowed
    // (44433366), and the jokers are type 12 only with the big one first.
    const std::pair<const char*, int> plays[] = {{"", 0},
                                                 {"3", 1},
                                                 {"33", 2},
                                                 {"34", 0},
                                                 {"Xx", 12},
                                                 {"xX", 0},
                                                 {"333", 3},
                                                 {"3334", 7},
                                                 {"33344", 8},
                                                 {"33345", 0},
                                                 {"AKQJT", 4},
                                                 {"2AKQJ", 0},
                                                 {"7654", 0},
                                                 {"87543", 0},
                                                 {"554433", 5},
                                                 {"4433", 0},
                                                 {"AAKKQQ", 5},
                                                 {"22AAKK", 0},
                                                 {"KKQQJJ3", 0},
                                                 {"AAAKKK", 6},
                                                 {"222AAA", 0},
                                                 {"2223", 7},
                                                 {"22233", 8},
                                                 {"44433365", 7},
                                                 {"44433366", 7},
                                                 {"4443336655", 8},
                                                 {"4443336665", 0},
                                                 {"777555444333", 0},
                                                 {"5555", 11},
                                                 {"555533", 0},
                                                 {"555534", 9},
                                                 {"5555Xx", 9},
                                                 {"55553344", 10},
                                                 {"55554444", 0},
                                                 {"5555333", 0},
                                                 {"66655544433", 0},
                                                 {"666555444333", 6}};
    for (const auto& [play, type] : plays) EXPECT_EQ(typeOf(play), type) << play;
}

TEST(ClassicPlay, BeatsOnlyItsOwnKindUnlessItIsABomb) {
    EXPECT_TRUE(beats("22", "AA"));
    EXPECT_FALSE(beats("AA", "AA"));
    // Six cards can't answer five, although the nine is higher: straights have to be of the same
    // length.
    EXPECT_FALSE(beats("987654", "76543"));
    EXPECT_TRUE(beats("4443", "333X"));
    EXPECT_TRUE(beats("3333", "AKQJT9876543"));
    EXPECT_TRUE(beats("4444", "3333"));
    EXPECT_FALSE(beats("3333", "4444"));
    EXPECT_TRUE(beats("Xx", "2222"));
    EXPECT_FALSE(beats("2222", "Xx"));
    EXPECT_FALSE(beats("5", "34"));
    EXPECT_FALSE(beats("34", "3"));
    // Cards that form no play can't be beaten by a single card, yet a bomb beats even them.
    EXPECT_TRUE(beats("3333", "34"));
}

TEST(ClassicPlay, IsNeverMadeOfBytesThatAreNoCards) {
    // 0x4D has the suit of the jokers with the face of a king, so it is no card.
    const Bytes zeros(25, 0), tooMany(25, 0x03), jokerOfNothing{0x4D, 0x4D};
    EXPECT_EQ(Rules::GetCardType(zeros.data(), 4), 0);
    EXPECT_EQ(Rules::GetCardType(tooMany.data(), 25), 0);
    EXPECT_EQ(Rules::GetCardType(tooMany.data(), -1), 0);
    EXPECT_EQ(Rules::GetCardType(jokerOfNothing.data(), 2), 0);
    tagOutCardResult result;
    EXPECT_FALSE(Rules::SearchOutCard(tooMany.data(), 25, nullptr, 0, result));
    // Four equal threes are held, but zero bytes on the table get no answer.
    EXPECT_FALSE(Rules::SearchOutCard(tooMany.data(), 4, zeros.data(), 4, result));
}

TEST(ClassicHint, IsTheCheapestAnswer) {
    // Groups are kept whole where possible: to a nine, KTT gives the king and not a ten, but QQTT
    // has no single card and gives a ten. Four alike stay a bomb, as in 9999 to 55. Still, 98888
    // to 7773 gives 8889, an answer of the same type, before the bomb.
    const struct {
        const char *hand, *turn, *answer;
    } cases[] = {
        {"5433", "", "33"},
        {"543", "", "3"},
        {"KTT", "9", "K"},
        {"QQTT", "9", "T"},
        {"88666", "55", "88"},
        {"666", "55", "66"},
        {"9999", "55", "9999"},
        {"987654", "76543", "87654"},
        {"AKQJT", "KQJT9", "AKQJT"},
        {"2AKQJ", "KQJT9", ""},
        {"88777", "5553", "7778"},
        {"98888", "7773", "8889"},
        {"222KK", "AAA33", "222KK"},
        {"Xx5555", "6666", "Xx"},
        {"9999", "6666", "9999"},
        {"9999", "Xx", ""},
        {"8888777", "55544433", "8888"},  // the fourth eight can't be a wing
        {"888777999", "55544433", "88877799"},
        {"99988877", "55544433", "99988877"},
        {"7777", "444433", "7777"},
    };
    for (const auto& [hand, turn, answer] : cases)
        EXPECT_EQ(hint(hand, turn), answer) << hand << " to " << turn;
}
