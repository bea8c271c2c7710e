/*
 * Checks the login screen as a player meets it with nobody logged in. SetUp() leads there without
 * a connection, which is enough for the offline game, the registration form and the question
 * before quitting. Tests that log in call connect() first.
 */
#include "AccountTest.h"
#include "NotificationNames.h"
#include "uiutil.h"

class LoginScreen : public AccountTest {
protected:
    // The server is down while the first lobby shows, so that nobody is logged in.
    void SetUp() override {
        server.addAccount("han_mei", "secret");
        server.takesConnections = false;
        useServer();
        start();
        uiutil::set_HA();
        engine::post(NOTIFICATION_GOTO_LOGIN);
        pass(1);
    }
    void connect() {
        server.takesConnections = true;
        // With no connection, this tap only makes one and sends no login. The caller's next tap is
        // the one that logs in, so the wait lasts until the notice is gone as well.
        tap("游客登录");
        EXPECT_TRUE(shows("正在连接"));
        ASSERT_TRUE(until([&] { return store().m_bGameServerConnected && !shows("正在连接"); }));
        EXPECT_EQ(requests(command::LOGIN), 0);
    }
    static std::string loginType() { return engine::Settings::shared().getString(UD_KEY_STR_LOGINTYPE); }
};

TEST_F(LoginScreen, LetsAGuestIn) {
    connect();
    show("account-login");
    tap("游客登录");
    EXPECT_TRUE(sees("单机斗地主"));
    EXPECT_EQ(loginType(), "guest");
    EXPECT_TRUE(store().m_Accounts.list.empty());
}

TEST_F(LoginScreen, ChecksAnAccountAndSavesIt) {
    connect();
    const struct {
        std::string account, password, tip;
    } cases[] = {
        {"", "secret", "请输入账号"}, {"han_mei", "", "请输入密码"}, {"han_mei", "short", "密码应为"}};
    // The form refuses these by itself, so no request is sent. "short" has five characters and
    // fails; "secret" has six and passes below.
    for (const auto& [account, password, tip] : cases) {
        fill({account, password});
        tap("登录");
        EXPECT_TRUE(shows(tip));
    }
    EXPECT_EQ(requests(command::LOGIN), 0);

    // The first box still holds han_mei from the last case.
    fill(1, "secret");
    tap("登录");
    EXPECT_TRUE(sees("单机斗地主"));
    EXPECT_EQ(loginType(), "registeredUser");
    EXPECT_EQ(store().m_Accounts.list.at(0).m_strAccount, "han_mei");
}

TEST_F(LoginScreen, LeadsToAnOfflineGameAndBackAndToTheRegistration) {
    tap("单机游戏");
    ASSERT_TRUE(sees("开始"));
    pressBack();
    tap("确定");
    ASSERT_TRUE(sees("游客登录"));
    pass(4);
    tap("注册账号");
    show("account-register-across");
    EXPECT_TRUE(shows("确认密码"));
}

TEST_F(LoginScreen, AsksBeforeItEnds) {
    pressBack();
    // A second press must not open a second question, or one tap on 取消 would leave the other
    // standing.
    pressBack();
    tap("取消");
    EXPECT_FALSE(shows("确定要退出") || engine::Director::shared().isQuitting());
    pressBack();
    tap("确定");
    EXPECT_TRUE(engine::Director::shared().isQuitting());
}
