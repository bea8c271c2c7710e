#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Label.h"
#include "engine/Texture.h"

// Texts as pictures.
namespace engine {

struct TextStyle {
    std::string font;
    float size = 0;

    friend auto operator<=>(const TextStyle&, const TextStyle&) = default;
};

struct TextBlock {
    std::vector<std::string> lines;
    Size size;
};

// Whether a byte is the first of a character, and where the next one begins.
inline bool startsCharacter(char byte) { return (byte & 0xC0) != 0x80; }
std::size_t nextCharacter(std::string_view text, std::size_t at);

// The width of one line, for whoever needs the place of a character.
float textWidth(std::string_view line, const TextStyle& style);

// Breaks a text into lines no wider than the width; 0 only breaks where the
// text itself does. Of a very long text only the beginning is taken.
TextBlock breakText(std::string_view text, const TextStyle& style, float width);

// Draws a block in white, to be coloured later; null when there is nothing to see.
Surface drawText(const TextBlock& block, const TextStyle& style, Align align);

}  // namespace engine
