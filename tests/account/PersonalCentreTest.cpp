/*
 * Edits nickname, gender and portrait through taps, typing and drags, and compares the outcome
 * with what the test server holds in server.player(). Edits travel as MODIFY_USER requests, while
 * the page reads what it displays from the shared store, so the tests check the two sides
 * separately. A test logs in and opens the page first, and may then replace, delay or withhold the
 * server's answers. Leaving the page is part of several tests, because an edit still has to reach
 * the server then.
 */
#include "AccountTest.h"
#include "GCFileTools.h"
#include "MyPersonalCenterLayer.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "mycell.h"
#include "uiutil.h"

namespace {

constexpr engine::Point leftArrow{57, 885}, rightArrow{583, 885}, male{144, 281}, female{243, 281};

class MyPage : public AccountTest {
protected:
    void openPage() {
        startOnline();
        pass(0.5f);
        tap("我的");
    }
    // Returns the portrait that the server has stored, not the one in view. The success message is
    // confirmed here, so a test can go on turning the strip and save again.
    int savePortrait() {
        pass(0.2f);
        tap("保存");
        EXPECT_TRUE(sees("头像保存成功"));
        tap("确定");
        return server.player().face;
    }
    // Replaces the server's handler from here on. The refusal repeats the user and the fields of
    // the request, and the player's record stays untouched.
    void refuseEdits() {
        server.on<GameServer::GameServerModifyUserInfoRequest>(
            command::MODIFY_USER, [this](const auto& request) {
                GameServer::GameServerModifyUserInfoResponse answer;
                answer.set_result(GameServer::enumResultFailure);
                answer.set_userid(request.userid());
                *answer.mutable_kv() = request.kv();
                server.tell(command::answerTo(command::MODIFY_USER), answer);
            });
    }
};

}  // namespace

TEST_F(MyPage, ShowsThePlayerAndSendsNothingUnasked) {
    // More than 32 bits can hold, so a cut value would show as another number.
    server.player().chips = 12'345'678'901;
    server.player().tickets = 4;
    server.player().face = 7;
    openPage();
    show("account-centre");
    EXPECT_THAT(captions(), testing::IsSupersetOf({"1001", "12345678901", "3级", "7胜 5负", "4", "丫丫"}));
    // Portrait 7 is the last of the ring, so its right neighbour, beyond the screen's middle at
    // 320, must be the first one.
    EXPECT_GT(findNode<mycell>()->worldBox().left(), 320) << "after the last portrait comes the first";
    // Changes the store alone. The page has to read it again when the notification comes.
    store().m_MyUserInfo.m_nWinCount = 8;
    store().m_MyUserInfo.m_llScore = 50;
    engine::post(NOTIFICATION_UPDATE_MYINFO);
    EXPECT_TRUE(shows("8胜 5负") && !shows("12345678901"));
    // This is the name the player already has, so leaving the page must not count it as an edit.
    fill(0, "小明");
    pressBack();
    pass(1);
    EXPECT_FALSE(shows("个人中心") || shows("确定要退出"));
    EXPECT_EQ(requests(command::MODIFY_USER), 0);
}

TEST_F(MyPage, TakesOnlyAFitNicknameAndLeavesTheGender) {
    openPage();
    // Three letters are too few and seventeen too many. The last name is taken from the word list
    // itself, so the test holds for whatever its first entry is.
    const std::pair<std::string, const char*> cases[] = {
        {"", "昵称应为"},
        {"abc", "昵称应为"},
        {"a bc", "不能有空格"},
        {std::string(17, 'a'), "昵称应为"},
        {GCFileTools::lines("filter_word.txt").at(0), "敏感词汇"}};
    for (const auto& [name, tip] : cases) {
        fill(0, name);
        EXPECT_TRUE(shows(tip)) << name;
        EXPECT_EQ(store().m_MyUserInfo.m_strNickName, "小明");
    }
    // The tip of the last case has the very words that must be absent below, so it needs time to
    // go.
    pass(4);
    for (const char* name : {"大麻花", "夏日你好", "小草你好", "五个字的名"}) {
        fill(0, name);
        EXPECT_FALSE(shows("敏感词汇")) << name;
    }
    tap(box(0));
    type("x");
    pressBack();  // in the middle of typing
    pass(1);
    // Five characters of three UTF-8 bytes make 15, and the typed x makes 16, the longest name
    // that passes. It arrives although the back key came before the typing was finished.
    EXPECT_EQ(server.player().nickname.size(), 16);
    EXPECT_EQ(server.player().gender, GameServer::enumGenderMale);
}

TEST_F(MyPage, SendsTheLastNicknameWhateverTheServerToldMeanwhile) {
    openPage();
    fill(0, "大明");
    sender().QueryUseInfo(server.player().id);
    // The store holds the old name again while the box says 大明. The next name equals the stored
    // one, so a comparison with the store alone would find nothing to send.
    ASSERT_TRUE(until([] { return store().m_MyUserInfo.m_strNickName == "小明"; }));
    fill(0, "小明");
    pressBack();
    pass(1);
    EXPECT_EQ(server.player().nickname, "小明");
}

TEST_F(MyPage, MarksTheGenderWhenTheServerHasAgreed) {
    openPage();
    const auto isFemale = [] { return allShown<engine::ToggleItem>().at(1)->selectedIndex() == 1; };
    tap(female);
    // The mark must not move with the tap; it waits for the server's answer.
    EXPECT_FALSE(isFemale());
    EXPECT_TRUE(until(isFemale));
    EXPECT_EQ(server.player().gender, 0);
}

TEST_F(MyPage, TheLastGenderThatWasTappedCounts) {
    openPage();
    // Both taps and the back key come before the first answer, so the second choice must survive a
    // pending request and a closed page.
    server.delay(command::MODIFY_USER, 2);
    tap(female);
    tap(male);
    pressBack();
    pass(5);
    EXPECT_EQ(server.player().gender, GameServer::enumGenderMale);
}

TEST_F(MyPage, TheStripGoesRoundByButtonsSwipesAndDrags) {
    openPage();
    tap(rightArrow);
    EXPECT_EQ(savePortrait(), 7) << "before the first comes the last";
    // From the last portrait, the first tap passes on to the first one and the second lands on 3.
    tap(leftArrow);
    tap(leftArrow);
    EXPECT_EQ(savePortrait(), 3);
    // A drag of 50 is too short to turn the strip. The next one, of 200, moves it from 3 to 5, and
    // 130 the other way brings it back to 4.
    drag({150, 600}, {100, 600});
    EXPECT_EQ(savePortrait(), 3);
    drag({300, 600}, {100, 600});
    EXPECT_EQ(savePortrait(), 5);
    drag({200, 885}, {330, 885});
    EXPECT_EQ(savePortrait(), 4);
    EXPECT_TRUE(shows("少侠"));
}

TEST_F(MyPage, NeverReportsAFailureAsSuccess) {
    openPage();
    refuseEdits();
    tap("保存");
    tap(female);
    EXPECT_TRUE(sees("没有保存成功"));
    // Gives a wrong success message time to turn up before its absence is checked.
    pass(4);
    EXPECT_FALSE(shows("头像保存成功"));

    server.delay(command::MODIFY_USER, GamePeer::never);
    tap("保存");
    EXPECT_TRUE(sees("连不上服务器", 20));
    tap("大厅");
    // Neither the refused edit nor the unanswered one may leave the tapped gender in the store.
    EXPECT_EQ(store().m_MyUserInfo.m_nGender, 1);
}

TEST_F(MyPage, TheOlderOneDoesTheSameAcross) {
    startOnline();
    pass(0.5f);
    uiutil::set_HA();
    // Set before the page is created, because the picture must be fetched without waiting for
    // setInitUserInfo.
    store().m_MyUserInfo.m_strAvatar = "me.png";
    auto* page = open(MyPersonalCenterLayer::create());
    EXPECT_TRUE(until([&] { return !server.web.requests("/me.png").empty(); }));
    page->setInitUserInfo(store().m_MyUserInfo);
    show("legacy-personal-centre");
    // 7 wins of 12 games are 58.3 percent, shown without the fraction.
    EXPECT_TRUE(shows("58%") && shows("7胜 5负"));
    store().m_MyUserInfo.m_llScore = 123'456;
    engine::post(NOTIFICATION_UPDATE_MYINFO);
    EXPECT_TRUE(shows("123456"));

    // The distance of 80 counts in the page's own coordinates, so both ends are converted to where
    // they lie on the screen.
    const engine::Point middle = page->stage().toWorld({405, 340});
    drag(middle, page->stage().toWorld({405 - 80, 340}));
    EXPECT_EQ(savePortrait(), 3);
    fill(0, "老玩家");
    tap("大厅");
    EXPECT_TRUE(until([&] { return server.player().nickname == "老玩家"; }));
}
