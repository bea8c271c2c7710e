#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "Ranks.h"
#include "engine/Geometry.h"

// What the older leaderboards have in common, whose lists come from a web service.
namespace webRanks {

// Where an answer has its rows, and what it calls their user ids.
struct Shape {
    const char* idName;
    bool isNested;  // "data" inside "data"
};

// The rows of an answer, without those that are none. Nothing for an answer that
// is refused, can't be read, or has no list.
std::optional<std::vector<BestListItem>> read(std::string_view answer, const Shape& shape);

// Nothing when the row's id is no number.
std::optional<std::uint64_t> userOf(const BestListItem& row);
// The player's own row, or null.
const BestListItem* findOwn(const std::vector<BestListItem>& rows);

inline constexpr engine::Color usualName{138, 210, 255}, vipName{255, 0, 0};
engine::Color nameColor(const BestListItem& row);

}  // namespace webRanks
