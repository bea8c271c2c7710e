#pragma once

#include <array>
#include <cstdint>
#include <optional>

// How a hand ended.
struct HandResult {
    std::array<std::int64_t, 3> scores{};  // what each screen seat won or lost
    int rockets = 0, springs = 0, bombs = 0;

    // The games in which players rob, show and double have these too.
    struct Raises {
        int robbing = 0, showing = 0, doubling = 0;
    };
    std::optional<Raises> raises;

    bool landlordWon = false;
    bool iAmLandlord = false;
};
