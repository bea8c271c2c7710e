/*
 * Plays the prize shop and the lottery against a simulated server and checks the captions, the
 * requests sent and the coupons on both sides. PrizeScreens goes online, puts an Opener on the
 * scene and hangs the screen under test below it; PrizeShop and Lottery supply the screen and its
 * usual taps. Tests script the server through prizes.draws, delay() or on(), wait with settle() or
 * sees(), and compare the server's books.coupons with the client's copy, coupons(). The last tests
 * step LightWalk, the motion of the lottery lights, without any screen.
 */
#include "Prizes.h"

#include "CTakeChanceLayer.h"
#include "CTakeChanceWinnerLayer.h"
#include "DidodaPurchaseLayer.h"
#include "Game.h"
#include "LightWalk.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "uiutil.h"

using namespace GameServer;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsSupersetOf;

namespace {

struct Opener : engine::Node, DidodaPurchaseLayerDelegate, CTakeChanceDelegate {
    void onDidodaPurchaseLayerDidClose() override { ++closings; }
    void onTakeChanceLayerClosed(CTakeChanceLayer*) override { ++closings; }
    int closings = 0;
};

class PrizeScreens : public GameTest {
protected:
    // make is a plain function pointer, so only lambdas without captures fit; what they need comes
    // in through the Opener. The coupons are booked before going online, and the screen is built
    // afterwards, so it starts with the server's amount.
    void open(engine::Node* (*make)(Opener&), int coupons) {
        books.coupons = coupons;
        startOnline();
        uiutil::set_HA();
        opener = engine::make<Opener>();
        engine::Director::shared().scene()->addChild(opener, 100);
        opener->addChild(make(*opener));
        settle();
    }
    // Until all that is under way has come, pictures too.
    void settle() { pass(0.5f); }
    void typeBeside(std::string_view caption, std::string_view text) {
        // Finds the input by its label: the tap lands 300 units to the right of the label's
        // centre, and the text is added to what the field already holds.
        tap(find(caption)->worldBox().center() + engine::Point{300, 0});
        type(text);
    }
    int coupons() const { return store().m_MyUserInfo.m_nCoupon; }

    Account& books = server.player();
    Prizes& prizes = server.book<Prizes>();
    engine::Weak<Opener> opener;
};

// ---- The shop --------------------------------------------------------------

class PrizeShop : public PrizeScreens {
protected:
    void open(int coupons) {
        PrizeScreens::open(
            [](Opener& owner) -> engine::Node* {
                auto* shop = DidodaPurchaseLayer::create();
                shop->delegate = &owner;
                return shop;
            },
            coupons);
    }
    void exchange(std::string_view prize) {
        // The row is found by the prize's name, and its button is hit at a fixed x, 20 units below
        // the middle of the name.
        tap({924, find(prize)->worldBox().center().y - 20});
        settle();
    }
};

TEST_F(PrizeShop, GivesACardWhoseCodeStaysInTheHistory) {
    open(15);
    show("prizes-shop");
    exchange("10 元话费卡");
    EXPECT_THAT(captions(), IsSupersetOf({"兑换码：8800-1001", "库存：4", " 5"}));
    exchange("一袋金豆");  // costs all that is left
    EXPECT_EQ(books.coupons, 0);
    EXPECT_EQ(coupons(), 0);
    pass(10);

    tap("我的兑换券");
    settle();
    EXPECT_THAT(captions(), IsSupersetOf({"1001", "兑换 10 元话费卡", "-10", "-5"}));
    show("prizes-history");
    tap("兑换 一袋金豆");
    EXPECT_FALSE(shows("8800"));
    tap("兑换 10 元话费卡");
    EXPECT_TRUE(shows("8800-1001"));

    tap("兑换");
    EXPECT_FALSE(shows("余额"));
    tap("我的兑换券");
    pressBack();
    EXPECT_EQ(opener->closings, 1);
    EXPECT_FALSE(shows("我的兑换券"));
}

TEST_F(PrizeShop, SaysWhyAPrizeCannotBeHad) {
    open(299);
    exchange("青花茶具");
    EXPECT_TRUE(sees("兑换券不足"));
    exchange("纪念扑克");
    EXPECT_TRUE(sees("奖品已经兑完了"));
    EXPECT_EQ(requests(command::EXCHANGE_PRODUCT), 0);
    pressBack();
    EXPECT_EQ(opener->closings, 1);
}

TEST_F(PrizeShop, MailsGoodsToAWholeAddressAndKeepsItEncrypted) {
    open(600);
    exchange("青花茶具");
    typeBeside("姓名：", "王小明");
    typeBeside("身份证号：", "1101011990010100");
    typeBeside("联系电话：", "13901001234");
    // Two confirmations fail here: the first lacks the address, the second has an identity number
    // of 16 digits. The two digits typed later are added to the field and complete it to 18.
    tap("确定");
    typeBeside("收货地址：", "北京市长安街 1 号");
    tap("确定");
    EXPECT_TRUE(shows("请把资料填写完整"));
    typeBeside("身份证号：", "15");
    pass(3);
    show("prizes-address");
    EXPECT_EQ(requests(command::EXCHANGE_PRODUCT), 0);
    tap("确定");
    settle();

    // This time nothing is typed, so the request checked below shows that the address was kept
    // from the first order.
    exchange("青花茶具");
    tap("确定");
    settle();
    const auto request = server.last<ExchangeProductReq>(command::EXCHANGE_PRODUCT);
    EXPECT_THAT(
        (std::array{request.username(), request.useridcard(), request.usertel(), request.useradress()}),
        ElementsAre("王小明", "110101199001010015", "13901001234", "北京市长安街 1 号"));
    EXPECT_EQ(prizes.find(Prizes::teaSet)->productstock(), 0);
    EXPECT_THAT(engine::files::read((folder() / "settings").string()).value(), Not(HasSubstr("1101011990")));
}

TEST_F(PrizeShop, ShowsOnlyTheWholeAnswerToItsOwnRequest) {
    // The server's own answers are held back, so the pages below are the only ones. Session 7 is
    // not the shop's and shows nothing; the first page of session 1 waits for the one marked as
    // the end; then two rows appear, and a repeated end page adds none.
    server.delay(command::EXCHANGE_PRODUCTS, GamePeer::never);
    open(0);
    const struct {
        int session, product;
        bool isEnd;
        std::ptrdiff_t rowsThen;
    } pages[] = {{7, 0, true, 0}, {1, 1, false, 0}, {1, 2, true, 2}, {1, 2, true, 2}};
    for (const auto& [session, product, isEnd, rowsThen] : pages) {
        QueryExchangeProductListRsp page;
        page.set_returncode(0);
        page.set_sessionid(session);
        page.set_end(isEnd);
        *page.add_products() = prizes.products.at(product);
        server.tell(command::answerTo(command::EXCHANGE_PRODUCTS), page);
        settle();
        EXPECT_EQ(std::ranges::count_if(captions(), [](auto& text) { return text.starts_with("库存"); }),
                  rowsThen);
    }
}

TEST_F(PrizeShop, StaysBelowARunOfTheLotteryAndFollowsItsCost) {
    prizes.draws = {1, 2, 3, 4, 5};
    open(17);
    dynamic_cast<DidodaPurchaseLayer&>(*opener->children().front()).onGoodLuck();
    settle();
    // Five turns at 2 coupons each take 10 of the 17, which leaves the 7 that the shop must show
    // after the lottery has closed.
    for (int turn = 0; turn < 5; ++turn) tap({252, 496});
    tap("开始");
    pressBack();
    ASSERT_TRUE(sees("恭喜您获得以下奖品", 60));
    EXPECT_EQ(std::ranges::count(captions(), "x1"), 5);
    pass(20);
    show("lottery-two-rows");
    tap("确定");
    tap({862, 526});  // the mailing form
    pressBack();
    EXPECT_FALSE(shows("幸运抽奖"));
    EXPECT_THAT(captions(), IsSupersetOf({"我的兑换券", " 7"}));
}

// ---- The lottery -----------------------------------------------------------

class Lottery : public PrizeScreens {
protected:
    void open(int coupons) {
        PrizeScreens::open(
            [](Opener& owner) -> engine::Node* {
                auto* lottery = CTakeChanceLayer::create();
                lottery->setDelegate(&owner);
                return lottery;
            },
            coupons);
    }
    // Each tap asks for one more turn, up to what the coupons and a limit allow: with 7 coupons
    // five taps give 3 turns for 6, with 100 coupons twelve taps give 10 turns for 20.
    void plan(int taps) {
        while (taps-- > 0) tap({252, 496});
    }
    // A lottery still busy with a run ignores 返回, so this closing also proves that the run has
    // ended.
    void expectToClose() {
        tap("返回");
        EXPECT_EQ(opener->closings, 1);
    }
    static constexpr const char* awards = "恭喜您获得以下奖品";
};

TEST_F(Lottery, RunsItsTurnsToTheAwardsAndTheMailingForm) {
    prizes.draws = {Prizes::phoneCard, Prizes::teaSet, Prizes::teaSet};
    open(7);
    plan(5);
    EXPECT_TRUE(shows("次，需要 6 张兑换券"));
    show("lottery");
    tap("开始");
    pass(2);
    show("lottery-running");
    tap("返回");
    EXPECT_EQ(opener->closings, 0);
    ASSERT_TRUE(sees("您的卡号是：8800-1001"));

    ASSERT_TRUE(sees(awards, 30));
    EXPECT_THAT(captions(), IsSupersetOf({"x1", "x2", "恭喜 小明 获得 青花茶具"}));
    pass(20);
    show("lottery-awards");
    EXPECT_EQ(books.coupons, 1);
    EXPECT_EQ(coupons(), 1);
    pressBack();
    EXPECT_TRUE(shows("收货地址："));
    tap({862, 526});
    expectToClose();
}

TEST_F(Lottery, StaysUsableWhenATurnFails) {
    open(100);
    plan(12);
    EXPECT_TRUE(shows("次，需要 20 张兑换券"));
    const std::function<void()> servers[] = {
        [&] { prizes.turnCost = 3; },  // refused
        [&] {
            server.on(command::TRY_LUCK, [&] {
                StartTryLuckRsp noCell;
                noCell.set_returncode(0);
                noCell.set_resultproductid(99);
                server.tell(command::answerTo(command::TRY_LUCK), noCell);
            });
        },
        [&] { server.delay(command::TRY_LUCK, GamePeer::never); },
    };
    for (const auto& misbehave : servers) {
        // What one round sets up is not undone before the next: first a refusal, then a prize
        // number without a cell, then no answer at all, which only a timeout can end.
        misbehave();
        tap("开始");
        EXPECT_TRUE(sees("抽奖没有成功", 15));
        pass(5.1f);
    }
    // Ten turns are planned, yet each round sends one request: a failed turn ends the run and
    // takes no coupons from the client.
    EXPECT_EQ(requests(command::TRY_LUCK), 3);
    EXPECT_EQ(coupons(), 100);
    expectToClose();
}

TEST_F(Lottery, StartsNoTurnWithoutAConnection) {
    prizes.draws = {Prizes::chips};
    open(10);
    plan(1);
    server.hangUp();
    pass(0.3f);
    tap("开始");
    EXPECT_TRUE(shows("正在连接"));
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    pass(0.5f);
    tap("开始");
    ASSERT_TRUE(sees(awards, 40));
    tap({20, 20});
    EXPECT_EQ(coupons(), books.coupons);
    expectToClose();
}

TEST_F(Lottery, EndsARunThatGetsNoList) {
    prizes.draws = {Prizes::chips};
    open(10);
    plan(2);
    server.delay(command::TRY_LUCK_LIST, GamePeer::never);
    tap("开始");
    ASSERT_TRUE(sees(awards, 40));
    tap({20, 20});
    server.delay(command::TRY_LUCK_LIST, 0);
    settle();
    EXPECT_EQ(requests(command::TRY_LUCK_LIST), 3) << "the list that was lost is asked for again";
    expectToClose();
}

// He has paid for the first one, too.
TEST_F(Lottery, ShowsEveryLateResultAndDoesNotGoOnByItself) {
    prizes.draws = {Prizes::chips, Prizes::teaSet};
    open(10);
    plan(3);
    // Answers take 12 seconds, longer than the wait after which a turn counts as failed, so both
    // runs fail first and get their results later. Each result is still awarded, while the third
    // planned turn is not started.
    server.delay(command::TRY_LUCK, 12);
    for (int run = 0; run < 2; ++run) {
        tap("开始");
        ASSERT_TRUE(sees("抽奖没有成功", 11));
    }
    ASSERT_TRUE(sees(awards, 40));
    EXPECT_EQ(std::ranges::count(captions(), "x1"), 2);
    tap({20, 20});
    pass(15);
    EXPECT_EQ(requests(command::TRY_LUCK), 2);
    EXPECT_EQ(coupons(), books.coupons);
    tap({862, 526});  // the mailing form
    expectToClose();
}

TEST_F(Lottery, ATurnThatIsAnsweredAfterItHasClosedIsBookedToo) {
    prizes.draws = {Prizes::chips};
    open(10);
    plan(1);
    server.delay(command::TRY_LUCK, 12);
    tap("开始");
    ASSERT_TRUE(sees("抽奖没有成功", 11));
    expectToClose();
    // The answer comes about 12 seconds after the start, when the lottery is gone; the 2 coupons
    // must still leave the client's amount, 10 to 8.
    pass(3);
    EXPECT_EQ(books.coupons, 8);
    EXPECT_EQ(coupons(), 8);
}

TEST_F(Lottery, TakesAnAnswerOnce) {
    prizes.draws = {Prizes::chips};
    open(10);
    plan(1);
    tap("开始");
    ASSERT_TRUE(sees(awards, 40));
    tap({20, 20});
    StartTryLuckRsp again;
    again.set_returncode(0);
    again.set_resultproductid(Prizes::chips);
    // Nothing was asked for this time: had the answer been booked again, the client's amount would
    // fall from 8 to 6.
    server.tell(command::answerTo(command::TRY_LUCK), again);
    settle();
    EXPECT_EQ(requests(command::TRY_LUCK), 1);
    EXPECT_EQ(coupons(), 8);
    EXPECT_EQ(books.coupons, 8);
    expectToClose();
}

TEST_F(Lottery, ListsTheLatestOtherWinnersThatFit) {
    // The list comes a second late, so the first winner is announced while the prizes are still
    // unknown and must be kept until then.
    server.delay(command::TRY_LUCK_LIST, 1);
    open(0);
    const auto announce = [](std::uint64_t user, const std::string& nickname, int prize) {
        TryLuckNotify news;
        news.set_userid(user);
        news.set_usernick(nickname);
        news.set_productid(prize);
        engine::post(NOTIFICATION_TAKECHANCE_ADDWINNER, NetworkMsgData(news));
    };
    announce(9, "玩家9", Prizes::chips);
    ASSERT_TRUE(sees("玩家9")) << "as soon as the prizes are known";
    for (int user = 10; user < 40; ++user) announce(user, "玩家" + std::to_string(user), Prizes::chips);
    announce(books.id, "小明", Prizes::teaSet);
    announce(7, "路人", 99);
    show("lottery-winners");
    ASSERT_TRUE(shows("玩家39") && shows("玩家38"));
    // New lines enter at the bottom. swapItemPosition() below turns the order round, so the newest
    // is the one pushed out when all lines move up.
    EXPECT_LT(find("玩家39")->position().y, find("玩家38")->position().y);
    EXPECT_FALSE(shows("玩家25") || shows("恭喜 小明") || shows("路人"));

    // As a ticker: the newest line goes to the top, and out of the panel.
    auto& panel = dynamic_cast<CTakeChanceWinnerLayer&>(*find("玩家39")->parent());
    panel.swapItemPosition();
    EXPECT_GT(find("玩家39")->position().y, find("玩家38")->position().y);
    EXPECT_TRUE(panel.isItemWillOutSize(*find("玩家39"), {0, 30}));
    panel.onMoveAllItem();
    panel.removeItemOutSize();
    EXPECT_TRUE(!shows("玩家39") && shows("玩家38"));
}

TEST(LotteryLights, SlowDownOntoThePrizeWithoutALeap) {
    constexpr int centre = 4;
    for (int prize = 0; prize < 9; ++prize) {
        LightWalk walk(prize);
        int frames = 0;
        for (int before = 0; !walk.hasEnded() && ++frames < 600; before = walk.lights()[0]) {
            walk.advance(1 / 60.0f);
            const int now = walk.lights()[0];
            // The lights run on a 3 by 3 grid, where n / 3 is the row and n % 3 the column. A step
            // goes to a neighbour, distance 1, except into the centre, which may be entered
            // diagonally from a corner: from 0 to 4 is 1 + 1 = 2.
            EXPECT_LE(std::abs(now / 3 - before / 3) + std::abs(now % 3 - before % 3), now == centre ? 2 : 1);
        }
        EXPECT_THAT(walk.lights(), testing::Each(prize));
    }
}

TEST(LotteryLights, ComeToRestAlsoWhenAFrameTakesSeveralSteps) {
    for (const float frame : {1 / 6.0f, 1 / 3.0f}) {
        for (int prize = 0; prize < 9; ++prize) {
            LightWalk walk(prize);
            // Frames of a sixth or a third of a second force several steps into one advance(); the
            // walk must still have ended after ten seconds.
            for (float time = 0; time < 10; time += frame) walk.advance(frame);
            EXPECT_TRUE(walk.hasEnded()) << prize << " with frames of " << frame;
        }
    }
}

}  // namespace
