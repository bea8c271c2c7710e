// Two players with one phone.

#include "AccountTest.h"
#include "CHttpAvatar.h"
#include "CZhiFuOper.h"
#include "ChangePasswordLayer.h"
#include "GamePlace.h"
#include "Hooks.h"
#include "ModalLayer.h"
#include "NetworkMsgSender.h"
#include "changeAccount.h"

// Starts with the phone's guest logged in. logOut() and beRefused() both end at the account form,
// which is where logInAs() expects to begin.
class NextPlayer : public AccountTest {
protected:
    void SetUp() override { startOnline(); }
    void logInAs(const Account& account) {
        ASSERT_TRUE(sees("账号登录"));
        // Counted from the end, because a page below the form may show boxes of its own, such as
        // the one for the nickname.
        const std::size_t boxes = allShown<engine::EditBox>().size();
        fill(boxes - 2, account.name);
        fill(boxes - 1, account.password);
        tap("登录");
        ASSERT_TRUE(isLoggedInAs(account.name));
        pass(1);
    }
    static void logOut() { changeAccount(); }
    void loseConnection() {
        server.hangUp();
        ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    }
    // She has another password since, so her own phone can't log her in again.
    void beRefused() {
        loseConnection();
        // Changes the password on the server only, so the login with the saved one is refused. It
        // is put back afterwards, as the tests log her in again.
        const std::string password = std::exchange(first.password, "changed elsewhere");
        sender().ConnectDispatch();
        EXPECT_TRUE(sees("密码不正确"));
        first.password = password;
        pass(4);
    }

    // References to the server's own accounts: a change made here is what the server checks next,
    // and what the server changes can be read here.
    Account &first = server.addAccount("first", "secret11"),
            &second = server.addAccount("second", "secret22");
};

// The first player leaves something half done, once by logging out and once by being refused. The
// second must then find no pop-up and no typed line of hers, and no app may be downloaded for him.
TEST_F(NextPlayer, GetsNothingOfWhatTheLastOneLeft) {
    const std::pair<const char*, std::function<void()>> things[] = {
        {"a nickname",
         [this] {
             tap("我的");
             fill(0, "大富翁");
         }},
        {"a phone card",
         [this] {
             tap("商城");
             // The shop loads over the web; the tap that follows needs it to be complete.
             ASSERT_TRUE(until([] { return !engine::httpIsBusy(); }));
             tap(engine::Point{545, 877});
             pass(0.5f);
             tap("充值卡");
             ASSERT_TRUE(sees("卡号"));
         }},
        {"a line for the loudspeaker",
         [this] {
             lobby().social().onControlBroadcastClicked();
             fill(0, "大家好");
         }},
        {"a wish",
         [this] {
             loseConnection();
             store().setEGTtype(EGTEnterGameType::mall);
         }},
        {"another app",
         [this] {
             loseConnection();
             startGamePlace(6, {.m_nGameID = 14, .m_strAppUrl = "https://games.example/14"});
         }},
    };
    logOut();
    for (const auto& [thing, leave] : things) {
        for (const bool isRefused : {false, true}) {
            logInAs(first);
            leave();
            isRefused ? beRefused() : logOut();
            logInAs(second);
            EXPECT_TRUE(allShown<ModalLayer>().empty()) << thing << (isRefused ? ", refused" : "");
            EXPECT_EQ(store().m_strXiaolabaInput, "");
            logOut();
        }
    }
    // The nickname typed by the first player must not have reached the second account.
    EXPECT_EQ(second.nickname, "second");
    EXPECT_THAT(host().asked, testing::Not(testing::Contains(testing::Contains("downloadapk"))));
}

TEST_F(NextPlayer, LeavesTheGuestHisChips) {
    const std::string guest = store().m_strLoginAccount;
    server.player().chips = 77'000;
    // Copies are enough here, since only names and passwords are needed. With these five, the
    // guest becomes the sixth account on the phone.
    std::vector<Account> others{first, second};
    for (const char* name : {"third", "fourth", "fifth"})
        others.push_back(server.addAccount(name, "secret33"));
    for (const Account& other : others) {
        logOut();
        logInAs(other);
    }
    logOut();
    ASSERT_TRUE(sees("账号登录"));
    tap(engine::Point{522, 723});  // the saved accounts
    // The guest was used longest ago, so the list has to be scrolled before his name can be
    // tapped.
    drag({300, 590}, {300, 700}, 0.5f);
    pass(1);
    tap(guest);
    tap("登录");
    ASSERT_TRUE(isLoggedInAs(guest));
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, 77'000);
}

TEST_F(NextPlayer, DoesNotReadWhatIsForTheLastOne) {
    logOut();
    logInAs(first);
    GameServer::ExchangeHuaFeiQuan2CouponNotify news;  // the lobby tells it within five seconds
    news.set_userid(first.id);
    news.set_subhuafeiquan(1);
    news.set_addcoupon(100);
    server.tell(command::PHONE_CREDIT_FAILED, news);
    pass(0.5f);
    // Makes sure the news has arrived but has not been told yet; otherwise the checks below would
    // prove nothing.
    ASSERT_EQ(store().m_nHuaFeiReturned, 1);
    logOut();
    EXPECT_TRUE(until([] { return myId() == 0; }));
    logInAs(second);
    EXPECT_EQ(store().m_nHuaFeiReturned, 0);
    // Longer than the five seconds within which the lobby would have told it.
    pass(6);
    EXPECT_TRUE(allShown<ModalLayer>().empty());
}

// The first player begins a purchase, a portrait and a change of password, and leaves. What
// finishes later, while the second one plays, must still be booked to her.
TEST_F(NextPlayer, LetsTheLastOneHaveWhatSheBegan) {
    constexpr const char *uploads = "/ports/facenew/upload", *receipts = "/pay/chinamobile";
    server.web.on(uploads, R"({"result":1})");
    server.web.on(receipts, "");
    // Holds the answer back until the second player is logged in.
    server.web.delay(uploads, 10);
    first.portrait = second.portrait = "old.png";
    const std::string picture = folder() / "picture.png";
    // The length 8 is given because a string made from the literal alone would end at its first
    // zero byte.
    engine::files::write(picture, "\x89PNG\r\n\x1A\n 13 IHDR" + std::string("\0\0\0\x40\0\0\0\x40", 8) +
                                      " pixels IEND\xAE\x42\x60\x82");

    logOut();
    logInAs(first);
    store().m_bCarrierBillingReady = true;
    payments().purchase({.payType = PAY_MOBILE_MM, .orderId = "A"});
    CHttpAvatar::ShareHttpAvatar().OnCreateAvatarRet(picture);
    open(ChangePasswordLayer::create());
    fill({"secret11", "secret99", "secret99"});
    tap("确定");
    pass(1);
    logOut();
    logInAs(second);
    // A purchase of his own comes between hers and its result, so the receipt must go by the order
    // and not by whoever bought last.
    payments().purchase({.payType = PAY_PHONE_CARD});
    hooks().hostResult("MMBillingOnPurchaseSucceeded", R"({"orderId":"A"})", "");
    pass(10);

    EXPECT_EQ(server.web.requests(receipts).at(0)["uid"], std::to_string(first.id));
    EXPECT_EQ(first.password, "secret99");
    const auto& saved = store().m_Accounts.list;
    ASSERT_EQ(saved.size(), 3) << "they, and the phone's guest";
    EXPECT_EQ(saved[0].m_strAccount, "second") << "who is to be logged in at the next start";
    EXPECT_EQ(saved[1].m_strPassword, "secret99");

    // The game server looks for her new portrait when she is back.
    EXPECT_EQ(first.portrait + second.portrait, "old.pngold.png");
    server.web.delay(uploads, 0);
    logOut();
    logInAs(first);
    // Only her own login clears the old portrait, and the last upload bears her number.
    EXPECT_EQ(first.portrait, "");
    EXPECT_EQ(server.web.requests(uploads).back()["a"], std::to_string(first.id));
}
