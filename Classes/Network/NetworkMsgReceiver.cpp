#include "NetworkMsgReceiver.h"

#include <stdexcept>

#include "Answers.h"
#include "CDataManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Commands.h"
#include "GameType.h"
#include "packet.pb.h"

NetworkMsgReceiver& NetworkMsgReceiver::sharedNetworkMsgReceiver() {
    static NetworkMsgReceiver receiver;
    return receiver;
}

NetworkMsgReceiver::NetworkMsgReceiver()
    : classic_(classicEvents), robbing_(robbingEvents), wildCard_(wildCardEvents) {
    handle<GameServer::GameServerLogicData>(
        command::GAME_LOGIC, [this](const auto& event) { takeGameEvent(event.cmd(), event.serialized()); });
    handle<GameServer::AndroidJNIResponse>(command::HOST_RESULT, [this](const auto& result) {
        const auto row = hostRows_.find(result.key());
        if (row != hostRows_.end()) row->second(result.value1(), result.value2());
    });
    addLoginAnswers(*this);
    addTableAnswers(*this);
    addPlayerAnswers(*this);
    addNewsAnswers(*this);
    addRewardAnswers(*this);
    addShopAnswers(*this);
    addHostResults(*this);
}

NetworkMsgReceiver::~NetworkMsgReceiver() = default;

void NetworkMsgReceiver::addRow(int command, std::function<void(const std::string&)> row) {
    if (!rows_.emplace(command, std::move(row)).second) {
        throw std::logic_error("a second row for command " + std::to_string(command));
    }
}

void NetworkMsgReceiver::PushRecvPacketQueue(PB::Packet packet) {
    const std::lock_guard lock(mutex_);
    queue_.push_back(std::move(packet));
}

void NetworkMsgReceiver::PopRecvPacketQueue() {
    std::vector<PB::Packet> packets;
    {
        const std::lock_guard lock(mutex_);
        packets.swap(queue_);
    }
    for (const PB::Packet& packet : packets) OnMessage(packet);
}

void NetworkMsgReceiver::OnMessage(const PB::Packet& packet) {
    const auto row = rows_.find(packet.command());
    if (row != rows_.end()) row->second(packet.serialized());
}

// Which game an event belongs to follows from the table; the event doesn't say.
void NetworkMsgReceiver::takeGameEvent(int code, const std::string& body) {
    switch (store().m_nGameType) {
        case GAME_DOUDIZHU:
        case GAME_TOURNAMENT_DOUDIZHU:
            return classic_.add(code, body);
        case GAME_ZAVARU:
        case GAME_TOURNAMENT_ZAVARU:
            return robbing_.add(code, body);
        case GAME_LAIZI:
            return wildCard_.add(code, body);
        default:
            return;
    }
}
