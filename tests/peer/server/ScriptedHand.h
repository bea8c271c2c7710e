#pragma once

#include <vector>

#include "ClientGameServer/clientgameserver.pb.h"

// An event of a hand, and how many seconds after the one before it comes.
struct ScriptedEvent {
    float delay;
    GameServer::GameServerLogicData event;
};

// A short hand that goes its way whatever the player at seat 2 does: seat 0
// calls and robs the landlord's seat and wins with an airplane and a bomb.
std::vector<ScriptedEvent> robbingHand();
std::vector<ScriptedEvent> wildCardHand();
