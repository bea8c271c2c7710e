/*
 * Checks typed text for forbidden words and cuts texts to a number of bytes.
 */
#include "TypedLine.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Format.h"
#include "TipLayer.h"

bool checkWords(std::string_view text) {
    if (store().isValidWords(text)) return true;
    TipLayer::showNotice(localized("Contains sensitive words"));
    return false;
}

std::optional<std::string> lineToSend(std::string_view typed) {
    // The whole text is checked before the cut, so a forbidden word beyond the cut is refused too.
    if (!checkWords(typed)) return std::nullopt;
    return cutToBytes(typed, longestLine);
}

std::string oneLine(std::string_view text, std::size_t most) {
    std::string line = cutToBytes(text, most);
    // Turns line breaks and tabs into spaces. The byte has to be unsigned: where char is signed,
    // the bytes of Chinese characters would be negative and replaced as well.
    std::ranges::replace_if(line, [](unsigned char byte) { return byte < ' '; }, ' ');
    // The ellipsis comes on top of the limit, so the result may be longer than most.
    return text.size() > most ? line + "…" : line;
}
