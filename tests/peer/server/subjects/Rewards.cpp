// The sign-in calendar and the wheel.

#include "GamePeer.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

void serveRewards(GamePeer& server) {
    server.on<QuerySignInStatusRequest>(SIGN_IN_STATUS, [&server](const auto& request) {
        QuerySignInStatusResponse answer;
        answer.set_result(0);
        auto& status = *answer.mutable_signinstatus();
        status.set_userid(request.userid());
        status.set_signinrecord(0b101);
        status.set_rewardavailablestatus(0);
        status.set_additionalsignintimes(0);
        status.set_maxadditionalsignintimes(3);
        status.set_currentyear(2026);
        status.set_currentmonth(5);
        status.set_currentday(4);
        answer.set_signcardcount(server.player().signCards);
        server.tell(answerTo(SIGN_IN_STATUS), answer);
    });
}
