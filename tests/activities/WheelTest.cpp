/*
 * Plays the wheel of fortune against a test server whose `house` fixes the cost, the prizes and
 * the next wins. The braking curve is tested by itself first; the other tests spin, close, refuse,
 * disconnect or change accounts. Many end by comparing the lobby with the server's account, which
 * catches an answer booked twice, not at all or to the wrong player. The last two cover the wheel
 * kept between starts and the layout file that places its parts.
 */
#include <cmath>

#include "ActivitiesTest.h"
#include "CA.h"
#include "CWheelGameLayer.h"
#include "Login.h"
#include "Rewards.h"
#include "WheelSpin.h"

using namespace engine;
using Kind = WheelReward::Kind;

namespace {

class Wheel : public ActivitiesTest {
protected:
    WheelBook& house = server.book<WheelBook>();

    std::ptrdiff_t spins() const { return requests(command::START_WHEEL); }
    bool showsWin() const { return shows("恭喜您获得"); }

    // Which prize lies nearest to the pointer, as the eye would tell it.
    static std::size_t sectorAtPointer() {
        const Point pointer = spritesOf("wheel/point.png").at(0)->position();
        const auto& prizes = spritesOf("wheel/circle.png").at(0)->children();
        // World positions take in the turn of the wheel, which the prizes' own positions don't.
        const auto nearest = std::ranges::min_element(prizes, {}, [&](const auto& prize) {
            const Point way = prize->toWorld({}) - pointer;
            return std::hypot(way.x, way.y);
        });
        // The place among the children serves as the sector number, so the prizes must be added in
        // the order of `house.sectors` and before any other child.
        return static_cast<std::size_t>(nearest - prizes.begin());
    }
};

GameServer::RouletteConfig wheelOf(const std::vector<Prize>& sectors) {
    GameServer::RouletteConfig wheel;
    wheel.set_costchips(700);
    for (const auto& [type, count] : sectors) {
        auto& item = *wheel.add_rewarditems();
        item.set_itemtype(type);
        item.set_itemcount(count);
    }
    return wheel;
}

}  // namespace

TEST(WheelSpin, RestsJustBeforeItsTargetWhereverAndHoweverItStarts) {
    for (const float untilBraking : {0.0f, 1.0f, 1.1f, 1.5f, 2.0f}) {
        for (float from = 0; from < 360; from += 47) {
            for (float target = 0; target < 360; target += 3.7f) {
                WheelSpin spin(from, target, untilBraking);
                // One step of 30 seconds, so the resting place must not depend on small frames.
                spin.advance(30);
                ASSERT_TRUE(spin.hasStopped());
                // The signed way still to go, by the shorter side: with the wheel at 358 and the
                // target at 2, 2 - 358 = -356 becomes 4. A positive value means that it stopped
                // short.
                const float early = std::remainder(target - spin.angle(), 360.0f);
                ASSERT_TRUE(early > -0.2f && early < 6.1f) << early << " before " << target;
            }
        }
    }
}

TEST_F(Wheel, StopsOnEveryPrizeAtAnyFrameRate) {
    // Twenty spins at 2000 cost 40,000, so the chips last whatever the prizes are.
    server.player().chips = 100'000;
    open("转盘");
    show("activities-wheel");
    for (const float frame : {1 / 60.0f, 1 / 5.0f}) {
        for (std::size_t sector = 0; sector < wheelSectors; ++sector) {
            house.nextWins = {house.sectors[sector]};
            tap("开始");
            pass(0.3f);
            // Steps by hand because the length of a frame is what is being varied; the limit of 20
            // seconds ends a spin that never stops.
            for (float time = 0; time < 20 && !showsWin(); time += frame) Director::shared().step(frame);
            ASSERT_TRUE(showsWin());
            EXPECT_EQ(sectorAtPointer(), sector) << "with frames of " << frame;
            tap(Point{20, 20});
        }
    }
    EXPECT_EQ(spins(), 20);
    pressBack();
    expectLobbyAgreesWithServer();
}

TEST_F(Wheel, OneTapPaysForOneSpinAndTheWinIsASurprise) {
    house.nextWins = {{0, 20'000}};
    server.delay(command::START_WHEEL, 1);
    open("转盘");
    EXPECT_THAT(captions(), testing::IsSupersetOf(
                                {"50,000", "每转一次需要 2000 金豆", "最高可得 500 兑换券或 100万 金豆"}));
    // Both buttons are tapped twice while one spin is under way. Neither may start another, and
    // the automatic mode must not be left on.
    const Point autoBox = spritesOf("wheel/auto.png").at(0)->worldBox().center();
    for (int twice = 0; twice < 2; ++twice) {
        tap("开始");
        tap(autoBox);
    }
    // 50,000 less the cost of 2000. The 20,000 won are added only with the win, as a higher sum
    // during the spin would give it away.
    ASSERT_TRUE(sees("48,000"));
    tap("开始");
    ASSERT_TRUE(until([&] { return showsWin(); }));
    EXPECT_THAT(captions(), testing::IsSupersetOf({"68,000", "2万", "金豆"}));
    EXPECT_THAT(audio::history(), testing::Contains(testing::HasSubstr("laohuji_win")));
    pass(0.5f);
    show("activities-wheel-win");
    pass(5);
    EXPECT_FALSE(showsWin());
    EXPECT_EQ(spins(), 1);
}

TEST_F(Wheel, GoesOnByItselfUntilTheChipsRunOut) {
    server.player().chips = 3 * house.cost;
    // Vouchers only, so no win adds chips and exactly three spins can be paid. They add 1 + 3 + 20
    // = 24 to the 12 coupons at the start.
    house.nextWins = {{2, 1}, {2, 3}, {2, 20}};
    open("转盘");
    int offers = 0;
    findNode<CWheelGameLayer>()->SetVenue({.onShowFristPay = [&] { ++offers; }});
    tap("自动");
    pass(2);
    show("activities-wheel-auto");
    ASSERT_TRUE(until([&] { return offers > 0; }, 60));
    // Time for a second offer or a fourth spin, neither of which may come.
    pass(10);
    EXPECT_EQ(offers, 1);
    EXPECT_EQ(spins(), 3);
    tap(*spritesOf("wheel/btnclose.png").at(0));
    EXPECT_EQ(server.player().coupons, 12 + 24);
    expectLobbyAgreesWithServer();
}

TEST_F(Wheel, ASpinThatIsRefusedOrNeverAnsweredCostsNothing) {
    open("转盘");
    // Raised after the login, so the client thinks it can pay and only the server refuses.
    house.cost = 1'000'000;
    tap("开始");
    EXPECT_TRUE(sees(refused, 1));

    server.delay(command::START_WHEEL, GamePeer::never);
    tap(*spritesOf("wheel/auto.png").at(0));
    EXPECT_TRUE(sees(unanswered, 10));
    pass(20);
    server.delay(command::START_WHEEL, 0);
    pass(20);
    // The refused and the unanswered request are the only two in all that time.
    EXPECT_EQ(spins(), 2) << "nothing goes on by itself, nor after a late answer";
    EXPECT_TRUE(shows("50,000"));

    server.delay(command::START_WHEEL, GamePeer::never);
    tap("开始");
    server.hangUp();
    pass(1);
    server.delay(command::START_WHEEL, 0);
    house.cost = 2000;
    // Tapped while the connection is down. The spin that counts is the one after the new login.
    tap("开始");
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    tap("开始");
    EXPECT_TRUE(until([&] { return showsWin(); })) << "the end of the connection ends the wait";
    tap(Point{20, 20});
    pressBack();
    EXPECT_FALSE(shows("幸运转盘"));
    expectLobbyAgreesWithServer();
}

TEST_F(Wheel, BooksAnAnswerOnceAlsoWhenTheWheelIsClosed) {
    house.nextWins = {{0, 5000}};
    server.delay(command::START_WHEEL, 1);
    open("转盘");
    // The client must book the cost named in the answer: 50,000 - 3000 + 5000 = 52,000. With its
    // own 2000 it would show 1000 too much.
    house.cost = 3000;  // it was 2000 at the login
    tap("开始");
    pressBack();
    pass(2);
    GameServer::StartRouletteResponse again;
    again.set_returncode(GameServer::enumResultSuccess);
    again.set_costchips(2000);
    again.set_winchips(5000);
    // Nobody asked for this second answer; booking it would add 3000.
    server.tell(command::START_WHEEL, again);
    EXPECT_EQ(server.player().chips, 52'000);
    expectLobbyAgreesWithServer();
}

TEST_F(Wheel, TakesTheAnswersOfOlderServersButNoneToTheAccountBefore) {
    server.addAccount("han_mei", "secret99");
    server.delay(command::START_WHEEL, GamePeer::never);
    GameServer::StartRouletteResponse answer;
    answer.set_returncode(GameServer::enumResultSuccess);
    answer.set_costchips(2000);
    answer.set_winchips(5000);
    open("转盘");
    // The server itself stays silent, so each spin can end only through the answer sent here under
    // the other number. Two gains of 3000 make the 56,000.
    for (const int command : {20079, 20085}) {
        tap("开始");
        server.tell(command, answer);
        ASSERT_TRUE(until([&] { return showsWin(); })) << command;
        tap(Point{20, 20});
    }
    EXPECT_TRUE(shows("56,000"));

    tap("开始");
    pressBack();
    login::withAccount("han_mei", "secret99");
    pass(2);
    // Answers the spin of the first account when the second is logged in, whose chips must not
    // move.
    server.tell(command::START_WHEEL, answer);
    expectLobbyAgreesWithServer();
}

TEST_F(Wheel, OffersChipsToWhoIsOneShort) {
    server.player().chips = house.cost - 1;
    open("转盘");
    tap("开始");
    ASSERT_TRUE(sees("领取礼包", 1));
    show("activities-wheel-offer");
    pressBack();
    EXPECT_FALSE(shows("领取礼包"));

    tap("购买金豆");
    tap("领取礼包");
    pass(0.3f);
    tap("支付宝");
    ASSERT_TRUE(until([&] { return store().m_MyUserInfo.m_llScore > house.cost; }));
    EXPECT_EQ(spins(), 0);
}

TEST_F(Wheel, EndsItsTurnForAPrizeThatIsNotOnIt) {
    // The wheel draws the first `wheelSectors` prizes and leaves out the rest. A win that matches
    // none of them must still be shown, and a win of 0 chips is reported as none.
    house.sectors.resize(30, {7, 777});
    house.nextWins = {{0, 777}, {0, 0}};
    open("转盘");
    EXPECT_EQ(spritesOf("wheel/circle.png").at(0)->children().size(), wheelSectors);
    tap("开始");
    ASSERT_TRUE(until([&] { return showsWin(); }));
    EXPECT_THAT(captions(), testing::Contains("777"));
    pass(2.1f);
    tap("开始");
    EXPECT_TRUE(sees("这次没有中奖", 30));
    EXPECT_FALSE(showsWin());
    pressBack();
    expectLobbyAgreesWithServer();
}

TEST_F(Wheel, IsKeptForTheNextStart) {
    const auto afterRestart = [] {
        CA wheel;
        wheel.GetLocalWheel();
        return wheel;
    };
    // With nothing kept yet there is a full wheel at a cost of 10,000.
    EXPECT_EQ(afterRestart().sectors().size(), wheelSectors);
    EXPECT_EQ(afterRestart().OneWheelCost(), 10'000);

    CA().GetWheel(wheelOf(house.sectors));
    // Replaces the wheel kept just before. The item with count 0 is dropped, so three remain, and
    // the empty wheel that follows must not wipe them out.
    CA().GetWheel(wheelOf({{7, 1}, {0, 5000}, {0, 0}, {2, 3}}));
    CA().GetWheel(wheelOf({}));
    EXPECT_THAT(afterRestart().sectors(),
                testing::ElementsAre(WheelReward{1, Kind::other}, WheelReward{5000, Kind::chips},
                                     WheelReward{3, Kind::vouchers}));
    EXPECT_EQ(afterRestart().OneWheelCost(), 700);
}

TEST_F(Wheel, IsPlacedByItsFileAndStaysShutWithoutIt) {
    startOnline();
    const std::string whole = files::read("gameposition1.dat").value(), file = folder() / "layout.dat";
    const auto openWith = [&](const std::optional<std::string>& text) {
        // Without a text nothing is written, so the first round runs with no file at all.
        if (text) files::write(file, *text);
        CA::createCA(file, true)->GetAllPosition();
        pass(4);
        open("转盘");
    };
    for (const auto& damaged :
         {std::optional<std::string>(), std::optional(whole.substr(0, whole.size() / 2)),
          std::optional("g_Sprite_Wheel_Bg(,0,0)" + whole)}) {
        openWith(damaged);
        EXPECT_TRUE(shows("转盘的文件已损坏"));
        EXPECT_FALSE(findNode<CWheelGameLayer>());
    }
    // The entry in front of the whole text decides the place of the circle.
    openWith("g_Sprite_Wheel_Circle(wheel/circle.png,111,222)" + whole);
    EXPECT_EQ(spritesOf("wheel/circle.png").at(0)->position(), (Point{111, 222}));
}
