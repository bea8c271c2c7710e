#pragma once

#include <functional>

#include "engine/Layer.h"

// Plays the short effects over a table. Several may run at a time; each takes
// its pictures away by itself.
//
// Bomb, rocket and airplane post NOTIFICATION_GAMEMESSAGE_LOCK at the start and
// NOTIFICATION_GAMEMESSAGE_UNLOCK when the game may go on.
class CGameActionController : public engine::Layer {
public:
    static CGameActionController* create();

    void playDUVSendCard();  // the deal
    void playDUVBomb();
    void playDUVRocket();
    void playDUVAirplane(bool fromRight);
    void playDUVSprite();  // a spring, at the end of a hand
    // One player kicks another off the table; tells when he is gone.
    void playKickOut(engine::Point kicker, engine::Point kicked, engine::Point centre,
                     std::function<void()> ended = {});

    // Takes every effect away at once. Those that were not over tell nobody.
    void stopAction() { removeAllChildren(); }
};
