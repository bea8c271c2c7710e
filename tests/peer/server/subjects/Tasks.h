#pragma once

#include "GamePeer.h"

// The server's book of a player's tasks. A newcomer has some of each list, all
// still under way.
struct Tasks {
    Tasks();
    GameServer::QueryMissionRsp all;
};

// The player has done what a task asks, and is told so.
void finishTask(GamePeer& server, GameServer::EnumMissionType list, int id);
