/*
 * Keeps running totals of score, wins and losses and stores them anew after each hand's change.
 * load() has to come before the first add(), which writes the totals and not the change: from a
 * fresh object it would replace the stored ones. Both choose between file and settings by the same
 * test, whether filePath() is empty.
 */
#include "OfflineResults.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <string>

#include "Amount.h"
#include "HostFile.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

// The file is the three numbers as they lie in memory. When the host names no
// folder they stand in the settings.
namespace {

using Numbers = std::array<std::int32_t, 3>;
// Another byte order would read the same file as other numbers.
static_assert(std::endian::native == std::endian::little);

std::string filePath() { return hostFile("SaveLocalData.zorvanite"); }

}  // namespace

void OfflineResults::load() {
    if (const std::string path = filePath(); !path.empty()) {
        const std::string content = engine::files::read(path).value_or("");
        Numbers numbers{};
        // A missing or short file leaves zeros: 8 bytes give score and wins, while losses stay 0.
        std::memcpy(numbers.data(), content.data(), std::min(content.size(), sizeof numbers));
        *this = {numbers[0], numbers[1], numbers[2]};
    } else {
        const auto& settings = engine::Settings::shared();
        *this = {settings.getInt(UD_KEY_INT_USERCOUT), settings.getInt(UD_KEY_INT_USERWIN),
                 settings.getInt(UD_KEY_INT_USERLOSE)};
    }
}

void OfflineResults::add(int scoreChange, int won, int lost) {
    increase(score, scoreChange);
    increase(wins, won);
    increase(losses, lost);
    if (const std::string path = filePath(); !path.empty()) {
        const Numbers numbers{score, wins, losses};
        engine::files::write(path, {reinterpret_cast<const char*>(numbers.data()), sizeof numbers});
    } else {
        auto& settings = engine::Settings::shared();
        settings.setInt(UD_KEY_INT_USERCOUT, score);
        settings.setInt(UD_KEY_INT_USERWIN, wins);
        settings.setInt(UD_KEY_INT_USERLOSE, losses);
        settings.flush();
    }
}
