#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

struct RankListItemInfo {
    std::uint64_t userId = 0;
    std::string nick;
    std::int64_t value = 0;
};

struct AwardListItemInfo {
    int itemType = 0;
    std::int64_t itemCount = 0;
};

// One leaderboard in one period.
struct RankListInfo {
    int responseCount = 0;  // boards in the answer that brought this one
    std::int64_t selfValue = 0;
    int selfRanking = 0;
    int beginYear = 0, beginMonth = 0, beginDay = 0;
    int endYear = 0, endMonth = 0, endDay = 0;
    int rewardStatus = 0;                        // 0 none, 1 to collect, 2 collected
    std::array<std::int64_t, 8> rewardAmount{};  // by item type
    int rankLimit = 0;
    std::vector<RankListItemInfo> items;
    std::vector<AwardListItemInfo> awards;  // collected so far
};

// A row of the older leaderboards, which come from a web service.
struct BestListItem {
    int place = 0;
    std::string id;
    std::string nickname;
    std::string value;
};
