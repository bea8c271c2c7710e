// The offers in the lobby and at the table.

#include "DouDiZhuGameEndSummaryLayer.h"
#include "HandFlow.h"
#include "PoChanToBuyLayer.h"
#include "QuickToBuyLayer.h"
#include "Rewards.h"
#include "Shopper.h"
#include "SpeedinessBuyLayer.h"
#include "Tables.h"
#include "uiutil.h"

using engine::Point;

namespace {

// Adds to Shopper the places of buttons at the table and a way to bring up a hand's result at a
// chosen moment, so that a test can let it collide with an open offer.
class Offers : public Shopper {
protected:
    void arriveAcross() {
        arrive();
        uiutil::set_HA();
    }
    // The result of a hand, which comes below whatever is open over the table.
    void showResult() {
        // The result goes into the scene's first child, while open() adds pop-ups to the scene
        // itself. The 1000 therefore ranks it only among the children of the table.
        engine::Node* table = engine::Director::shared().scene()->children().front();
        table->addChild(DouDiZhuGameEndSummaryLayer::create({}), 1000);
        pass(0.1f);
    }

    static constexpr int quickStartAgain = 20219;
    static constexpr Point topUp{1050, 352}, buy{568, 191}, buyDirectly{968, 352};
};

TEST_F(Offers, TheGiftBagLeadsToItsStepInTheShop) {
    // Bit 2 is the one step not yet bought. Paying for it turns 0b1011 into 0b1111, which is
    // checked below.
    server.player().firstBuyStatus = 0b1011;
    arrive();
    tap("首充");
    EXPECT_TRUE(shows("记牌器 15 天"));
    show("shop-first-payment");
    pressBack();
    EXPECT_FALSE(shows("领取礼包"));
    tap("首充");
    // With the list turned round, the 30 yuan pack can only be found by what it is, not by its
    // position.
    std::ranges::reverse(products().chips);  // a server lists them as it likes
    tap("领取礼包");
    EXPECT_FALSE(shows("领取礼包"));
    EXPECT_TRUE(shows("价格：30 元"));
    tap("支付宝");
    // The starting 50000, the pack's 200000 and its gift of 88888 make 338888.
    waitForChips(50'000 + 200'000 + 88'888);
    EXPECT_EQ(store().m_MyUserInfo.m_nFirstBuyStatus, 0b1111);
    pressBack();
    tap("首充");
    EXPECT_TRUE(shows("道具")) << "no gift is left";
}

TEST_F(Offers, WithAlipayTheGiftBagSellsByItself) {
    host().answers["Provider"] = "";
    arrive();
    store().m_bHasAlipay = true;
    tap("首充");
    // Takes the packs away but keeps them for the second attempt. The failed order must leave the
    // pop-up open, or the next tap would find no button.
    const Products chips = std::exchange(products().chips, {});
    tap("领取礼包");
    EXPECT_TRUE(shows("获取订单失败")) << "without its pack";
    products().chips = chips;
    tap("领取礼包");
    EXPECT_FALSE(shows("领取礼包"));
    waitForChips(50'000 + 25'000 + 28'888);
    EXPECT_EQ(server.web.requests("/getorderid").at(0)["carrier"], "02");
    // One call in all, so the attempt without a pack handed nothing over.
    EXPECT_EQ(handed("alixpay").size(), 1);
}

// Three visits: without Alipay the button leads to the shop's own purchase, with it the order goes
// out at once, and with no cards on sale the shop opens instead.
TEST_F(Offers, SignInCardsComeFromTheShopOrThroughAlipay) {
    arrive();
    open(SpeedinessBuyLayer::create());
    show("shop-sign-cards");
    tap("马上购买");
    EXPECT_TRUE(shows("商品：补签卡5张"));
    EXPECT_FALSE(shows("马上购买"));
    pressBack();

    store().m_bHasAlipay = true;
    // The second's delay keeps the first order unanswered while the button is pressed again. Both
    // presses together may make only one request.
    server.web.delay("/getorderid", 1);
    open(SpeedinessBuyLayer::create());
    tap("马上购买");
    tap("马上购买");
    EXPECT_TRUE(until([] { return store().m_MyUserInfo.m_nSignCardCount == 7; }));
    EXPECT_EQ(orderRequests(), 1);

    products().signCards.clear();
    open(SpeedinessBuyLayer::create());
    tap("马上购买");
    EXPECT_TRUE(shows("道具")) << "there is nothing to order";
}

TEST_F(Offers, AMissedDayIsMadeUpWithACardBoughtOnTheWay) {
    using namespace std::chrono_literals;
    server.book<Today>().named = 2026y / std::chrono::August / 6;
    // Six bits for six days, the lowest being the first. Bit 4 is clear, so the fifth day is the
    // one to make up.
    server.player().book<SignInBook>().signedDays = 0b101111;
    // With no card in hand, making up the day has to lead through the purchase.
    server.player().signCards = 0;
    arrive();
    pass(0.5f);
    tap("签到");
    pass(2);
    tap("补签");
    tap("马上购买");
    tap("支付宝");
    ASSERT_TRUE(until([] { return store().m_MyUserInfo.m_nSignCardCount == 5; }));
    // Back uncovers the sign-in window, which must already count the five new cards. Using one
    // leaves four, on the screen and in the server's books.
    pressBack();
    EXPECT_TRUE(shows("补签卡 5 张"));
    tap("补签");
    EXPECT_TRUE(sees("补签卡 4 张"));
    EXPECT_EQ(server.player().signCards, 4);
}

TEST_F(Offers, WhoIsTooPoorForARoomBuysHisWayIn) {
    server.player().chips = 500;
    arrive();
    tap("K 2 A 斗地主");
    pass(0.5f);
    tap("经典场");
    pass(2);
    // The same spot is tapped before and after paying: first it brings the offer, then the seat.
    const Point room{820, 336};
    tap(room);
    ASSERT_TRUE(sees("53888 金豆 = 5 元"));
    tap(buy);
    tap("支付宝");
    // 500 and 53888 make the 54388 that the hall must show without being reopened.
    waitForChips(500 + 53'888);
    pass(0.3f);
    EXPECT_TRUE(shows("54388"));
    show("shop-hall-paid");
    tap(room);
    EXPECT_TRUE(until([] { return store().m_MyUserInfo.m_nSeatID >= 0; }));
}

TEST_F(Offers, KeepTheTouchesWhenAHandEndsBelowThem) {
    sitDown();
    tap(topUp);
    // The result arrives after the offer was opened, yet the next tap must still reach the offer's
    // button.
    showResult();
    tap(buy);
    EXPECT_TRUE(shows("银联"));
    // The back press has to be used up above the table, which would otherwise ask whether to
    // leave.
    pressBack();
    EXPECT_FALSE(shows("快速充值") || shows("确定要返回大厅吗？"));
}

TEST_F(Offers, WhoIsBankruptPlaysOnInHisRoomWhenHeHasPaid) {
    arrive();
    sender().QuickStart(97, 1000);
    ASSERT_TRUE(sees("南宫"));
    // Above his 50000 chips, so going on is refused. The 53888 he buys bring him to 103888, which
    // is enough.
    store().m_llMinScorePlay = 60'000;
    showResult();
    tap("继续");
    tap(buy);
    tap("支付宝");
    waitForChips(50'000 + 53'888);
    Tables& tables = server.book<Tables>();
    // Remembered before he goes on, since only a higher number tells a new table from the one he
    // is still sitting at.
    const int table = tables.number;
    tap("继续");
    EXPECT_FALSE(shows("金豆不够了"));
    ASSERT_TRUE(until([&] { return tables.number > table && !shows("继续"); }));
    EXPECT_EQ(tables.referee->seating().room.baseScore, 1000);

    // The limit now lies below his 103888 chips, so the request that seated him before ends at the
    // choice of rooms.
    tables.rooms.back().mostChips = 100'000;
    store().m_llMinScorePlay = 0;
    sender().QuickStart(97, 1000);
    EXPECT_TRUE(sees("封顶")) << "too rich for it, he chooses another";
}

TEST_F(Offers, WhoHasPaidForARoomThatHasClosedIsToldAndLedToTheHall) {
    arrive();
    sender().QuickStart(97, 1000);
    ASSERT_TRUE(sees("南宫"));
    store().m_llMinScorePlay = 60'000;
    showResult();
    pass(0.5f);
    // The purchase is imitated by writing the sum on both sides. 70000 is above the 60000 needed,
    // so it is the closed room and not his purse that stops him.
    store().m_MyUserInfo.m_llScore = server.player().chips = 70'000;
    // Closes the rooms with base score 1000 and opens all others, so the hall still has something
    // to offer.
    for (Room& room : server.book<Tables>().rooms) room.isOpen = room.baseScore != 1000;
    tap("继续");
    EXPECT_TRUE(sees("暂时无法进入房间"));
    EXPECT_TRUE(sees("封顶"));
}

TEST_F(Offers, WhatComesUpUnderTheFingerSellsNothing) {
    sitDown();
    engine::post(NOTIFICATION_GAMESERVER_TELLME_PLAYER_CHIPSDEFICIENCY);
    // Touches the button as soon as the offer appears and again 0.6 seconds later. Both are too
    // early; the tap after another half second counts.
    for (const float pause : {0.0f, 0.6f}) {
        pass(pause);
        drag(buy, buy, 0);  // he is raising a card
        EXPECT_FALSE(shows("银联"));
    }
    pass(0.5f);
    tap(buy);
    EXPECT_TRUE(shows("银联"));
}

TEST_F(Offers, ChipsAreToppedUpAtTheTable) {
    sitDown();
    tap(topUp);
    // The offer takes its pack and price from the web services, so their answers must be in before
    // the captions are read.
    settle();
    EXPECT_TRUE(shows("53888 金豆 = 5 元"));
    EXPECT_TRUE(shows("首次充值"));
    show("shop-top-up");
    tap(buy);
    // The chooser at the table leaves out payment by these cards.
    EXPECT_FALSE(shows("充值卡") || shows("骏卡"));
    show("shop-chooser-wide");
    tap("银联");
    waitForChips(50'000 + 53'888);
    EXPECT_FALSE(shows("快速充值"));
}

TEST_F(Offers, TheShortCutToAlipayShowsTheOtherWaysWhenItFails) {
    arriveAcross();
    store().m_bHasAlipay = true;
    store().m_MyUserInfo.m_bFirstBuy = {false, true, false, false};
    // The order fails, but only after a second. Until then two taps must neither open the chooser
    // nor send a second request.
    server.web.on("/getorderid", WebAnswer("", 500));
    server.web.delay("/getorderid", 1);
    // One chip more than the 55000 of the 10 yuan pack, so the next one is offered: 200000 and its
    // gift of 88888 make 288888.
    open(QuickToBuyLayer::create(55'001, QTBL_CHOOSE_ROOM));
    EXPECT_TRUE(shows("288888 金豆 = 30 元")) << "with the gift of that pack";
    tap(buy);
    tap(buy);
    EXPECT_FALSE(shows("银联"));
    settle();
    EXPECT_TRUE(shows("银联"));
    tap(Point{20, 20});
    EXPECT_FALSE(shows("金豆不足"));

    // More than any pack holds and more than 32 bits can carry. The caption must give the number
    // in full, and the offer falls back to the largest pack.
    open(QuickToBuyLayer::create(5'000'000'000, QTBL_END_GAME));
    EXPECT_TRUE(shows("继续这场牌局至少需要 5000000000 金豆"));
    EXPECT_TRUE(shows("1600000 金豆 = 200 元")) << "the largest pack";
    pressBack();

    products().chips.clear();
    open(QuickToBuyLayer::create(anyChips, QTBL_END_GAME));
    EXPECT_FALSE(shows("= 0 元"));
    tap(buy);
    settle();
    // The one request is that of the failed attempt above. Neither its second tap nor the tap
    // without packs added another.
    EXPECT_EQ(orderRequests(), 1) << "there is nothing to order";
}

TEST_F(Offers, PromiseAGiftOnlyUntilHeHasHadIt) {
    sitDown();
    tap(topUp);
    tap(buy);
    tap("银联");
    // The offer must have closed before the next tap can open a fresh one.
    ASSERT_TRUE(until([&] { return !shows("快速充值"); }));
    tap(topUp);
    EXPECT_TRUE(shows("53888 金豆 = 5 元") && shows("首次充值")) << "he hasn't been paid yet";
    // The chips come while the offer is open, and it has to drop the gift by itself: 53888 becomes
    // the plain 25000.
    waitForChips(50'000 + 53'888);
    EXPECT_TRUE(shows("25000 金豆 = 5 元"));
    EXPECT_FALSE(shows("首次充值"));
}

// Out of sight it takes all touches, and his hand goes on below.
TEST_F(Offers, TheShortCutToAlipayKeepsNobodyFromHisHand) {
    sitDown();
    store().m_bHasAlipay = true;
    // The answer takes 30 seconds, but the other ways to pay must appear within 12. The pop-up
    // therefore has to stop waiting on its own.
    server.web.delay("/alisecurity2/zjhtradex3", 30);
    tap(topUp);
    tap(buy);
    EXPECT_TRUE(sees("银联", 12));
}

TEST_F(Offers, WhoIsBankruptMayGoToACheaperRoom) {
    sitDown();
    // Set so that the tap below can be seen to clear it.
    store().m_bIgnoreLeaveAnswers = true;
    open(PoChanToBuyLayer::create(PoChanToBuyLayer::noLowerHall, 97, anyChips));
    EXPECT_FALSE(shows("去低级场"));
    tap(Point{862, 488});
    EXPECT_FALSE(store().m_bIgnoreLeaveAnswers);

    // Without noLowerHall the button for the cheaper room is there, and pressing it sends one
    // request.
    open(PoChanToBuyLayer::create(0, 97, anyChips));
    show("shop-bankrupt");
    tap("去低级场");
    EXPECT_FALSE(shows("金豆不够了"));
    EXPECT_TRUE(until([&] { return requests(quickStartAgain) == 1; }));
}

TEST_F(Offers, WhoIsBankruptIsOfferedWhatHeLacks) {
    sitDown();
    store().m_llMinScorePlay = 60'000;
    // He lacks 50000. The small pack would reach 53888 with its gift, but only its own 25000
    // count, so the 55000 pack is chosen.
    store().m_MyUserInfo.m_llScore = server.player().chips = 10'000;
    showResult();
    tap("继续");
    EXPECT_TRUE(shows("= 10 元")) << "the smallest pack has 25000 chips, this one 55000";

    tap(buy);
    tap("银联");
    ASSERT_TRUE(until([&] { return !shows("金豆不够了"); }));
    tap("继续");
    EXPECT_TRUE(shows("金豆不够了"));
    // Now he lacks 20000, and 25000 are enough. Only the client's figure changes, so the final sum
    // still starts from the server's 10000.
    store().m_MyUserInfo.m_llScore = 40'000;
    engine::post(NOTIFICATION_UPDATE_MYINFO);
    EXPECT_TRUE(shows("= 5 元")) << "somebody has given him some";
    waitForChips(10'000 + 55'000 + 38'888);
    EXPECT_FALSE(shows("金豆不够了"));
}

// He asks again before they have come.
TEST_F(Offers, LeaveWhenTheChipsComeThatHeHasOrdered) {
    server.player().chips = 500;
    arrive();
    sender().EnterGame(97);
    ASSERT_TRUE(sees("最低"));
    const Point dearRoom{820, 336};
    tap(dearRoom);
    ASSERT_TRUE(sees("金豆不足"));
    tap(buy);
    tap("支付宝");
    pass(0.5f);
    // Asks for the room again while the payment is under way. This second offer must close by
    // itself when the chips arrive.
    tap(dearRoom);
    EXPECT_TRUE(sees("金豆不足", 1));
    waitForChips(500 + 53'888);
    EXPECT_FALSE(shows("金豆不足"));

    pressBack();
    pass(1);
    tap("首充");
    tap("领取礼包");
    tap("支付宝");
    // The same with the gift bag: it is closed and reopened before the payment has come, and must
    // vanish once the gift is his.
    pressBack();
    tap("首充");
    EXPECT_TRUE(shows("领取礼包"));
    // 54388 from before, 55000 for the pack and 38888 as its gift make 148276.
    waitForChips(500 + 53'888 + 55'000 + 38'888);
    EXPECT_FALSE(shows("领取礼包")) << "that gift is his already";
}

TEST_F(Offers, TheDirectPurchaseLiesBelowTheResult) {
    sitDown();
    store().m_MyUserInfo.m_llScore = 0;
    findNode<HandFlow>()->OnGameStop({});
    ASSERT_TRUE(sees("继续"));
    const auto inOrder = captions();
    // Captions come from the bottom upwards. Were the purchase missing, find would give the end of
    // the list and the comparison would fail.
    EXPECT_LT(std::ranges::find(inOrder, "购买"), std::ranges::find(inOrder, "继续"));
    tap("继续");
    tap(buy);
    show("shop-chooser-bankrupt");
}

TEST_F(Offers, TheDirectPurchaseAsksFirst) {
    sitDown();
    tap(buyDirectly);
    EXPECT_TRUE(shows("价格：10 元") && shows("超值5.5万金豆"));
    show("shop-confirmation");
    tap("取消");
    // Gives an order that was sent in spite of the refusal time to show up.
    settle();
    EXPECT_TRUE(handed("alixpay").empty());
    tap(buyDirectly);
    pressBack();
    EXPECT_FALSE(shows("价格：10 元") || shows("确定要返回大厅吗？"));
    tap(buyDirectly);
    // The result comes up while the question is open, and the answer must still reach the
    // question.
    showResult();
    tap("确定");
    waitForChips(50'000 + 55'000 + 38'888);
}

TEST_F(Offers, TheDirectPurchaseIsPaidOnceHoweverLongItTakes) {
    sitDown();
    // Slow enough for the second round of taps to fall into the first payment.
    server.web.delay("/alisecurity2/zjhtradex3", 3);
    for (int i = 0; i < 2; ++i) {
        tap(buyDirectly);
        tap("确定");
    }
    settle();
    EXPECT_EQ(handed("alixpay").size(), 1);
}

TEST_F(Offers, TheDirectPurchaseOutlastsTheTable) {
    sitDown();
    // Payment by phone card opens a form, which gives the test something that must live through
    // both changes of screen.
    products().direct.at(0).payType = PAY_PHONE_CARD;
    tap(buyDirectly);
    engine::post(NOTIFICATION_GOTO_MAINMENU);
    pass(0.5f);
    show("shop-confirmation-lobby");
    tap("确定");
    show("shop-card-lobby");
    engine::post(NOTIFICATION_GOTO_GAMEPLAY_DOUDIZHU);
    pass(0.5f);
    // The form opened in the lobby must still take this touch at the table and close.
    tap(Point{920, 578});
    EXPECT_FALSE(shows("中国移动"));
}

TEST_F(Offers, TheDirectPurchaseByCardPaysForItsOwnProduct) {
    server.book<SaleAtTheTable>().payCode = "0004";
    sitDown();
    // Leaves another product behind as the current order. The 55000 and 38888 at the end show that
    // the button's own product replaced it.
    products().current = {PAY_PHONE_CARD, products().chips.back().product, "an earlier order"};
    host().answers["shenzhoufu"] = "sealed";
    tap(buyDirectly);
    tap("确定");
    EXPECT_TRUE(shows("￥10.00=5.5万金豆"));
    for (const float y : {255.0f, 183.0f}) {
        tap(Point{606, y});
        type("123456");
    }
    show("shop-card-wide");
    tap(Point{568, 96});
    waitForChips(50'000 + 55'000 + 38'888);
}

}  // namespace
