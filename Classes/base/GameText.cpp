#include "GameText.h"

#include <map>

#include "GCFileTools.h"
#include "StrUtils.h"

namespace {

using Texts = std::map<std::string, std::string, std::less<>>;

// Its lines read "prefix = text"; those with a "#" are remarks.
Texts LoadPhoneNumber() {
    Texts texts;
    for (const auto& line : GCFileTools::lines("phone_text.conf")) {
        if (line.find('#') != line.npos || line.find('=') == line.npos) continue;
        auto parts = StrUtils::SplitStringA(line, "=");
        parts.resize(2);  // a number alone has no text
        texts[StrUtils::DeleteStringWhiteSpace(parts[0])] = StrUtils::DeleteStringWhiteSpace(parts[1]);
    }
    return texts;
}

}  // namespace

std::string GameText::PhoneText(std::string_view number) {
    static const Texts texts = LoadPhoneNumber();
    const auto text = texts.find(number.substr(0, 7));
    return text == texts.end() ? "" : text->second;
}
