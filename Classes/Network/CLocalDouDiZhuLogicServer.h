#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "CLocalDouDiZhuRobot.h"
#include "engine/Node.h"

namespace google::protobuf {
class MessageLite;
}
namespace GameServer {
class TableInfo;
}

// The offline table of the classic game: deals, takes bids and plays, keeps the
// score. It speaks the game server's messages, so the player's screen can't tell
// the two apart. The turn passes from each seat to the one numbered one lower.
// It is a node because its timers run with the frames.
class CLocalDouDiZhuLogicServer : public engine::Node {
public:
    static constexpr int playerSeat = 2;  // the computer players sit at 0 and 1

    struct Player {
        std::uint64_t id = 0;
        std::string name, picture;
        std::int64_t chips = 0;
    };
    using Players = std::array<Player, 3>;
    using Tell = std::function<void(const GameServer::GameServerLogicData& event)>;
    using Settle = std::function<void(int seat, std::int64_t change)>;

    // `tell` hears what the player's seat hears; `settle` what each seat won.
    static CLocalDouDiZhuLogicServer* create(Players players, Tell tell, Settle settle);
    bool init(Players players, Tell tell, Settle settle);

    void GetTableInfo(GameServer::TableInfo& table) const;

    // What a seat does. Out of turn, with cards it doesn't hold or that don't
    // beat the last play, nothing happens.
    void OnUserAction(int seat, const GameServer::GameServerLogicData& action);

private:
    enum class Phase { Waiting, Bidding, Playing };

    void OnUserPrepare(int seat);
    void deal(float untilFirstBid);
    void OnUserLandScore(int seat, int bid);
    void startGame(int landlord);
    void OnUserPlayCard(int seat, const rules::Cards& cards);
    void OnUserPassCard(int seat);
    void stopGame(int winner);

    void doubleTimes();
    void askRobot(float delay);
    rules::Cards playToBeat() const { return lastSeat_ == current_ ? rules::Cards{} : lastPlay_; }
    void tell(int code, const google::protobuf::MessageLite& event);

    Players players_;
    Tell tell_;
    Settle settle_;
    std::vector<CLocalDouDiZhuRobot> robots_{CLocalDouDiZhuRobot(0), CLocalDouDiZhuRobot(1)};

    Phase phase_ = Phase::Waiting;
    int current_ = 0;
    std::array<rules::Cards, 3> hands_;
    rules::Cards bottom_;

    int bids_ = 0, highestBid_ = 0, highestBidder_ = -1;

    int landlord_ = -1;
    rules::Cards lastPlay_;
    int lastSeat_ = -1;
    std::array<int, 3> plays_{};
    int times_ = 1, bombs_ = 0, rockets_ = 0;
};
