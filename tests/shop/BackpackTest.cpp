/*
 * Drives the backpack screen by tapping captions and points, while a test server keeps the
 * accounts. Two views of the same player are compared: books is the server's account, which a test
 * may change behind the client's back, and me() is the client's copy, which follows when an answer
 * or notice arrives. An exchange goes from the item to a page for the amount, then to a summary,
 * and is sent from there. Between such steps the screen needs time to settle.
 */
#include "Backpack.h"

#include "Game.h"
#include "NotificationNames.h"
#include "SettingsKeys.h"

using namespace GameServer;
using testing::Contains;
using testing::IsSupersetOf;
using testing::Not;

namespace {

constexpr engine::Point minus{304, 759}, plus{440, 759};  // of both exchanges

class Backpack : public GameTest {
protected:
    void open() {
        startOnline();
        tap("背包");
        settle();
    }
    void settle() { pass(0.5f); }

    void tapEach(std::initializer_list<std::string_view> captions) {
        for (const auto caption : captions) {
            tap(caption);
            settle();
        }
    }
    void tapTimes(engine::Point button, int times) {
        while (times-- > 0) tap(button);
    }
    // The page starts with the number kept in the settings and an amount of one, so plus is tapped
    // once less than the vouchers wanted; for one voucher it isn't tapped at all. The first 确定
    // opens the summary and the second sends.
    void askForCredit(const std::string& number, int vouchers) {
        engine::Settings::shared().setString(DEFAULT_PHONE_NUMBER, number);
        tap("话费券");
        settle();
        tapTimes(plus, vouchers - 1);
        tapEach({"确定", "确定"});
    }
    void askForChips() { tapEach({"兑换券", "兑换金豆", "确定", "确定"}); }

    Account& books = server.player();
    const SuserFullInfo& me() const { return store().m_MyUserInfo; }
};

TEST_F(Backpack, ShowsTheTrueCountsAndFollowsThem) {
    books.coupons = books.vouchers = books.speakers = books.signCards = 0;
    open();
    show("backpack-empty");
    EXPECT_TRUE(shows("兑换券"));
    for (const char* none : {"补签卡", "记牌器", "小喇叭", "参赛券", "话费券", "0"})
        EXPECT_FALSE(shows(none)) << none;

    // Close to the largest 32-bit number, 2,147,483,647, and still to be shown in full.
    books.coupons = 2'000'000'000;
    books.signCards = 25;
    books.counterDays = 7;
    books.tickets = 4;
    // The server's new counts don't reach the page by themselves; this button fetches them.
    tap({594, 1093});
    settle();
    EXPECT_THAT(captions(), IsSupersetOf({"2000000000", "补签卡", "25", "记牌器", "7", "参赛券", "4"}));

    books.tickets = 0;
    tap({594, 1093});
    settle();
    EXPECT_FALSE(shows("参赛券") || shows("4"));

    // Changes the client's copy alone: the notification must make the page redraw from the store
    // without asking the server.
    store().m_MyUserInfo.m_nCoupon = 712;
    engine::post(NOTIFICATION_UPDATE_MYINFO);
    EXPECT_TRUE(shows("712"));
}

TEST_F(Backpack, ExplainsItsItemsUntilTheNextTouch) {
    books.counterDays = 7;
    books.tickets = 4;
    open();
    show("backpack-full");
    const std::pair<const char*, const char*> items[] = {
        {"小喇叭", "拥有 3 个"}, {"参赛券", "拥有 4 张"}, {"补签卡", "拥有 2 张"}, {"记牌器", "剩余 7 天"}};
    for (const auto& [name, stock] : items) {
        // Tapped without closing the bubble before, so each tap also has to replace the text of
        // the item before it.
        tap(name);
        EXPECT_TRUE(shows(std::string(name) + "：") && shows(stock)) << name;
    }
    show("backpack-bubble");
    tap({320, 300});
    EXPECT_FALSE(shows("剩余 7 天"));
    pressBack();
    EXPECT_TRUE(shows("商城"));
}

TEST_F(Backpack, TurnsCouponsIntoChips) {
    books.coupons = 250;
    open();
    tap("兑换券");
    show("backpack-choice");
    tap("兑换金豆");
    // 100 is the least that can be exchanged, so minus leaves it: 100 coupons make 2500 chips and
    // 250 - 100 = 150 remain.
    tap(minus);
    EXPECT_THAT(captions(), IsSupersetOf({"2500 金豆", "100", "剩余 150"}));
    // Makes the next tap a double click. The first click goes from 100 to 200; the second would
    // need 300 of the 250 coupons and changes nothing.
    clicks = 2;
    tap(plus);
    EXPECT_THAT(captions(), IsSupersetOf({"5000 金豆", "200", "剩余 50"}));
    show("backpack-chips");
    clicks = 1;
    tap(minus);
    EXPECT_TRUE(shows("剩余 150"));
    tap(plus);
    const engine::Point ok{240, 544};  // where the buttons of both pages are
    tap(ok);
    pass(0.6f);
    // A drag that stays in its place serves as the second click. It lands on the summary's button,
    // which lies where the first page had its own, and must not send the exchange.
    drag(ok, ok, 0);
    EXPECT_TRUE(shows("需要消耗 200 张兑换券")) << "a slow double click spends nothing";
    // Remembered now, because the later clicks go to this spot even when the page there has
    // changed.
    const engine::Point back = find("返回")->worldBox().center();
    tap(back);
    pass(0.6f);
    drag(back, back, 0);
    // With 200 chosen it would say 50, so the first page is open again and starts over at 100.
    EXPECT_TRUE(shows("剩余 150")) << "and goes back by one page";
    tap(ok);
    // These clicks come 0.4 seconds apart, sooner than the 0.6 ignored above, but each at another
    // place, so they count: back, up to 200, and on to the summary.
    for (const engine::Point place : {back, plus, ok}) {
        pass(0.4f);
        drag(place, place, 0);
    }
    EXPECT_TRUE(shows("需要消耗 200 张兑换券")) << "he has quickly corrected himself";
    tap("返回");
    tap(plus);
    clicks = 2;
    tap(ok);
    EXPECT_TRUE(shows("需要消耗 200 张兑换券")) << "nor does a quick one";
    show("backpack-summary");
    settle();
    // Still a double click, as clicks was left at 2. The exchange must happen once: 50,000 + 200 *
    // 25 = 55,000 chips, and 50 coupons remain.
    tap(ok);
    settle();

    EXPECT_EQ(books.chips, 55'000);
    EXPECT_EQ(me().m_llScore, books.chips);
    EXPECT_THAT(captions(), Contains("50"));
    tap("大厅");
    EXPECT_TRUE(shows("55000"));
}

TEST_F(Backpack, TooFewCouponsBuyNoChipsButLeadToTheVoucherShop) {
    books.coupons = 60;
    open();
    tapEach({"兑换券", "兑换金豆", "确定"});
    EXPECT_TRUE(shows("兑换券不足 100 张"));
    tap("保险箱");  // lies under the veil
    tap("取消");
    // Set for the partner's web page, to which the voucher shop leads.
    engine::Settings::shared().setString(PARTNER_KEY, "key");
    tap("兑换话费");
    settle();

    EXPECT_EQ(requests(command::EXCHANGE_COUPONS), 0);
    EXPECT_TRUE(shows("商城"));
    tapEach({"背包", "大厅"});
    // Visiting the backpack and the lobby afterwards must not open the page a second time.
    EXPECT_THAT(host().asked, Contains(Contains("openurlbybrowserviewdh")).Times(1));
}

TEST_F(Backpack, TurnsVouchersIntoCreditForAWholeNumber) {
    books.vouchers = 5;
    open();
    tap("话费券");
    settle();
    tap("请输入 11 位手机号");
    type("1390100123");
    // Six taps from one would give seven, but the amount stops at the five vouchers he has, hence
    // 剩余 0.
    tapTimes(plus, 6);
    tap("确定");
    EXPECT_THAT(captions(), IsSupersetOf({"* 请输入正确的手机号", "剩余 0"}));
    show("backpack-credit");

    tap({530, 672});  // behind the last digit
    // Ten digits are there already. The 4 completes the number and the 5 is dropped, since the
    // field takes 11.
    type("45");
    tapEach({"确定"});
    EXPECT_THAT(captions(), IsSupersetOf({"13901001234", "5 元", "号码归属：北京移动"}));
    show("backpack-confirmation");
    tapEach({"返回"});
    // Going back has reset the amount to one, so this makes two: 2 yuan are credited and 5 - 2 = 3
    // vouchers remain. Opened once more, the page offers one of these and says 剩余 2.
    tap(plus);
    tapEach({"确定", "确定"});

    EXPECT_EQ(books.book<PhoneCredit>().yuanByNumber["13901001234"], 2);
    EXPECT_EQ(me().m_nHuaFeiQuan, 3);
    tap("话费券");
    settle();
    EXPECT_THAT(captions(), IsSupersetOf({"13901001234", "剩余 2"}));
}

TEST_F(Backpack, ARefusalSaysWhyAndChangesNoCount) {
    books.coupons = 100;
    open();
    askForCredit("00000000000", 1);
    EXPECT_TRUE(shows("兑换失败"));

    // The client still believes in 30 vouchers and lets him ask for two; the server has to refuse,
    // and the client's count must stay as it was.
    books.vouchers = 1;  // spent elsewhere meanwhile
    askForCredit("13901001234", 2);
    EXPECT_TRUE(shows("话费券不足"));
    EXPECT_EQ(me().m_nHuaFeiQuan, 30);

    // The first 兑换失败 might otherwise still be on the screen and satisfy the check below.
    pass(4);
    books.coupons = 99;
    askForChips();
    EXPECT_TRUE(shows("兑换失败"));
    EXPECT_EQ(me().m_llScore, 50'000);
    // The client had let the exchange go believing in 100 coupons; after the refusal it shows what
    // the server has.
    EXPECT_THAT(captions(), Contains("99"));
}

TEST_F(Backpack, KeepsAnExchangeThatCannotBeSent) {
    constexpr const char* unreachable = "连不上服务器";
    books.coupons = 100;
    open();
    // Must come before hanging up, or the client could simply connect again.
    server.takesConnections = false;
    server.hangUp();
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    tap({594, 1093});
    EXPECT_TRUE(sees(unreachable));
    pass(4);
    askForChips();
    // The summary stays open, so nothing he has chosen is lost when sending fails.
    EXPECT_TRUE(sees(unreachable) && shows("需要消耗 100 张兑换券"));
    pass(4);
    tapEach({"返回", "取消"});
    tap({565, 826});
    askForCredit("13901001234", 1);
    EXPECT_TRUE(sees(unreachable) && shows("13901001234"));
}

TEST_F(Backpack, ASlowServerGivesCreditOnce) {
    open();
    server.delay(command::EXCHANGE_PHONE_CREDIT, 5);
    for (int i = 0; i < 2; ++i) askForCredit("13901001234", 2);
    EXPECT_TRUE(shows("还在处理")) << "the second isn't on its way";
    show("backpack-under-way");
    // Outlasts the delay of 5 seconds, so that a second request would have been credited too,
    // making 4 instead of 2.
    pass(6);
    EXPECT_EQ(books.book<PhoneCredit>().yuanByNumber["13901001234"], 2);
}

TEST_F(Backpack, TakesLateAnswersAndLeavesThoseForOthers) {
    books.coupons = 100;
    open();
    QueryUserBaggageInfoResponse stranger;
    stranger.set_result(0);
    *stranger.mutable_baggageinfo() = server.account(2001)->baggageInfo();
    // A baggage answer nobody asked for, with the data of account 2001. The page must not take
    // over its counts.
    server.tell(command::answerTo(command::BAGGAGE), stranger);
    settle();
    EXPECT_THAT(captions(), Contains("100"));

    server.delay(command::EXCHANGE_COUPONS, 2);
    askForChips();
    // He leaves before the answer comes. The lobby has to take it: 50,000 + 100 * 25 = 52,500
    // chips and no coupons left.
    tap("大厅");
    EXPECT_TRUE(sees("52500"));
    EXPECT_EQ(me().m_nCoupon, 0);
}

TEST_F(Backpack, TheLobbyTellsOnceThatVouchersCameBackAsCoupons) {
    open();
    // Uses up all 30 vouchers for a number that can't be credited. The item vanishes at first, and
    // the return is announced later, in the lobby.
    askForCredit(PhoneCredit::unreachable, 30);
    EXPECT_THAT(captions(), Not(Contains("话费券")));
    tap("大厅");
    ASSERT_TRUE(sees("查看背包"));
    pass(3);
    show("backpack-failed");
    tap("商城");  // swallowed
    tap("查看背包");
    settle();
    EXPECT_THAT(captions(), Contains("3012"));

    // A second visit, long enough for the notice to appear again if it hadn't been marked as told.
    tap("大厅");
    pass(10);
    EXPECT_FALSE(shows("查看背包"));
}

TEST_F(Backpack, TheNoticeOfReturnedVouchersLeadsToTheVoucherShop) {
    engine::Settings::shared().setString(PARTNER_KEY, "key");
    open();
    askForCredit(PhoneCredit::unreachable, 1);
    tap("大厅");
    ASSERT_TRUE(sees("去兑换"));
    tap("去兑换");
    EXPECT_FALSE(shows("去兑换"));
    EXPECT_THAT(host().asked, Contains(Contains("openurlbybrowserviewdh")));
    EXPECT_TRUE(shows("这个网页要在手机上打开"));
}

}  // namespace
