/*
 * Asks the web service for categories or for the things in one of them, and turns the JSON into
 * rows. Both queries build their address with addressOf, let hasRows judge the answer, and pass on
 * either the rows or nullopt. An empty data array is a good answer and gives an empty vector,
 * which the caller can tell from a failure.
 */
#include "StuffCatalog.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

#include "Format.h"
#include "SettingsKeys.h"
#include "Web.h"

namespace {

// This service writes its numbers as texts.
std::int64_t numberIn(const Json::Value& row, const char* name) {
    // strtoll stops at the first character that does not belong to a number: "12abc" gives 12, and
    // a text without digits gives 0.
    return std::strtoll(json::text(row, name).c_str(), nullptr, 10);
}

// Clamps instead of cutting bits off: "3000000000" becomes 2147483647 and not a negative id.
std::int32_t idIn(const Json::Value& row, const char* name) {
    using Limits = std::numeric_limits<std::int32_t>;
    return static_cast<std::int32_t>(
        std::clamp<std::int64_t>(numberIn(row, name), Limits::min(), Limits::max()));
}

bool hasRows(const std::optional<Json::Value>& answer) {
    // Looking up a member by name is only allowed on an object, so the kind of value is checked
    // first.
    if (!answer || !answer->isObject()) return false;
    // Either a nonzero number or a JSON true counts as granted.
    const bool isGranted = json::number(*answer, "result") != 0 || (*answer)["result"] == true;
    return isGranted && (*answer)["data"].isArray();
}

std::string addressOf(StuffType type, const std::string& list) {
    return web::address(SERVICE_WEB, (type == StuffType::property ? "/api/property_" : "/api/gift_") + list);
}

}  // namespace

void queryStuffCatalog(StuffType type, engine::Object* target, TakeRows<StuffCatalog> done) {
    web::getJson(addressOf(type, "type"), target, [done = std::move(done)](const auto& answer) {
        if (!hasRows(answer)) return done(std::nullopt);
        std::vector<StuffCatalog> rows;
        for (const Json::Value& row : json::list(*answer, "data")) {
            rows.push_back({idIn(row, "id"), json::text(row, "pic"), json::text(row, "type")});
        }
        done(std::move(rows));
    });
}

void queryStuff(StuffType type, std::int32_t category, engine::Object* target, TakeRows<StuffOnSale> done) {
    const std::string address = addressOf(type, format("list?type=%ld", category));
    // The type and the category are captured by value, because the answer is handled after this
    // call has returned.
    web::getJson(address, target, [=, done = std::move(done)](const auto& answer) {
        // A list of props names its category once, one of gifts in every row.
        const bool areProps = type == StuffType::property;
        // A prop list of another category counts as a failure: when 3 was asked for, a list that
        // names 5 gives nullopt. Gift rows are not compared and keep the category they name.
        if (!hasRows(answer) || (areProps && idIn(*answer, "type") != category)) return done(std::nullopt);
        std::vector<StuffOnSale> rows;
        for (const Json::Value& row : json::list(*answer, "data")) {
            rows.push_back({idIn(row, "id"), json::text(row, "des"), numberIn(row, "price"),
                            json::text(row, "pic"), areProps ? category : idIn(row, "type")});
        }
        done(std::move(rows));
    });
}
