/*
 * Fills a map of texts from the Chinese language resource and looks them up by key, with the key
 * itself as the fallback. loadLanguageResource() has to come first: until then every lookup
 * returns its key and the current language reads "auto".
 */
#include "CLanguageManager.h"

#include <algorithm>
#include <cctype>

#include "Json.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

namespace {

constexpr std::string_view CHINESE = "zhcn";

// "V1.0" and the like read the same in every language.
bool hasWords(std::string_view key) {
    const auto areLetters = [](unsigned char one, unsigned char next) {
        // Two letters side by side count as a word: "Chips" has them, "V1.0" doesn't. The unsigned
        // parameters matter, since std::isalpha is undefined for negative values such as UTF-8
        // bytes in a signed char.
        return std::isalpha(one) && std::isalpha(next);
    };
    return std::ranges::adjacent_find(key, areLetters) != key.end();
}

}  // namespace

CLanguageManager& CLanguageManager::sharedCLanguageManager() {
    static CLanguageManager one;
    return one;
}

void CLanguageManager::loadLanguageResource(std::string_view name) {
    if (!name.empty() && name != CHINESE) engine::log(format("No language %s, taking %s", name, CHINESE));
    language_ = CHINESE;
    texts_.clear();

    const auto resource =
        json::parse(engine::files::read(format("language_%s.json", language_)).value_or(""));
    if (resource && resource->isObject()) {
        for (const auto& key : resource->getMemberNames()) {
            // An empty text is left out, so that its key is shown instead of nothing.
            if (const auto text = json::text(*resource, key.c_str()); !text.empty()) texts_[key] = text;
        }
    } else {
        engine::log("No texts: the language resource is missing or damaged");
    }

    auto& settings = engine::Settings::shared();
    settings.setString(UD_KEY_STR_DEFAULTLANGUAGE, language_);
    settings.flush();
}

std::string CLanguageManager::getCurrentLanguage() const { return language_.empty() ? "auto" : language_; }

std::string CLanguageManager::getLocalizedString(std::string_view key) const {
    const auto text = texts_.find(key);
    if (text != texts_.end()) return text->second;
    // With no texts loaded at all, nothing is reported here; otherwise one missing resource would
    // bring a report for every text.
    if (!texts_.empty() && hasWords(key)) engine::reportMissing(format("text \"%s\"", key));
    return std::string(key);
}
