// What the rules offer although no game of ours needs it.

#include <gmock/gmock.h>

#include <set>

#include "Deck.h"
#include "LaiZiDouDiZhuGameLogic.h"
#include "Notation.h"

using Rules = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;
using Wild = GAME_LOGIC_LAIZIDOUDIZHU::CLaiZiDouDiZhuGameLogic;
using namespace rules;

// Each round deals a weak hand with the rest of the deck behind it, then a strong hand that is
// taken out of that same deck.
TEST(HandsToOrder, AreAsWeakOrStrongAsTheyShouldBe) {
    for (int round = 0; round < 200; ++round) {
        Bytes deck(deckSize), good(seatSize);
        Rules::GetBadCardData(deck.data(), deck.data() + seatSize);
        const Groups weak(*Cards::read(deck.data(), seatSize));
        // No four of a kind, and no triple of a value above 12.
        EXPECT_EQ(weak.atLeast(4) | (weak.atLeast(3) & above(12)), 0);
        // At most one card above the ace. A pair of twos counts in both sums and makes 2, just as
        // a two and a joker do.
        EXPECT_LE(sizeOf(weak.atLeast(1) & above(ace)) + sizeOf(weak.atLeast(2) & above(ace)), 1);
        // No run of five among the values up to 9.
        EXPECT_EQ(highestRun(weak.atLeast(1) & ~above(9), 5), 0);
        EXPECT_TRUE(std::ranges::is_permutation(deck, fullDeck));

        Rules::GetGoodCardData(good.data());
        EXPECT_GE(value(std::ranges::min(good, {}, value)), 7);
        EXPECT_TRUE(Rules::RemoveGoodCardData(good.data(), seatSize, deck.data(), deckSize));
        // The strong hand is already gone from the deck, so its first card can't be removed again.
        // The count is that of the cards that remain.
        EXPECT_FALSE(Rules::RemoveGoodCardData(good.data(), 1, deck.data(), deckSize - seatSize));
    }
}

TEST(HandsToOrder, AnyFaceButAJokerBecomesWild) {
    Wild wild;
    // If all 13 faces are equally likely, 500 draws miss one of them with a chance of about 13 *
    // (12/13)^500, which is below 1e-16.
    std::set<int> wildFaces;
    for (int round = 0; round < 500; ++round) {
        const Card card = wild.GetLaiZiCard();
        EXPECT_TRUE(wild.IsLaiZiCard(card));
        wildFaces.insert(wild.m_cbLaiZiCard);
    }
    EXPECT_EQ(wildFaces.size(), 13);
}

// The two hands lie one behind the other in a single buffer, and the search gets a pointer and a
// count for each part. An empty answer means that nothing is played.
TEST(TwoHands, AnswerAsOne) {
    const struct {
        // The answer may come from the other hand alone, as the ten on a 5, or from both, as the
        // sevens of 7773 and 75 on two aces. Not all that the joined cards would allow is
        // expected: 777 and 75 hold four sevens too, yet give no answer.
        const char *own, *other, *turn, *answer;
    } cases[] = {
        {"9876", "KT4", "5", "T"},          {"K943", "K92", "88", "99"},
        {"A975", "2T86", "76543", "98765"}, {"AKQ3", "2J", "76543", ""},
        {"9943", "98", "6665", "9993"},     {"99884", "9843", "66655533", "99988843"},
        {"7773", "75", "AA", "7777"},       {"777", "75", "AA", ""},
        {"7773", "75", "8888", ""},         {"2223", "25", "Xx", ""},
    };
    for (const auto& [own, other, turn, answer] : cases) {
        const Bytes both = cards(std::string(own) + other), toBeat = cards(turn);
        // The length of the first hand is also the place where the second begins.
        const signed char first = size(cards(own));
        GAME_LOGIC_DOUDIZHU::tagOutCardResult result;
        Rules::SearchOutCardCombination(both.data(), first, both.data() + first, size(cards(other)),
                                        toBeat.data(), size(toBeat), result);
        EXPECT_EQ(text(result.cbResultCard.data(), result.cbCardCount), answer)
            << own << "+" << other << " on " << turn;
    }
}

// The landlord sits at seat 0, the peasant of the row at 1, and the other peasant holds 76
// throughout.
TEST(OpenCards, TellWhoCanPlayOutAndWhoHoldsTheTopGroup) {
    const struct {
        const char *landlord, *peasant;
        bool playsOut, holdsTop;
    } cases[] = {{"22AA3", "KK5", true, true}, {"22AA43", "KK5", false, true}, {"QQ99", "KK5", false, false}};
    // In the first row 22 and AA can't be beaten and the 3 goes last. The 4 in the second row
    // spoils this: one of two small cards must be led while others can still beat it.
    for (const auto& [landlord, peasant, playsOut, holdsTop] : cases) {
        Rules logic;
        signed char hands[3][20]{}, counts[3]{};
        for (short seat = 0; const auto* hand : {landlord, peasant, "76"}) {
            std::ranges::copy(cards(hand), hands[seat]);
            counts[seat] = size(cards(hand));
            logic.SetUserCard(seat, hands[seat], counts[seat]);
            ++seat;
        }
        // The lead to be tested is the first two cards of the landlord's hand, so each row has to
        // begin with that pair.
        EXPECT_EQ(logic._TestOutAllCard(0, hands[0], 2, hands, counts, false), playsOut) << landlord;
        EXPECT_EQ(logic.JudgeIfUsePartnerCardTwoPeasants(0), holdsTop) << landlord;
    }
}
