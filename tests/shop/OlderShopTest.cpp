// The shop of the older lobby, and the pop-ups that no screen opens.

#include "CoinGiftLayer.h"
#include "MallLayer.h"
#include "QuickToBuyJiPaiQiLayer.h"
#include "Shopper.h"

using engine::Point;

namespace {

// Adds nothing to Shopper but a suite name of its own.
class OlderShop : public Shopper {};

TEST_F(OlderShop, SellsChipsInAWideWindow) {
    arrive();
    open(MallLayer::create(ProductTab::Chips));
    settle();
    EXPECT_FALSE(isUpright());
    show("shop-older");
    // The first purchase of this pack brings 25000 chips and a gift of 28888, so he ends with
    // 103888.
    tap(Point{1005, 297});
    tap("支付宝");
    waitForChips(50'000 + 25'000 + 28'888);
    tap("大厅");
    EXPECT_TRUE(isUpright());

    // A single product in the vip list must appear under the tools, where the ordinary packs must
    // not.
    products().vip = {{.product = {.price = "1", .v = "777"}}};
    open(MallLayer::create(ProductTab::SpecialTools));
    EXPECT_TRUE(shows("777 金豆"));
    EXPECT_FALSE(shows("25000 金豆"));
}

TEST_F(OlderShop, ExchangesChipsAfterAsking) {
    // Just the price of a loudspeaker, so the exchange takes him to exactly zero while the month
    // of VIP stays out of reach.
    server.player().chips = 10'000;
    arrive();
    open(MallLayer::create(ProductTab::Exchange));
    settle();
    show("shop-exchange");
    tap("VIP 一个月");
    EXPECT_TRUE(shows("金豆不足"));
    tap("鲜花");
    tap("取消");
    tap("小喇叭");
    EXPECT_TRUE(shows("确定用 10000 金豆兑换 小喇叭 吗？"));
    tap("确定");
    waitForChips(0);
    // Only the confirmed exchange was sent, neither the one too dear nor the one called off.
    EXPECT_EQ(requests(command::EXCHANGE_TOOL), 1);
    EXPECT_EQ(store().m_MyUserInfo.m_nSpeakerCount, 4);

    store().m_MyUserInfo.m_bPlaying = true;
    tap("鲜花");
    EXPECT_TRUE(shows("牌局中不能进行此操作"));
}

TEST_F(OlderShop, AsksForTheExchangesUntilItHasThem) {
    arrive();
    // Opens the exchange page with the given answer in place and tells whether the trophy was
    // listed. The row is looked up before the back press closes the page.
    const auto visit = [&](const WebAnswer& answer) {
        server.web.on("/pay/get_exchange_list", answer);
        open(MallLayer::create(ProductTab::Exchange));
        settle();
        EXPECT_FALSE(shows("加载中"));
        const bool hasRow = shows("奖杯");
        pressBack();
        return hasRow;
    };
    EXPECT_FALSE(visit("<html>"));
    EXPECT_TRUE(visit(R"({"result":true,"data":[{"producttype":"9","productname":"奖杯","v":5}]})"));
    EXPECT_TRUE(visit("<html>"));
    // The unreadable first answer is not kept, so the second visit asks again. The third shows the
    // list already held and sends nothing.
    EXPECT_EQ(server.web.requests("/pay/get_exchange_list").size(), 2);
}

TEST_F(OlderShop, AListAlsoExchangesAndPaysByShortMessage) {
    host().answers["Provider"] = "01";
    arrive();
    PaymentLayer* list = open(PaymentLayer::create());
    list->requestExchange();
    EXPECT_TRUE(shows("加载中"));
    // Just over five seconds, after which the waiting sign must have gone.
    pass(5.1f);
    EXPECT_FALSE(shows("加载中"));
    for (const int row : {3, 2, 0}) list->exchangeTableCellTouched(row);  // none, too dear, flowers
    // Only the flowers for 2000 are bought: 50000 becomes 48000.
    waitForChips(48'000);
    EXPECT_EQ(requests(command::EXCHANGE_TOOL), 1);

    products().current = products().chips.at(1);
    list->onBuyGoodsConfirmationLayerDidOK(nullptr);
    settle();
    // The first entry of a call is its key, so index 2 is the second argument.
    EXPECT_EQ(handed("sendsms").at(0).at(2), "PM000001001G02010005");
    EXPECT_EQ(list->GetTradeNo(R"(partner="1"&out_trade_no="D7"&subject="x")"), "D7");
}

TEST_F(OlderShop, TheChipGiftBuysDirectlyOnlyInWaysItKnows) {
    arrive();
    // The first way is not one the gift can use and must do nothing; the second reaches the host
    // once.
    for (const PayType type : {PAY_XIAOMI, PAY_91}) {
        products().direct.at(0).payType = type;
        CoinGiftLayer::onPurchaseFirst();
    }
    EXPECT_TRUE(handed("xiaomizhifu").empty());
    EXPECT_EQ(handed("HELPER91OnBuyCommodityChips").size(), 1);
}

TEST_F(OlderShop, OffersTheCardCounter) {
    sitDown();
    open(QuickToBuyJiPaiQiLayer::create(0, {}));
    show("shop-card-counter");
    tap(Point{568, 191});
    tap("支付宝");
    // The pop-up has to close once the day of use has been credited.
    EXPECT_TRUE(until([] { return store().m_MyUserInfo.m_nNoteCardDeviceLeftDays == 1; }));
    EXPECT_FALSE(shows("没有记牌器了"));
}

TEST_F(OlderShop, TheChipGiftShowsLargeAmountsAndLeadsOn) {
    start();
    int shops = 0;
    CoinGiftLayer* gift = open(CoinGiftLayer::create(1, 500, [&] { ++shops; }));
    // Too large for a signed 32-bit number, which ends at 2147483647.
    gift->setLoginReward(3'000'000'000);
    show("shop-chip-gift");
    std::string read;
    // An amount may be spread over several captions, so they are joined before the search.
    for (const std::string& caption : captions()) read += caption;
    EXPECT_THAT(read, testing::HasSubstr("$3000000000$500"));
    tap("更多金豆");
    EXPECT_EQ(shops, 1);
    EXPECT_FALSE(shows("每日奖励"));
}

}  // namespace
