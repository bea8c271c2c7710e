#pragma once

#include <array>
#include <deque>
#include <optional>
#include <string>
#include <string_view>

#include "Cards.h"

// What a test fixes of a hand; the rest is left to chance and to the computer
// players. Cards are written by their faces, "3 3 10 J Q K A 2 w W", the last
// two being the small and the big joker.
//
// The player usually sits at seat 2, and the turn goes 2, 1, 0.
//
//     Arrangement& next = server.book<Tables>().next;
//     next.firstSeat = 1;
//     next.seats[1] = {.cards = "5 5 5 5 w W", .calls = true, .showsAt = 5, .plays = {"5 5 5 5"}};
//     next.seats[0] = {.robs = false, .onlyPasses = true};
struct Arrangement {
    static constexpr int neverShows = -1;

    struct Seat {
        std::string cards;  // up to 17; chance fills them up

        // What a computer player answers.
        std::optional<int> bid;  // in the classic game; one that is too low counts as none
        std::optional<bool> calls, robs, doubles;
        std::optional<int> showsAt;     // when so many cards are dealt, or neverShows
        std::deque<std::string> plays;  // in its first turns; "" passes
        bool onlyPasses = false;        // after those, unless it has to lead
    };

    std::array<Seat, 3> seats;
    std::string bottom;               // the landlord's three
    std::optional<int> firstSeat;     // to bid or call
    std::optional<std::string> wild;  // the wild face; "" for a hand without one
};

struct Deal {
    std::array<rules::Cards, 3> hands;  // sorted
    rules::Cards bottom;
};

// These throw when the cards that are named aren't there.
Deal dealOf(const Arrangement& arrangement);
rules::Cards pick(std::string_view faces, const rules::Cards& from);
// The diamond of a face.
rules::Card cardNamed(std::string_view face);
