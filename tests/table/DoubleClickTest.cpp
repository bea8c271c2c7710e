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
        clicksTwice = true;
        tap(button);
        clicksTwice = false;
        pass(1);
    }
    // In a turn in which he may also pass.
    void comeToAnswer() {
        sitDown(GAME_DOUDIZHU);
        player.playHand(0, [&] { return player.isAskedToPlay() && !table()->lastPlay().empty(); });
        pass(0.5f);
    }
};

}  // namespace

TEST_F(DoubleClicks, ACallDoesNotDoubleTheStake) {
    next.firstSeat = me;
    next.seats[right].robs = next.seats[left].robs = false;
    sitDown(GAME_ZAVARU);
    await("叫地主");
    clickTwice("叫地主");
    EXPECT_TRUE(shows("不加倍") && player.isAskedYesOrNo());
}

TEST_F(DoubleClicks, OnePassIsOnePass) {
    next.seats[right].onlyPasses = true;
    comeToAnswer();
    const int turn = referee().turnNumber();
    clickTwice("不出");
    EXPECT_EQ(referee().turnNumber(), turn + 3);
    EXPECT_TRUE(player.isAskedToPlay());
}

TEST_F(DoubleClicks, AWordIsNoPass) {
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
