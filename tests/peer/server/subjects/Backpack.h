#pragma once

#include <map>
#include <string>

// The phone credit that a player's vouchers have bought.
struct PhoneCredit {
    // No carrier takes credit for it: a moment later the vouchers come back as coupons.
    static constexpr const char* unreachable = "13900000000";

    std::map<std::string, int> yuanByNumber;
};
