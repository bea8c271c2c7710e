/*
 * Drives the table's buttons, signs, clock and card counter without a server or a running game.
 * Each test opens a table, sets the hand and the play to beat by hand, then taps or calls the
 * controls directly. What they show is read from the screen, and what they want from the game
 * comes back as words from asked(), which forgets them once read. Cards are numbers whose low four
 * bits are the face: 0x3D is a king, 61 in decimal.
 */
#include "ServerAnswers.h"
#include "TestTable.h"

using testing::ElementsAre;
using testing::IsEmpty;

using ControlsTest = TableTest;

TEST_F(ControlsTest, TheFirstHintPassesWhenNothingBeatsTheLastPlay) {
    open();
    table->deal({0x05, 0x04});
    table->toBeat = {0x33};
    table->buttons->ShowAllActionBtn(true);
    // Both cards beat the 3, and the hint takes the lower one.
    screen.tap("提示");
    EXPECT_THAT(selected(), ElementsAre(0x04));

    table->toBeat = {0x3D};
    // Makes the next hint a first one again. Neither 4 nor 5 beats the king, so it passes; the
    // second tap must not pass once more.
    table->buttons->m_bPromptPressed = false;
    screen.tap("提示");
    screen.tap("提示");
    EXPECT_THAT(asked(), ElementsAre("pass"));
    EXPECT_THAT(selected(), IsEmpty());
    // With nothing selected there is nothing to play, so the game isn't asked.
    screen.tap("出牌");
    EXPECT_THAT(asked(), IsEmpty());
}

TEST_F(ControlsTest, HintsAndCardsTakeQuickTaps) {
    open();
    table->deal({0x06, 0x05, 0x04});
    table->toBeat = {0x33};
    table->buttons->ShowAllActionBtn(true);
    // From here each tap is two clicks. The hint goes from 4 on to 5, and the 6 is selected and
    // dropped again.
    screen.clicks = 2;
    screen.tap("提示");
    EXPECT_THAT(selected(), ElementsAre(0x05)) << "the second hint";
    tapCard(0x06);
    EXPECT_THAT(selected(), ElementsAre(0x05)) << "up and down again";
}

TEST_F(ControlsTest, TheLastCardPlaysItself) {
    // The lone king beats a 3 and may lead freely, but a 2 ranks above it, so he passes. With two
    // cards left nothing happens by itself.
    const struct {
        std::vector<int> hand, toBeat;
        std::vector<std::string> asked;
    } cases[] = {
        {{0x3D}, {0x33}, {"play { 61 }"}},
        {{0x3D}, {}, {"play { 61 }"}},
        {{0x3D}, {0x32}, {"pass"}},
        {{0x3D, 0x2D}, {}, {}},
    };
    for (const auto& [hand, toBeat, expected] : cases) {
        open();
        table->deal(hand);
        table->toBeat = toBeat;
        table->buttons->AutoPlayLastOneCard();
        // The move comes after a short delay, so nothing may have been asked at once.
        EXPECT_THAT(asked(), IsEmpty());
        screen.pass(0.2f);
        EXPECT_EQ(asked(), expected);
    }
}

TEST_F(ControlsTest, TellsThatNoCardBeatsTheLastPlayAndBlocksTheHand) {
    open();
    table->deal({0x05, 0x04});
    table->toBeat = {0x33};
    table->buttons->CheckToDecideShowoCardCanOut();
    // Both 4 and 5 beat the 3, so there is no message and the hand stays free.
    EXPECT_FALSE(screen.shows("没有牌能大过上家"));
    table->toBeat = {0x3D};
    table->buttons->CheckToDecideShowoCardCanOut();
    EXPECT_TRUE(screen.shows("没有牌能大过上家"));
    tapCard(0x05);
    EXPECT_THAT(selected(), IsEmpty());
    table->buttons->ShowNoCardCanOut(false);
    tapCard(0x05);
    EXPECT_THAT(selected(), ElementsAre(0x05));

    // While the computer plays for him, the end of a turn doesn't free the hand.
    table->cards->SetCardCanBeSelect(false);
    table->buttons->ShowNoCardCanOut(false);
    tapCard(0x04);
    // Empty also means that the 5 selected above is no longer up.
    EXPECT_THAT(selected(), IsEmpty());
}

TEST_F(ControlsTest, AClockAndALightTellWhoseTurnItIs) {
    // Where the light is: above or below the middle, at the left or at the right.
    const auto light = [&]() -> std::string {
        // Takes the first visible light. The middle of the screen is (568, 320), and y grows
        // upwards.
        for (const auto& child : table->buttons->children()) {
            const auto* sprite = dynamic_cast<const engine::Sprite*>(child.get());
            if (!sprite || !sprite->isShown() || !sprite->picture().ends_with("TurnLight.png")) continue;
            const auto [x, y] = sprite->worldBox().center();
            return std::string(y > 320 ? "upper " : "lower ") + (x > 568 ? "right" : "left");
        }
        return "nowhere";
    };
    open();
    table->buttons->ShowTiming(0, 77);
    screen.pass(0.5f);
    // Replaces the first clock after half a second. The new one must count from its own start: 73
    // still stands after 0.9 seconds and becomes 72 after 1.1.
    table->buttons->ShowTiming(1, 73);
    screen.pass(0.9f);
    EXPECT_TRUE(screen.shows("73"));
    screen.pass(0.2f);
    EXPECT_TRUE(screen.shows("72"));
    // 72.1 seconds have now passed in all, which leaves 73 - 72 = 1.
    screen.pass(71);
    EXPECT_TRUE(screen.shows("1"));
    table->buttons->ShowTiming(2, 64, false);  // in pictures
    screen.pass(1.1f);
    const auto digits = screen.captions();
    // After 1.1 seconds 64 has become 63, drawn as two separate digits, so no caption reads 63 as
    // a whole.
    EXPECT_THAT(digits, testing::IsSupersetOf({"6", "3"}));
    EXPECT_THAT(digits, testing::Not(testing::Contains("63")));
    table->buttons->ShowTiming(2, 77);
    // Takes the clock of seat 2 away as well and shows none in its place.
    table->buttons->ShowTiming(-1, 77);  // a seat nobody knows
    EXPECT_FALSE(screen.shows("77"));

    // Seats run from 0 to 2, so 3 is ignored.
    table->buttons->ShowOffLineSp(3, true);
    EXPECT_FALSE(screen.shows("离线"));
    table->buttons->ShowOffLineSp(2, true);
    EXPECT_TRUE(screen.shows("离线"));
    table->buttons->HideAllOffLineSp();
    EXPECT_FALSE(screen.shows("离线"));

    open(97, true);  // offline there is time enough
    const std::pair<int, std::string> turns[] = {
        {0, "upper right"}, {1, "lower left"}, {2, "upper left"}, {-1, "nowhere"}};
    for (const auto& [seat, place] : turns) {
        // Offline only the light moves from seat to seat; no number is shown, and seat -1 puts the
        // light out.
        table->buttons->ShowTiming(seat, 77);
        EXPECT_EQ(light(), place);
        EXPECT_FALSE(screen.shows("77"));
    }
}

TEST_F(ControlsTest, OneSignAtATimeTellsWhatASeatDid) {
    open();
    table->buttons->ShowHogLandtimes(0, 2);
    table->buttons->ShowHogLandtimes(2, 99);
    EXPECT_FALSE(screen.shows("2分"));
    EXPECT_TRUE(screen.shows("不出"));
    // Neither an unknown seat nor a number without a sign shows anything, and the sign from before
    // doesn't stay.
    table->buttons->ShowHogLandtimes(7, 1);
    table->buttons->ShowHogLandtimes(0, 5);
    EXPECT_FALSE(screen.shows("不出") || screen.shows("1分"));

    for (const int seat : {0, 2, 7}) table->buttons->ShowActionTip(seat, "稍等" + std::to_string(seat));
    // A bid replaces the tip at its own seat only, so the tip at seat 2 stays. The one for seat 7
    // never appeared.
    table->buttons->ShowHogLandtimes(0, 1);
    EXPECT_FALSE(screen.shows("稍等0") || screen.shows("稍等7"));
    EXPECT_TRUE(screen.shows("稍等2"));
    table->buttons->HideAllActionTips();
    EXPECT_FALSE(screen.shows("稍等") || screen.shows("1分"));

    table->buttons->CreateAllRoleImg(0);
    table->buttons->CreateAllRoleImg(1);
    table->buttons->DeleteAllRoleImg();
    EXPECT_FALSE(screen.shows("地 主") || screen.shows("农 民"));
}

TEST_F(ControlsTest, TheStakeIsTheBidTimesTheBaseScore) {
    // Must be set before open(), as the table shows it from the start.
    store.answers->m_DouDiZhuTableInfo.set_basescore(500'000);
    open();
    EXPECT_TRUE(screen.shows("500000"));
    table->buttons->SetDiFen(3);
    EXPECT_TRUE(screen.shows("1500000"));
    // Without a bid the base score itself is shown, not 0; a bid of 3 gave 3 x 500000.
    table->buttons->SetDiFen(0);
    EXPECT_TRUE(screen.shows("500000"));
}

TEST_F(ControlsTest, LeavingAsksFirstAndGoesWhereThePlayerCameFrom) {
    const struct {
        bool offline, fromLogin;
        std::string to;
    } cases[] = {{false, false, "hall"}, {true, false, "menu"}, {true, true, "login"}};
    // Online he goes to the hall. Offline it depends on whether he came from the login. Staying
    // asks nothing of the game, and the question can be opened again afterwards.
    for (const auto& [offline, fromLogin, to] : cases) {
        store.m_bOfflineFromLogin = fromLogin;
        open(97, offline);
        screen.tap({788, 607});
        EXPECT_TRUE(screen.shows("确定要退出游戏吗"));
        screen.tap("继续");
        EXPECT_THAT(asked(), IsEmpty());
        screen.tap({788, 607});
        screen.tap("退出");
        EXPECT_THAT(asked(), ElementsAre(to));
    }
}

TEST_F(ControlsTest, AnOfflineGameBeginsWithAButton) {
    open(97, true);
    // One of three tips is shown until the game begins; which one is left open.
    EXPECT_TRUE(screen.find("联网对局") || screen.find("农民要齐心") || screen.find("火箭最大"));
    screen.tap({347, 605});  // nobody to chat with
    // Even when enabled the chat button does nothing offline: only "ready" is asked below. Online
    // the same spot asks for the chat.
    table->buttons->SetChatBtnEnable(true);
    screen.tap({347, 605});
    screen.tap("开始");
    EXPECT_THAT(asked(), ElementsAre("ready"));
    EXPECT_FALSE(screen.find("联网对局") || screen.find("农民要齐心") || screen.find("火箭最大"));
    table->buttons->ShowStartBtn(false);
    EXPECT_FALSE(screen.shows("开始"));

    open();
    EXPECT_FALSE(screen.shows("开始"));
    screen.tap({347, 605});
    EXPECT_THAT(asked(), ElementsAre("chat"));
}

TEST_F(ControlsTest, ChipsCanBeBoughtAtTheTable) {
    open(97, true);
    screen.tap({1050, 352});
    EXPECT_FALSE(screen.shows("快速充值"));
    open();
    screen.tap({1050, 352});
    EXPECT_TRUE(screen.shows("快速充值"));
}

TEST_F(ControlsTest, TheCardCounterCountsWhatIsStillOut) {
    open();
    const auto counts = [&] {
        std::string all;
        for (const auto& text : screen.captions()) {
            // Keeps captions of one byte, which leaves out Chinese words and the 10. Other single
            // letters may come first, so only the last 15 characters are compared: thirteen faces
            // from 3 up to 2, then the two jokers.
            if (text.size() == 1) all += text;
        }
        return all;
    };
    screen.tap({435, 605});
    EXPECT_THAT(counts(), testing::EndsWith("444444444444411"));
    table->buttons->PlayCards({0x03, 0x13, 0x23, 0x04});
    // The 3 already counted and the number that is no card change nothing. Three 3s, one 4, one
    // ace and the big joker are out, which leaves 1, 3, 3 and 0 in their places.
    table->buttons->PlayCards({0x03, 0x4F, 0x31, 0x99});
    EXPECT_THAT(counts(), testing::EndsWith("134444444443410"));
    auto& counter = dynamic_cast<RestCardView&>(*screen.find("剩余")->parent());
    counter.onChangeRestCardButton();
    EXPECT_TRUE(screen.shows("已出"));
    // The other view shows the same plays from the other side: 3, 1, 1 and 1 are out.
    EXPECT_THAT(counts(), testing::EndsWith("310000000001001"));
    counter.onChangeRestCardButton();
    screen.show("table-counter");
    table->buttons->ResetCards();
    EXPECT_THAT(counts(), testing::EndsWith("444444444444411"));
    screen.tap({435, 605});
    EXPECT_FALSE(screen.shows("剩余"));
}

TEST_F(ControlsTest, TheHeadOfATournamentSwapsTimeAndLandlordsCards) {
    open(100);
    table->buttons->ShowRank(3, 30);
    EXPECT_TRUE(screen.shows("/30"));
    EXPECT_TRUE(screen.shows(":13"));
    // The same spot switches both ways: the first tap hides the time and asks for the cards, the
    // second brings the time back and drops them.
    screen.tap({350, 590});
    EXPECT_FALSE(screen.shows(":13"));
    screen.tap({350, 590});
    EXPECT_TRUE(screen.shows(":13"));
    EXPECT_THAT(asked(), ElementsAre("cards", "no cards"));
}
