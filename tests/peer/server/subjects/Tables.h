#pragma once

#include <memory>
#include <set>
#include <vector>

#include "Referee.h"

// The server's book of rooms and of the player's table.
//
//     Tables& tables = server.book<Tables>();
//     tables.next.wild = "7";
//     ... play ...
//     EXPECT_EQ(tables.referee->refusals(), 0);
struct Tables {
    static constexpr std::int64_t any = std::numeric_limits<std::int64_t>::max();

    // clang-format off
    std::vector<Room> rooms = {
        // base  least    most     cap         players
        {10,     200,     100'000, 100'000,    300},
        {50,     1000,    500'000, 500'000,    60},
        {200,    4000,    any,     2'000'000,  15},
        {1000,   20'000,  any,     10'000'000, 3},
    };
    // clang-format on

    Arrangement next;                  // holds for every deal from now on
    Manners manners;                   // and these for every table
    std::shared_ptr<Referee> referee;  // null while the player is at no table
    int number = 0;                    // of that table
    std::set<int> seats;               // all tables that keep one for him: a sound client leaves no other
    int hurries = 0;                   // how often he has told the others there to hurry
};
