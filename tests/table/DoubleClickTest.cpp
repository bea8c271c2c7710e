// At a table other things come up where the player has just clicked, and a second
// click would cost him chips, his turn or his seat.

#include "AtTable.h"
#include "Commands.h"
#include "GameType.h"

namespace {

struct DoubleClicks : AtTable {
    DoubleClicks() { server.book<Tables>().manners.isHasty = true; }

    template <class Button>
    void clickTwice(Button button) {
        clicks = 2;
        tap(button);
        clicks = 1;
        pass(1);
    }
    // In a turn in which he may also pass.
    void comeToAnswer() {
        player.playHand(0, [&] { return player.isAskedToPlay() && !table()->lastPlay().empty(); });
        pass(0.5f);
    }
    // Never waits as long as a second click has to; false when nobody hears him for a second.
    bool isHeard(engine::Point place, float pause, const std::function<bool()>& condition) {
        for (const double end = engine::clock::now() + 1; !condition() && engine::clock::now() < end;) {
            drag(place, place, 0);
            pass(pause);
        }
        return condition();
    }
};

}  // namespace

TEST_F(DoubleClicks, ACallDoesNotDoubleTheStake) {
    next.firstSeat = me;
    next.seats[right].robs = next.seats[left].robs = false;
    for (const auto& [pause, delay] : {std::pair{0.25f, 0.0}, {0.6f, 0.0}, {0.9f, 0.5}}) {
        server.lineDelay = 0;
        sitDown(GAME_ZAVARU);
        await("叫地主");
        server.lineDelay = delay;
        const engine::Point yes = find("叫地主")->worldBox().center();
        tap(yes);
        pass(pause);
        drag(yes, yes, 0);
        pass(1.5f);
        EXPECT_TRUE(shows("不加倍") && player.isAskedYesOrNo()) << pause;
    }
}

// The answer comes late, and he goes on clicking until he has seen it.
TEST_F(DoubleClicks, NorDoManyClicksForTheCall) {
    next.firstSeat = me;
    next.seats[right].robs = next.seats[left].robs = false;
    sitDown(GAME_ZAVARU);
    await("叫地主");
    server.lineDelay = 0.5;
    const engine::Point yes = find("叫地主")->worldBox().center();
    ASSERT_TRUE(isHeard(yes, 0.1f, [&] { return shows("不加倍"); }));
    EXPECT_FALSE(isHeard(yes, 0.1f, [&] { return !shows("不加倍"); }));
    pass(0.4f);
    tap(yes);
    EXPECT_TRUE(until([&] { return !shows("不加倍"); }, 2));
}

TEST_F(DoubleClicks, OnePassIsOnePass) {
    next.seats[right].onlyPasses = true;
    sitDown(GAME_DOUDIZHU);
    comeToAnswer();
    const int turn = referee().turnNumber();
    clickTwice("不出");
    EXPECT_EQ(referee().turnNumber(), turn + 3);
    EXPECT_TRUE(player.isAskedToPlay());
}

TEST_F(DoubleClicks, AWordIsNoPass) {
    sitDown(GAME_DOUDIZHU);
    comeToAnswer();
    const int turn = referee().turnNumber();
    table()->onShowChat();
    clickTwice(engine::Point{350, 300});
    EXPECT_EQ(requests(command::TABLE_CHAT), 1);
    EXPECT_EQ(referee().turnNumber(), turn);
}

TEST_F(DoubleClicks, AResultThatComesUpUnderTheFingerTakesOneAnswer) {
    sitDown(GAME_DOUDIZHU);
    player.playHand(0);
    const engine::Point card = find("退出")->worldBox().center();
    drag(card, card, 0);  // he hasn't seen yet what is there now
    pass(1);
    ASSERT_TRUE(player.isOver());
    clickTwice("继续");
    EXPECT_EQ(requests(command::CHANGE_TABLE), 1);
}

// 不叫, 不抢, 不加倍 and 不出 share this place.
TEST_F(DoubleClicks, ANoIsHeardWhateverWasAskedBefore) {
    next.seats[right].robs = true;
    for (const int game : {GAME_DOUDIZHU, GAME_ZAVARU}) {
        next.firstSeat = me;
        sitDown(game);
        ASSERT_TRUE(until([&] { return shows("不叫"); }));
        const auto isOver = [&] { return player.isOver() || shows("取消托管"); };
        ASSERT_TRUE(until([&] { return isHeard({370, 247}, 0.15f, isOver); }, 100));
        EXPECT_TRUE(player.isOver()) << "the computer plays for him";
    }
}

TEST_F(DoubleClicks, WhoClicksOnAndOnIsHeardWithinASecond) {
    sitDown(GAME_DOUDIZHU);
    for (const float pause : {0.07f, 0.15f, 0.27f}) {
        comeToAnswer();
        const engine::Point no = find("不出")->worldBox().center();
        tap(no);
        until([&] { return isHeard(no, pause, [&] { return player.isAskedToPlay(); }); });
        const int turn = referee().turnNumber();
        EXPECT_TRUE(isHeard(no, pause, [&] { return referee().turnNumber() > turn; })) << pause;

        player.playHand(0, [&] { return shows("继续"); });
        const auto asked = requests(command::CHANGE_TABLE);
        EXPECT_TRUE(isHeard(find("继续")->worldBox().center(), pause, [&] {
            return requests(command::CHANGE_TABLE) > asked;
        })) << pause;
        pass(3);
    }
}
