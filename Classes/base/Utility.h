#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The colours of the digit pictures.
enum class ENumImgCorlor {
    Gold,
    Green,
    PaleBlue,
    DeepBlue,
    HollowGreen,
    BestList,
    Blue,
    ThinYellow,
    WeakBlue,
    DeepRed,
    BigGold,
    White,
};

// The games that players may sit in, as the servers number them.
enum class SUPPORT_GAME_TYPE { DouDiZhu = 6 };

// Numbers, names and codes as players read them.
namespace Utility {

// An amount of chips, cut down to one decimal when abbreviated: "123.4万". A
// debt counts as 0, unless the second form shows it.
std::string GetSimpleNum(std::int64_t value, bool abbreviate = false);
std::string GetSimpleNumWithNegative(std::int64_t value, bool abbreviate = false);
// A change of chips, with "+" or "-" in front.
std::string GetSimpleNumWithSign(std::int64_t value, bool abbreviate = false);

// The same without decimals, from a thousand up.
std::string GetSimlpStrOfWholeNum(std::int64_t value);

// The picture of one character.
std::string getNumImg(char character, ENumImgCorlor color);

// A game's name, empty for an unknown one; and this game's own number.
std::string getGameName(SUPPORT_GAME_TYPE code);
constexpr int getGameType() { return static_cast<int>(SUPPORT_GAME_TYPE::DouDiZhu); }

// So many characters of a text, such as a nickname that has little room.
std::string shortCutString(std::string_view text, std::size_t start, std::size_t count);

// How many digits a number has.
int getDigit(std::uint32_t number);

// Where a seat of another game's table lies among nine places; -1 when it has none.
int seatid(int gameType, int tableSize, int seat);

}  // namespace Utility
