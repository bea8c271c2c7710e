#include "Gifts.h"

#include "Game.h"
#include "MyPropertyLayer.h"
#include "MyToolsLayer.h"
#include "SendStuffLayer.h"
#include "uiutil.h"

using testing::ElementsAre;
using testing::IsSupersetOf;

namespace {

constexpr std::uint64_t eastern = 2001;

struct Opener : engine::Node, SendStuffLayerDelegate {
    void onSendStuffLayerDidClose() override { ++closings; }
    int closings = 0;
};

class Gifts : public GameTest {
protected:
    void SetUp() override {
        startOnline();
        uiutil::set_HA();
        opener = engine::make<Opener>();
        opener->addChild(engine::ColorLayer::create({18, 70, 62}, 255));
        engine::Director::shared().scene()->addChild(opener, 100);
    }

    // A receiver of 0 means that the player buys for himself. The chooser is a child of its
    // delegate. The list has arrived when this returns, so a test that wants to see the loading
    // state must delay the answer first.
    void choose(StuffType type, std::uint64_t receiver) {
        auto* chooser = SendStuffLayer::create();
        opener->addChild(chooser);
        chooser->setStuffTypeAndTarget(type, receiver);
        chooser->setTargetNickname("东方");
        chooser->delegate = opener.get();
        settle();
    }
    // Until all that is under way has come, pictures too.
    void settle() { pass(0.5f); }

    Account& books = server.player();
    engine::Weak<Opener> opener;
};

TEST_F(Gifts, BuysPropsForAnotherPlayerAndForOneself) {
    // After the rose 50'999 - 999 = 50'000 are left: too few for the sports car, and just enough
    // for the chest, which takes both balances to exactly 0.
    books.chips = store().m_MyUserInfo.m_llScore = 50'999;
    choose(StuffType::property, eastern);
    EXPECT_THAT(captions(), IsSupersetOf({"赠送道具", "鲜花", "珍藏", "玫瑰", "$999"}));
    EXPECT_THAT(server.web.requests("/art/img_MyProperty_FlowerIcon.png"), testing::SizeIs(1));
    show("gifts-props");
    tap("玫瑰");
    EXPECT_TRUE(shows("确定花 999 金豆购买 玫瑰，送给 东方（2001）吗？"));
    show("gifts-question");
    tap("确定");
    ASSERT_TRUE(sees("购买道具成功"));
    EXPECT_THAT(server.account(eastern)->book<Belongings>().props, ElementsAre(Belongings::rose));
    // Buying a prop leaves the chooser open, so it takes this tap in the corner to close it. A
    // gift closes it by itself, as the next test shows.
    tap({20, 20});
    EXPECT_EQ(opener->closings, 1);

    choose(StuffType::property, 0);
    tap("珍藏");
    settle();
    tap("跑车");
    EXPECT_TRUE(shows("您的金豆不足"));
    tap("宝箱");  // costs all that is left
    tap("确定");
    ASSERT_TRUE(sees("购买道具成功"));
    EXPECT_THAT(books.book<Belongings>().props, testing::SizeIs(1));
    EXPECT_EQ(books.chips, 0);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, 0);
}

TEST_F(Gifts, SendsAGiftAndCloses) {
    choose(StuffType::gift, eastern);
    show("gifts-gifts");
    tap("清茶");
    show("gifts-gift-question");
    tap("(100)");
    settle();
    EXPECT_EQ(opener->closings, 1);
    EXPECT_FALSE(shows("赠送礼物"));
    EXPECT_THAT(server.account(eastern)->book<Belongings>().gifts, ElementsAre(Belongings::tea));
    EXPECT_EQ(books.chips, 49'900);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, books.chips);
}

TEST_F(Gifts, ShowsOnlyTheAnswerToTheLatestChoice) {
    choose(StuffType::gift, eastern);
    server.web.delay("/api/gift_list", 1);
    // Three requests are under way at once. The late answer for 茶点 must not replace the list, and
    // the two for 心意 must not fill it twice.
    for (const auto* category : {"心意", "茶点", "心意"}) tap(category);
    EXPECT_TRUE(shows("加载中"));
    EXPECT_FALSE(sees("清茶"));
    EXPECT_EQ(std::ranges::count(captions(), "爱心"), 1);

    tap("茶点");
    tap({20, 20});  // gone before the answer
    // Waits longer than the delay of 1 second, so the answer does arrive while its page is gone.
    EXPECT_FALSE(sees("清茶", 3));
}

TEST_F(Gifts, BearsAnswersOfAnyShape) {
    choose(StuffType::property, eastern);
    // In turn: an empty body, a list instead of an object, a result other than 1, another type,
    // data that is no list, and entries with fields of the wrong kinds. None may add a row named
    // 假花, and each must end the loading state.
    for (const char* answer : {
             "",
             "[1]",
             R"({"result":0,"type":"1","data":[{"des":"假花"}]})",
             R"({"result":1,"type":"2","data":[{"des":"假花"}]})",
             R"({"result":1,"type":"1","data":{"des":"假花"}})",
             R"({"result":1,"type":"1","data":[7,{"id":[],"des":5,"price":{},"pic":null}]})",
         }) {
        server.web.on("/api/property_list", answer);
        tap("鲜花");
        settle();
        EXPECT_FALSE(shows("假花") || shows("加载中")) << answer;
    }

    tap({20, 20});
    // Without a category there is nothing to ask a gift list for.
    server.web.on("/api/gift_type", R"({"result":1,"data":[]})");
    choose(StuffType::gift, eastern);
    EXPECT_THAT(server.web.requests("/api/gift_list"), testing::IsEmpty());

    tap({20, 20});
    server.web.delay("/api/gift_type", GamePeer::never);
    choose(StuffType::gift, eastern);
    EXPECT_TRUE(shows("加载中"));
    pass(10);
    EXPECT_FALSE(shows("加载中"));
}

TEST_F(Gifts, SellsOwnPropsUntilNoneIsLeft) {
    // A reference into the server's books, so it shows each sale without being fetched again.
    auto& props = books.book<Belongings>().props;
    props = {Belongings::rose, Belongings::tulip, Belongings::sportsCar};
    opener->addChild(MyPropertyLayer::create());
    settle();
    show("gifts-own-props");
    tap("玫瑰");
    tap("取消");
    EXPECT_EQ(requests(command::SELL_PROPERTY), 0);

    // 2500000000 is beyond a signed 32-bit integer, whose maximum is 2147483647, so the price and
    // the new score need 64 bits.
    const std::pair<const char*, const char*> sales[] = {
        {"玫瑰", "换回 499 金豆"}, {"跑车", "换回 2500000000 金豆"}, {"郁金香", "换回 1000 金豆"}};
    for (const auto& [prop, question] : sales) {
        tap(prop);
        EXPECT_TRUE(shows(question)) << prop;
        tap("确定");
        settle();
        EXPECT_TRUE(shows("出售道具成功") && !shows(prop)) << prop;
    }
    EXPECT_TRUE(shows("没有找到") && props.empty());
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, books.chips);
}

TEST_F(Gifts, ListsTheToolsThatThePlayerHas) {
    store().m_MyUserInfo.m_nSpeakerCount = 3;
    store().CheangeMyKickCardCount(2);
    // The Ref keeps the page alive while it has no parent. Adding the same page again must read
    // the counts anew, not show those from its creation.
    const engine::Ref<MyToolsLayer> page = MyToolsLayer::create();
    opener->addChild(page);
    EXPECT_THAT(captions(), IsSupersetOf({"3 个小喇叭", "2 个踢人卡"}));
    show("gifts-tools");

    page->removeFromParent();
    store().m_MyUserInfo.m_nSpeakerCount = 0;
    store().CheangeMyKickCardCount(-2);
    opener->addChild(page);
    EXPECT_TRUE(shows("您还没有道具") && !shows("小喇叭"));
}

}  // namespace
