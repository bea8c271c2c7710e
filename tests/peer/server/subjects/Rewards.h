#pragma once

#include <chrono>
#include <cstdint>
#include <deque>
#include <optional>
#include <vector>

// A reward: so many of an EnumItemType.
struct Prize {
    int type = 0;
    std::int64_t count = 0;
};

// The day of the house: its clock's, unless a test names another.
struct Today {
    std::optional<std::chrono::year_month_day> named;
    std::chrono::year_month_day date() const;
};

// A player's month. A newcomer has signed in on the four days before today.
struct SignInBook {
    std::optional<std::uint32_t> signedDays;  // bit 0 is the first of the month
    int boxesGiven = 0;                       // bit 0 is the box of five days
    int makeUpsUsed = 0;
    int makeUpsAllowed = 3;
    std::optional<std::chrono::year_month> month;  // that these are about
};

// The wheel of the house.
struct WheelBook {
    std::int64_t cost = 2000;
    std::vector<Prize> sectors = {{0, 1'000'000}, {2, 1},      {0, 100'000}, {0, 500},  {2, 500},
                                  {0, 5000},      {0, 20'000}, {2, 20},      {0, 1000}, {2, 3}};
    std::deque<Prize> nextWins;  // before chance decides again
};
