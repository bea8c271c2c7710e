#pragma once

#include <string>
#include <string_view>
#include <vector>

// Splitting, trimming and counting in characters instead of bytes.
namespace StrUtils {

// The pieces between the separators, without empty ones.
std::vector<std::string> SplitStringA(std::string_view text, std::string_view separator);

// Without the spaces around it; tabs stay.
std::string DeleteStringWhiteSpace(std::string_view text);

// Cuts a text at its first line end; false when it has none.
bool DeleteCharArrayEnter(std::string& text);

// Text as characters and back. Both stop where the text is damaged.
std::u32string UTF8toUnicode(std::string_view text);
std::string UnicodetoUTF8(std::u32string_view characters);

}  // namespace StrUtils
