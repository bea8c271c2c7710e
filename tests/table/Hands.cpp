/*
 * Plays whole offline hands in the real table scene, from the start button to the result, with the
 * computer at the other seats. The number given to openOffline picks the chance, so a deal can be
 * repeated. playHand bids as told and goes on until its condition holds or, without one, to the
 * end of the hand. Screen, hand and stored results are then compared.
 */
#include <malloc.h>

#include <set>

#include "TableScene.h"

TEST_F(TableSceneTest, PlaysAHandFromTheStartToTheResultAndTheNextOne) {
    openOffline(1);
    screen.show("hand-1-start");
    screen.tap("开始");
    screen.pass(1.4f);
    screen.show("hand-2-deal");
    ASSERT_TRUE(screen.until([&] { return isAskedForBid(); }, 60));
    screen.show("hand-3-bid");
    // Stops where he has to answer another's play; the next playHand finishes the same hand.
    playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
    screen.show("hand-4-play");
    playHand(3);
    screen.pass(1);
    screen.show("hand-5-result");
    screen.tap("继续");
    // 17 cards are a full deal before the landlord gets his three more.
    EXPECT_TRUE(screen.until([&] { return table->hand().GetMyRestCardNo() == 17; }));
}

// As landlord and as farmer: what the panel says agrees with the player's score,
// and the program doesn't grow.
TEST_F(TableSceneTest, PlaysThirtyHandsInARow) {
    openOffline(1);
    screen.tap("开始");
    std::set<std::string> results;
    std::size_t heap = 0;
    for (int hand = 0; hand < 30; ++hand) {
        const OfflineResults before = store.m_OfflineResults;
        // Bids nothing in even hands and 3 in odd ones, so that he gets to play both sides.
        playHand(hand % 2 ? 3 : 0);
        for (const std::string result : {"地主胜利", "地主失败", "农民胜利", "农民失败"}) {
            if (!screen.shows(result)) continue;
            results.insert(result);
            const bool won = result.ends_with("胜利");
            EXPECT_EQ(store.m_OfflineResults.score > before.score, won) << result;
            EXPECT_EQ(store.m_OfflineResults.wins, before.wins + won);
            EXPECT_TRUE(screen.shows(std::to_string(store.m_OfflineResults.score)));
        }
        if (hand == 15) heap = mallinfo2().uordblks;  // by then all pictures are loaded
        screen.tap("继续");
    }
    EXPECT_EQ(results.size(), 4);
    // The 14 hands after the measurement may add less than 100,000 bytes in use. An earlier start
    // would count pictures loaded for the first time.
    EXPECT_LT(mallinfo2().uordblks, heap + 100'000);
}

TEST_F(TableSceneTest, DealsAgainWhenNobodyBids) {
    bool dealtAgain = false;
    for (std::uint64_t chance = 31; !dealtAgain && chance < 300; ++chance) {  // few deals are that poor
        openOffline(chance);
        screen.tap("开始");
        int bids = 0;
        screen.until(
            [&] {
                if (isAskedForBid()) bid(0), ++bids;
                // A second question for a bid means that the cards were dealt anew. If a landlord
                // appears first, this chance is no use and the next one is tried.
                dealtAgain = bids == 2;
                return dealtAgain || screen.shows("地 主");
            },
            30);
        // Makes room for the next table, but keeps the one that dealt again for the checks below.
        if (!dealtAgain) table->removeFromParent();
    }
    ASSERT_TRUE(dealtAgain);
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 17);
    playHand(0);
}

// At every stage of a hand: nothing of it goes on, and one can start again.
TEST_F(TableSceneTest, LeavesWithTheBackKeyAtAnyTime) {
    // In order: before the start, during the deal, at the bid, as landlord with 17 + 3 cards, in
    // the middle of play and at the result.
    const std::function<bool()> stages[] = {
        [&] { return screen.shows("开始"); },
        [&] { return table->hand().GetMyRestCardNo() == 5; },
        [&] { return isAskedForBid(); },
        [&] { return table->hand().GetMyRestCardNo() == 20; },
        [&] { return isAskedToPlay() && !table->lastPlay().empty(); },
        [&] { return isOver(); },
    };
    for (std::size_t stage = 0; stage < std::size(stages); ++stage) {
        SCOPED_TRACE(stage);
        const bool fromLogin = stage % 2;
        openOffline(1, fromLogin);
        if (stage > 0) {
            screen.tap("开始");
            playHand(3, stages[stage]);
        }
        screen.pressBack();
        screen.pressBack();  // asks once more, not twice
        // One cancel must clear the screen although the back key was pressed twice.
        screen.tap("取消");
        EXPECT_FALSE(screen.shows("取消"));
        screen.pressBack();
        screen.tap("确定");
        // Empties the note of where he went, so that each stage proves its own leaving.
        EXPECT_EQ(std::exchange(went, ""), fromLogin ? NOTIFICATION_GOTO_LOGIN : NOTIFICATION_GOTO_MAINMENU);
        EXPECT_FALSE(store.m_bOfflineMode);
        // Time for anything still pending to show itself: nothing may put a node back on the empty
        // root.
        screen.pass(5);
        EXPECT_TRUE(root->children().empty());
    }
}
