/*
 * Fills in the registration form and follows a name through its two judges: a web service that
 * says whether it is free, and the game server, which takes the registration as a LOGIN request.
 * The fixture puts one taken name on the server and logs in before the form is opened. The form
 * judges a row when it is left, and the button sends nothing until the rows have passed. Other
 * tests cut the line, refuse or delay answers, or open the form as a screen of its own.
 */
#include "AccountTest.h"
#include "NotificationNames.h"
#include "RegisterLayer.h"

namespace {

const std::string nameCheck = "/registernew/check_emailuser";

class Registration : public AccountTest {
protected:
    void SetUp() override {
        // Added before the login, so the name is taken whenever a form asks about it.
        server.addAccount("taken", "secret11");
        startOnline();
    }
    void openForm() {
        openAccountDialog();
        tap("注册账号");
    }
    // The hints have the words of the placeholders, but stand beside a filled box.
    bool hints(std::string_view text) {
        return std::ranges::any_of(allShown<FittedLabel>(),
                                   [&](auto* label) { return label->text().find(text) != text.npos; });
    }
};

}  // namespace

// Both limits belong to the range: 4 and 14 characters pass, 3 and 15 do not. 小明 has six bytes, so
// it fails for its characters and not for its length.
TEST(RegistrationRule, TakesLettersDigitsAndUnderscores) {
    for (const char* good : {"a_1B", "abcdefghijklmn"})
        EXPECT_TRUE(RegistrationForm::isContainOK(good, 4, 14)) << good;
    for (const char* bad : {"abc", "abcdefghijklmno", "ab-cd", "ab cd", "小明", "a&b=c"}) {
        EXPECT_FALSE(RegistrationForm::isContainOK(bad, 4, 14)) << bad;
    }
}

TEST_F(Registration, JudgesEachRowWhenItIsLeft) {
    openForm();
    show("account-register-empty");
    fill({"ab", "12345"});
    EXPECT_TRUE(hints("4 到 14") && hints("6 到 14"));
    // A name that breaks the local rule isn't worth a question to the service.
    EXPECT_TRUE(server.web.requests(nameCheck).empty());

    fill({"taken", "secret99", "secret98"});
    show("account-register");
    EXPECT_TRUE(hints("已经有人用了") && hints("不一致"));
    EXPECT_FALSE(hints("6 到 14"));
    tap("注册");
    EXPECT_TRUE(shows("请检查您填写的内容"));

    fill({"li_lei", "secret99", "secret99"});
    // Changing the first password must judge the confirmation anew, though that row was left
    // untouched.
    fill(1, "secret00");
    tap("注册");
    EXPECT_TRUE(shows("不一致")) << "the confirmation had passed for another password";
    pass(1);
    // The one login is that of the fixture; the form has sent none.
    EXPECT_EQ(requests(command::LOGIN), 1);
}

TEST_F(Registration, TakesNoAnswerForAnotherNameAndNoneThatFailed) {
    openForm();
    // The question about free_name stays open, so its answer can't vouch for the longer name typed
    // next.
    server.web.delay(nameCheck, GamePeer::never);
    fill({"free_name", "secret99", "secret99"});
    tap(box(0));
    type("2");
    server.web.delay(nameCheck, 0);
    pass(1);
    // The check of free_name2 fails with a server error, which must count neither as free nor as
    // taken.
    server.web.on(nameCheck, {"", 500});
    tap("注册");
    EXPECT_TRUE(shows("请检查您填写的内容"));
    pass(1);
    EXPECT_TRUE(hints("连不上服务器"));

    // The service's word for a free name. The first tap repeats the failed check, and the second
    // one can then register.
    server.web.on(nameCheck, "NoThisid");
    tap("注册");  // asks anew
    pass(1);
    EXPECT_FALSE(hints("连不上服务器"));
    tap("注册");
    EXPECT_TRUE(isLoggedInAs("free_name2"));
}

TEST_F(Registration, KeepsItsTextsWhenTheServerRefuses) {
    openForm();
    fill({"li_lei", "secret99", "secret99"});
    // Somebody takes the name after the form was filled in, so it is the registration that fails
    // and not the check.
    server.addAccount("li_lei", "was_faster");
    tap("注册");
    EXPECT_TRUE(sees("注册失败"));
    // Leaves time for an unwanted login or dialog to follow the refusal.
    pass(1);
    EXPECT_FALSE(store().m_bLoggedIn || shows("账号登录"));
    EXPECT_EQ(box(0).text(), "li_lei");
    EXPECT_TRUE(store().m_Accounts.list.empty());

    tap(engine::Point{320, 100});
    EXPECT_TRUE(until([] { return store().m_bLoggedIn; })) << "who gives up is a guest again";
}

TEST_F(Registration, TellsOfARefusalWhateverElseTheServerSays) {
    openForm();
    fill({"li_lei", "secret99", "secret99"});
    server.on<GameServer::LoginRequest>(command::LOGIN, [this](const auto&) {
        GameServer::LoginResponse refusal;
        refusal.set_result(77);
        // The answer also speaks of an update, which must not hide that the result is a failure.
        refusal.set_update(2);
        server.tell(command::answerTo(command::LOGIN), refusal);
    });
    tap("注册");
    EXPECT_TRUE(sees("注册失败"));
}

TEST_F(Registration, AsAScreenConnectsAndLeadsToTheLobby) {
    lobby().login().onRemindRegisteredOK();
    pass(2);
    fill({"li_lei", "secret99", "secret99"});
    show("account-register-screen");
    server.delay(command::LOGIN, GamePeer::never);
    tap("注册");
    // Cuts the line while the registration waits for its answer, and the form has to end that wait
    // with a message.
    server.hangUp();
    EXPECT_TRUE(sees("连不上服务器"));
    server.delay(command::LOGIN, 0);
    // This tap finds no connection and starts one; the tap after the pause sends the registration.
    tap("注册");
    pass(1);  // until he is connected again
    tap("注册");
    ASSERT_TRUE(isLoggedInAs("li_lei"));
    EXPECT_TRUE(sees("单机斗地主"));
    EXPECT_FALSE(shows("正在注册"));
    EXPECT_EQ(store().m_Accounts.list.at(0).m_strPassword, "secret99");
}

TEST_F(Registration, ItsCrossLeadsToOneLobby) {
    int lobbies = 0;
    // The observer is bound to this node, so the reference keeps it alive until the test ends.
    const engine::Ref<engine::Node> watcher = engine::Node::create();
    engine::observe(watcher, NOTIFICATION_GOTO_MAINMENU, [&](const engine::Payload&) { ++lobbies; });
    const engine::Point cross{588, 850};
    engine::post(NOTIFICATION_GOTO_REGISTER);
    pass(1);
    tap(cross);
    // As a screen the form has no lobby beneath it and must ask for one. Opened from the lobby it
    // just closes, and a second request would build another.
    EXPECT_EQ(lobbies, 1);
    openForm();
    lobbies = 0;
    tap(cross);
    EXPECT_EQ(lobbies, 0) << "one lies below the form";
}

TEST_F(Registration, AskedForWhileLoggedInOpensAfterTheLogout) {
    engine::post(NOTIFICATION_REGISTER_NEWREGISTER);
    EXPECT_TRUE(sees("确认密码"));
    EXPECT_FALSE(store().m_bLoggedIn);
}

TEST_F(Registration, TheOlderFormRegistersToo) {
    open(RegisterLayer::create());
    fill({"taken", "secret99", "secret99"});
    show("account-register-older");
    // Replaces the name alone; both passwords stay as they were typed.
    fill({"li_lei"});
    tap("注册");
    EXPECT_TRUE(until([&] { return server.player().name == "li_lei" && !shows("确认密码"); }));
}
