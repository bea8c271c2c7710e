#pragma once

#include <charconv>
#include <string_view>

// The number that a text begins with; `otherwise` for none, and for one that the type can't hold.
template <class Number>
Number leadingNumber(std::string_view text, Number otherwise = 0) {
    std::from_chars(text.data(), text.data() + text.size(), otherwise);
    return otherwise;
}
