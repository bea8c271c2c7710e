#include "Json.h"

#include <algorithm>
#include <memory>

namespace json {
namespace {

// Far more than any real answer. A long list of nothing takes seconds and gigabytes to read.
constexpr std::size_t mostBytes = 1 << 20;
constexpr std::ptrdiff_t mostCommas = 10'000;

// The member of that name; a null value when there is none.
const Json::Value& member(const Json::Value& object, const char* name) {
    return object.isObject() ? object[name] : Json::Value::nullSingleton();
}

}  // namespace

std::optional<Json::Value> parse(std::string_view text) {
    if (text.size() > mostBytes || std::ranges::count(text, ',') > mostCommas) return {};
    const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    Json::Value value;
    try {
        if (reader->parse(text.data(), text.data() + text.size(), &value, nullptr)) return value;
    } catch (const Json::Exception&) {  // nested too deeply
    }
    return {};
}

std::string text(const Json::Value& object, const char* name, std::string_view otherwise) {
    const auto& value = member(object, name);
    return value.isString() ? value.asString() : std::string(otherwise);
}

std::int64_t number(const Json::Value& object, const char* name, std::int64_t otherwise) {
    const auto& value = member(object, name);
    return value.isInt64() ? value.asInt64() : otherwise;
}

const Json::Value& list(const Json::Value& object, const char* name) {
    static const Json::Value empty(Json::arrayValue);
    const auto& value = member(object, name);
    return value.isArray() ? value : empty;
}

const Json::Value& object(const Json::Value& parent, const char* name) {
    static const Json::Value empty(Json::objectValue);
    const auto& value = member(parent, name);
    return value.isObject() ? value : empty;
}

}  // namespace json
