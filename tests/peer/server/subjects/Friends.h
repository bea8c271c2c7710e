#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "GamePeer.h"

// The server's book of a player's friends, and of what waits for him.
struct Circle {
    std::set<std::uint64_t> friends;
    std::vector<std::uint64_t> requests;           // who has asked him, oldest first
    std::vector<GameServer::SingleChatMsg> lines;  // that he hasn't got yet
};

// What any player does, for tests to do as somebody else. The one who is logged
// in hears of it at once; for others it waits until their next login. Computer
// players accept every request and answer every line, a second later.
void askAsFriend(GamePeer& server, Account& asking, Account& asked);
void writeLine(GamePeer& server, Account& from, Account& to, const std::string& text);
void endFriendship(GamePeer& server, Account& leaving, Account& left);

// Sets the stage; nobody is told.
void makeFriends(Account& one, Account& other);
