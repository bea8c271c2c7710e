/*
 * Keeps a map from number prefixes to texts, filled by LoadPhoneNumber() and searched by
 * PhoneText().
 */
#include "GameText.h"

#include <map>
#include <utility>

#include "GCFileTools.h"
#include "StrUtils.h"

namespace {
bool isLoaded = false;
std::map<std::string, std::string, std::less<>> texts;
}  // namespace

void GameText::LoadPhoneNumber(std::string_view file) {
    // The flag is set before reading, so later calls do nothing, even with another file or after a
    // failed read.
    if (std::exchange(isLoaded, true)) return;
    for (const auto& line : GCFileTools::lines(file)) {
        if (line.find('#') != line.npos || line.find('=') == line.npos) continue;
        auto parts = StrUtils::SplitStringA(line, "=");
        parts.resize(2);  // a number alone has no text
        texts[StrUtils::DeleteStringWhiteSpace(parts[0])] = StrUtils::DeleteStringWhiteSpace(parts[1]);
    }
}

std::string GameText::PhoneText(std::string_view number) {
    // "1234567890" is looked up as "1234567"; a shorter number is taken whole.
    const auto text = texts.find(number.substr(0, 7));
    return text == texts.end() ? "" : text->second;
}
