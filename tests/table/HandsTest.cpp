/*
 * Plays whole offline hands through the real table scene and checks what the player sees against
 * the state of the table and the store. Each test opens a table with a chance number, taps 开始 and
 * lets playHand act to the end of the hand or until a given condition holds. Further hands follow
 * by tapping 继续, and seeding chance before that tap makes a deal repeatable. The tests read
 * results from the screen, the stored offline results and the message that ends a hand.
 */
#include <malloc.h>

#include <chrono>
#include <set>
#include <thread>

#include "NetworkMsgData.h"
#include "Nodes.h"
#include "ServerAnswers.h"
#include "TableScene.h"

using testing::ElementsAre;

#if __has_feature(address_sanitizer)
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace {

// The address sanitizer brings its own allocator, which mallinfo2 doesn't see, so such builds have
// to ask the sanitizer itself.
std::size_t memoryNow() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

// What the tests write down themselves doesn't count, nor what other threads hold for a moment.
std::size_t memoryInUse(TestHost& host) {
    host.asked.clear();
    engine::audio::clearHistory();
    std::size_t least = memoryNow();
    // One reading before the loop and twenty in it, 10 ms apart, take at least 200 ms. A passing
    // allocation can only raise a reading, so the smallest is closest to what stays.
    for (int reading = 0; reading < 20; ++reading) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        least = std::min(least, memoryNow());
    }
    return least;
}

}  // namespace

TEST_F(TableSceneTest, PlaysAHandFromTheStartToTheResultAndTheNextOne) {
    openOffline(1);
    screen.show("hand-1-start");
    screen.tap("开始");
    screen.pass(1.4f);
    screen.show("hand-2-deal");
    ASSERT_TRUE(screen.until([&] { return isAskedForBid(); }, 60));
    screen.pass(0.5f);
    screen.show("hand-3-bid");
    // Stops in the middle of the hand, when there is a play to beat. The later playHand(3) goes on
    // with this same hand.
    playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
    screen.pass(0.5f);
    screen.show("hand-4-play");
    screen.tap({435, 605});  // the card counter
    // Adds up the labels that share a parent with 剩余. atoi turns text without a leading number
    // into 0, so the caption itself adds nothing.
    const auto counted = [&] {
        int cards = 0;
        for (const auto* count : allOf<engine::Label>(*screen.find("剩余")->parent()))
            cards += std::atoi(count->text().c_str());
        return cards;
    };
    const auto& opponents = *findNode<OpponentsCards>();
    // The counter covers the cards still held by all three, the player's own included, so it must
    // equal the sum of the three hands.
    EXPECT_EQ(counted(), table->hand().GetMyRestCardNo() + opponents.GetRestCardNo(TableSeats::left) +
                             opponents.GetRestCardNo(TableSeats::right));
    playHand(3);
    screen.pass(1);
    screen.show("hand-5-result");
    screen.tap("继续");
    EXPECT_TRUE(screen.until([&] { return table->hand().GetMyRestCardNo() == 17; }));
    ASSERT_TRUE(screen.until([&] { return screen.shows("剩余"); }));
    // A full pack: three hands of 17 make 51, and the three cards for the landlord make 54. The
    // counter must have started anew.
    EXPECT_EQ(counted(), 54);
}

// Won and lost, as landlord and as farmer, with a bomb, a rocket and a spring.
TEST_F(TableSceneTest, TellsHowAHandEnded) {
    constexpr int firstDeal = 101, lastDeal = 400;  // springs are rare: here one comes at once
    DouDiZhu::DouDiZhuServerGameStop end;
    // Keeps the latest end message; score and the count checks below read from it after each hand.
    listen<DouDiZhu::DouDiZhuServerGameStop>(root, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTOP,
                                             [&](const auto& stop) { end = stop; });
    const auto score = [&](int seat) {
        const auto won = end.gamestopscore(seat).scorewin();
        // to_string writes a minus but no plus: 6 becomes "+6", -6 stays "-6" and 0 stays "0".
        return (won > 0 ? "+" : "") + std::to_string(won);
    };
    openOffline(1);
    engine::chance::seed(firstDeal);
    screen.tap("开始");
    std::set<std::string> seen;
    // Seven things are to be seen: the four result captions below plus rocket, spring and bomb.
    // The loop also ends when the deals run out, hence the check of the size after it.
    for (int deal = firstDeal; seen.size() < 7 && deal < lastDeal; ++deal) {
        SCOPED_TRACE(deal);
        // A copy, because playing the hand changes the results in the store.
        const OfflineResults before = store.m_OfflineResults;
        // Odd deals bid 3 and even ones 0, so that both roles come up.
        playHand(deal % 2 ? 3 : 0);
        const bool won = store.m_OfflineResults.score > before.score;
        EXPECT_EQ(store.m_OfflineResults.wins, before.wins + won);
        for (const std::string result : {"地主胜利", "地主失败", "农民胜利", "农民失败"}) {
            if (!screen.shows(result)) continue;
            EXPECT_EQ(won, result.ends_with("胜利"));
            if (!seen.insert(result).second) continue;
            screen.pass(1);
            screen.show("result-" + std::to_string(seen.size()));
        }
        // Besides giving the expected text, this notes the name as seen. The arguments of
        // ElementsAre may be evaluated in any order, which a set doesn't mind.
        const auto count = [&](const char* name, int times) {
            if (times > 0) seen.insert(name);
            return std::to_string(times);
        };
        EXPECT_THAT(numbersBeside("火箭"),
                    ElementsAre(score(1), score(2), score(0), count("rocket", end.misslecount()),
                                count("spring", end.springcount()), count("bomb", end.bombcount())));
        // Must come before the tap, which starts the next deal.
        engine::chance::seed(deal + 1);
        screen.tap("继续");
        screen.pass(1);
        const auto captions = screen.captions();
        EXPECT_EQ(*std::next(std::ranges::find(captions, "倍数")), "1") << "while the next hand is dealt";
    }
    EXPECT_EQ(seen.size(), 7);
}

// The same ten hands three times: after the first round there is nothing new to load,
// and the program doesn't grow.
TEST_F(TableSceneTest, PlaysThirtyHandsInARow) {
    constexpr int hands = 10;
    openOffline(0);
    screen.tap("开始");
    std::vector<std::size_t> memory;
    // Hand 10 is followed by seed 0, the number the table was opened with, so hands 11 and 21
    // repeat hand 1. Ten is even, so the bids by odd and even hands repeat as well.
    for (int hand = 1; hand <= 3 * hands; ++hand) {
        playHand(hand % 2 ? 3 : 0);
        if (hand % hands == 0) memory.push_back(memoryInUse(host));
        engine::chance::seed(hand % hands);
        screen.tap("继续");
    }
    // A reading of zero would let the comparison below pass without saying anything.
    EXPECT_GT(memory[0], 0);
    EXPECT_LT(memory[2], memory[0] + 5000) << testing::PrintToString(memory);
}

TEST_F(TableSceneTest, DealsAgainWhenNobodyBids) {
    bool dealtAgain = false;
    for (std::uint64_t chance = 31; !dealtAgain && chance < 300; ++chance) {  // few deals are that poor
        openOffline(chance);
        screen.tap("开始");
        int bids = 0, cards = 0;
        // The condition does the work too: at each look it checks the dealing, passes when asked
        // and decides whether to stop.
        screen.until(
            [&] {
                // exchange stores the new count and returns the last one. The count may rise by
                // one at most between looks; falling back for the next deal is allowed.
                const int before = std::exchange(cards, table->hand().GetMyRestCardNo());
                EXPECT_LE(cards, before + 1) << "one card after the other";
                if (isAskedForBid()) bid(0), ++bids;
                // Being asked a second time without a landlord in between means that the cards
                // were dealt again.
                dealtAgain = bids == 2;
                return dealtAgain || screen.shows("地 主");
            },
            30);
        // This chance number led to a landlord, so its table goes before the next one is opened.
        if (!dealtAgain) table->removeFromParent();
    }
    ASSERT_TRUE(dealtAgain);
    EXPECT_EQ(table->hand().GetMyRestCardNo(), 17);
    EXPECT_EQ(findNode<OpponentsCards>()->GetRestCardNo(TableSeats::left), 17);
    playHand(0);
}

// At every stage of a hand: nothing of it goes on, and one can start again.
TEST_F(TableSceneTest, LeavesWithTheBackKeyAtAnyTime) {
    // In order: before the start, during the deal, while bidding, as landlord with 17 + 3 cards,
    // in the middle of play, and at the result.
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
        // Odd stages come from the login and even ones from the main menu, and each must lead back
        // to where it came from.
        const bool fromLogin = stage % 2;
        openOffline(1, fromLogin);
        if (stage > 0) {
            screen.tap("开始");
            playHand(3, stages[stage]);
        }
        screen.pressBack();
        screen.show("leave-question");
        screen.pressBack();  // asks once more, not twice
        screen.tap("取消");
        EXPECT_FALSE(screen.shows("取消"));
        screen.pressBack();
        screen.tap("确定");
        // exchange also empties the note, so a stage can't pass on the destination of the one
        // before.
        EXPECT_EQ(std::exchange(went, ""), fromLogin ? NOTIFICATION_GOTO_LOGIN : NOTIFICATION_GOTO_MAINMENU);
        EXPECT_FALSE(store.m_bOfflineMode);
        // Time for any timer left over from the hand to put something on the empty screen.
        screen.pass(5);
        EXPECT_TRUE(root->children().empty());
    }
    openOffline(1);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, store.m_OfflineResults.score);
}
