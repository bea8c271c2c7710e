#pragma once

#include <array>
#include <string_view>

// The ladder of first payments: the first pack that a player buys at each of
// these prices comes with a gift bag. SuserFullInfo::m_bFirstBuy tells, in this
// order, which he has had.
struct FirstPayment {
    std::string_view price;  // yuan
    int giftChips, signCards, counterDays;
};

inline constexpr std::array<FirstPayment, 4> firstPayments{{
    {"5", 28888, 1, 3},
    {"10", 38888, 3, 7},
    {"30", 88888, 6, 15},
    {"50", 188888, 10, 30},
}};

// The step that the player takes with a pack at this price; null when there is none, or
// he has had it.
const FirstPayment* openStep(std::string_view price);
