/*
 * Keeps a table from pop-up names to the functions that build them, so that an opener needs the
 * name and not the class.
 */
#include "Popups.h"

#include <map>
#include <string>

#include "CLanguageManager.h"
#include "TipLayer.h"

namespace {

// Built at the first call, so even a provider that runs during static initialisation finds the
// table ready.
std::map<std::string, popups::Create, std::less<>>& provided() {
    static std::map<std::string, popups::Create, std::less<>> all;
    return all;
}

}  // namespace

void popups::provide(std::string_view name, Create create) {
    // A second provider under the same name replaces the first.
    provided().insert_or_assign(std::string(name), std::move(create));
}

bool popups::exists(std::string_view name) { return provided().contains(name); }

ModalLayer* popups::create(std::string_view name, std::int64_t argument) {
    const auto found = provided().find(name);
    if (found != provided().end()) return found->second(argument);
    TipLayer::showNotice(localized("coming soon"));
    return nullptr;
}
