// Products, orders and payments.

#include "GamePeer.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

void serveShop(GamePeer& server) {
    server.web.on("/api/check1", "1");  // the lobby may show the first payment and the wheel
}
