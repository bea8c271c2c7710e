#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>
#include <optional>

struct SignInState;

// The four boxes of a month: for so many days in a row, and for all of them.
enum class TabProductdays { fiveDays = 1, tenDays = 2, fifteenDays = 3, wholeMonth = 4 };
inline constexpr std::size_t signInBoxes = 4;

// From 0; a value that names no box counts as the first.
constexpr std::size_t indexOf(TabProductdays box) {
    const auto index = static_cast<std::size_t>(box) - 1;
    return index < signInBoxes ? index : 0;
}

// The server's today; nothing before it has told one that exists.
std::optional<std::chrono::year_month_day> serverDate(const SignInState& state);
std::chrono::year_month_day deviceDate();

// A month of sign-ins as it stands today. Days count from 1.
class SignInMonth {
public:
    // Bit 0 of `signedDays` is the first of the month.
    SignInMonth(std::chrono::year_month_day today, std::uint32_t signedDays);

    int getcalendar() const;  // the weekday of the first; 0 is Sunday
    int GetMonthDays() const;
    int today() const;

    bool isSigned(int day) const;
    bool getCurentdaySigin() const { return isSigned(today()); }
    bool hasUnsignedDay() const;  // up to today
    // Days in a row. Today breaks no run, since it can still be signed.
    int getcontinuousSigindays() const { return runUpTo(getCurentdaySigin() ? today() : today() - 1); }

    // The day on which a box was reached, or will be if no more day is missed;
    // nothing when that is beyond this month.
    std::optional<int> dayOf(TabProductdays box) const;

private:
    int runUpTo(int day) const;

    std::chrono::year_month_day today_;
    std::uint32_t signedDays_;
};
