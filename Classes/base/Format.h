#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <variant>

// One value for a placeholder: a whole number, a broken one or a text.
using FormatValue = std::variant<std::int64_t, std::uint64_t, double, std::string_view>;

std::string formatValues(std::string_view text, std::span<const FormatValue> values);

inline FormatValue formatValue(std::string_view text) { return text; }
inline FormatValue formatValue(double number) { return number; }
template <std::integral T>
FormatValue formatValue(T number) {
    if constexpr (std::is_signed_v<T>) {
        return static_cast<std::int64_t>(number);
    } else {
        return static_cast<std::uint64_t>(number);
    }
}

// Fills the placeholders of a text ("%d", "%s", "%c", "%lld", "%.2f", "%02d", "%%")
// with the values in their order. The texts come from a file, so nothing in
// them can go wrong: a value is written by its own type whatever the
// placeholder says, a missing one leaves an empty place, and a "%" that starts
// no placeholder stays as it is.
//
// An object, since a call of a function with this name would also find std::format.
inline constexpr struct {
    template <class... Values>
    std::string operator()(std::string_view text, const Values&... values) const {
        return formatValues(text, std::initializer_list<FormatValue>{formatValue(values)...});
    }
} format;

// The first bytes of a text, at most this many, without half a character.
std::string cutToBytes(std::string_view text, std::size_t most);
