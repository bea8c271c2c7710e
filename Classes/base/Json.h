#pragma once

#include <json/json.h>

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Reads what web services and files say. A member of another type than the one
// asked for counts as missing, so that no answer can make the program fail.
namespace json {

// Nothing when the text is no JSON, or far too long for an answer.
std::optional<Json::Value> parse(std::string_view text);

std::string text(const Json::Value& object, const char* name, std::string_view otherwise = "");
std::int64_t number(const Json::Value& object, const char* name, std::int64_t otherwise = 0);

// The list or object of that name; an empty one when there is none.
const Json::Value& list(const Json::Value& object, const char* name);
const Json::Value& object(const Json::Value& parent, const char* name);

}  // namespace json
