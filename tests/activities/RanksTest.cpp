/*
 * Turns through the six leaderboards, claims the rewards of the last period and checks what the
 * page does when answers are late, refused or missing. One RANKS answer fills the boards, so
 * turning asks for nothing more, while a claim is a RANK_REWARD request of its own. A claim needs
 * the view of the last period first, then the reward window, then its button. The red dots and the
 * lobby's chips must agree with the server afterwards.
 */
#include "ActivitiesTest.h"
#include "BestListEx.h"
#include "CImgNum.h"
#include "Leaderboards.h"

using namespace engine;

namespace {

class Ranks : public ActivitiesTest {
protected:
    static constexpr Point next{529, 1001}, previous{117, 1001}, pushLeft{37, 1001}, pushRight{609, 1001};

    void openBoards() {
        open("排行榜");
        // The line of the first board that opens, which shows that the answer has arrived.
        ASSERT_TRUE(sees("我的充值"));
    }
    // The pause lets the strip come to rest, since the tests measure where the title stands.
    void turn(Point arrow) {
        tap(arrow);
        pass(0.2f);
    }
    void claim() {
        tap("奖励");
        tap("领奖");
    }
    // Counts the dots in the whole scene, not just on the open board.
    static std::size_t redDots() { return spritesOf("img_MainMenu_ActivityNew.png").size(); }
};

}  // namespace

TEST_F(Ranks, PagesRoundTheSixBoardsBothWays) {
    openBoards();
    show("activities-ranks");
    const struct {
        const char *title, *ownLine, *best, *own;
    } boards[] = {
        {"赢豆榜", "我的赢豆", "12860000", "7348571"}, {"财富榜", "我的金豆", "98650000", "56371428"},
        {"单局榜", "我的最高", "2457600", "1404342"},  {"累充榜", "我的累充", "52800", "30171"},
        {"胜局榜", "我的胜局", "486", "277"},          {"充值榜", "我的充值", "3280", "1874"},
    };
    // Six turns lead once round, so the list begins with the second board and ends with the one
    // that was open.
    for (const auto& board : boards) {
        turn(next);
        EXPECT_NEAR(find(board.title)->worldBox().center().x, 325, 0.1) << board.title;
        EXPECT_THAT(captions(), testing::IsSupersetOf({board.ownLine, board.best, board.own}));
        EXPECT_EQ(findNode<CImgNum>(*find(board.ownLine)->parent())->text(), "7") << board.title;
        if (shows("我的金豆")) show("activities-ranks-plain");
    }
    turn(previous);
    // Pushing the strip to the right goes back, as the previous arrow does: from the sixth board
    // over the fifth to the fourth.
    turn(pushRight);
    EXPECT_TRUE(shows("我的累充"));

    // Three taps without a pause must all count: from the fourth board over the fifth and sixth to
    // the first in the list.
    for (int quickly = 0; quickly < 3; ++quickly) tap(pushLeft);
    pass(0.2f);
    EXPECT_NEAR(find("赢豆榜")->worldBox().center().x, 325, 0.1);
    EXPECT_TRUE(shows("我的赢豆"));
    EXPECT_EQ(requests(command::RANKS), 1);
}

TEST_F(Ranks, ShowsTheRewardsAndTheRules) {
    openBoards();
    tap("奖励");
    EXPECT_THAT(captions(),
                testing::IsSupersetOf({"参赛券", "兑换券", "20000", "补签卡", "头像角标", "头像边框"}));
    show("activities-ranks-rewards");
    tap(Point{320, 200});
    EXPECT_FALSE(shows("参赛券"));

    tap(Point{572, 1093});
    EXPECT_TRUE(shows("排行榜说明"));
    show("activities-ranks-help");
    // The first press closes the rules, and the second leaves for the lobby.
    pressBack();
    EXPECT_FALSE(shows("排行榜说明"));
    pressBack();
    EXPECT_TRUE(shows("商城"));
}

TEST_F(Ranks, ClaimsTheRewardOfTheLastPeriod) {
    openBoards();
    tap("上届(11.6--11.12)");
    show("activities-ranks-last");
    EXPECT_GT(redDots(), 0u);
    tap("奖励");
    show("activities-ranks-claim");
    // A touch on the window's heading closes it without claiming.
    tap("您的奖励");
    EXPECT_FALSE(shows("领奖"));

    GameServer::GetRankRewardResponse stranger;
    stranger.set_result(0);
    // An answer meant for another user must not mark this player's reward as claimed.
    stranger.set_userid(2001);
    stranger.set_type(2);
    stranger.set_newrewardavailablestatus(2);
    server.tell(command::RANK_REWARD, stranger);
    EXPECT_FALSE(sees("已领取", 1));

    claim();
    ASSERT_TRUE(sees("已领取"));
    EXPECT_EQ(requests(command::RANK_REWARD), 1);
    EXPECT_EQ(redDots(), 0u);
    // Once the answer is there, the wait for it must have ended and bring no late complaint.
    EXPECT_FALSE(sees(unanswered, 10));
    tap("大厅");
    // 50000 from the start and 20000 as the reward.
    EXPECT_EQ(server.player().chips, 70'000);
    expectLobbyAgreesWithServer();
    EXPECT_EQ(store().m_nRankRewardCount, 0);
}

TEST_F(Ranks, TellsOfAClaimThatFailsWhicheverPageShows) {
    openBoards();
    // The server has no reward left to give, so it refuses the claim.
    server.player().book<RankRewards>().waiting.clear();
    server.delay(command::RANK_REWARD, 1);
    tap("上届");
    claim();
    // Two turns take less than the delay of the answer, so the refusal comes while another board
    // is open.
    turn(next);
    turn(next);
    EXPECT_TRUE(sees(refused, 2));

    turn(previous);
    turn(previous);
    server.delay(command::RANK_REWARD, GamePeer::never);
    tap("上届");
    claim();
    EXPECT_TRUE(sees(unanswered, 10));
    EXPECT_FALSE(shows("已领取"));
    // Set before the line is cut, or the game could connect again at once.
    server.takesConnections = false;
    server.hangUp();
    pass(4);
    claim();
    EXPECT_TRUE(sees("连不上服务器"));
    server.takesConnections = true;
    tap("大厅");
    expectLobbyAgreesWithServer();
}

TEST_F(Ranks, WorkAgainAfterTheLineWasCut) {
    server.delay(command::RANKS, GamePeer::never);
    open("排行榜");
    server.takesConnections = false;
    server.hangUp();
    pass(7);
    server.delay(command::RANKS, 0);
    server.takesConnections = true;
    // The boards must come without another tap: the page asks again when the line is back.
    ASSERT_TRUE(sees("我的充值"));

    tap("上届");
    server.hangUp();
    pass(4);
    EXPECT_FALSE(store().m_bLoggedIn) << "nobody has pressed anything";
    // The first claim finds nobody logged in and brings the login; the second one is sent.
    claim();
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; }));
    claim();
    EXPECT_TRUE(sees("已领取"));
}

TEST_F(Ranks, DoNotSendARefusedPasswordForEver) {
    server.delay(command::RANKS, GamePeer::never);
    open("排行榜");
    server.on(command::LOGIN, [&] {
        GameServer::LoginResponse answer;
        answer.set_result(2);
        server.tell(command::answerTo(command::LOGIN), answer);
        // The short delay lets the refusal reach the game before the line is cut.
        server.later(0.1, [&] { server.hangUp(); });
    });
    const auto before = requests(command::LOGIN);
    server.hangUp();
    for (int seconds = 0; seconds < 60; ++seconds) pass(1);
    EXPECT_TRUE(shows("账号登录"));
    // Counts from before the cut. A minute of steps would show a loop that logs in with the
    // refused password again and again.
    EXPECT_LE(requests(command::LOGIN) - before, 2);
}

TEST_F(Ranks, TwoRewardsAreClaimedSideBySide) {
    // Rewards wait on the board that opens first and on the one after it.
    server.player().book<RankRewards>().waiting = {2, 3};
    server.delay(command::RANK_REWARD, 3);
    openBoards();
    tap("上届");
    claim();
    turn(next);
    tap("上届");
    claim();  // the first one is still under way
    tap("大厅");
    // Waits longer than the delay of 3, so both answers have come. Two rewards of 20000 on top of
    // 50000 make the 90000 below.
    EXPECT_FALSE(sees(refused, 4));
    EXPECT_EQ(requests(command::RANK_REWARD), 2);
    EXPECT_EQ(server.player().chips, 90'000);
    EXPECT_EQ(redDots(), 0u);
    expectLobbyAgreesWithServer();
}

TEST_F(Ranks, WaitsForALateAnswerAndShowsTheBoardChosenMeanwhile) {
    server.book<Leaderboards>() = {.rows = 0, .ownPlace = 12'345};
    // Longer than the page waits, so it first complains and must still accept the answer
    // afterwards.
    server.delay(command::RANKS, 12);
    open("排行榜");
    // Turns before there is anything to show, and the late answer must fill this board and not the
    // first.
    turn(next);
    EXPECT_TRUE(sees(unanswered, 10));
    EXPECT_FALSE(shows("我的"));
    ASSERT_TRUE(sees("我的赢豆"));
    EXPECT_TRUE(shows("还没有人上榜"));
    // Place 12345 is shortened to 1 and the sign for ten thousand, while the distance to the board
    // is written out in full.
    EXPECT_EQ(findNode<CImgNum>()->text(), "1");
    EXPECT_THAT(captions(), testing::IsSupersetOf({"万", "离上榜还差 ", "12345"}));
    tap("奖励");
    show("activities-ranks-empty");
}

TEST_F(Ranks, TheLastPlaceOfABoardIsOnIt) {
    // The own place equals the number of rows, the last case in which the player is on the board
    // and no distance is shown.
    server.book<Leaderboards>() = {.rows = 20, .ownPlace = 20};
    openBoards();
    EXPECT_FALSE(shows("离上榜还差"));
    // The player's row is the last of twenty, so the list is dragged to its end.
    for (int i = 0; i < 4; ++i) drag({320, 100}, {320, 700});
    EXPECT_TRUE(sees("小明", 2));
}
