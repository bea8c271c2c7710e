#pragma once

#include <array>
#include <cstdint>
#include <vector>

struct SiginGiftTypeAndCount {
    int type = 0;  // 0 chips, 1 loudspeaker messages, 2 coupons
    std::int64_t count = 0;
};

struct SiginshowgiftBagInfo {
    std::vector<SiginGiftTypeAndCount> items;
    int rewardType = 0;
};

enum SignInKind { signInForToday = 1, signInForMissedDay = 2 };  // as the server numbers them

// The month's calendar of daily sign-ins and its four boxes.
struct SignInState {
    std::uint64_t userId = 0;
    int signedDays = 0;      // bit 0 is the first of the month
    int availableBoxes = 0;  // bit 0 is the first box
    int collectedBoxes = 0;
    int makeUpsUsed = 0;
    int makeUpsAllowed = 0;
    int year = 0, month = 0, day = 0;  // the server's today
    std::vector<std::int64_t> dailyRewards;
    std::array<std::vector<SiginshowgiftBagInfo>, 4> boxes;

    std::int64_t lastReward = 0;  // chips of the last sign-in
    std::vector<SiginGiftTypeAndCount> lastBox;
    bool isFirstLoginToday = false;
};
