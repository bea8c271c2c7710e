#include "TableScene.h"

TEST_F(TableSceneTest, PlaysAHandFromTheStartToTheResultAndTheNextOne) {
    openOffline(1);
    screen.show("hand-1-start");
    screen.tap("开始");
    screen.pass(1.4f);
    screen.show("hand-2-deal");
    ASSERT_TRUE(screen.until([&] { return isAskedForBid() || isAskedToPlay(); }, 60));
    screen.show("hand-3-bid");
    playHand(3, [&] { return table->hand().GetMyRestCardNo() < 12; });
    screen.show("hand-4-play");
    playHand(3);
    screen.pass(1);
    screen.show("hand-5-result");
    screen.tap("继续");
    EXPECT_TRUE(screen.until([&] { return table->hand().GetMyRestCardNo() == 17; }));
}
