#pragma once

#include <ctime>

#include "engine/Services.h"

// Date and time of day where the player is; by default those of now.
inline std::tm localTime(std::time_t seconds = engine::clock::wallTime()) {
    std::tm local{};
    localtime_r(&seconds, &local);
    return local;
}
