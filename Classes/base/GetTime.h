#pragma once

#include <cstdint>

#include "engine/Services.h"

// Milliseconds, for short differences: the count begins anew after a million
// seconds. It follows the program's clock, as timers do.
inline std::uint32_t GetTime() {
    return static_cast<std::uint32_t>(static_cast<std::uint64_t>(engine::clock::now() * 1000) %
                                      1'000'000'000);
}
