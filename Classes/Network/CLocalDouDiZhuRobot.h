#pragma once

#include <array>
#include <optional>

#include "Cards.h"
#include "DouDiZhuGameLogic.h"

namespace GameServer {
class GameServerLogicData;
}

// A computer player of the offline table. It follows the table's events and
// answers with the same messages as a player.
class CLocalDouDiZhuRobot {
public:
    explicit CLocalDouDiZhuRobot(int seat) : seat_(seat) {}

    // What happens at the table. The computer players see all cards.
    void dealt(const std::array<rules::Cards, 3>& hands, const rules::Cards& bottom);
    void landlordFound(int seat, const rules::Cards& bottom);
    void played(int seat, const rules::Cards& cards);

    // Its own turn: a bid over the highest so far, and cards over the last play
    // (no cards when it leads).
    GameServer::GameServerLogicData AutoLandScore(int highestBid) const;
    GameServer::GameServerLogicData AutoPlayCard(const rules::Cards& lastPlay, int lastSeat);

private:
    rules::Cards choose(const rules::Cards& lastPlay, int lastSeat);

    int seat_;
    rules::Cards hand_;
    GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic logic_;
};
