/*
 * Feeds random lists, counts and seats to the classic and the wild card rules and expects them to
 * survive. Each round builds two lists, passes them through both rule sets with fresh objects, and
 * finally checks that an impossible hand has no type. Most calls have no expectation of their own:
 * they pass if nothing reads or writes out of bounds.
 */
#include <gtest/gtest.h>

#include <random>

#include "DouDiZhuGameLogic.h"
#include "LaiZiDouDiZhuGameLogic.h"
#include "Notation.h"

// Lists from the network can hold anything. The sanitizers watch the edges of the arrays.
TEST(BadInput, IsRefusedByEveryOperation) {
    // The fixed seed repeats the same rounds in every run, so a failure can be reproduced.
    std::mt19937 chance(5);
    const auto pick = [&](int from, int to) { return std::uniform_int_distribution(from, to)(chance); };
    for (int i = 0; i < 20000; ++i) {
        // Now and then a list is sound, so that the calls get past their first checks.
        const auto list = [&] {
            // Up to 30 cards, more than the 20 that the rules accept in a hand.
            Bytes bytes(pick(0, 30));
            // Two lists in three are sound byte by byte, with 0 to 3 in the upper half and 1 to 13
            // in the lower, such as 2 << 4 | 13 = 45. They may still be too long or hold a card
            // twice.
            const bool sound = pick(0, 2) > 0;
            for (signed char& byte : bytes)
                byte = static_cast<signed char>(sound ? pick(0, 3) << 4 | pick(1, 13) : pick(-128, 127));
            return bytes;
        };
        Bytes hand = list(), play = list(), out(20);
        // One count in ten is negative, whatever the list holds.
        const signed char handCount = pick(0, 9) ? size(hand) : static_cast<signed char>(pick(-128, -1));
        const signed char playCount = pick(0, 9) ? size(play) : static_cast<signed char>(pick(-128, -1));
        // The seats 0 to 2 and two beyond them on either side.
        const auto seat = static_cast<short>(pick(-2, 4)), other = static_cast<short>(pick(-2, 4));

        GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic classic;
        GAME_LOGIC_DOUDIZHU::tagOutCardResult answer;
        signed char count = 0;
        classic.SetUserCard(seat, hand.data(), handCount);
        classic.SetUserCard(other, play.data(), playCount);
        classic.SetBanker(other);
        classic.SetBackCard(seat, play.data(), playCount);
        classic.SetLandScoreCardData(hand.data(), handCount);
        classic.LandScore(seat, playCount);
        classic.SearchOutCard(hand.data(), handCount, play.data(), playCount, other, seat, answer);
        // An answer can't have more cards than the hand. A negative count allows none.
        EXPECT_LE(answer.cbCardCount, std::max<int>(handCount, 0));
        classic.SearchOutCard(hand.data(), handCount, play.data(), playCount, answer);
        classic.RemoveUserCardData(seat, play.data(), playCount);
        classic.GetAllLineCard(hand.data(), handCount, out.data(), count);
        classic.RemoveCard(play.data(), playCount, hand.data(), handCount);

        GAME_LOGIC_LAIZIDOUDIZHU::CLaiZiDouDiZhuGameLogic wild;
        GAME_LOGIC_LAIZIDOUDIZHU::tagOutCardResult wildAnswer;
        wild.m_cbLaiZiCard = static_cast<signed char>(pick(-1, 16));
        wild.SortCardListEx(play.data(), playCount, static_cast<signed char>(pick(0, 2)));
        const int types = wild.GetCardType(play.data(), playCount);
        wild.ChangeCard(types, play.data(), playCount, out.data());
        // About one round in 21 makes this search.
        if (pick(0, 20) == 0)
            wild.SearchOutCard(hand.data(), handCount, play.data(), playCount, wildAnswer, out.data());

        // Works one way: a hand with a bad count or a bad byte must have no type, but a sound one
        // may lack a type too. The bytes are read after the calls above, so the check fits
        // whatever those left in the hand.
        const bool refused =
            handCount < 0 || handCount > 20 || !std::all_of(hand.begin(), hand.end(), rules::valid);
        EXPECT_FALSE(refused && classic.GetCardType(hand.data(), handCount) != 0);
    }
}
