#include <iostream>

#include "CDataManager.h"
#include "GameType.h"
#include "NetworkMsgReceiver.h"
#include "packet.pb.h"

// The first two bytes choose the command and the game, the rest is the message.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
    constexpr int games[] = {GAME_DOUDIZHU, GAME_ZAVARU, GAME_LAIZI};
    std::clog.setstate(std::ios::failbit);  // a line for each bad message
    if (size < 2) return 0;
    PB::Packet packet;
    packet.set_command(20000 + data[0]);
    packet.set_serialized(data + 2, size - 2);
    CDataManager::sharedDataManager().m_nGameType = games[data[1] % 3];
    auto& receiver = NetworkMsgReceiver::sharedNetworkMsgReceiver();
    receiver.OnMessage(packet);
    receiver.HandleDUVGameMsg();
    receiver.HandleHLDDZGameMsg();
    receiver.HandleLZDDZGameMsg();
    return 0;
}
