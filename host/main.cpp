/*
 * Starts the game on a desktop. It reads the options, finds the resources, locks the folder for
 * the player's data, opens the window and hands control to the director. A step that fails ends
 * the program with 1 before the later ones begin.
 */
#include <sys/stat.h>

#include <cstdlib>
#include <iostream>
#include <optional>

#include "DesktopHost.h"
#include "FolderLock.h"
#include "Program.h"
#include "engine/Director.h"

namespace fs = std::filesystem;

namespace {

constexpr std::string_view help = R"(Usage: doudizhu [option]

  --data DIR   keep settings and saved accounts in DIR, which becomes private to you
  --help       show this
)";

// Where settings live unless the player names another place.
fs::path usualFolder() {
    // A variable that is set but empty counts as missing. Without HOME too, the folder lies below
    // the current one.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return fs::path(data) / "doudizhu";
    const char* home = std::getenv("HOME");
    return fs::path(home ? home : ".") / ".local/share/doudizhu";
}

// Pictures, sounds and texts: in the build folder, or where they were installed.
std::optional<fs::path> findResources() {
    std::error_code error;
    // Starts from the program's own place, so the current folder doesn't matter: /usr/bin/doudizhu
    // looks in /usr/bin/../share/doudizhu. A place counts only if it holds doudizhuJV.
    const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
    for (const char* place : {"../res", "../share/doudizhu"}) {
        if (fs::exists(program / place / "doudizhuJV", error)) return program / place;
    }
    return {};
}

int fail(std::string_view why) {
    std::cerr << why << '\n';
    return 1;
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string_view> options(arguments + 1, arguments + count);
    if (options == std::vector<std::string_view>{"--help"}) {
        std::cout << help;
        return 0;
    }
    const bool isFolderGiven = options.size() == 2 && options[0] == "--data";
    // "--data" without a folder ends here too.
    if (!options.empty() && !isFolderGiven) return fail(help);

    const auto resources = findResources();
    if (!resources)
        return fail("The game's pictures and sounds are missing. Please build or install it again.");
    const fs::path folder = isFolderGiven ? fs::path(options[1]) : usualFolder();
    // Must come before the lock and the host get the folder: the mask affects only what is created
    // after it.
    umask(077);  // what the game writes is its player's alone
    // Declared before the host and the program, so it is destroyed after them.
    const FolderLock lock(folder);
    if (lock.isTakenByAnother()) {
        return fail("The game is already running on " + folder.string() +
                    ". For a second player, start it with --data DIR.");
    }

    auto& director = engine::Director::shared();
    if (!director.openWindow("斗地主")) return 1;  // it has said why
    DesktopHost host(fs::absolute(folder));
    const Program program(*resources, fs::absolute(folder), host);
    director.run();
}
