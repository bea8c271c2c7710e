/*
 * Has the server pay a login bonus and checks the window that announces it. The server's books
 * rise before the message goes out, so the lobby must leave the amount out of its figure while the
 * window is open and add it when the window goes, whether claimed or dismissed. Most tests
 * therefore end by comparing the lobby with the server. The older window knows no server and
 * reports to a listener instead.
 */
#include "ActivitiesTest.h"
#include "CMainMenuJV.h"
#include "Format.h"
#include "GameType.h"
#include "LoginAwardLayer.h"
#include "LoginAwardLayerJV.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"

using namespace engine;

namespace {

class LoginAward : public ActivitiesTest {
protected:
    // Books the chips first and then sends the new total with the bonus: 800 on top of 50000 is
    // told as 50800. For another user nothing is booked, and the total is still the player's.
    void grant(std::int64_t chips, std::uint64_t user = 1001, bool isForLogin = true) {
        GameServer::ChipsBonusInfo bonus;
        bonus.set_userid(user);
        bonus.set_bonuschips(chips);
        bonus.set_totalchips(server.player().chips += user == 1001 ? chips : 0);
        bonus.set_isloginbonus(isForLogin);
        server.tell(command::CHIPS_BONUS, bonus);
        pass(0.5f);
    }
    bool isShown() const { return shows("每日奖励"); }
};

// Records claims and dismissals in one list, so their order can be checked too. A claim of nothing
// is a 0, which -1 can't be mistaken for.
struct Listener : Object, LoginAwardLayerDelegate {
    std::vector<std::int64_t> heard;  // -1: dismissed
    void onLoginRewardLayerClosed(Object*) override { heard.push_back(-1); }
    void onGetReward(std::int64_t amount) override { heard.push_back(amount); }
};

}  // namespace

TEST_F(LoginAward, GreetsTheFirstLoginOfTheDayAboveTheCalendar) {
    server.greetsFirstLogin = true;
    startOnline();
    ASSERT_TRUE(until([&] { return isShown() && shows("每日签到"); }));
    pass(1.5f);
    show("activities-login-award");
    EXPECT_THAT(captions(), testing::Contains("50000")) << "not while it is shown";
    // A touch on the window itself must not dismiss it, or the claim below would find no button.
    tap("每日奖励");
    tap("领取");
    // The server has chosen the amount, so it is worked out from what came on top of the first
    // 50000.
    EXPECT_TRUE(shows(format("领取成功，获得 %d 金豆", server.player().chips - 50'000)));
    EXPECT_FALSE(isShown());
    tap("今日签到");
    ASSERT_TRUE(sees("签到成功"));
    pressBack();
    expectLobbyAgreesWithServer();
}

TEST_F(LoginAward, IsPaidAlsoWhenItIsDismissed) {
    startOnline();
    grant(100, 1001, false);
    grant(100, 2001);
    EXPECT_FALSE(isShown()) << "another bonus, and another player's";

    // Beyond 32 bits, so the picture digits must be made from the full number.
    grant(5'000'000'000);
    EXPECT_EQ(findNode<CImgNum>(*findNode<LoginAwardLayerJV>())->text(), "5000000000");
    show("activities-login-award-large");
    // A touch in the corner dismisses the window without a message of success, yet the chips must
    // arrive.
    tap(Point{20, 20});
    EXPECT_FALSE(isShown() || shows("领取成功"));
    expectLobbyAgreesWithServer();
}

TEST_F(LoginAward, IsLeftOutOfTheChipsThatTheLobbyHasShownWithIt) {
    startOnline();
    server.player().chips += 800;
    // The lobby learns of the 50800 before the bonus is announced. The books are then set back so
    // that the grant ends at the same total, and the lobby must go down to 50000 while the window
    // is open.
    sender().QueryUseInfo(1001);
    ASSERT_TRUE(sees("50800"));
    server.player().chips -= 800;
    grant(800);
    EXPECT_THAT(captions(), testing::Contains("50000"));
    tap("领取");
    expectLobbyAgreesWithServer();
}

TEST_F(LoginAward, HidesNoQuestionOfTheBackKey) {
    server.greetsFirstLogin = true;
    startOnline();
    ASSERT_TRUE(until([&] { return isShown() && shows("每日签到"); }));
    pass(1.5f);
    pressBack();
    EXPECT_TRUE(isShown() && !shows("每日签到")) << "the key is for the calendar below";
    // With the calendar gone, one press closes the award and also brings the question about
    // leaving.
    pressBack();
    EXPECT_TRUE(!isShown() && shows("退出"));
    show("activities-login-award-back-key");
    tap(Point{565, 713});  // the question's close mark
    EXPECT_FALSE(shows("退出"));
    expectLobbyAgreesWithServer();

    // At a table the same key must remove the award and ask about the way back to the lobby.
    sender().QuickStart(GAME_DOUDIZHU);
    ASSERT_TRUE(sees("南宫"));
    grant(100);
    ASSERT_TRUE(isShown());
    pressBack();
    EXPECT_TRUE(!isShown() && shows("确定要返回大厅吗？"));
}

TEST_F(LoginAward, LeavesWithTheLobbyAndWithNoOtherScreen) {
    startOnline();
    grant(100);
    // Another screen takes the window away, and its chips must still be counted at the end.
    post(NOTIFICATION_SHOW_INFORM_LAYEREX);
    EXPECT_FALSE(isShown());

    grant(200);
    post(NOTIFICATION_GOTO_MAINMENU);
    ASSERT_TRUE(isShown());
    // The lobby was asked for while the award was open, and the award must not end up behind it.
    EXPECT_GT(findNode<LoginAwardLayerJV>()->z(), findNode<CMainMenuJV>()->z()) << "in front";
    tap("领取");
    expectLobbyAgreesWithServer();
}

TEST_F(LoginAward, TheOlderOneGildsTodayInAWeekOfSeven) {
    start();
    const Ref<Listener> listener = new Listener;
    const auto open = [&](int day) {
        auto* award = LoginAwardLayer::create();
        award->setDelegate(listener.get());
        // Eight amounts for a week of seven days: the last one, 99, has no place.
        award->SetReward({500, 800, 1000, 1500, 2000, 5000, 20'000, 99});
        award->setLoginBonus(day, 1000);
        Director::shared().scene()->addChild(award);
    };
    open(3);
    pass(4);
    show("activities-login-award-older");
    // Day 3 is gilded, which leaves six plain days.
    EXPECT_EQ(spritesOf("img_LoginAwardItem_BK.png").size(), 6u);
    EXPECT_EQ(spritesOf("img_LoginAwardItem_GBK.png", find("1000")->parent()).size(), 1u);
    tap("领取");
    // Day 8 lies past the week, so the claim reports 0, neither the eighth amount nor the bonus of
    // 1000.
    open(8);
    tap("领取");
    open(1);
    tap(Point{320, 20});
    EXPECT_THAT(listener->heard, testing::ElementsAre(1000, 0, -1));
}
