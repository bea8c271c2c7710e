/*
 * Covers the switches, the language, the change of password and the rule for addresses that may
 * carry one. Preferences are read back from the settings, in one test after loading them from
 * disk. A new password passes local checks, goes to the web service and is saved when that agrees;
 * the saved form is locked with the account's name, so the tests unlock it before comparing. The
 * password tests start logged in to an account, with the dialog open.
 */
#include "AccountTest.h"
#include "ChangeLanguageLayer.h"
#include "ChangePasswordLayer.h"
#include "Secrets.h"
#include "Web.h"
#include "engine/Controls.h"

namespace {

const std::string resetPass = "/registernew/reset_pass";

engine::Settings& settings() { return engine::Settings::shared(); }

class Preferences : public AccountTest {};

class Password : public AccountTest {
protected:
    void SetUp() override {
        // Keeps hold of the server's own record, so a test can see which password the service has
        // taken.
        account = &server.addAccount("han_mei", "secret11");
        startOnline();
        openAccountDialog();
        fill({"han_mei", "secret11"});
        tap("登录");
        // A failure here ends the set-up, and the test body doesn't run.
        ASSERT_TRUE(isLoggedInAs("han_mei"));
        open(ChangePasswordLayer::create());
    }
    static std::string saved() {
        return secrets::unlock(settings().getString(UD_KEY_STR_PASSWORD), "han_mei");
    }
    Account* account = nullptr;
};

}  // namespace

TEST_F(Preferences, AreStoredAsTheyAreFlipped) {
    store().setEGTtype(EGTEnterGameType::settings);
    startOnline();
    ASSERT_TRUE(sees("游客账号"));
    const auto switches = allShown<engine::Switch>();
    tap(*switches.at(0));
    tap(*switches.at(2));
    pass(0.5f);
    show("account-settings");
    // Reads the file again, so the values below come from disk and not from memory. The default is
    // true, which means that a false must have been written.
    settings().load(folder() / "settings");
    EXPECT_FALSE(settings().getBool(UD_KEY_BOOL_MUSIC, true));
    EXPECT_TRUE(settings().getBool(UD_KEY_BOOL_SOUND, true));
    EXPECT_FALSE(settings().getBool(UD_KEY_DOWNLOAD_AVATAR, true) || store().m_bDownloadAvatar);

    tap("注册");
    EXPECT_TRUE(sees("账号登录"));
}

TEST_F(Preferences, HoldAtTheNextStart) {
    // Written before the start, since the store takes it over from the settings.
    settings().setBool(UD_KEY_DOWNLOAD_AVATAR, false);
    store().setEGTtype(EGTEnterGameType::settings);
    startOnline();
    EXPECT_TRUE(sees("关"));
}

TEST_F(Preferences, TheLanguageIsStoredOnlyByOK) {
    start();
    open(ChangeLanguageLayer::create());
    show("account-language");
    tap("英语");
    tap("取消");
    // The choice was made but cancelled, so the first language is still stored.
    EXPECT_EQ(settings().getString(UD_KEY_STR_DEFAULTLANGUAGE), "zhcn");
    open(ChangeLanguageLayer::create());
    tap("英语");
    tap("确定");
    EXPECT_EQ(settings().getString(UD_KEY_STR_DEFAULTLANGUAGE), "english");
    EXPECT_FALSE(shows("选择语言"));
}

TEST_F(Password, IsCheckedBeforeAnythingIsSent) {
    show("account-password");
    // The second case has a wrong old password and a short new one, and the tip is about the
    // length: that check comes first. In the last case the old one is right and the two new ones
    // differ.
    const std::pair<std::vector<std::string>, const char*> cases[] = {
        {{"", "secret22", "secret22"}, "不能为空"},
        {{"wrong", "short", "short"}, "密码应为"},
        {{"wrong", "secret22", "secret22"}, "原密码不正确"},
        {{"secret11", "secret22", "secret23"}, "不一致"}};
    for (const auto& [texts, tip] : cases) {
        fill(texts);
        tap("确定");
        EXPECT_TRUE(shows(tip));
    }
    pass(1);
    EXPECT_TRUE(server.web.requests(resetPass).empty());
}

TEST_F(Password, IsSavedWholeAlsoWhenTheAnswerComesAfterTheDialog) {
    // Has characters with a meaning in forms and quoted texts, and 106 bytes in UTF-8, so a
    // missing escape or a cut would change it.
    const std::string wanted = "密&=\"" + std::string(100, 'x');
    fill({"secret11", wanted, wanted});
    server.web.delay(resetPass, 2);
    tap("确定");
    pass(0.5f);
    // While the answer is awaited the boxes must not take new text, and the second tap on OK must
    // send nothing.
    fill({"secret11", "another1", "another1"});
    EXPECT_EQ(box(1).text(), wanted) << "what is sent stays in sight";
    tap("确定");
    pass(0.5f);
    tap("取消");
    // The answer arrives with the dialog already closed, and the password must be saved all the
    // same.
    pass(5);
    EXPECT_EQ(server.web.requests(resetPass).size(), 1);
    EXPECT_EQ(account->password, wanted);
    EXPECT_EQ(saved(), wanted);
    // Loads the account list anew, to see that the next start would find the whole password.
    store().getaccountinfofromxml();
    EXPECT_EQ(store().m_Accounts.list.at(0).m_strPassword, wanted);
}

TEST_F(Password, StaysTheOldOneUnlessTheServiceAgrees) {
    fill({"secret11", "secret22", "secret22"});
    // A refusal, a result of the wrong type and a text that is no JSON must all leave the saved
    // password alone.
    for (const char* answer : {R"({"result":0})", R"({"result":[1]})", "<html>"}) {
        server.web.on(resetPass, answer);
        tap("确定");
        EXPECT_TRUE(sees("修改密码失败")) << answer;
    }
    EXPECT_EQ(saved(), "secret11");

    server.web.on(resetPass, R"({"result":1})");
    const std::string here = settings().getString(SERVICE_ACCOUNT);
    // Keeps the port and changes the host, so the service could be reached and would agree; the
    // dialog must decline to send there.
    settings().setString(SERVICE_ACCOUNT,
                         "http://0.0.0.0" + here.substr(here.rfind(':')));  // answers, but is no loopback
    tap("确定");
    EXPECT_TRUE(sees("连不上服务器"));
    settings().setString(SERVICE_ACCOUNT, here);
    tap("确定");
    EXPECT_TRUE(until([&] { return !shows("取消"); }));
    EXPECT_EQ(saved(), "secret22");
}

TEST(PrivateAddress, HasTlsOrIsThisMachine) {
    // The scheme may have capitals, and without TLS the host must be this machine, by name or by
    // number.
    for (const char* url : {"https://a.example/x", "HTTPS://a.example", "http://127.0.0.1:80/x",
                            "http://[::1]/x", "http://localhost"}) {
        EXPECT_TRUE(web::isPrivate(url)) << url;
    }
    for (const char* url :
         {"", "http://a.example/x", "http://localhost.example/x", "http://127.0.0.1:80@a.example/"}) {
        EXPECT_FALSE(web::isPrivate(url)) << url;
    }
}
