#pragma once

#include <functional>
#include <string_view>

#include "engine/Layer.h"

namespace engine {
class Action;
class Sprite;
}  // namespace engine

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
    void playDUVAirplane(bool toTheLeft = true);
    // A spring, at the end of a hand. The word of a reverse one comes in spinning.
    void playDUVSprite(bool reverse = false);
    // One player kicks another off the table; tells when the kick is over.
    void playKickOut(engine::Point kicker, engine::Point kicked, engine::Point centre,
                     std::function<void()> ended = {});

    // Takes every effect away at once. Those that were not over tell nobody.
    void stopAction() { removeAllChildren(); }

private:
    engine::Sprite* fly(std::string_view picture, engine::Point direction, engine::Point middle);
};
