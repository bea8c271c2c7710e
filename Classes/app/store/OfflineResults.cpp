/*
 * Keeps the player's score, wins and losses between runs, in a file or in the settings, whichever
 * filePath() decides. load() replaces the values in memory; add() builds on them and stores the
 * result at once, so it needs a load() before it, or the stored totals are overwritten.
 */
#include "OfflineResults.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <limits>
#include <string>

#include "HostFile.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

// The file is the three numbers as they lie in memory. When the host names no
// folder they stand in the settings.
namespace {

using Numbers = std::array<std::int32_t, 3>;
// The numbers are written as raw bytes, so the byte order is part of the file's format.
static_assert(std::endian::native == std::endian::little);

std::string filePath() { return hostFile("SaveLocalData.zorvanite"); }

// A fortune doesn't turn into a debt when it grows too large.
int addWithin(std::int64_t a, std::int64_t b) {
    using Limits = std::numeric_limits<int>;
    // Added in 64 bits, 2147483647 + 1 doesn't overflow and is then cut back to 2147483647.
    return static_cast<int>(std::clamp<std::int64_t>(a + b, Limits::min(), Limits::max()));
}

}  // namespace

void OfflineResults::load() {
    if (const std::string path = filePath(); !path.empty()) {
        const std::string content = engine::files::read(path).value_or("");
        Numbers numbers{};
        // Copies no more than both sides hold: a missing file leaves three zeros, one of 8 bytes
        // gives score and wins but no losses, and anything after 12 bytes is ignored.
        std::memcpy(numbers.data(), content.data(), std::min(content.size(), sizeof numbers));
        *this = {numbers[0], numbers[1], numbers[2]};
    } else {
        const auto& settings = engine::Settings::shared();
        *this = {settings.getInt(UD_KEY_INT_USERCOUT), settings.getInt(UD_KEY_INT_USERWIN),
                 settings.getInt(UD_KEY_INT_USERLOSE)};
    }
}

void OfflineResults::add(int scoreChange, int won, int lost) {
    *this = {addWithin(score, scoreChange), addWithin(wins, won), addWithin(losses, lost)};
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
