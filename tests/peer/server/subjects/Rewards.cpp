// The sign-in calendar and the wheel.

#include "Rewards.h"

#include <algorithm>
#include <array>

#include "GamePeer.h"
#include "Subjects.h"
#include "engine/Services.h"

using namespace GameServer;
using namespace command;
namespace chrono = std::chrono;

namespace {

// Pays rewards for daily sign-ins and for spins of a wheel. The sign-in half works on the
// SignInBook and reaches it through calendar, which turns it to the current month first; signDay
// sets a day's bit, openBoxes works out from those bits which boxes are due, and openBox pays one
// and marks it as given. The wheel half takes its cost and sectors from the WheelBook, draws a
// prize and pays it in spin. Both answer a refused request too, with a result other than 0.
void fill(ItemPair& item, const Prize& prize) {
    item.set_itemtype(prize.type);
    item.set_itemcount(prize.count);
}

// ---- Signing in ------------------------------------------------------------

constexpr int chipsToday = 500, chipsTomorrow = 500;
constexpr int forToday = 1, forMissedDay = 2;

struct Box {
    unsigned run;  // days in a row; 0: the whole month
    std::array<Prize, 2> prizes;
};
// The order counts: the box at index 0 has bit 1 in the masks and reward type 1 in the messages,
// the last one bit 8 and type 4.
constexpr Box boxes[] = {
    {5, {{{enumItemTypeChips, 888}, {enumItemTypeCoupon, 2}}}},
    {10, {{{enumItemTypeChips, 1888}, {enumItemTypeCoupon, 5}}}},
    {15, {{{enumItemTypeChips, 3888}, {enumItemTypeCoupon, 10}}}},
    {0, {{{enumItemTypeChips, 6888}, {enumItemTypeCoupon, 30}}}},
};

// Days count from 1: day 15 is 1 << 14. Day 0 would shift by a huge number, so callers must stop
// before it.
constexpr std::uint32_t bitOf(unsigned day) { return 1u << (day - 1); }
unsigned today(GamePeer& server) { return unsigned{server.book<Today>().date().day()}; }

// The player's book, turned to this month.
SignInBook& calendar(GamePeer& server) {
    const auto date = server.book<Today>().date();
    auto& book = server.player().book<SignInBook>();
    // A new month starts with an empty record and fresh counts. The days are set to 0 rather than
    // left unset, or the newcomer's days below would be given again.
    if (book.month && *book.month != date.year() / date.month()) book = {.signedDays = 0};
    book.month = date.year() / date.month();
    if (!book.signedDays) {
        // On the 15th the first mask has days 1 to 14, and shifted by four it has days 1 to 10,
        // which leaves 11 to 14. On the 3rd just days 1 and 2 are left.
        const std::uint32_t before = bitOf(today(server)) - 1;
        book.signedDays = before & ~(before >> 4);
    }
    return book;
}

// Reached and not yet given.
int openBoxes(GamePeer& server) {
    const SignInBook& book = calendar(server);
    const unsigned days = unsigned{(*book.month / chrono::last).day()};
    unsigned run = 0, longest = 0;
    for (unsigned day = 1; day <= days; ++day) {
        // A missed day starts the run again at 0; the longest run of the month counts, even if it
        // is over.
        run = *book.signedDays & bitOf(day) ? run + 1 : 0;
        longest = std::max(longest, run);
    }
    int reached = 0, bit = 1;
    for (const Box& box : boxes) {
        // The last box has run 0 and needs every day of the month, so 30 in November.
        if (longest >= (box.run ? box.run : days)) reached |= bit;
        bit <<= 1;
    }
    return reached & ~book.boxesGiven;
}

SignInStatus statusOf(GamePeer& server) {
    const SignInBook& book = calendar(server);
    SignInStatus status;
    status.set_userid(server.player().id);
    status.set_signinrecord(static_cast<std::int32_t>(*book.signedDays));
    status.set_rewardavailablestatus(openBoxes(server));
    status.set_rewardgivenstatus(book.boxesGiven);
    status.set_additionalsignintimes(book.makeUpsUsed);
    status.set_maxadditionalsignintimes(book.makeUpsAllowed);
    status.set_currentyear(int{book.month->year()});
    status.set_currentmonth(static_cast<int>(unsigned{book.month->month()}));
    status.set_currentday(static_cast<int>(today(server)));
    return status;
}

void tellCalendar(GamePeer& server) {
    QuerySignInStatusResponse answer;
    answer.set_result(0);
    *answer.mutable_signinstatus() = statusOf(server);
    answer.set_signcardcount(server.player().signCards);
    answer.add_dailysigninreward(chipsToday);
    answer.add_dailysigninreward(chipsTomorrow);
    for (const Box& box : boxes) {
        auto& info = *answer.add_signinrewardinfo();
        info.set_rewardtype(answer.signinrewardinfo_size());
        for (const Prize& prize : box.prizes) fill(*info.add_rewarditem(), prize);
    }
    server.tell(answerTo(SIGN_IN_STATUS), answer);
}

// Today, or with a card the latest day that was missed.
bool signDay(GamePeer& server, int kind) {
    SignInBook& book = calendar(server);
    unsigned day = today(server);
    if (kind == forMissedDay) {
        // Goes back from yesterday over the signed days. On the 15th with 11 to 14 signed it stops
        // at 10, which then makes a run of five; at 0 no day was missed.
        do --day;
        while (day > 0 && *book.signedDays & bitOf(day));
        if (day == 0 || server.player().signCards < 1 || book.makeUpsUsed >= book.makeUpsAllowed)
            return false;
        --server.player().signCards;
        ++book.makeUpsUsed;
    } else if (kind != forToday || *book.signedDays & bitOf(day)) {
        return false;
    }
    *book.signedDays |= bitOf(day);
    return true;
}

void signIn(GamePeer& server, const SignInRequest& request) {
    Account& player = server.player();
    const bool isSigned = request.userid() == player.id && signDay(server, request.signintype());
    SignInResponse answer;
    answer.set_result(!isSigned);
    answer.set_userid(player.id);
    if (isSigned) {
        player.chips += chipsToday;
        answer.set_rewardchips(chipsToday);
        answer.set_finalchips(static_cast<std::int32_t>(player.chips));
        *answer.mutable_signinstatus() = statusOf(server);
        answer.set_signcardcount(player.signCards);
    }
    server.tell(answerTo(SIGN_IN), answer);
}

void openBox(GamePeer& server, const GetSignInRewardRequest& request) {
    Account& player = server.player();
    const int index = request.rewardtype() - 1;
    // The range test has to come before the shift. Type 2 asks for index 1, the box of ten days.
    const bool isOpen = request.userid() == player.id && index >= 0 && index < std::ssize(boxes) &&
                        openBoxes(server) >> index & 1;
    GetSignInRewardResponse answer;
    answer.set_result(!isOpen);
    answer.set_userid(player.id);
    answer.set_rewardtype(request.rewardtype());
    if (isOpen) {
        // Marked before the status is read again below, so that the answer no longer offers this
        // box.
        calendar(server).boxesGiven |= 1 << index;
        // The answer tells what he has now, not what he got.
        for (const auto& [type, count] : boxes[index].prizes) {
            fill(*answer.add_rewarditem(), {type, player.give(type, count)});
        }
        answer.set_newrewardavailablestatus(openBoxes(server));
        answer.set_newrewardgivenstatus(calendar(server).boxesGiven);
    }
    server.tell(answerTo(SIGN_IN_BOX), answer);
}

// ---- The wheel -------------------------------------------------------------

void tellWheel(GamePeer& server) {
    const auto& wheel = server.book<WheelBook>();
    RouletteConfig answer;
    answer.set_costchips(wheel.cost);
    for (const Prize& prize : wheel.sectors) fill(*answer.add_rewarditems(), prize);
    server.tell(WHEEL, answer);
}

// The smaller of two draws, so that the great prizes are rare.
Prize draw(WheelBook& wheel) {
    if (!wheel.nextWins.empty()) {
        const Prize named = wheel.nextWins.front();
        wheel.nextWins.pop_front();
        return named;
    }
    if (wheel.sectors.empty()) return {};
    const auto any = [&] {
        return wheel.sectors.at(engine::chance::number(0, static_cast<int>(wheel.sectors.size()) - 1));
    };
    // The counts are compared without regard to type, so 20 of one kind is drawn rather than 5000
    // of another. The sector with the highest count wins just when both draws hit it.
    return std::ranges::min({any(), any()}, {}, &Prize::count);
}

void spin(GamePeer& server, const StartRouletteRequest& request) {
    Account& player = server.player();
    auto& wheel = server.book<WheelBook>();
    const bool isPaid = request.userid() == player.id && player.chips >= wheel.cost;
    // A refused spin draws nothing, so it doesn't use up a prize waiting in nextWins.
    const Prize win = isPaid ? draw(wheel) : Prize{};
    if (isPaid) {
        player.chips -= wheel.cost;
        player.give(win.type, win.count);
    }
    StartRouletteResponse answer;
    answer.set_returncode(static_cast<EnumResult>(!isPaid));
    answer.set_userid(player.id);
    answer.set_costchips(wheel.cost);
    answer.set_winchips(win.type == enumItemTypeChips ? win.count : 0);
    answer.set_wincoupons(win.type == enumItemTypeCoupon ? static_cast<int>(win.count) : 0);
    server.tell(START_WHEEL, answer);
}

}  // namespace

// Cuts the clock's seconds down to a whole day in UTC, which is the date unless one was named.
chrono::year_month_day Today::date() const {
    return named.value_or(
        chrono::floor<chrono::days>(chrono::sys_seconds(chrono::seconds(engine::clock::wallTime()))));
}

void serveRewards(GamePeer& server) {
    server.on(SIGN_IN_STATUS, [&server] { tellCalendar(server); });
    server.on(SIGN_IN, signIn);
    server.on(SIGN_IN_BOX, openBox);
    server.on(WHEEL, [&server] { tellWheel(server); });
    server.on(START_WHEEL, spin);
}
