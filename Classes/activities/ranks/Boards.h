#pragma once

#include <string_view>

#include "Ranks.h"

// The game server's six leaderboards, numbered from 1.
namespace boards {

inline constexpr int count = 6;
inline constexpr std::string_view font = "黑体";

enum class Period { current = 0, last = 1 };
enum RewardStatus { noReward = 0, rewardWaits = 1, rewardClaimed = 2 };

// The strip of boards is a ring: 0 is the sixth again, 7 the first.
constexpr int boardOf(int id) { return ((id - 1) % count + count) % count + 1; }
// The others run for ever, and pay no rewards.
constexpr bool hasPeriods(int board) { return board >= 1 && board <= 3; }

// All zeros as long as the server hasn't told.
const RankListInfo& record(int board, Period period);
bool isRewardWaiting(int board);

// The picture of what a board counts: wins, money or chips.
std::string_view unitIcon(int board);

}  // namespace boards
