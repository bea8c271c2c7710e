// From a guest to a player with an account, a name and a face of his own.

#include "AccountTest.h"
#include "ControlAvatar.h"
#include "FriendsManager.h"

namespace {

constexpr engine::Point nextPortrait{57, 885}, savedAccounts{522, 723};

// Needs a game that hasn't started yet. The second login fills in nothing, so the form must
// already hold the account that was just registered. A failed ASSERT leaves only this function,
// and the caller has to look for failures itself.
void registerAndLogIn(Typist& game) {
    game.startOnline();
    game.openAccountDialog();
    game.tap("注册账号");
    game.fill({"li_lei", "secret99", "secret99"});
    game.tap("注册");
    ASSERT_TRUE(game.isLoggedInAs("li_lei"));
    EXPECT_FALSE(game.shows("注册账号") || game.shows("正在注册"));

    game.openAccountDialog();
    game.tap("登录");
    ASSERT_TRUE(game.isLoggedInAs("li_lei"));

    game.tap("我的");
    game.fill(0, "李雷");
    game.tap(nextPortrait);
    game.tap("保存");
    ASSERT_TRUE(game.sees("头像保存成功"));
    game.tap("确定");
    game.tap("大厅");
    game.pass(1);
    EXPECT_EQ(game.server.player().nickname, "李雷");
    EXPECT_EQ(game.server.player().face, 3);
    EXPECT_EQ(allShown<RemotePicture>(*allShown<ControlAvatar>().at(0)).at(0)->picture(), portraitName(3))
        << "the lobby shows it too";
}

class AccountRoad : public AccountTest {};

}  // namespace

TEST(NewAccount, IsThePlayerOfTheNextStartAndItsPasswordInNoFile) {
    const auto folder = std::make_shared<TempFolder>();
    // The first game runs in a child process, so nothing it held in memory can help the second
    // one; only the files remain. _Exit runs no destructors, so what counts is what was written by
    // then. It ends with 0 only if no check failed.
    EXPECT_EXIT(
        {
            Typist game(folder);
            registerAndLogIn(game);
            std::_Exit(testing::Test::HasFailure());
        },
        testing::ExitedWithCode(0), "");
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder->path())) {
        if (!file.is_regular_file()) continue;
        EXPECT_THAT(engine::files::read(file.path().string()).value(), Not(testing::HasSubstr("secret99")))
            << file;
    }

    Typist game(folder);
    // This game has a new server, which must be told of the account again. The password is not
    // typed anywhere below.
    game.server.addAccount("li_lei", "secret99").nickname = "李雷";
    game.startOnline();
    EXPECT_TRUE(game.sees("李雷"));
}

// The saved password differs from the server's, so the login at the start is refused. The form
// then has to offer both saved texts, so that only the second box needs typing, and the password
// that works must replace the saved one.
TEST_F(AccountRoad, APasswordThatIsRefusedAtTheStartIsMendedInTheForm) {
    server.addAccount("han_mei", "secret99").nickname = "韩梅";
    useServer();
    start(0);
    store().changeaccountinfo("han_mei", "outdated");
    ASSERT_TRUE(sees("密码不正确"));
    pass(4);
    show("account-refused-at-start");
    EXPECT_EQ(box(0).text() + " " + box(1).text(), "han_mei outdated");
    EXPECT_EQ(requests(command::LOGIN), 1) << "no guest takes his place";

    fill(1, "secret99");
    tap("登录");
    ASSERT_TRUE(isLoggedInAs("han_mei"));
    EXPECT_TRUE(sees("韩梅"));
    EXPECT_FALSE(shows("账号登录"));
    EXPECT_EQ(store().m_Accounts.list.at(0).m_strPassword, "secret99");
}

TEST_F(AccountRoad, AGuestWhoHasPaidMuchIsLedToTheRegistration) {
    startOnline();
    pass(0.5f);
    // Both sides of the limit: a guest who has paid 49 is left alone, one who has paid 50 is
    // asked.
    for (const int paid : {49, 50}) {
        store().m_MyUserInfo.m_nTotalBuy = paid;
        lobby().login().onPaySucceed();
        EXPECT_EQ(shows("取消"), paid == 50);
    }
    show("account-reminder");
    tap("确定");
    pass(4);
    fill({"li_lei", "secret99", "secret99"});
    tap("注册");
    ASSERT_TRUE(isLoggedInAs("li_lei"));
    EXPECT_TRUE(sees("商城"));
}

TEST_F(AccountRoad, AnotherAccountShowsNothingOfTheLastOne) {
    Account& rich = server.addAccount("rich", "secret11");
    rich.chips = 7777;
    rich.counterDays = 9;
    Account& poor = server.addAccount("poor", "secret22");
    poor.chips = 12;
    poor.safeChips = poor.speakers = 0;
    startOnline();
    // The rich one comes last, so she is the one logged in when the accounts change, while the
    // poor one is already among the saved accounts.
    for (const Account* account : {&poor, &rich}) {
        openAccountDialog();
        fill({account->name, account->password});
        tap("登录");
        ASSERT_TRUE(isLoggedInAs(account->name));
    }
    ASSERT_TRUE(sees("7777"));
    // Gives her a friend, so that the empty list at the end proves something.
    friends().add_friend(server.account(2001)->basicInfo());

    // A nickname that was typed just before still reaches the account it was meant for.
    tap("我的");
    fill(0, "大富翁");
    tap("切换账号");
    ASSERT_TRUE(sees("账号登录"));
    EXPECT_EQ(rich.nickname, "大富翁");
    EXPECT_EQ(box(0).text(), "rich");
    tap(savedAccounts);
    show("account-saved-accounts");
    tap("poor");
    show("account-change");
    // The saved password is filled in, as the login below works without typing, but it must not be
    // readable.
    EXPECT_FALSE(shows("secret22"));
    tap("登录");
    ASSERT_TRUE(isLoggedInAs("poor"));
    pass(1);

    EXPECT_FALSE(shows("7777") || shows("大富翁") || shows("账号登录"));
    const SuserFullInfo& me = store().m_MyUserInfo;
    // One sum checks three values. The nine days of the rich one alone would make it fail.
    EXPECT_EQ(me.m_llCofferChips + me.m_nSpeakerCount + me.m_nNoteCardDeviceLeftDays, 0);
    EXPECT_EQ(friends().get_my_friends_count(), 0);
}
