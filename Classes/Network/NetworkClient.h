#pragma once

#include <chrono>
#include <optional>
#include <string>

#include "Connection.h"

// The way to the servers: the dispatch server, whose address stands in the
// settings, names a game server, and there the player logs in and plays. What the
// servers say goes to the receiver's queue.
class NetworkClient {
public:
    static NetworkClient& sharedNetworkClient();

    // Ten times a second: all reading, writing and connecting happens here.
    void update(float seconds);

    // Sends a message to the server that its command is for, if that is
    // connected. Commands for the client itself are carried out.
    void send(const PB::Packet& packet);

    // Looks for a game server. Found or not, the receiver posts
    // NOTIFICATION_GAMESERVER_CONNECTED_STATE_CHANGE in the end.
    void connect();
    bool isConnecting() const { return givesUpAt_.has_value(); }
    bool isGameServerOpen() const { return gameServer_.isOpen(); }

    // In an online hand a silent line costs turns, so it counts as lost sooner. Not elsewhere:
    // what the player has asked for gets lost with it.
    void setInHand(bool isInHand);

    // What the dispatch server answered; an empty name if there is no game server.
    void useGameServer(const std::string& host, int port);

private:
    using Clock = std::chrono::steady_clock;

    NetworkClient() = default;
    void askForGameServer();
    void watchLogin(float seconds);
    void disconnect();
    void tell(int command);

    Connection dispatchServer_{"dispatch server"}, gameServer_{"game server"};
    std::optional<Clock::time_point> givesUpAt_;  // while connecting
    bool isInHand_ = false;
    float sinceHeartbeat_ = 0, sinceLogin_ = 0;
};
