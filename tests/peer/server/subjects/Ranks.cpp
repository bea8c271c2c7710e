// The leaderboards.

#include "GamePeer.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

void serveRanks(GamePeer&) {}
