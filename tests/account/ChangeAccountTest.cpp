/*
 * Tries the dialog for changing the account with wrong input, a silent server, no network and a
 * form closed early, and also the older form and the answers to a password reset. SetUp() logs a
 * guest in and leaves the dialog open, so a test starts with one login request already counted.
 */
#include "AccountTest.h"
#include "loginlistlayer.h"

class ChangeAccount : public AccountTest {
protected:
    void SetUp() override {
        server.addAccount("han_mei", "secret99");
        startOnline();
        openAccountDialog();
    }
    void expectTheTypedTexts() { EXPECT_EQ(box(0).text() + " " + box(1).text(), "han_mei secret99"); }
};

TEST_F(ChangeAccount, SaysWhatIsWrongAndKeepsTheTexts) {
    // A saved account unlike the typed ones: if a refusal filled the form from it again, the check
    // of the first box would fail.
    store().changeaccountinfo("somebody", "else");
    const struct {
        std::string account, password, tip;
    } cases[] = {{"han_mei", "", "请检查账号和密码"},
                 {"nobody", "secret99", "账号不存在"},
                 {"han_mei", "wrong!", "密码不正确"}};
    for (const auto& [account, password, tip] : cases) {
        fill({account, password});
        tap("登录");
        EXPECT_TRUE(sees(tip));
        EXPECT_EQ(box(0).text(), account);
    }
    EXPECT_EQ(requests(command::LOGIN), 3) << "the guest's, and the two with both texts";
    tap("忘记密码？");
    EXPECT_TRUE(shows("请联系客服"));
}

TEST_F(ChangeAccount, SurvivesASilentServerAndALostConnection) {
    fill({"han_mei", "secret99"});
    // The request gets no answer at all, and within 16 seconds the form has to give up by itself.
    server.delay(command::LOGIN, GamePeer::never);
    tap("登录");
    EXPECT_TRUE(shows("正在登录"));
    pass(16);
    EXPECT_TRUE(shows("连不上服务器"));

    server.delay(command::LOGIN, 0);
    tap("登录");
    EXPECT_TRUE(shows("正在连接"));
    pass(3);
    EXPECT_FALSE(store().m_bLoggedIn) << "nobody is logged in behind the open form";
    server.hangUp();
    EXPECT_TRUE(sees("连不上服务器"));
    expectTheTypedTexts();

    // Without a connection the first tap only connects; the second one logs in.
    tap("登录");
    pass(3);
    tap("登录");
    EXPECT_TRUE(isLoggedInAs("han_mei"));
}

TEST_F(ChangeAccount, TellsOnceThatThereIsNoNetwork) {
    fill({"han_mei", "secret99"});
    host().answers["getnetworkstate"] = "0";
    tap("登录");
    // A second tap must not lay another message over the first: one tap on 确定 has to clear the
    // screen. The single login request counted below is the guest's.
    tap("登录");
    pass(4);
    show("account-no-network");
    tap("确定");
    EXPECT_FALSE(shows("网络无法连接"));
    EXPECT_EQ(requests(command::LOGIN), 1);
    expectTheTypedTexts();
}

TEST_F(ChangeAccount, OnceClosedLeavesTheLoginToTheNextButton) {
    // Closes the form without a login. Nobody is logged in then, until a button that needs a
    // player does it.
    tap(engine::Point{578, 851});
    pass(1);
    EXPECT_FALSE(shows("账号登录") || store().m_bLoggedIn);
    tap("我的");
    EXPECT_TRUE(sees("个人中心"));
    EXPECT_TRUE(store().m_bLoggedIn);
}

TEST_F(ChangeAccount, ARegistrationThatWasOutOfReachIsForgotten) {
    // Refused before the hang-up, so that no new attempt to connect can get through.
    server.takesConnections = false;
    server.hangUp();
    pass(1);
    tap("注册账号");
    EXPECT_TRUE(sees("连不上服务器"));
    server.takesConnections = true;
    // Has to lead to the player's own page, not to the registration that failed before.
    tap("我的");
    EXPECT_TRUE(sees("个人中心"));
}

TEST_F(ChangeAccount, ForgettingTheLastSavedAccountTakesTheListAway) {
    tap(engine::Point{578, 851});
    store().changeaccountinfo("han_mei", "secret99");
    auto* form = open(loginlistlayer::create());
    expectTheTypedTexts();
    show("account-older-form");
    // The list has to be open, or the next line finds no cell to delete.
    form->SetAccountListVisible(true);
    form->celldelete(*allShown<engine::TableCell>(*form).at(0));
    EXPECT_TRUE(store().m_Accounts.list.empty());
    EXPECT_TRUE(allShown<engine::TableView>(*form).empty() && allShown<engine::ToggleItem>(*form).empty());
}

TEST_F(ChangeAccount, ReadsTheAnswerToAPasswordReset) {
    // The answer is always marked ok, so the body alone decides. A result of the wrong type, an
    // array and a web page must count as failures and not stop the game.
    const std::pair<const char*, bool> cases[] = {{"success", true},
                                                  {R"({"result":1})", true},
                                                  {R"({"result":"x"})", false},
                                                  {"[1]", false},
                                                  {"<html>", false}};
    for (const auto& [body, isReset] : cases) {
        engine::HttpResponse answer;
        answer.ok = true;
        answer.body = body;
        AccountForm::onResetPasswordResponse(answer);
        EXPECT_TRUE(shows(isReset ? "密码已重置" : "密码重置失败")) << body;
    }
}
