#pragma once

#include <map>
#include <string>
#include <string_view>

#include "Format.h"

// Every text on the screen comes from the language resource by its key. A key
// without a text shows itself.
class CLanguageManager {
public:
    static CLanguageManager& sharedCLanguageManager();

    // Only "zhcn" exists so far, so any name loads that one. The name is
    // remembered in the settings.
    void loadLanguageResource(std::string_view name);

    // "zhcn", or "auto" before anything was loaded.
    std::string getCurrentLanguage() const;

    std::string getLocalizedString(std::string_view key) const;

private:
    std::string language_;
    std::map<std::string, std::string, std::less<>> texts_;
};

// The text of a key with its placeholders filled: localized("get success", 500).
template <class... Values>
std::string localized(std::string_view key, const Values&... values) {
    const std::string text = CLanguageManager::sharedCLanguageManager().getLocalizedString(key);
    if constexpr (sizeof...(values) == 0) {
        return text;
    } else {
        return format(text, values...);
    }
}
