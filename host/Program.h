#pragma once

#include <filesystem>
#include <optional>

#include "GameApplication.h"
#include "engine/Host.h"

// The whole program but for its window: main() runs it on a desktop, tests step
// through it without one.
class Program {
public:
    // Pictures, sounds and texts lie in one folder; what the program writes goes
    // into the other.
    Program(const std::filesystem::path& resources, const std::filesystem::path& folder,
            engine::HostActivity& host);
    ~Program();
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

private:
    std::optional<GameApplication> application_;
};
