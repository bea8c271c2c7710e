#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/Director.h"

// A screen of the program: which notification asks for it, how the window lies
// while it is shown, how it is made, and whether there is anything to show.
struct ScreenEntry {
    std::string_view notification;
    std::optional<engine::Director::Orientation> orientation;  // none: as it is
    engine::Node* (*create)();
    bool (*canOpen)() = nullptr;  // none: always
};

// Every screen of the program.
std::span<const ScreenEntry> allScreens();
