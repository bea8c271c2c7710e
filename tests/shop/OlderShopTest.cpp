// The shop of the older lobby, and the pop-ups that no screen opens.

#include "CoinGiftLayer.h"
#include "MallLayer.h"
#include "QuickToBuyJiPaiQiLayer.h"
#include "Shopper.h"

using engine::Point;

namespace {

class OlderShop : public Shopper {};

TEST_F(OlderShop, SellsChipsInAWideWindow) {
    arrive();
    open(MallLayer::create(ProductTab::Chips));
    settle();
    EXPECT_FALSE(isUpright());
    show("shop-older");
    tap(Point{1005, 297});
    tap("支付宝");
    waitForChips(50'000 + 25'000 + 28'888);
    tap("大厅");
    EXPECT_TRUE(isUpright());

    products().vip = {{.product = {.price = "1", .v = "777"}}};
    open(MallLayer::create(ProductTab::SpecialTools));
    EXPECT_TRUE(shows("777 金豆"));
    EXPECT_FALSE(shows("25000 金豆"));
}

TEST_F(OlderShop, ExchangesChipsAfterAsking) {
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
    EXPECT_EQ(requests(command::EXCHANGE_TOOL), 1);
    EXPECT_EQ(store().m_MyUserInfo.m_nSpeakerCount, 4);

    store().m_MyUserInfo.m_bPlaying = true;
    tap("鲜花");
    EXPECT_TRUE(shows("牌局中不能进行此操作"));
}

TEST_F(OlderShop, OffersTheCardCounter) {
    sitDown();
    open(QuickToBuyJiPaiQiLayer::create(0, {}));
    show("shop-card-counter");
    tap(Point{568, 191});
    tap("支付宝");
    EXPECT_TRUE(until([] { return store().m_MyUserInfo.m_nNoteCardDeviceLeftDays == 1; }));
    EXPECT_FALSE(shows("没有记牌器了"));
}

TEST_F(OlderShop, TheChipGiftShowsLargeAmountsAndLeadsOn) {
    start();
    int shops = 0;
    CoinGiftLayer* gift = open(CoinGiftLayer::create(1, 500, [&] { ++shops; }));
    gift->setLoginReward(3'000'000'000);
    show("shop-chip-gift");
    std::string read;
    for (const std::string& caption : captions()) read += caption;
    EXPECT_THAT(read, testing::HasSubstr("$3000000000$500"));
    tap("更多金豆");
    EXPECT_EQ(shops, 1);
    EXPECT_FALSE(shows("每日奖励"));
}

}  // namespace
