/*
 * Cuts text by its bytes and converts between UTF-8 and whole characters, so that callers can
 * count what a reader sees. The functions share no state; one shortens its argument in place, the
 * others return new values. Decoding gathers bits from a lead byte and its followers, and encoding
 * spreads them out again.
 */
#include "StrUtils.h"

#include <bit>

#include "engine/Services.h"

namespace StrUtils {

std::vector<std::string> SplitStringA(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    while (!text.empty() && !separator.empty()) {
        // Without a further separator the rest is the last piece: "a||b|" split at "|" gives "a"
        // and "b".
        const std::size_t end = std::min(text.find(separator), text.size());
        if (end > 0) pieces.emplace_back(text.substr(0, end));
        // No separator follows the last piece, so the step is capped at the end.
        text.remove_prefix(std::min(end + separator.size(), text.size()));
    }
    return pieces;
}

std::string DeleteStringWhiteSpace(std::string_view text) {
    const std::size_t first = text.find_first_not_of(' ');
    if (first == text.npos) return {};
    return std::string(text.substr(first, text.find_last_not_of(' ') - first + 1));
}

bool DeleteCharArrayEnter(std::string& text) {
    const std::size_t end = text.find_first_of("\r\n");
    if (end != text.npos) text.resize(end);
    return end != text.npos;
}

std::u32string UTF8toUnicode(std::string_view text) {
    std::u32string characters;
    for (std::size_t at = 0; at < text.size();) {
        const auto lead = static_cast<unsigned char>(text[at++]);
        // The ones a lead byte starts with count the bytes of its character.
        std::size_t more = lead < 0xC0 ? 0 : std::min(std::countl_one(lead), 6) - 1;
        if (more > text.size() - at) {
            engine::log("A text ends in the middle of a character");
            break;
        }
        // 0xE4 announces two more bytes, so its low four bits stay: 0xE4 0xB8 0x87 gives 0x4E07.
        char32_t character = more == 0 ? lead : lead & (0x3F >> more);
        for (; more > 0; --more) character = character << 6 | (static_cast<unsigned char>(text[at++]) & 0x3F);
        characters += character;
    }
    return characters;
}

std::string UnicodetoUTF8(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) {
        if (character < 0x80) {
            text += static_cast<char>(character);
            continue;
        }
        // Two bytes hold 11 bits, each further one 5 more.
        int more = 1;
        while (more < 5 && character >> (6 + 5 * more) != 0) ++more;
        // For 0x4E07 more is 2: the mark 0xE0 joins the top bits, 4, to 0xE4. The cast drops what
        // lies above the byte.
        text += static_cast<char>((0xFF00 >> (more + 1)) | (character >> (6 * more)));
        while (more-- > 0) text += static_cast<char>(0x80 | (character >> (6 * more) & 0x3F));
    }
    return text;
}

}  // namespace StrUtils
