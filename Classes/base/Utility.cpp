/*
 * Turns amounts, codes and seats into what a screen shows. Short amounts come from one routine
 * that walks a list of units from the largest down; the current language picks the list for chips.
 * The forms with a sign put it in front and pass the size on. Codes index fixed tables behind a
 * range check.
 */
#include "Utility.h"

#include <algorithm>
#include <array>
#include <limits>
#include <span>

#include "CLanguageManager.h"
#include "StrUtils.h"

namespace {

// Indexed by ENumImgCorlor, so the order must follow that enum.
constexpr std::array<std::string_view, 12> digitPictures = {
    "img_Gold_AsciiNum%d.png",     "img_Green_AsciiNum%d.png",       "img_PaleBlue_AsciiNum%d.png",
    "img_DeepBlue_AsciiNum%d.png", "img_HollowGreen_AsciiNum%d.png", "img_BestList_AsciiNum%d.png",
    "img_Blue_AsciiNum%d.png",     "img_thin_Yellow_AsciiNum%d.png", "img_weakBlue_AsciiNum%d.png",
    "img_deepred_AsciiNum%d.png",  "img_BigGold_AsciiNum%d.png",     "img_White_AsciiNum%d.png"};

// Indexed by the game's number: 6 is "doudizhu", as in SUPPORT_GAME_TYPE. The empty name at 12
// keeps 13 in its place.
constexpr std::array<std::string_view, 14> gameNames = {
    "texas", "niuniu",  "baccarat",  "zhajinhua", "slots",       "roulette", "doudizhu",
    "stud",  "guandan", "blackjack", "niuniu",    "shisanzhang", "",         "fishingonline"};

// The entry of a code, also of one that came from outside.
template <std::size_t size>
std::string_view entry(const std::array<std::string_view, size>& table, int code) {
    return code >= 0 && static_cast<std::size_t>(code) < size ? table[static_cast<std::size_t>(code)] : "";
}

// Amounts of at least `from` are counted in `size`. The two may differ: in Chinese 999,999 stays
// in digits, while 1,000,000 becomes 100 units of 10,000.
struct Unit {
    std::int64_t from, size;
    std::string_view name;
};

// The largest unit comes first.
constexpr std::array chineseUnits = {Unit{100'000'000, 100'000'000, "100M"}, Unit{1'000'000, 10'000, "10K"}};
constexpr std::array westernUnits = {Unit{1'000'000, 1'000'000, "M"}, Unit{1'000, 1'000, "K"}};
constexpr std::array wholeUnits = {Unit{100'000'000, 100'000'000, "100M"},
                                   Unit{10'000'000, 10'000'000, "10M"}, Unit{10'000, 10'000, "10K"},
                                   Unit{1'000, 1'000, "K"}};

// Takes the first unit that fits and cuts instead of rounding. In Chinese 1,234,567 gives 123
// units and the tenth 1234 % 10 = 4, so 123.4. Values below the smallest unit, also negative ones,
// stay in digits.
std::string inUnits(std::int64_t value, std::span<const Unit> units, bool decimal) {
    for (const auto& unit : units) {
        if (value < unit.from) continue;
        const std::int64_t tenth = value / (unit.size / 10) % 10;
        const std::string fraction = decimal && tenth > 0 ? "." + std::to_string(tenth) : "";
        return std::to_string(value / unit.size) + fraction + localized(unit.name);
    }
    return std::to_string(value);
}

}  // namespace

std::string Utility::GetSimpleNum(std::int64_t value, bool abbreviate) {
    if (value < 0) return "0";
    if (!abbreviate) return std::to_string(value);
    const bool chinese = CLanguageManager::sharedCLanguageManager().getCurrentLanguage().starts_with("zh");
    return inUnits(value, chinese ? chineseUnits : westernUnits, true);
}

std::string Utility::GetSimpleNumWithNegative(std::int64_t value, bool abbreviate) {
    if (value >= 0) return GetSimpleNum(value, abbreviate);
    // The lowest value has no positive counterpart in 64 bits, so it is raised by one before the
    // sign turns.
    return "-" + GetSimpleNum(-std::max(value, -std::numeric_limits<std::int64_t>::max()), abbreviate);
}

std::string Utility::GetSimpleNumWithSign(std::int64_t value, bool abbreviate) {
    // Zero counts as a gain: "+0". A negative value brings its own sign.
    return (value >= 0 ? "+" : "") + GetSimpleNumWithNegative(value, abbreviate);
}

std::string Utility::GetSimlpStrOfWholeNum(std::int64_t value) { return inUnits(value, wholeUnits, false); }

std::string Utility::getNumImg(char character, ENumImgCorlor color) {
    return format(entry(digitPictures, static_cast<int>(color)), character);
}

std::string Utility::getGameName(SUPPORT_GAME_TYPE code) {
    return localized(entry(gameNames, static_cast<int>(code)));
}

std::string Utility::shortCutString(std::string_view text, std::size_t start, std::size_t count) {
    const auto characters = StrUtils::UTF8toUnicode(text);
    // substr throws for a start past the end; a count that is too large just stops there.
    if (start >= characters.size()) return {};
    return StrUtils::UnicodetoUTF8(std::u32string_view(characters).substr(start, count));
}

int Utility::getDigit(std::uint32_t number) { return static_cast<int>(std::to_string(number).size()); }

int Utility::seatid(int gameType, int tableSize, int seat) {
    constexpr int withNinePlaces[] = {1, 2, 3, 17, 18};
    if (std::ranges::count(withNinePlaces, gameType) == 0) return -1;
    // Five seats take every second place: 0 to 4 become 0, 2, 4, 6 and 8.
    return tableSize == 9 ? seat : tableSize == 5 ? 2 * seat : -1;
}
