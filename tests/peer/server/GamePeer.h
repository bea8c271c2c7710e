#pragma once

#include <deque>
#include <functional>
#include <list>
#include <map>
#include <string>
#include <vector>

#include "CLocalDouDiZhuLogicServer.h"
#include "Envelope.h"
#include "RunningHand.h"
#include "ScriptedHand.h"
#include "Wire.h"

// The dispatch server and the game server in one, on the loopback, for one
// player. He can log in, look at the rooms, play classic hands against two
// computer players, change the table, lose his connection and come back; at the
// other tables a scripted hand runs. Its clock is the program's.
//
//     GamePeer server;
//     engine::Settings::shared().setString(SERVICE_DISPATCH, server.address());
//     screen.peer = [&] { server.step(); };
class GamePeer {
public:
    explicit GamePeer(int port = 0);  // 0: any free one
    ~GamePeer();
    std::string address() const;

    // Answers all that came in; call it often.
    void step();

    // ---- What a test tells it ----------------------------------------------

    // Another answer to a request. The default ones stand in GamePeer.cpp.
    template <class Request>
    void on(int command, std::function<void(const Request&)> answer) {
        answers_[command] = [answer](const std::string& body) {
            if (const auto request = readAs<Request>(body)) answer(*request);
        };
    }
    // Says something to the player, asked or not.
    void tell(int command, const google::protobuf::MessageLite& message);
    void tellEvent(const GameServer::GameServerLogicData& event);
    void tellBytes(std::string_view bytes);
    void play(const std::vector<ScriptedEvent>& hand);

    void hangUp();                 // all connections, as a lost network does
    bool takesConnections = true;  // else it hangs up at once

    GameServer::BasicUserInfo player;
    const std::vector<int>& requests() const { return requests_; }  // their commands, in order

private:
    void take(Wire& from, const PB::Packet& packet);
    void addAnswers();
    void addSmallAnswers();
    void seat(int command, const GameServer::GameServerQuickStartRequest& request);
    void openTable();
    void closeTable();
    void dealSoon(float seconds);
    GameServer::TableInfo tableInfo() const;
    void hear(GameServer::GameServerLogicData event);
    void act(const GameServer::GameServerLogicData& action);

    int listener_;
    std::list<Wire> wires_;
    Wire* player_ = nullptr;  // the connection he logged in on
    std::map<int, std::function<void(const std::string&)>> answers_;
    std::vector<int> requests_;

    int game_ = 0, tableNumber_ = 0;
    std::uint64_t baseScore_ = 0;
    engine::Ref<CLocalDouDiZhuLogicServer> table_;
    RunningHand hand_{CLocalDouDiZhuLogicServer::playerSeat};

    std::deque<ScriptedEvent> script_;
    double nextEventAt_ = 0;
};
