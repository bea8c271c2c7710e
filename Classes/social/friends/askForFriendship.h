#pragma once

#include <cstdint>

// What a button "add friend" does: sends the request and says so, or tells the
// player that his list is full. The friend comes when the other one accepts.
void askForFriendship(std::uint64_t user);
