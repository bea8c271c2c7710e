/*
 * Checks the lists of possible plays, and the search for a lead that lets a player shed his whole
 * hand unbeaten. Hands are written as text, turned into sorted cards, and the resulting lists are
 * turned back into text, so that both content and order are compared. Fixed cases pin down the
 * order and the choice of wings; random hands then compare the lists with the quicker yes or no
 * questions and with the rules.
 */
#include "Candidates.h"

#include <gtest/gtest.h>

#include <random>

#include "Notation.h"
#include "PlayOut.h"

using namespace rules;

namespace {

// The text must spell valid cards, because the result of the reading is used without a check.
Cards hand(std::string_view text) { return Cards::read(cards(text).data(), size(cards(text)))->sorted(); }

std::string list(const std::vector<Cards>& plays) {
    std::string result;
    for (const Cards& play : plays) result += (result.empty() ? "" : " ") + text(play.begin(), play.size());
    return result;
}

}  // namespace

TEST(Candidates, ListLeadsFromHighToLow) {
    // The wings come from 2, 5, 4 and 3; neither the jokers nor the four nines are broken up for
    // them. Two triples with four wings each make 8 plays, and the airplane has 6 ways to take two
    // of the four.
    const PlayLists leads = leadsOf(hand("Xx2AAAKKK9999543"));
    EXPECT_EQ(list(leads[enumCardTypePair]), "AA KK 99");
    EXPECT_EQ(list(leads[enumCardTypeTripleStraight]), "AAAKKK");
    // Eight plays of four cards with a blank after each make these 40 characters.
    EXPECT_EQ(list(leads[enumCardTypeTripleWithSingle]).substr(0, 40),
              "AAA2 AAA5 AAA4 AAA3 KKK2 KKK5 KKK4 KKK3 ");
    EXPECT_EQ(leads[enumCardTypeTripleWithSingle].size(), 8 + 6);  // and two of four wings for the airplane
    EXPECT_EQ(list(leads.bombs()), "Xx 9999");
    // Shorter straights come before longer ones, and within a length the high ones first.
    EXPECT_EQ(list(leadsOf(hand("876543"))[enumCardTypeStraight]), "87654 76543 876543");
    // Twos and aces form no airplane, so just the single triples are listed.
    EXPECT_EQ(list(leadsOf(hand("222AAA34"))[enumCardTypeTripleWithSingle]), "2224 2223 AAA4 AAA3");
}

// Equal cards can give the same text several times, as both nines of 998 do. If the turn is itself
// a bomb, as 4444 is, the list of its type and the list of bombs hold the same plays.
TEST(Candidates, ListAnswersFromHighToLow) {
    const struct {
        const char *hand, *turn, *sameType, *bombs;
    } cases[] = {
        {"998", "7", "9 9 8", ""},
        {"9999", "55", "99", "9999"},
        {"T987654", "76543", "T9876 98765 87654", ""},
        {"JJTT998877", "665544", "JJTT99 TT9988 998877", ""},
        {"8887773", "4446", "8887 8887 8887 8883 7778 7778 7778 7773", ""},
        {"88877", "44466", "88877", ""},
        {"Xx99993", "4444", "Xx 9999", "Xx 9999"},
        {"99994433", "555564", "999943 999943 999943 999943", "9999"},
        {"9999", "Xx", "", ""},
    };
    for (const auto& [held, turn, sameType, bombs] : cases) {
        const Play toBeat = playOf(hand(turn));
        const PlayLists answers = answersOf(hand(held), toBeat);
        EXPECT_EQ(list(answers[toBeat.type]), sameType) << held << " to " << turn;
        EXPECT_EQ(list(answers.bombs()), bombs) << held << " to " << turn;
    }
}

// The strategies ask for lists and for a plain yes or no: both must agree, and every play must be legal.
TEST(Candidates, AgreeWithTheRulesOnRandomHands) {
    std::mt19937 chance(3);
    // These are 44 cards: the aces and 2 to 8 four times, 9 to K twice, and both jokers. The hands
    // take the first 17 and the next 20, so they share no card.
    Bytes deck = cards("XxAAAA222233334444555566667777888899TTJJQQKK");
    for (int i = 0; i < 400; ++i) {
        std::shuffle(deck.begin(), deck.end(), chance);
        const Cards own = Cards::read(deck.data(), 17)->sorted(),
                    other = Cards::read(&deck[17], 20)->sorted();
        const PlayLists leads = leadsOf(own);
        for (int type = enumCardTypeSingle; type <= PlayLists::types; ++type)
            for (const Cards& lead : leads[type]) {
                const Play play = playOf(lead);
                const PlayLists answers = answersOf(other, play);
                ASSERT_TRUE(play);
                // The yes or no questions work on groups and don't build the plays, so they could
                // drift away from the lists unnoticed.
                ASSERT_EQ(hasBomb(Groups(other), play), !answers.bombs().empty());
                ASSERT_EQ(hasSameType(Groups(other), play), !answers[play.type].empty());
                for (const Cards& answer : answers[play.type]) ASSERT_TRUE(beats(playOf(answer), play));
            }
    }
}

TEST(PlayingOut, NeedsPlaysThatNobodyBeats) {
    OpenTable table{.hands = {hand("2AA77776"), hand("KK4"), hand("Q9")}};
    // The table is captured by reference, so the hands changed below count in the calls after
    // them.
    const auto canBegin = [&](const char* play) {
        return PlayOut(table, 0, PlayOut::daring).TestOutAllCard(hand(play));
    };
    // After the 2 come the aces, the bomb and at last the 6, and neither KK4 nor Q9 can beat any
    // of the first three.
    EXPECT_TRUE(canBegin("2"));
    EXPECT_FALSE(canBegin("77"));  // breaks the bomb
    EXPECT_FALSE(canBegin("6"));   // can be beaten
    EXPECT_FALSE(PlayOut(table, 2, PlayOut::daring).TestOutAllCard(hand("Q")));
    table.hands[1] = hand("4444");
    EXPECT_FALSE(canBegin("2"));  // a bomb beats it
    table.hands[0] = hand("J5");
    // Seat 1 still holds 4444, but plays on the same side as seat 2. The J5 of seat 0 can't beat
    // the queen, and the 9 then empties the hand.
    EXPECT_TRUE(PlayOut(table, 2, PlayOut::daring).TestOutAllCard(hand("Q")));  // a partner doesn't count
}
