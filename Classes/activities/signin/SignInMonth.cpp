/*
 * Works out the calendar of one month from a date and a bit mask of signed days. isSigned is the
 * base of it: runUpTo counts back with it, and dayOf walks forward to find where each box falls.
 * Nothing here changes state, so a new SignInMonth is made whenever the date or the mask changes.
 */
#include "SignInMonth.h"

#include "SignIn.h"
#include "engine/Services.h"
#include "localTime.h"

namespace {

constexpr int runsOfBoxes[] = {5, 10, 15};

std::chrono::year_month_day dateOf(int year, int month, int day) {
    return std::chrono::year(year) / month / day;
}

}  // namespace

std::optional<std::chrono::year_month_day> serverDate(const SignInState& state) {
    // The calendar's types would cut a large number down to one that looks right.
    const auto isUpTo = [](int number, int most) { return number >= 1 && number <= most; };
    if (!isUpTo(state.year, 9999) || !isUpTo(state.month, 12) || !isUpTo(state.day, 31)) return {};
    const auto date = dateOf(state.year, state.month, state.day);
    // The ranges above still let through days such as 31 April; ok() turns those down.
    return date.ok() ? std::optional(date) : std::nullopt;
}

std::chrono::year_month_day deviceDate() {
    const std::tm local = localTime();
    return dateOf(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday);
}

SignInMonth::SignInMonth(std::chrono::year_month_day today, std::uint32_t signedDays)
    : today_(today), signedDays_(signedDays) {}

int SignInMonth::getcalendar() const {
    return static_cast<int>(std::chrono::weekday(today_.year() / today_.month() / 1).c_encoding());
}

int SignInMonth::GetMonthDays() const {
    return static_cast<int>(unsigned{(today_.year() / today_.month() / std::chrono::last).day()});
}

int SignInMonth::today() const { return static_cast<int>(unsigned{today_.day()}); }

bool SignInMonth::isSigned(int day) const {
    // The range is tested before the shift, so a day of 0 never shifts by a negative count. Bits
    // for days after today are ignored.
    return day >= 1 && day <= today() && (signedDays_ >> (day - 1) & 1);
}

bool SignInMonth::hasUnsignedDay() const { return runUpTo(today()) < today(); }

int SignInMonth::runUpTo(int day) const {
    int run = 0;
    while (isSigned(day - run)) ++run;
    return run;
}

std::optional<int> SignInMonth::dayOf(TabProductdays box) const {
    // The whole month is handled first because the array has only the three shorter runs.
    const int needed = box == TabProductdays::wholeMonth ? GetMonthDays() : runsOfBoxes[indexOf(box)];
    for (int day = 1, run = 0; day <= GetMonthDays(); ++day) {
        // Today and later days count as signed, and a missed day before today starts the run
        // again. With today the 10th and only the 8th and 9th signed, the run reaches 5 on the
        // 12th. If the 16th was missed and today is the 17th, a month of 30 days leaves 14, so the
        // fifteen-day box gets no day.
        run = day >= today() || isSigned(day) ? run + 1 : 0;
        if (run == needed) return day;
    }
    return {};
}
