// Friends, private lines and the loudspeaker.

#include "GamePeer.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

void serveFriends(GamePeer& server) {
    // What one says comes back to all, oneself included.
    server.on<GameServerSetBroadcast>(LOUDSPEAKER,
                                      [&server](const auto& line) { server.tell(LOUDSPEAKER, line); });
}
