/*
 * Drives the monthly sign-in calendar against a test server and checks what the player sees, what
 * is requested and what is paid. One plain test covers the date arithmetic; the others share a
 * fixture whose `book` is the server's record, while `store()` is the client's copy. A test that
 * changes `book` after the calendar is open therefore leaves the client behind, as if the player
 * had signed on another phone. Delays set on the server keep an answer away while the test taps
 * again, closes the calendar or changes the account.
 */
#include <set>

#include "ActivitiesTest.h"
#include "Login.h"
#include "NotificationNames.h"
#include "Rewards.h"
#include "SiginHintLayer.h"
#include "SignInMonth.h"
#include "SignatureLayer.h"

using namespace engine;
using namespace std::chrono_literals;
using std::chrono::August, std::chrono::June, std::chrono::year_month_day;

namespace {

// Sets bits first-1 to last-1, so bit 0 stands for day 1: days(3, 4) is 0b1111 & ~0b11 = 0b1100.
// Both arguments must be at least 1 and last at most 32, or a shift leaves its defined range.
constexpr std::uint32_t days(int first, int last) { return (~0u >> (32 - last)) & (~0u << (first - 1)); }

class SignIn : public ActivitiesTest {
protected:
    // A reference into the account that the server holds at construction; another account, such as
    // han_mei, has a book of its own.
    SignInBook& book = server.player().book<SignInBook>();

    // The server's date and book are set before the calendar opens, so that the status it fetches
    // already holds them.
    void openOn(year_month_day today, std::uint32_t signedDays) {
        server.book<Today>().named = today;
        book.signedDays = signedDays;
        open("签到");
        pass(0.5f);
    }
    // Goes by the text of the labels, so it needs an open calendar. An empty result means that the
    // month shows no such day.
    static std::optional<Point> findDay(int day) {
        for (const auto* number : allOf<AtlasLabel>(*findNode<SignatureLayer>())) {
            if (number->text() == std::to_string(day)) return number->worldBox().center();
        }
        return {};
    }
    // Throws when the day isn't shown, which fails the test rather than giving it a made-up place.
    static Point placeOf(int day) { return findDay(day).value(); }
    static std::size_t ticks() { return spritesOf("quendal/img_Signature_gou.png").size(); }
};

}  // namespace

// The run counts back from today, or from yesterday while today is still unsigned: on the 5th with
// days 1 to 4 signed it is 4. A box not yet reached lies where the run would get to if no further
// day were missed.
TEST(SignInMonth, KnowsWhereTheBoxesStand) {
    using Days = std::array<int, signInBoxes>;  // 0: not in this month
    const struct {
        int today;
        std::uint32_t signedDays;
        int run;
        // On the 7th with day 4 missed, the run is 5, 6, 7. Five days are full on the 9th, ten on
        // the 14th, fifteen on the 19th, and the full month is out of reach, hence 0. On the 9th
        // with days 1 to 6 signed, the first box stays at day 5, while ten days counted anew from
        // the 9th end on the 18th. On the 24th the bits of later days don't count, so the run is
        // 3.
        Days boxes;
    } cases[] = {
        {1, 0, 0, {5, 10, 15, 30}},
        {5, days(1, 4), 4, {5, 10, 15, 30}},
        {5, days(1, 5), 5, {5, 10, 15, 30}},
        {7, days(1, 3) | days(5, 7), 3, {9, 14, 19, 0}},
        {9, days(1, 6), 0, {5, 18, 23, 0}},
        {24, days(22, 31), 3, {26, 0, 0, 0}},
        {30, days(1, 30), 30, {5, 10, 15, 30}},
    };
    for (const auto& expected : cases) {
        const SignInMonth month(2026y / June / expected.today, expected.signedDays);
        Days boxes;
        for (std::size_t i = 0; i < boxes.size(); ++i) {
            // The boxes are numbered from 1, the array from 0.
            boxes[i] = month.dayOf(static_cast<TabProductdays>(i + 1)).value_or(0);
        }
        EXPECT_EQ(boxes, expected.boxes) << expected.today;
        EXPECT_EQ(month.getcontinuousSigindays(), expected.run) << expected.today;
    }
}

// These years have every length of a month beginning on every weekday.
TEST_F(SignIn, PutsEveryDayUnderItsWeekday) {
    open("签到");
    std::set<std::pair<int, int>> shapes;
    for (int year = 2076, weekday = 3; year <= 2104; ++year) {  // 2076 begins on a Wednesday
        // The test for 2100 is all the century rule needs between 2076 and 2104.
        const int february = year % 4 == 0 && year != 2100 ? 29 : 28;
        int month = 0;
        for (const int length : {31, february, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31}) {
            store().m_SignIn.year = year;
            store().m_SignIn.month = ++month;
            // `emplace` stands first so that each shape is recorded even in 2100. That year is
            // drawn in full because its February has 28 days although 2100 divides by 4.
            if (shapes.emplace(length, weekday).second || year == 2100) {
                post(NOTIFICATION_SIGIN_SUCCUEED_UPDATA);
                // `cell` counts from the Sunday of the first row. In a month that begins on a
                // Wednesday, day 1 is cell 3 at x = 102 + 73 * 3 = 321, and day 5 is cell 7, the
                // first column of the second row, at y = 879 - 44 = 835.
                for (int day = 1, cell = weekday; day <= length; ++day, ++cell) {
                    ASSERT_NEAR(placeOf(day).x, 102 + 73 * (cell % 7), 0.1)
                        << year << '-' << month << '-' << day;
                    ASSERT_NEAR(placeOf(day).y, 879 - 44 * (cell / 7), 0.1)
                        << year << '-' << month << '-' << day;
                }
                // The same layer is redrawn for month after month, so a label left from a longer
                // month would show up here.
                EXPECT_FALSE(findDay(length + 1));
            }
            weekday = (weekday + length) % 7;
        }
    }
    // Four lengths by seven weekdays make 28 pairs. The leap Februaries of 2092 and 2104 both
    // begin on a Friday, which leaves 27.
    EXPECT_GE(shapes.size(), 27u);
}

TEST_F(SignIn, SignsMakesUpADayAndOpensABox) {
    // Days 10 and 11 give the run of 2, and signing the 12th makes it 3. The card then fills the
    // 9th, the nearest gap, which joins 7 and 8 to the rest: 6 days, enough for the first box.
    openOn(2026y / August / 12, days(3, 4) | days(7, 8) | days(10, 11));
    ASSERT_TRUE(sees("未达成"));
    EXPECT_THAT(captions(),
                testing::IsSupersetOf({"2天", "888", "今天签到可得 500 金豆\n明天可得 500 金豆"}));
    show("activities-sign-in");

    tap("今日签到");
    tap("今日签到");
    ASSERT_TRUE(sees("签到成功，获得 500 金豆"));
    EXPECT_EQ(ticks(), 6u) << "the ring comes first";
    ASSERT_TRUE(sees("3天"));
    EXPECT_EQ(requests(command::SIGN_IN), 1);
    EXPECT_EQ(ticks(), 7u);

    clicks = 2;  // costs one card all the same
    tap("补签");
    clicks = 1;
    ASSERT_TRUE(sees("6天"));
    EXPECT_TRUE(shows("补签卡 1 张\n本月还能补签 2 次"));
    pass(3.1f);
    tap(*spritesOf("quendal/backpack_coupon.png").at(0));
    EXPECT_TRUE(shows("可以兑换各种奖品"));
    show("activities-sign-in-box");
    tap("领取");
    EXPECT_FALSE(shows("可以兑换各种奖品"));
    ASSERT_TRUE(sees("已领取"));
    EXPECT_TRUE(shows("恭喜您获得 888 金豆"));

    pressBack();
    // Today and the made-up day pay 500 each, the box 888.
    EXPECT_EQ(server.player().chips, 50'000 + 2 * 500 + 888);
    expectLobbyAgreesWithServer();
}

// 今日签到 and 补签 lie at the same place.
TEST_F(SignIn, ManyQuickClicksSpendNoCardForTodayAndOneForAMissedDay) {
    openOn(2026y / August / 12, days(3, 4));
    server.delay(command::SIGN_IN, 1);
    // The number is what must be left after each round: signing today leaves both cards, the
    // missed day takes one. Twenty clicks 0.2 seconds apart last 4 seconds, well past the answer
    // after 1 second, so the later ones fall on the button when its caption has changed.
    for (const int cards : {2, 1}) {
        const Point button = find(cards == 2 ? "今日签到" : "补签")->worldBox().center();
        for (int click = 0; click < 20; ++click) {
            drag(button, button, 0);
            pass(0.2f);
        }
        EXPECT_EQ(server.player().signCards, cards);
        pass(1);
    }
}

TEST_F(SignIn, ASlowSecondClickForTodaySpendsNoCard) {
    openOn(2026y / August / 12, days(3, 4));
    const Point button = find("今日签到")->worldBox().center();
    tap(button);
    ASSERT_TRUE(sees("补签"));
    // Clicks the remembered place, since the caption that was tapped before is gone by now.
    drag(button, button, 0);
    pass(1);
    EXPECT_EQ(server.player().signCards, 2);
}

TEST_F(SignIn, NorDoesItSpendASecondOneForAMissedDay) {
    // Days 1 to 4 are all missed, so a second click would always find another day to spend a card
    // on.
    openOn(2026y / August / 12, days(5, 12));
    const Point button = find("补签")->worldBox().center();
    // Up to 0.6 seconds after the first tap a click is taken for part of it; at 0.8 seconds it is
    // a wish of its own and spends the second card.
    for (const auto& [pause, cardsLeft] : {std::pair{0.4f, 1}, {0.6f, 1}, {0.8f, 0}}) {
        // Both sides are reset, because the client judges by its own copy and the server by its
        // book.
        server.player().signCards = store().m_MyUserInfo.m_nSignCardCount = 2;
        book.makeUpsUsed = store().m_SignIn.makeUpsUsed = 0;
        tap(button);
        pass(pause);
        drag(button, button, 0);
        pass(1);
        EXPECT_EQ(server.player().signCards, cardsLeft) << pause;
    }
}

TEST_F(SignIn, SaysWhyNoDayCanBeMadeUp) {
    openOn(2026y / August / 3, days(1, 3));
    tap("补签");
    EXPECT_TRUE(shows("您没有漏签"));

    // Only the client's copy is changed. Both reasons are found there, which is why no request
    // goes out.
    store().m_SignIn.signedDays = days(3, 3);
    store().m_SignIn.makeUpsUsed = 3;
    tap("补签");
    EXPECT_TRUE(shows("本月的补签次数已经用完"));
    pass(1);
    EXPECT_EQ(requests(command::SIGN_IN), 0);
}

TEST_F(SignIn, OffersCardsToWhoHasNone) {
    server.player().signCards = 0;
    openOn(2026y / August / 3, days(3, 3));
    store().m_bHasAlipay = true;
    tap("补签");
    pass(1.5f);
    show("activities-sign-in-cards");
    tap("马上购买");
    ASSERT_TRUE(sees("补签卡 5 张\n"));
    EXPECT_FALSE(shows("马上购买"));
    pass(4);
    tap("补签");
    // Day 2 is made up beside the signed day 3, so the run is 2.
    EXPECT_TRUE(sees("2天"));
}

// While the new account's status is 4 seconds away, no tick may show, least of all the eleven of
// the account before. The two that come later are days 9 and 10.
TEST_F(SignIn, ShowsNothingOfTheAccountBeforeAndTakesALateCalendar) {
    server.addAccount("han_mei", "secret99").book<SignInBook>().signedDays = days(9, 10);
    openOn(2026y / August / 12, days(1, 11));
    pressBack();
    server.delay(command::SIGN_IN_STATUS, 4);
    login::withAccount("han_mei", "secret99");
    pass(1);
    open("签到");
    EXPECT_EQ(ticks(), 0u);
    ASSERT_TRUE(sees("未达成"));
    EXPECT_EQ(ticks(), 2u);
}

TEST_F(SignIn, AClaimIsAwaitedUnderEveryTab) {
    openOn(2026y / August / 6, days(1, 5));
    // The client still believes the box can be had, so its claim goes out and is refused. The taps
    // under the other tabs must not send a second one meanwhile.
    book.boxesGiven = 1;  // on another phone
    server.delay(command::SIGN_IN_BOX, 2);
    ASSERT_TRUE(sees("领取"));
    for (const char* button : {"领取", "10 天奖励"}) tap(button);
    tap(Point{110, 384});  // the first tab again
    for (const char* button : {"领取", "满月奖励"}) tap(button);
    EXPECT_TRUE(sees(refused, 3));
    EXPECT_EQ(requests(command::SIGN_IN_BOX), 1);
}

TEST_F(SignIn, AClaimMarksItsOwnBoxOnly) {
    server.delay(command::SIGN_IN_BOX, 2);
    // Ten days in a row fill both the 5 and the 10 day box, so a claim booked to the tab in view
    // instead of the one it was made for would show.
    openOn(2026y / August / 10, days(1, 10));
    tap("10 天奖励");
    pass(1.5f);
    EXPECT_TRUE(shows("1888")) << "the first tab doesn't push the chosen one aside";
    tap("领取");
    tap("5 天奖励");
    ASSERT_TRUE(sees("恭喜您获得 1888 金豆"));
    EXPECT_FALSE(shows("已领取"));
    tap("10 天奖励");
    EXPECT_TRUE(shows("已领取"));
}

TEST_F(SignIn, TellsOfRefusalAndSilenceAndBooksNothing) {
    openOn(2026y / August / 6, days(1, 5));
    // Set after opening, so the client offers a day and a box that the server has already given.
    book.signedDays = days(1, 6);  // on another phone
    book.boxesGiven = 1;
    for (const char* button : {"今日签到", "领取"}) {
        pass(4);
        tap(button);
        EXPECT_TRUE(sees(refused, 1)) << button;
    }
    server.delay(command::SIGN_IN, GamePeer::never);
    tap("今日签到");
    EXPECT_TRUE(sees(unanswered, 10));
    // Still the five days from the start: neither the refusal nor the silence may leave a tick
    // behind.
    EXPECT_EQ(ticks(), 5u);
    EXPECT_FALSE(shows("已领取"));
    tap(*spritesOf("quendal/bn_Signature_Close_s01.png").at(0));
    EXPECT_FALSE(shows("每日签到"));
    expectLobbyAgreesWithServer();
}

TEST_F(SignIn, TheDaysFirstLoginOpensNoSecondCalendar) {
    server.greetsFirstLogin = true;
    server.delay(command::SIGN_IN_STATUS, 3);
    startOnline();
    ASSERT_TRUE(sees("领取"));
    tap("领取");
    tap("签到");
    // The weak handle goes empty if the layer is destroyed, so the last check proves that the late
    // status filled this calendar and didn't replace it.
    const Weak<SignatureLayer> calendar = findNode<SignatureLayer>();
    ASSERT_TRUE(calendar);
    ASSERT_TRUE(sees("未达成"));
    EXPECT_TRUE(calendar);
}

TEST_F(SignIn, IsAwaitedByTheNextCalendarToo) {
    server.delay(command::SIGN_IN, 3);
    openOn(2026y / August / 12, days(1, 9));
    tap("今日签到");
    pressBack();
    tap("签到");
    tap("今日签到");
    ASSERT_TRUE(sees("补签"));
    tap("补签");
    EXPECT_FALSE(sees(refused, 4));
    // One request for today, though it was tapped in two calendars, and one for the missed day.
    EXPECT_EQ(requests(command::SIGN_IN), 2);
    EXPECT_EQ(book.makeUpsUsed, 1);
    pressBack();
    expectLobbyAgreesWithServer();
}

// Else he would hear of a second one for today when he waits for a missed day.
TEST_F(SignIn, AsksOnceAlsoWhenTheAnswerIsLate) {
    openOn(2026y / August / 12, days(1, 9));
    server.delay(command::SIGN_IN, 9);
    // The first tap runs into the time limit before the answer, due after 9 seconds. The second
    // finds the request still out and is served by that same answer.
    for (const char* tip : {unanswered, "签到成功"}) {
        tap("今日签到");
        ASSERT_TRUE(sees(tip, 9));
    }
    pass(4);
    tap("补签");
    EXPECT_FALSE(sees(refused, 7));
    // The make-up answer also takes 9 seconds: later than the 7 that were just watched, within the
    // 14 that both waits make together.
    ASSERT_TRUE(sees("签到成功", 7));
    EXPECT_EQ(requests(command::SIGN_IN), 2);
    pressBack();
    expectLobbyAgreesWithServer();
}

TEST_F(SignIn, ALineThatHangsCostsOneCard) {
    // Days 1 and 2 are missed, so each of the three taps would have a day or a card to use up if
    // it were sent.
    openOn(2026y / August / 12, days(3, 12));
    server.lineDelay = 20;
    for (int i = 0; i < 3; ++i) {
        pass(9);
        tap("补签");
    }
    server.lineDelay = 0;
    // Waiting for the logout first matters: the player is still logged in here, and the second
    // wait alone would end at once.
    ASSERT_TRUE(until([] { return !store().m_bLoggedIn; }));
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    pass(1);
    EXPECT_EQ(requests(command::SIGN_IN), 1);
    EXPECT_TRUE(shows("补签卡 1 张"));
    pressBack();
    expectLobbyAgreesWithServer();
}

TEST_F(SignIn, ARefusalIsNotReadAsTheAnswerToTheNextWish) {
    server.delay(command::SIGN_IN, 3);
    openOn(2026y / August / 12, days(1, 9));
    tap("今日签到");
    // Today is signed in the server's book while the first wish is still out. The new calendar
    // therefore offers a missed day, and the fate of the old wish must not be reported for it.
    book.signedDays = days(3, 12);  // on another phone
    pressBack();
    tap("签到");
    ASSERT_TRUE(sees("补签"));
    tap("补签");
    EXPECT_FALSE(sees(refused, 5));
    EXPECT_EQ(book.makeUpsUsed, 1);
}

TEST_F(SignIn, TakesTheNewDayAfterMidnight) {
    openOn(2026y / August / 31, days(1, 31));
    server.book<Today>().named = 2026y / std::chrono::September / 1;
    // The new month has no signed days yet; the single tick at the end is 1 September.
    book.signedDays = 0;
    pressBack();
    open("签到");
    ASSERT_TRUE(sees("今日签到"));
    tap("今日签到");
    ASSERT_TRUE(sees("签到成功"));
    pass(1);
    EXPECT_EQ(ticks(), 1u);
    EXPECT_FALSE(shows("今日签到"));
}

TEST_F(SignIn, ConnectsAgainAlsoWhereTheDeviceIsADayBehind) {
    openOn(2023y / std::chrono::November / 15, days(1, 14));
    server.hangUp();
    pass(1);
    tap("今日签到");
    EXPECT_TRUE(sees("正在连接"));
}

TEST_F(SignIn, ShowsTheDevicesMonthWithoutASoundCalendar) {
    startOnline();
    pass(1);
    server.delay(command::SIGN_IN_STATUS, GamePeer::never);
    // Month 0 and day 257 are no date, though 257 cut to eight bits would be 1 and look sound. The
    // calendar must then fall back on the device's clock.
    store().m_SignIn = {.year = 2026, .month = 0, .day = 257};
    open("签到");
    EXPECT_TRUE(shows("还没有取到签到记录"));
    EXPECT_NEAR(placeOf(1).x, 102 + 73 * 3, 0.1) << "November 2023 begins on a Wednesday";
    pass(1.5f);
    post(NOTIFICATION_SIGIN_REWARD_UPDATA);
    EXPECT_FALSE(shows("未达成")) << "nothing is known of the boxes";
}

TEST_F(SignIn, ABoxShowsThreeThingsAtMostAndNoneAfterALoudspeaker) {
    open("签到");
    pass(0.5f);
    // The pairs are kind and amount. The fourth thing is left out for want of room; in the next
    // box the loudspeaker, kind 1, hides itself and whatever follows it.
    store().m_SignIn.boxes[2] = {{{{0, 111}, {2, 222}, {0, 333}, {2, 444}}}};
    store().m_SignIn.boxes[3] = {{{{0, 555}, {1, 666}, {2, 777}}}};
    tap("15 天奖励");
    EXPECT_TRUE(shows("333"));
    EXPECT_FALSE(shows("444"));
    show("activities-sign-in-three");
    tap("满月奖励");
    EXPECT_TRUE(shows("555"));
    EXPECT_FALSE(shows("666") || shows("777"));
}

TEST_F(SignIn, TheHintTakesOnlyTheTouchesThatFallOnIt) {
    startOnline();
    const Point entry = find("签到")->worldBox().center();
    auto* hint = SiginHintLayer::create();
    // Puts the entry 40 by 30 inside the hint. The same point is tapped both times, and only the
    // hint's place decides who gets the touch.
    hint->setPosition(entry - Point{40, 30});
    Director::shared().scene()->addChild(hint);
    show("activities-sign-in-hint");
    tap(entry);
    EXPECT_FALSE(shows("每日签到"));
    hint->setPosition({});
    tap(entry);
    EXPECT_TRUE(shows("每日签到"));
}
