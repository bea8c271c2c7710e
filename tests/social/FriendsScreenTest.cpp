/*
 * Plays the friends screen against the test server: the list, the search, requests, gifts, chat
 * and farewells. Tests set up accounts on the server first, then log in and open the screen. From
 * there they act through captions and compare what is shown with the server's books and its count
 * of requests. Several delay an answer or change the list in the middle of a step, because a late
 * answer or a moved row must not hit the wrong person.
 */
#include "PlayerFacts.h"
#include "SocialTest.h"
#include "uiutil.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class FriendsScreen : public SocialTest {
protected:
    void search(std::uint64_t user) {
        typeInto("输入玩家编号", std::to_string(user));
        tap("搜索");
        settle();
    }
    // Goes only as far as the first confirmation, which brings either the question or the refusal.
    // To send the gift a test has to confirm once more.
    void offerChips(std::string_view amount) {
        tap("送金豆");
        typeInto("请输入金豆数量", amount);
        tap("确定");
    }
};

TEST_F(FriendsScreen, ShowsTheFriendsAndTheChosenOne) {
    std::int64_t chips = 128'600;
    for (const char* name :
         {"竹林听雨", "老张爱斗牌", "小月", "东北虎", "明月清风", "快乐农民", "一手好牌", "王大爷", "九妹"}) {
        aFriend(name).chips = chips;
        // Each friend gets two thirds of the one before, so the amounts differ: 128600, 85733 and
        // so on.
        chips = chips * 2 / 3;
    }
    Account& moon = *server.accountNamed("小月");
    moon.gender = GameServer::enumGenderFemale;
    // Two wins in three hands are 66.67 percent, shown cut off as 66%.
    moon.wins = 2;
    moon.losses = 1;
    writeLine(server, moon, server.player(), "在吗");
    startOnline();
    openFriends();
    EXPECT_TRUE(shows("58%"));
    EXPECT_TRUE(shows("我的编号是 1001"));

    // Opens a gap between the choice and its figures, in which the former friend's percentage must
    // not stay.
    server.delay(command::QUERY_USER, 1);
    tap("小月");
    EXPECT_TRUE(shows(std::to_string(moon.id)));
    EXPECT_FALSE(shows("%")) << "the figures of the one before";
    EXPECT_TRUE(sees("66%"));
    show("social-friends");

    pressBack();
    EXPECT_FALSE(shows("我的好友"));
    uiutil::set_HA();
    openFriends();
    // The second visit uses the list already held and asks for none.
    EXPECT_EQ(requests(command::FRIEND_LIST), 1);
    EXPECT_TRUE(sees("58%"));
    show("social-friends-across");
}

TEST_F(FriendsScreen, FromASearchToAFriendWhoAnswersGetsChipsAndGoes) {
    Account& east = *server.account(2001);
    // Copied now, because east refers to the account itself and changes with the gift.
    const std::int64_t hisChips = east.chips;
    startOnline();
    openFriends();
    EXPECT_TRUE(shows("没有找到"));

    search(east.id);
    EXPECT_TRUE(shows("东方"));
    show("social-search");
    tap("加好友");
    EXPECT_TRUE(shows("好友邀请已发出"));
    ASSERT_TRUE(until([&] { return friends().isFriend(east.id); }));
    tap("清空");
    pass(3);

    tap("聊天");
    typeInto("点这里输入", "来一局吗");
    tap("发送");
    EXPECT_TRUE(shows("1001: 来一局吗"));
    EXPECT_TRUE(sees("2001: 好啊，来一局！"));
    // Words that arrive while the chat is open count as read.
    EXPECT_EQ(inbox().unreadCount(), 0);
    tap("好友");

    offerChips("20000");
    EXPECT_TRUE(shows("确定要送 20000 金豆给 东方（编号 2001）吗？"));
    show("social-gift-question");
    tap("确定");
    EXPECT_TRUE(sees("金豆已送出"));
    EXPECT_EQ(east.chips, hisChips + 20'000);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, server.player().chips);

    tap("删除");
    tap("确定");
    EXPECT_TRUE(sees("没有找到"));
    EXPECT_THAT(circle().friends, IsEmpty());
}

TEST_F(FriendsScreen, ASearchFindsNobodyOrOneselfAndAnEmptyOneLeadsBack) {
    aFriend("老王");
    // A player without a win must get 0% rather than an empty figure.
    server.player().wins = 0;
    startOnline();
    openFriends();
    search(99);
    EXPECT_TRUE(shows("没有找到"));
    EXPECT_FALSE(shows("老王"));
    tap("清空");

    search(server.player().id);
    EXPECT_TRUE(shows("0%"));
    tap("加好友");
    settle();
    EXPECT_EQ(requests(command::ADD_FRIEND), 0);

    // Searching with an empty box is the way back to the whole list.
    tap("清空");
    tap("搜索");
    settle();
    EXPECT_TRUE(shows("老王"));
}

TEST_F(FriendsScreen, ASearchThatWasGivenUpShowsNeitherTheFriendBeforeNorItsLateAnswer) {
    aFriend("老王");
    Account &moon = stranger("小月"), &tiger = stranger("东北虎");
    startOnline();
    openFriends();
    // Far longer than the search is allowed to wait, so it is given up while its answer is still
    // to come.
    server.delay(command::SEARCH_USER, 60);
    search(moon.id);
    pass(10);
    EXPECT_FALSE(shows("老王"));

    // The box is found by the number standing in it. Four backspaces then clear the four digits.
    tap(std::to_string(moon.id));
    using enum engine::Director::Key;
    for (const auto key : {End, Backspace, Backspace, Backspace, Backspace})
        engine::Director::shared().typeKey(key);
    type(std::to_string(tiger.id));
    tap("搜索");
    // Only searches from now on are answered at once, so the second overtakes the first.
    server.delay(command::SEARCH_USER, 0);
    settle();
    EXPECT_FALSE(shows("小月"));
    tap("加好友");
    settle();
    // The request must go to the one searched for last.
    EXPECT_THAT(tiger.book<Circle>().requests, ElementsAre(server.player().id));
}

TEST_F(FriendsScreen, AQuestionStaysWithItsFriendWhileTheListChanges) {
    Account &first = aFriend("甲"), &second = aFriend("乙"), &third = aFriend("丙"), &fourth = aFriend("丁");
    startOnline();
    openFriends();
    tap("乙");
    offerChips("20000");
    // The list changes while the question about the second friend is open. A question tied to a
    // row instead of a person could now pay the wrong one.
    endFriendship(server, fourth, server.player());
    settle();
    tap("确定");
    settle();
    // All friends begin with the same chips, so the first serves as the measure for the second.
    EXPECT_EQ(second.chips, first.chips + 20'000);

    tap("乙");
    tap("删除");
    endFriendship(server, third, server.player());
    settle();
    tap("确定");
    settle();
    // Two ended the friendship themselves and the second was deleted, so only the first is left.
    EXPECT_THAT(circle().friends, ElementsAre(first.id));
}

TEST_F(FriendsScreen, TwoHundredFriendsAreTheMostAndCostOnlyTheRowsInSight) {
    for (int number = 1; number <= 200; ++number) aFriend("牌友" + std::to_string(number));
    startOnline();
    openFriends();
    ASSERT_EQ(friends().get_my_friends_count(), 200);
    // From the caption up to its row, and from there to the node that holds all rows.
    engine::Node* rows = find("牌友2")->parent()->parent();
    const float top = rows->position().y;
    drag({160, 150}, {160, 850});
    pass(2);
    EXPECT_GT(rows->position().y, top + 600);
    // Only rows near the visible part may exist as nodes, though the list has 200 entries.
    EXPECT_LT(rows->children().size(), 20u);

    search(2001);
    tap("加好友");
    EXPECT_TRUE(shows("好友已经满了"));
    endFriendship(server, *server.accountNamed("牌友7"), server.player());
    // Waits for the tip to pass, and shows that the refused request isn't sent later when a place
    // becomes free.
    pass(3.5f);
    EXPECT_EQ(requests(command::ADD_FRIEND), 0);
    tap("加好友");
    settle();
    EXPECT_EQ(requests(command::ADD_FRIEND), 1);
}

TEST_F(FriendsScreen, WhoLeavesBeforeTheListHasComeIsNotKeptWaiting) {
    // The list never comes, so only leaving the screen can take the waiting sign away.
    server.delay(command::FRIEND_LIST, GamePeer::never);
    startOnline();
    openFriends();
    EXPECT_TRUE(shows("加载中"));
    pressBack();
    EXPECT_EQ(TipLayer::current(), nullptr);
}

TEST_F(FriendsScreen, AGiftStaysWithinItsLimitsAndTheOwnChips) {
    aFriend("老王");
    startOnline();
    openFriends();
    // The bounds are tried from both sides: 19999 is too little, 20000000 is the most, and nobody
    // can give more than he has. With 15000 chips no amount is allowed.
    constexpr struct {
        std::int64_t chips;
        const char* amount;
        bool passes;
    } gifts[] = {
        {5'000'000, "19999", false},     {5'000'000, "5000000", true},
        {5'000'000, "5000001", false},   {30'000'000, "20000000", true},
        {30'000'000, "20000001", false}, {30'000'000, "", false},
        {15'000, "15000", false},        {-1, "20000", false},
    };
    for (const auto& [chips, amount, passes] : gifts) {
        // Only the client's figure is set, as the limits are checked before anything is sent.
        store().m_MyUserInfo.m_llScore = chips;
        offerChips(amount);
        EXPECT_EQ(shows("确定要送"), passes) << amount << " of " << chips;
        EXPECT_EQ(shows("每次可送"), !passes) << amount << " of " << chips;
        tap("取消");
        EXPECT_FALSE(shows("每次可送"));
    }
    settle();
    // Even the allowed gifts ended at the question and were called off.
    EXPECT_EQ(requests(command::PRESENT_SCORE), 0);

    store().m_MyUserInfo.m_llScore = 5'000'000;
    tap("送金豆");
    typeInto("请输入金豆数量", "1500000");
    EXPECT_TRUE(shows("$150万"));
    show("social-gift");
    tap({320, 60});
    EXPECT_FALSE(shows("最少赠送"));
}

TEST(PlayerFacts, HoldAtTheEndsOfTheirRanges) {
    SuserFullInfo player;
    // No hands have been played, so the rate must not divide by zero.
    EXPECT_EQ(PlayerFacts(player).winRate, "0%");
    player.m_nExperience = 68;
    EXPECT_EQ(PlayerFacts(player).levelProgress, 50) << "half of level 2";
    // Each count fits in 32 bits, but their sum of 6000000000 does not. The rate must still be a
    // third, and level and progress must stop at 30 and 100.
    player.m_nWinCount = player.m_nLostCount = player.m_nDrawCount = player.m_nExperience = 2'000'000'000;
    const PlayerFacts veteran(player);
    EXPECT_EQ(veteran.winRate, "33%");
    EXPECT_EQ(veteran.level, "30");
    EXPECT_EQ(veteran.levelProgress, 100);
}

}  // namespace
