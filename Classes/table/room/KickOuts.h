#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "CDoraMsgBox.h"
#include "PopupSlot.h"
#include "SuserFullInfo.h"
#include "engine/Node.h"

class GamePlayLayer;
namespace GameServer {
class KickUserFromTableResponse;
}

// Throwing players out of a table. It takes a kick-out card and a VIP. The
// server is asked first; then everybody sees the kick, and at its end the kicker
// sends it. Who is in a hand has to go when it is over.
class KickOuts : public engine::Node {
public:
    static KickOuts* create(GamePlayLayer* table);
    bool init(GamePlayLayer* table);

    void Try2KickOut(const SuserFullInfo& target);
    void Time2DealKickOutFromVector();  // after a hand: asks for all who were waited for
    void cleanKickOut() { waiting_.clear(); }
    void closeOffer() { offer_.close(); }

private:
    bool isSeated();  // these two tell the player why not
    bool canBeKicked(const SuserFullInfo& target);
    void offerCards(std::function<void()> toShop);
    void ask(const SuserFullInfo& target);
    void KickUserOutAction(std::uint64_t kicker, std::uint64_t kicked);
    void OnGameActionKickEnd(std::uint64_t kicked);
    void OnKickUserOutResponse(const GameServer::KickUserFromTableResponse& kick);

    engine::Weak<GamePlayLayer> table_;
    std::vector<SuserFullInfo> waiting_;
    PopupSlot<CDoraMsgBox> offer_;
};
