#pragma once

#include "ClientGameServer/DouDiZhu.pb.h"

namespace GameServer {
class GameServerLogicData;
}

// Follows the events of a classic hand, so that a player who lost his
// connection can be told how it stands.
class RunningHand {
public:
    explicit RunningHand(int seat) : seat_(seat) {}

    void hear(const GameServer::GameServerLogicData& event);
    bool isRunning() const { return isRunning_; }
    const DouDiZhu::DouDiZhuOffline2OnlineGameScene& scene() const { return scene_; }

private:
    void lay(int seat, const google::protobuf::RepeatedField<int>& cards);

    int seat_;
    bool isRunning_ = false;
    DouDiZhu::DouDiZhuOffline2OnlineGameScene scene_;
};
