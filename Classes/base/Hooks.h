#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>

// A short notice on top of everything.
struct Tip {
    // One that fades is shown for three seconds at least; one that doesn't takes
    // every touch as long as it stands.
    Tip(std::string words, int duration = 0, bool fadesAway = true)
        : text(std::move(words)), seconds(duration), fades(fadesAway) {}

    std::string text;
    int seconds;
    bool fades;
};

// What the data store and the services ask of the layers above them. The
// application fills these in at the start; until then they do nothing.
struct Hooks {
    // Asks the server for a player's full record.
    std::function<void(std::uint64_t userId)> queryUser = [](std::uint64_t) {};

    // Whether the game server is connected.
    std::function<bool()> isConnected = [] { return false; };

    // Shows a tip in place of the one shown; an empty text only takes that one away.
    std::function<void(const Tip&)> showTip = [](const Tip&) {};

    // Hands a late result of the host (a payment, a new portrait) to the message
    // dispatch of the main thread. Called from any thread.
    std::function<void(const std::string& key, const std::string& value1, const std::string& value2)>
        hostResult = [](const std::string&, const std::string&, const std::string&) {};
};

Hooks& hooks();
