#pragma once

#include <vector>

// The props that a player owns and the gifts that he was given, by their ids.
struct Belongings {
    static constexpr int rose = 101, tulip = 102, sportsCar = 201;  // some props
    static constexpr int tea = 301;                                 // a gift

    std::vector<int> props, gifts;
};
