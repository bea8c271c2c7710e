/*
 * Builds random protobuf messages from a schema file and writes their bytes field by field.
 * write() decides whether a message may hold one huge thing, then message() walks the fields of
 * the type and writeValue() finds a value for each, which for a nested type is message() again.
 * All draws come from one generator, so the same seed and the same calls in the same order give
 * the same bytes.
 */
#include "ExtremeMessages.h"

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/wire_format_lite.h>

#include <algorithm>
#include <cctype>
#include <fstream>
#include <utility>

using google::protobuf::internal::WireFormatLite;

namespace {

// Protobuf's own numbers for optional and repeated. A required field, 2, needs no name here: it is
// written exactly once.
enum Label { mayLack = 1, isList = 3 };
constexpr unsigned longList = 3000;
constexpr std::size_t longText = 60'000;

// The words must be in lower case, since only the name is lowered. "seat" is also found in
// "SeatCount".
bool mentions(std::string name, std::initializer_list<std::string_view> words) {
    for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
    return std::ranges::any_of(words, [&](auto word) { return name.find(word) != name.npos; });
}

}  // namespace

ExtremeMessages::ExtremeMessages(int gameType, std::string variant, unsigned seed)
    : gameType_(gameType), variant_(std::move(variant)), random_(seed) {
    std::ifstream file(SCHEMAS, std::ios::binary);
    Schema::Files files;
    files.ParseFromIstream(&file);
    for (const auto& schema : files.file()) {
        // The leading dot matches the type names in the fields, so message() can look up a nested
        // type as it stands.
        const std::string package = "." + schema.package() + ".";
        for (const auto& each : schema.message()) messages_[package + each.name()] = each;
        for (const auto& each : schema.enumeration()) enums_[package + each.name()] = each;
    }
}

std::string ExtremeMessages::write(const std::string& type) {
    mayBeHuge_ = oneIn(2);
    return message("." + type);
}

std::string ExtremeMessages::message(const std::string& type) {
    std::string bytes;
    google::protobuf::io::StringOutputStream stream(&bytes);
    Stream out(&stream);
    for (const auto& field : messages_.at(type).field()) {
        const bool isLong = field.label() == isList && takeTheHugeThing();
        // Items of a long list are kept thin, for there are 3000 of them: their optional fields
        // are left out three times in four instead of once in eight, and their lists end at two
        // items instead of three. The mark is restored after the field.
        const bool wasInLongList = std::exchange(isInLongList_, isInLongList_ || isLong);
        const bool isLeftOut = field.label() == mayLack && (wasInLongList ? !oneIn(4) : oneIn(8));
        const unsigned usual = field.label() == isList ? anyOf({0U, 1U, 2U, wasInLongList ? 0U : 3U}) : 1;
        for (unsigned i = isLong ? longList : isLeftOut ? 0 : usual; i > 0; --i) writeValue(type, field, out);
        isInLongList_ = wasInLongList;
    }
    // The stream takes room in the string ahead of need. Without this the result would end in
    // unused bytes.
    out.Trim();
    return bytes;
}

void ExtremeMessages::writeValue(const std::string& type, const Schema::Field& field, Stream& out) {
    switch (field.type()) {
        case WireFormatLite::TYPE_MESSAGE:
            return WireFormatLite::WriteBytes(field.number(), message(field.type_name()), &out);
        case WireFormatLite::TYPE_STRING:
        case WireFormatLite::TYPE_BYTES:
            return WireFormatLite::WriteBytes(field.number(), text(type, field), &out);
        case WireFormatLite::TYPE_BOOL:
            return WireFormatLite::WriteBool(field.number(), oneIn(2), &out);
        case WireFormatLite::TYPE_ENUM:
            return WireFormatLite::WriteEnum(field.number(), choice(field), &out);
        default:
            // One varint form serves int32, int64, uint32 and uint64: a -1 is read back from a
            // uint32 field as 4294967295.
            return WireFormatLite::WriteInt64(field.number(), number(field), &out);
    }
}

std::int64_t ExtremeMessages::number(const Schema::Field& field) {
    const bool opensDoors = mentions(field.name(), {"result", "returncode", "userid", "seat", "gametype"});
    // An extreme in these fields would end most handling early, so they get one in ten times, the
    // others one in three.
    if (!oneIn(opensDoors ? 10 : 3)) return usualNumber(field.name());
    const bool isWide =
        field.type() == WireFormatLite::TYPE_INT64 || field.type() == WireFormatLite::TYPE_UINT64;
    if (isWide && !oneIn(4)) return anyOf({INT64_MIN, INT64_MAX});
    return anyOf({INT32_MIN, INT32_MAX, INT32_MAX, -1, 0, 100'000});
}

std::int64_t ExtremeMessages::usualNumber(const std::string& name) {
    if (mentions(name, {"result", "returncode"})) return 0;
    if (mentions(name, {"gametype"})) return gameType_;
    if (mentions(name, {"userid"})) return anyOf({player, player, player + 1});
    if (mentions(name, {"seat", "currentuser"})) return anyOf({0, 1, 2});
    if (mentions(name, {"tableid"})) return 1;
    const int face = 1 + static_cast<int>(random_() % 13);
    // A card is a multiple of 16 plus 1 to 13, such as 0x20 + 13 = 0x2D. A name with "count" in it
    // gets the plain 1 to 13.
    return mentions(name, {"card"}) && !mentions(name, {"count"}) ? anyOf({0x00, 0x10, 0x20, 0x30}) + face
                                                                  : face;
}

int ExtremeMessages::choice(const Schema::Field& field) {
    const auto& values = enums_.at(field.type_name()).value();
    const bool isUsual = mentions(field.name(), {"result", "gametype"}) && !oneIn(10);
    const auto usual = std::ranges::find(values, usualNumber(field.name()), &Schema::Value::number);
    // Where the enum lacks the usual number, any of its declared values is drawn instead.
    if (isUsual && usual != values.end()) return usual->number();
    return values[static_cast<int>(random_() % static_cast<unsigned>(values.size()))].number();
}

std::string ExtremeMessages::text(const std::string& type, const Schema::Field& field) {
    // Some bytes are a message of the game.
    const std::string game = "." + variant_ + "." + variant_;
    if (field.name() == "Offline2OnlineGameScene") return message(game + "Offline2OnlineGameScene");
    // The dot matters: the variant's own type, such as ".DouDiZhu.DouDiZhuTableInfo", doesn't end
    // so and isn't put into itself.
    if (field.name() == "Serialized" && type.ends_with(".TableInfo")) return message(game + "TableInfo");
    if (field.name() == "Serialized" && type.ends_with("EnterGameResponse"))
        return message(game + "EnterGameResponse");

    const std::string piece =
        anyOf<const char*>({"", "3", "地主", "w", "two words ", "\n", "%s%d%n", "\xE5"});
    // An empty piece must leave here, or the loop below would never end. It also leaves the huge
    // thing to a later field.
    if (piece.empty() || !takeTheHugeThing()) return piece;
    std::string whole;
    while (whole.size() < longText) whole += piece;
    return whole;
}

// The coin is tossed first, so a lost toss keeps the chance for a later list or text.
bool ExtremeMessages::takeTheHugeThing() { return oneIn(2) && std::exchange(mayBeHuge_, false); }
