/*
 * Turns the text of a web leaderboard's answer into rows and finds out more about single rows.
 * read() first checks the answer as a whole and then drops rows that lack a field, so a caller
 * gets either nothing or a list that may be empty. findOwn() and nameColor() both rely on
 * userOf(), which makes a number of the id that read() keeps as text.
 */
#include "WebRanks.h"

#include <algorithm>
#include <charconv>
#include <string>

#include "CDataManager.h"
#include "Json.h"

namespace webRanks {
namespace {

// The services write numbers with quotes or without.
std::optional<std::string> textOf(const Json::Value& row, const char* name) {
    if (!row.isObject()) return {};
    const Json::Value& value = row[name];
    return value.isString() || value.isIntegral() ? std::optional(value.asString()) : std::nullopt;
}

}  // namespace

std::optional<std::vector<BestListItem>> read(std::string_view answer, const Shape& shape) {
    const auto document = json::parse(answer);
    if (!document || json::number(*document, "result") == 0) return {};
    const Json::Value& list = (shape.isNested ? json::object(*document, "data") : *document)["data"];
    if (!list.isArray()) return {};

    std::vector<BestListItem> rows;
    int place = 0;
    for (const Json::Value& row : list) {
        // Counted before the row is checked, so places stay those of the answer: if the second of
        // three rows is dropped, the others keep 1 and 3.
        ++place;
        const auto id = textOf(row, shape.idName), name = textOf(row, "nickname"),
                   value = textOf(row, "value");
        if (id && name && value) rows.push_back({place, *id, *name, *value});
    }
    return rows;
}

std::optional<std::uint64_t> userOf(const BestListItem& row) {
    std::uint64_t user = 0;
    const auto result = std::from_chars(row.id.data(), row.id.data() + row.id.size(), user);
    return result.ec == std::errc() ? std::optional(user) : std::nullopt;
}

const BestListItem* findOwn(const std::vector<BestListItem>& rows) {
    // Ids that are no number become an empty optional, which never equals the player's filled one.
    // The pointer returned is into rows and holds only while that vector is unchanged.
    const auto own = std::ranges::find(rows, std::optional(myId()), userOf);
    return own == rows.end() ? nullptr : &*own;
}

engine::Color nameColor(const BestListItem& row) {
    SuserFullInfo user;
    if (const auto id = userOf(row)) store().GetUserFullInfo(*id, user);
    return user.m_nVipLevel != 0 ? vipName : usualName;
}

}  // namespace webRanks
