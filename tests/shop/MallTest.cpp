// The shop, from its lists to the new chips.

#include "CZhiFuOper.h"
#include "Format.h"
#include "Shopper.h"
#include "TipLayer.h"
#include "Web.h"
#include "changeAccount.h"

using engine::Point;
using testing::_;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class Mall : public Shopper {
protected:
    // The chooser for the way to pay is recognised by its caption, so this also tells whether an
    // order has closed it.
    bool isChoosing() const { return shows("商品："); }
    // Needs the card form on the screen, since it taps the two fields by position. The values are
    // later handed over behind the amount, as in 50@13800138@99887766.
    void fillInCard() {
        tap(Point{365, 665});
        type("13800138");
        tap(Point{365, 580});
        type("99887766");
    }
};

TEST_F(Mall, SellsChipsThroughAlipay) {
    // What the phone tells about itself ends up in the order request below: PNP as deviceid,
    // Provider as carrier, districhannelidnew as channel. The number loses its country code, so
    // +8613800000000 is sent as 13800000000.
    host().answers = {{"PNP", "phone"},   {"PhoneNo", "+8613800000000"},
                      {"Provider", "01"}, {"macAddress", "m"},
                      {"IMEI", "i"},      {"districhannelidnew", "77"}};
    openShop();
    EXPECT_TRUE(shows("1元=6666金豆"));
    show("shop-chips");
    tap(Point{392, 726});
    EXPECT_TRUE(shows("28888 金豆、1 张补签卡和 3 天记牌器"));
    show("shop-first-gift");
    pass(3.1f);
    EXPECT_FALSE(shows("28888"));

    buyRow(2);
    EXPECT_TRUE(shows("商品：5.5万金豆"));
    show("shop-chooser");
    const Point alipay{154, 880};
    // The delay keeps the first order pending while the second tap comes, which must not place
    // another one.
    server.web.delay("/getorderid", 1);
    tap(alipay);
    tap(alipay);
    // 50'000 at the start, 55'000 for the pack and 38'888 on top make 143'888, which the hall
    // shows in full or as 14.3万.
    waitForChips(50'000 + 55'000 + 38'888);
    ASSERT_EQ(orderRequests(), 1);
    // The signature covers the values from deviceid to money, joined without separators in the
    // order of the query, and then the key. The values of mac and imei are sent but not signed, so
    // moving a parameter changes the signature.
    EXPECT_EQ(server.web.requests("/getorderid")[0].target,
              "/getorderid?deviceid=phone&userid=1001&gamecode=6&gameid=081&paytype=0001&producttype=0201&"
              "productid=0010"
              "&channel=77&carrier=01&mobile=13800000000&money=10&mac=m&imei=i&sign=" +
                  web::md5("phone1001608100010201001077011380000000010keyofthetestservers"));
    EXPECT_THAT(handed("alixpay"), ElementsAre(ElementsAre("alixpay", HasSubstr(orders().at(0).id))));
    EXPECT_FALSE(isChoosing());
    EXPECT_EQ(std::ranges::count(captions(), "仅限一次"), 3) << "that first payment is made";
    tap("大厅");
    EXPECT_FALSE(shows("道具"));
    EXPECT_TRUE(shows("14.3万") || shows("143888"));
}

TEST_F(Mall, ShowsWhatWasPaidForAlsoWhenTheConnectionWasLost) {
    openShop();
    for (const bool isBeforeTheOrder : {true, false}) {
        buyRow(2);
        // The order goes over the web, so it must succeed without the game connection.
        if (isBeforeTheOrder) server.hangUp();
        tap(Point{154, 880});
        ASSERT_TRUE(until([&] { return !handed("alixpay").empty(); }));
        // Forgets the calls of this round, or the wait in the next one would be over at once.
        host().asked.clear();
        // Cut off between the hand-over and the payment, the client misses the news of its chips.
        // Its score is still the old one when the order is paid, and has to catch up afterwards.
        server.hangUp();
        ASSERT_TRUE(until([&] { return orders().back().isPaid; }));
        EXPECT_NE(store().m_MyUserInfo.m_llScore, server.player().chips);
        waitForChips(server.player().chips);
        EXPECT_EQ(std::ranges::count(captions(), "仅限一次"), 3) << "that first payment is made";
        pass(1);
    }
}

TEST_F(Mall, APaymentConnectsNobodyAgainWhoHasLeft) {
    openShop();
    for (const bool isOnAnotherPhone : {true, false}) {
        buyRow(2);
        // Keeps the order pending so that the kick arrives before its answer. In the other round
        // the player leaves only after the hand-over.
        server.web.delay("/getorderid", 1);
        tap(Point{154, 880});
        if (isOnAnotherPhone) {
            server.tell(command::KICKED_BY_OTHER_LOGIN, envelope(command::LOGIN));  // the body says nothing
        }
        ASSERT_TRUE(until([&] { return !handed("alixpay").empty(); }));
        host().asked.clear();
        if (!isOnAnotherPhone) {
            pressBack();
            changeAccount();
            ASSERT_TRUE(sees("账号登录"));
        }
        pass(0.2f);
        server.hangUp();
        // The test before shows that a client who stays gets his chips after a lost connection.
        // Here a whole minute must go by without a new connection.
        pass(60);
        EXPECT_FALSE(store().m_bServerConneted_v());
        // An explicit request to connect, so that the next round does not start from the
        // disconnected state of this one.
        sender().ConnectDispatch();
        pass(1);
    }
}

TEST_F(Mall, UnionPayAndJunCardTakeASecondStep) {
    openShop();
    buyRow(4);
    tap("银联");
    settle();
    EXPECT_THAT(handed("yinlianzhifu"), ElementsAre(Call{"yinlianzhifu", "TN" + orders().at(0).id}));

    buyRow(4);
    tap("骏卡");
    show("shop-juncard");
    tap("第三方支付");
    settle();
    EXPECT_THAT(handed("juncardyikatongpay").at(0).at(1), HasSubstr(R"("PayType":"40")"));
    EXPECT_FALSE(shows("第三方支付"));
    // Once the order is answered its timeout must be off. Elsewhere in these tests an unanswered
    // order brings this tip within the same 11 seconds.
    EXPECT_FALSE(sees("订单请求超时", 11));
    tap("返回");
    EXPECT_FALSE(isChoosing());
    EXPECT_TRUE(shows("道具")) << "the button of the shop below was not hit";
    // Both payments count: 50'000 + 2 * 750'000 = 1'550'000.
    waitForChips(50'000 + 2 * 750'000);
}

TEST_F(Mall, TellsWhyAnOrderWasRefused) {
    openShop();
    // Gives the first row payment by text message, which the cases below tap.
    products().chips.at(0).product.extra = {"0014"};
    const struct {
        const char *answer, *tip;
        bool staysOpen;
    } cases[] = {
        {R"({"status":2})", "获取订单失败", true},
        {R"({"status":4})", "订单重复", true},
        {R"({"status":3,"message":30})", "请在 30 秒后", false},
        {R"({"limit":10,"status":1,"message":"X"})", "今天的短信支付", false},
        {R"({"limit":11,"status":1,"message":"X"})", "本月的短信支付", false},
        {R"({"status":"1","message":"X"})", "获取订单失败", true},
        {R"({"status":1,"message":7})", "获取订单失败", true},
        {"<html>", "获取订单失败", true},
    };
    // The last three cases have a status or message of the wrong kind, or no JSON at all, and must
    // end like a plain failure. The chooser closes only where trying again at once is no use: a
    // waiting time or a used-up limit.
    for (const auto& [answer, tip, staysOpen] : cases) {
        server.web.on("/getorderid", WebAnswer(answer));
        // Several cases in a row expect the same text, so a tip left over from the case before
        // would let the next one pass wrongly.
        TipLayer::destoryTip();
        buyRow(0);
        tap("短信支付");
        settle();
        EXPECT_TRUE(shows(tip)) << answer;
        EXPECT_EQ(isChoosing(), staysOpen) << answer;
        if (isChoosing()) tap("返回");
    }
    EXPECT_THAT(handed("yifutongpay"), IsEmpty());

    server.web.on("/getorderid", WebAnswer(R"({"limit":10,"status":1,"message":"X"})"));
    buyRow(1);
    tap("支付宝");
    settle();
    EXPECT_EQ(handed("alixpay").size(), 1) << "the limit is for phone bills";

    // The scripted answer still carries limit 10, which would bring the tip about text messages.
    // The other tip shows that the client itself refuses to order without a player.
    store().forgetPlayer();  // who has never been online can see the shop, too
    TipLayer::destoryTip();
    buyRow(0);
    tap("短信支付");
    EXPECT_TRUE(shows("获取订单失败"));
}

TEST_F(Mall, TellsWhenALaterStepFails) {
    openShop();
    // Without an answer to the encryption the card payment would already end there, and the
    // request that is to fail would not be sent.
    host().answers["shenzhoufu"] = "sealed";
    const struct {
        const char *way, *step, *tip;
    } cases[] = {
        {"支付宝", "/alisecurity2/zjhtradex3", "购买失败"},
        {"充值卡", "/interface/version3/serverconnszx/entry-noxml.aspx", "支付没有回应"},
        {"银联", "/payment/yinlianservice/purchase", "获取订单失败"},
    };
    for (const auto& [way, step, tip] : cases) {
        // The order itself still succeeds. Only the step after it fails: the signing, the card
        // entry or the purchase at UnionPay.
        server.web.on(step, WebAnswer("", 500));
        buyRow(4);
        tap(way);
        settle();
        if (shows("卡号")) {
            fillInCard();
            tap("确定");
            settle();
        }
        EXPECT_TRUE(shows(tip)) << way;
        if (isChoosing()) tap("返回");
    }
    EXPECT_THAT(handed("alixpay"), IsEmpty());
    EXPECT_THAT(handed("yinlianzhifu"), IsEmpty());
    EXPECT_THAT(handed("shenzhoufu").at(0).at(1), testing::StartsWith("100@")) << "a card of just the price";
}

TEST_F(Mall, OneWishIsOnePaymentByTheWayChosenLast) {
    arrive();
    // Chooses first and then in one visit to the shop, and then once more in a second visit. No
    // order is answered until both visits are over, so a wish has to outlive its page and still
    // lead to one payment.
    const auto tryThrice = [this](const char* first, const char* then) {
        for (const std::vector<const char*>& ways : {std::vector{first, then}, {then}}) {
            tap("商城");
            pass(0.5f);
            buyRow(4);
            server.web.delay("/getorderid", GamePeer::never);
            for (const char* way : ways) {
                tap(way);
                ASSERT_TRUE(sees("订单请求超时", 11));
                // Time for the tip to go, so that the next wait is not met by the old one.
                pass(4);
            }
            pressBack();
            ASSERT_FALSE(shows("道具"));
        }
        // From here on answers can come. No tap follows, so whatever is paid stems from the wishes
        // above.
        server.web.delay("/getorderid", 0);
        settle();
    };
    tryThrice("支付宝", "支付宝");
    EXPECT_THAT(handed("alixpay"), ElementsAre(ElementsAre("alixpay", HasSubstr(orders().at(0).id))));
    tryThrice("支付宝", "银联");
    EXPECT_EQ(handed("alixpay").size(), 1);
    // The UnionPay order of the second run has index 2, so the three taps of the first run left at
    // most two orders: choosing the same again does not add one each time.
    EXPECT_THAT(handed("yinlianzhifu"), ElementsAre(Call{"yinlianzhifu", "TN" + orders().at(2).id}));
}

TEST_F(Mall, WhatIsStillBeingSignedIsNotPaidTwice) {
    openShop();
    // Opens the chooser only if it is closed, then waits 5 of the 20 seconds that the signing
    // takes. The second choice thus falls into the signing of the first.
    const auto choose = [this](const char* way) {
        if (!isChoosing()) buyRow(4);
        tap(way);
        pass(5);
    };
    server.web.delay("/alisecurity2/zjhtradex3", 20);
    choose("支付宝");
    choose("支付宝");
    settle();
    EXPECT_THAT(handed("alixpay"), ElementsAre(ElementsAre(_, HasSubstr(orders().back().id))));
    EXPECT_FALSE(isChoosing());

    choose("支付宝");
    choose("银联");
    settle();
    // Still the one hand-over from above: the signing that was under way is dropped when 银联 is
    // chosen.
    EXPECT_EQ(handed("alixpay").size(), 1);
    EXPECT_EQ(handed("yinlianzhifu").size(), 1);
}

TEST_F(Mall, AJunCardIsChargedInTheWayChosenLast) {
    openShop();
    buyRow(4);
    tap("骏卡");
    server.web.delay("/getorderid", GamePeer::never);
    // This order hangs while the other way is chosen. When answers come at last, only one
    // hand-over may follow, and it must carry the PayType of the later choice.
    tap("骏卡支付");
    pass(5);
    tap("第三方支付");
    server.web.delay("/getorderid", 0);
    settle();
    EXPECT_THAT(handed("juncardyikatongpay"), ElementsAre(ElementsAre(_, HasSubstr(R"("PayType":"40")"))));
}

TEST_F(Mall, AnOverdueOrderGivesWayToAnotherOne) {
    openShop();
    server.web.delay("/getorderid", GamePeer::never);
    // Unlike in the tests above, the second wish is for another product. Only the pack of row 2,
    // 5.5万金豆, may be handed over once answers come.
    for (const int row : {4, 2}) {
        buyRow(row);
        tap("支付宝");
        ASSERT_TRUE(sees("订单请求超时", 11));
        pass(4);
        tap("返回");
    }
    server.web.delay("/getorderid", 0);
    settle();
    EXPECT_THAT(handed("alixpay"), ElementsAre(ElementsAre(_, HasSubstr("5.5万金豆"))));
}

TEST_F(Mall, AnOrderWaitsForNoPicture) {
    // Set before the player arrives, so that the picture cannot have been loaded by then. The test
    // then waits for the text of the row, as the picture never comes.
    server.web.delay("/art/img_Payment_ProductItemChips3.png", GamePeer::never);
    arrive();
    tap("商城");
    ASSERT_TRUE(sees("55000"));
    buyRow(2);
    tap("支付宝");
    EXPECT_TRUE(until([this] { return handed("alixpay").size() == 1; }, 2));
}

TEST_F(Mall, ADoubleClickOnAPriceChoosesNoWayToPayNorDoMany) {
    arrive();
    for (const int many : {2, 20}) {
        tap("商城");
        // One tap now stands for this many clicks in quick succession. The first opens the
        // chooser, and the others land where it shows 银联.
        clicks = many;
        tap(Point{545, 877});
        clicks = 1;
        EXPECT_TRUE(isChoosing());
        EXPECT_EQ(orderRequests(), 0);
        pressBack();
        pass(1);
    }
}

TEST_F(Mall, NorDoesASlowOne) {
    arrive();
    const Point price{545, 877};  // 银联 comes up there
    for (const float pause : {0.4f, 0.6f}) {
        tap("商城");
        tap(price);
        pass(pause);
        // A drag from a point to itself is a bare touch after just the pause. Two calls of tap in
        // a row do place an order below, so tap itself must give the new page time to accept
        // touches.
        drag(price, price, 0);
        EXPECT_TRUE(isChoosing());
        pressBack();
        pass(1);
    }
    EXPECT_EQ(orderRequests(), 0);
    tap("商城");
    tap(price);
    tap(price);
    settle();
    EXPECT_EQ(orderRequests(), 1) << "he has seen it now";
}

TEST_F(Mall, WhoQuicklyChoosesAnotherPriceOrdersNothing) {
    openShop();
    const Point wrong{545, 724}, right{545, 877};
    for (const float pause : {0.4f, 0.6f}) {
        tap(wrong);
        // If the way back were ignored as too early, the touch on the right price would hit 银联 and
        // order the wrong pack. So the new page must obey its back button sooner than its ways to
        // pay.
        const Point back = find("返回")->worldBox().center();
        for (const Point place : {back, right}) {
            pass(pause);
            drag(place, place, 0);
        }
        EXPECT_TRUE(shows("商品：20万金豆")) << pause;
        EXPECT_EQ(orderRequests(), 0);
        tap("返回");
    }
}

// It would hit the list behind, where the next price leads to the same page.
TEST_F(Mall, ASlowDoubleClickOnAWayToPayOrdersOnePack) {
    openShop();
    const Point price{545, 877};  // 银联 comes up there
    // An answer after 0.3 seconds closes the chooser nearer to the second touch than an immediate
    // one. Two delays with two pauses each make the 4 orders expected at the end.
    for (const double answerAfter : {0.0, 0.3}) {
        server.web.delay("/getorderid", answerAfter);
        for (const float pause : {0.4f, 0.6f}) {
            tap(price);
            tap(price);
            pass(pause);
            drag(price, price, 0);
            EXPECT_FALSE(isChoosing()) << pause;
            pass(1);
        }
    }
    EXPECT_EQ(orderRequests(), 4);
}

TEST_F(Mall, NobodyPaysForTheOrderOfThePlayerBefore) {
    openShop();
    server.web.delay("/getorderid", 1);
    buyRow(4);
    tap("支付宝");
    // The player changes while the order is pending. The order still gets made, but its answer
    // must lead neither to a signing request nor to a tip.
    store().m_MyUserInfo.m_uUserID = 2001;
    settle();
    EXPECT_EQ(orders().size(), 1);
    EXPECT_THAT(server.web.requests("/alisecurity2/zjhtradex3"), IsEmpty());
    EXPECT_FALSE(TipLayer::current()) << "it isn't his to hear of";

    // Back to the player who came online, so that the second payment starts as his.
    store().m_MyUserInfo.m_uUserID = 1001;
    server.web.delay("/alisecurity2/zjhtradex3", 1);
    payments().purchase(products().direct.at(0));
    store().m_MyUserInfo.m_uUserID = 2001;
    settle();
    EXPECT_THAT(handed("alixpay"), IsEmpty()) << "nor for one that was being signed";
}

TEST_F(Mall, ItsTabsShowOneListAtATime) {
    openShop();
    const auto chips = captions();
    const engine::Point toolsTab = find("道具")->worldBox().center();
    tap("道具");
    settle();
    EXPECT_NE(captions(), chips);
    // The two tabs lie symmetrically on a screen 640 wide, so the other one is at 640 - x. The
    // captions are then compared without regard to order, since the rebuilt list may hold its
    // nodes in another one.
    tap(engine::Point{640 - toolsTab.x, toolsTab.y});  // the other tab
    settle();
    EXPECT_THAT(captions(), testing::UnorderedElementsAreArray(chips));
}

TEST_F(Mall, AToolIsPaidWithAPhoneCard) {
    openShop();
    tap("道具");
    settle();
    show("shop-tools");
    buyRow(0);
    tap("充值卡");
    settle();
    ASSERT_TRUE(shows("￥5.00=补签卡5张"));
    // With both fields empty this brings only a tip, and the form stays open to be filled in.
    tap("确定");
    EXPECT_TRUE(TipLayer::current());
    fillInCard();
    tap("中国电信");
    EXPECT_FALSE(shows("10元"));
    tap("50元");
    // Choosing the same company again must keep the 50元 card. The hand-over below starts with 50@,
    // although the tool costs only 5.
    tap("中国电信");
    pass(3.5f);
    show("shop-card");
    tap("确定");
    EXPECT_TRUE(shows("购买失败")) << "the desktop encrypts nothing";

    host().answers["shenzhoufu"] = "sealed";
    // The payment must stay with the product that the form was opened for. If it followed current,
    // the sign cards would not arrive.
    products().current = products().chips.back();  // as after a late answer to an earlier order
    tap("确定");
    EXPECT_FALSE(shows("中国电信"));
    EXPECT_EQ(handed("shenzhoufu").back().at(1), "50@13800138@99887766");
    EXPECT_TRUE(until([] { return store().m_MyUserInfo.m_nSignCardCount == 7; }));
    EXPECT_TRUE(orders().at(0).isPaid);
    EXPECT_EQ(
        server.web.requests("/interface/version3/serverconnszx/entry-noxml.aspx").at(0)["cardTypeCombine"],
        "1");
    // Settings have to be on the disk before the files are searched, or the password of the card
    // could be written just after the check.
    engine::Settings::shared().flush().wait();
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder())) {
        if (!file.is_regular_file()) continue;
        EXPECT_THAT(engine::files::read(file.path().string()).value_or(""),
                    testing::Not(HasSubstr("99887766")));
    }
}

TEST_F(Mall, OffersOnlyCardsThatCoverThePrice) {
    openShop();
    buyRow(5);
    tap("充值卡");
    settle();
    // The price of row 5 is 300, so this company has no card to offer. The cards of the former
    // choice stay, and the one of 300 is handed over.
    tap("中国电信");  // has none above 100 yuan
    EXPECT_FALSE(shows("100元"));
    EXPECT_TRUE(shows("500元"));
    fillInCard();
    tap("确定");
    EXPECT_THAT(handed("shenzhoufu").at(0).at(1), testing::StartsWith("300@"));
}

TEST_F(Mall, SaysSoUntilItHasACatalogue) {
    constexpr const char* none = "还没有取到商品";
    server.web.delay(typedLists, 5);
    startOnline();
    tap("商城");
    EXPECT_TRUE(shows(none));
    show("shop-empty");
    settle();
    EXPECT_FALSE(shows(none));

    pressBack();
    // An empty list must make the shop fetch the catalogue again when it opens.
    products().chips.clear();  // as if the login had brought no list
    tap("商城");
    settle();
    EXPECT_FALSE(shows(none));
}

TEST_F(Mall, BearsOddProducts) {
    openShop();
    // The first product has a name full of format characters and a mix of known and odd ways to
    // pay. The second has no way at all, and the third names the same one 40 times.
    products().chips = {
        {.product =
             {.productname = "\"%s%n\"", .price = "0", .extra = {"../0001", "1", "0002", "0019"}, .v = "%s"}},
        {.product = {.price = "5", .showtype = "0002", .v = "600"}},
        {.product = {.price = "1", .extra = std::vector<std::string>(40, "0040"), .v = "7"}},
    };
    engine::post(NOTIFICATION_PRODUCT_RESPONSE);
    // Neither call may open the chooser: row 1 has no way to pay, and index 3 is past the last
    // product, whose index is 2.
    buyRow(1);
    engine::post(NOTIFICATION_NEWMALLTOBUY, std::string("3"));
    EXPECT_FALSE(isChoosing());
    tap(Point{392, 726});
    EXPECT_TRUE(shows("28888")) << "a first payment has its gift, however many chips it buys";
    buyRow(0);
    EXPECT_TRUE(shows("商品：\"%s%n\""));
    // The odd entries are skipped, not trimmed into something known: ../0001 does not count as
    // 0001, the paytype that 支付宝 had in the first order. The entries that are known still show.
    EXPECT_TRUE(shows("小米"));
    EXPECT_FALSE(shows("支付宝"));
    tap("返回");
    buyRow(2);
    // The 40 repeated entries are cut to 10 buttons.
    EXPECT_EQ(std::ranges::count(captions(), "华为"), 10);
    tap("返回");

    // The name of this product is missing on purpose, so the handler for missing things is taken
    // off. The raw key then appears, with its format characters untouched.
    engine::onMissing = nullptr;
    products().signCards = {{.product = {.productid = "%s%d", .producttype = "0210"}}};
    tap("道具");
    EXPECT_TRUE(shows("toolid0210%s%d"));
    // No notification follows, so the page keeps its old row while the list behind it is empty. A
    // tap must check the index again.
    products().signCards.clear();
    buyRow(0);
    EXPECT_FALSE(isChoosing()) << "the row stands, but its product is gone";
}

TEST_F(Mall, ALongListCostsOnlyItsVisibleRows) {
    openShop();
    products().chips.clear();
    for (int i = 0; i < 10'000; ++i)
        products().chips.push_back({.product = {.price = "1", .v = format("%d豆", i)}});
    engine::post(NOTIFICATION_PRODUCT_RESPONSE);
    // The container of the rows, two levels above the caption. It is held by a Ref and fetched
    // before scrolling, because the row with 0豆 may be gone afterwards.
    const engine::Ref<engine::Node> rows = find("0豆")->parent()->parent();
    for (int i = 0; i < 3; ++i) drag({250, 100}, {250, 900});
    EXPECT_EQ(std::ranges::count(captions(), "1豆"), 0);
    // With 10'000 products the number of row nodes must depend on the height of the view, not on
    // the length of the list.
    EXPECT_LE(rows->children().size(), 16);
}

}  // namespace
