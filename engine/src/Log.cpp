#include <SDL.h>

#include <iostream>

#include "Window.h"
#include "engine/Services.h"

namespace engine {

// One write for the whole line: lines of several threads don't mix.
void log(std::string_view line) { std::clog << std::string(line) + '\n' << std::flush; }

void reportMissing(const std::string& what) {
    log("No " + what);
    if (onMissing) onMissing(what);
}

void messageBox(std::string_view title, std::string_view text) {
    if (hasDisplay() && SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, std::string(title).c_str(),
                                                 std::string(text).c_str(), nullptr) == 0)
        return;
    log(std::string(title) + ": " + std::string(text));
}

}  // namespace engine
