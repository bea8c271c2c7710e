#pragma once

#include <span>
#include <string_view>
#include <variant>

#include "Game.h"

// A walk from the lobby through the screens that a player can reach, and back.
namespace tour {

using Deed = void (*)(Game&);
struct Stop {
    std::variant<std::string_view, engine::Point, Deed> way;  // a caption or a place is tapped
    std::string_view screen;                                  // the class on top afterwards
};

std::span<const Stop> stops();

// From the start until the lobby shows all its buttons.
constexpr float secondsToLogIn = 4;

// What comes from the server unasked.
void getANotice(Game& game);
void getPhoneCreditBack(Game& game);
void getKicked(Game& game);  // from his table

// Throws when it leads somewhere else.
void goTo(Game& game, const Stop& stop);

}  // namespace tour
