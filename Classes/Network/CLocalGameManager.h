#pragma once

#include <cstdint>
#include <memory>

#include "CLocalDataManager.h"
#include "engine/Object.h"

class CLocalDouDiZhuLogicServer;
namespace PB {
class Packet;
}

// Offline play: gets every request in place of the servers and answers those of
// a hand.
class CLocalGameManager {
public:
    static CLocalGameManager& SharedLocalGameManager();

    // Who plays; once, at the start of the program.
    void Init(std::unique_ptr<CLocalDataManager> player);

    // Opens a table with two computer players and seats the player there, as a
    // quick start would. Only the classic game can be played offline.
    void StartGame(int gameType);
    void StopGame();

    void SendPacketToLocalServer(const PB::Packet& packet);

private:
    void AddScore(int seat, std::int64_t change);

    std::unique_ptr<CLocalDataManager> player_;
    engine::Ref<CLocalDouDiZhuLogicServer> table_;
};
