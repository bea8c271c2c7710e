#pragma once

#include <vector>

// The props that a player owns and the gifts that he was given, by their ids.
struct Belongings {
    static constexpr int rose = 101, tulip = 102, sportsCar = 201;  // some props
    static constexpr int tea = 301, heart = 401;                    // gifts; only the heart has a picture

    std::vector<int> props, gifts;
};
