// The backpack, its exchanges and the safe.

#include "GamePeer.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

void serveBackpack(GamePeer& server) {
    server.on(BAGGAGE, [&server] {
        QueryUserBaggageInfoResponse answer;
        answer.set_result(0);
        *answer.mutable_baggageinfo() = server.player().baggageInfo();
        server.tell(answerTo(BAGGAGE), answer);
    });
}
