/*
 * Lays out a round of bidding and then a turn to play by calling the table's layers directly, and
 * takes a picture of each. It also checks that the play button is there once a hint has been asked
 * for.
 */
#include "TestTable.h"

// Pictures of a table in play, for people to look at.
TEST_F(TableTest, LooksLikeATable) {
    open();
    table->deal({0x4F, 0x32, 0x21, 0x11, 0x3D, 0x2C, 0x0C, 0x3B, 0x2B, 0x1A, 0x09, 0x38, 0x28, 0x17, 0x05,
                 0x34, 0x24});
    for (int i = 0; i < 17; ++i) {
        table->opponents->PushABkCard(0);
        table->opponents->PushABkCard(2);
    }
    table->opponents->CreateBkDiPai();
    table->buttons->ShowAllLandScoreBtn(true);
    table->buttons->ShowHogLandtimes(2, 1);
    table->buttons->ShowTiming(1, 15);
    screen.pass(0.2f);
    screen.show("table-bidding");

    table->buttons->ShowAllLandScoreBtn(false);
    table->buttons->HideHogLandTimes();
    table->opponents->ShowDiPai({0x2D, 0x1C, 0x03});
    table->opponents->OtherUserGetDiPai(0);
    table->buttons->CreateAllRoleImg(0);
    table->opponents->UserPlayCard(0, {0x36, 0x06}, true, true);
    table->opponents->UserPlayCard(2, {0x39, 0x29}, false, true);
    // The table hands this out as its last play, so it must match what seat 2 has just laid down
    // before the hint is tapped.
    table->toBeat = {0x39, 0x29};
    table->buttons->ShowAllActionBtn(true);
    screen.pass(0.5f);
    screen.tap("提示");
    EXPECT_TRUE(screen.shows("出牌"));
    screen.show("table-turn");
}
