#include "Format.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>

namespace {

// "%", flags, width, precision, length and the letter that says the kind.
struct Placeholder {
    bool left = false, zeros = false;
    std::size_t width = 0;
    std::optional<std::size_t> precision;
    char letter = 0;
    std::size_t length = 0;  // of the whole
};

constexpr std::size_t WIDEST = 100;  // no text makes us write more blanks or digits than that

std::size_t readNumber(std::string_view text, std::size_t& at) {
    std::size_t number = 0;
    for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at) {
        number = std::min(number * 10 + static_cast<std::size_t>(text[at] - '0'), WIDEST);
    }
    return number;
}

// The placeholder that a text begins with; nothing when the "%" stands for itself.
std::optional<Placeholder> readPlaceholder(std::string_view text) {
    const auto isOneOf = [&](std::string_view letters, std::size_t at) {
        return at < text.size() && letters.find(text[at]) != std::string_view::npos;
    };
    Placeholder found;
    std::size_t at = 1;
    for (; isOneOf("-0", at); ++at) (text[at] == '-' ? found.left : found.zeros) = true;
    found.width = readNumber(text, at);
    if (isOneOf(".", at)) found.precision = readNumber(text, ++at);
    while (isOneOf("lhz", at)) ++at;
    if (!isOneOf("diuxscf%", at)) return {};
    found.letter = text[at];
    found.length = at + 1;
    return found;
}

template <class Number, class... How>
std::string digits(Number number, How... how) {
    std::array<char, 512> room;  // the largest double has 309 digits before the point
    const auto end = std::to_chars(room.data(), room.data() + room.size(), number, how...).ptr;
    return {room.data(), end};
}

std::string write(std::string_view text, const Placeholder& place) {
    return place.precision ? cutToBytes(text, *place.precision) : std::string(text);
}

std::string write(double number, const Placeholder& place) {
    if (place.letter == 's') return digits(number);
    const std::size_t decimals = place.letter == 'f' ? place.precision.value_or(6) : 0;
    return digits(number, std::chars_format::fixed, static_cast<int>(decimals));
}

template <std::integral Number>
std::string write(Number number, const Placeholder& place) {
    if (place.letter == 'f') return write(static_cast<double>(number), place);
    if (place.letter == 'c') return {static_cast<char>(number)};
    if (place.letter == 'x') return digits(static_cast<std::uint64_t>(number), 16);
    return digits(number);
}

std::string pad(std::string text, const Placeholder& place) {
    if (text.size() >= place.width) return text;
    const std::size_t missing = place.width - text.size();
    if (place.left) return text.append(missing, ' ');
    if (!place.zeros || place.letter == 's') return text.insert(0, missing, ' ');
    return text.insert(text.starts_with('-') ? 1 : 0, missing, '0');
}

}  // namespace

std::string formatValues(std::string_view text, std::span<const FormatValue> values) {
    std::string result;
    for (auto next = values.begin(); !text.empty();) {
        const std::size_t plain = std::min(text.find('%'), text.size());
        result += text.substr(0, plain);
        text.remove_prefix(plain);
        if (text.empty()) break;

        const auto place = readPlaceholder(text);
        text.remove_prefix(place ? place->length : 1);
        if (!place || place->letter == '%') {
            result += '%';
        } else if (next != values.end()) {
            result += pad(std::visit([&](auto value) { return write(value, *place); }, *next), *place);
            ++next;
        }
    }
    return result;
}

std::string cutToBytes(std::string_view text, std::size_t most) {
    if (text.size() > most) {
        while (most > 0 && (text[most] & 0xC0) == 0x80) --most;  // in the middle of a character
        text = text.substr(0, most);
    }
    return std::string(text);
}
