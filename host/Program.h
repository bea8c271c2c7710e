#pragma once

#include <optional>

#include "DesktopHost.h"
#include "GameApplication.h"

// The whole program but for its window: main() runs it on a desktop, tests step
// through it without one.
class Program {
public:
    // Pictures, sounds and texts lie in one folder; what the program writes goes
    // into the other.
    Program(const std::filesystem::path& resources, const std::filesystem::path& folder);
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    DesktopHost& host() { return host_; }

private:
    DesktopHost host_;
    std::optional<GameApplication> application_;
};
