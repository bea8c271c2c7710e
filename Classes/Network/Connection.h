#pragma once

#include <sys/socket.h>

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace PB {
class Packet;
}

// A connection to a server that carries envelopes: each is sent as its length in
// four bytes, the lowest first, and then itself. No call waits for the network;
// service() does what can be done at once.
class Connection {
public:
    explicit Connection(std::string name) : name_(std::move(name)) {}  // for the log
    ~Connection() { close(); }
    Connection(const Connection&) = delete;
    Connection& operator=(const Connection&) = delete;

    void open(const std::string& host, int port);
    void close();
    bool isOpen() const { return state_ == State::Open; }
    bool isClosed() const { return state_ == State::Closed; }

    // An open one counts as lost when a message hasn't arrived for so long. It begins with the
    // usual patience, and takes no less while something is on its way: that may have waited
    // longer already, on a line that is back.
    static constexpr std::chrono::seconds usualPatience{30};
    void setPatience(std::chrono::seconds patience);

    // Dropped unless the connection is open.
    void send(const PB::Packet& packet);

    // Call it often. Whole messages go to the receiver in their order. What
    // happened to the connection is told once; a server that doesn't keep to
    // the protocol is hung up on.
    enum class Change { None, Opened, Lost };
    Change service(const std::function<void(PB::Packet)>& receive);

private:
    enum class State { Closed, LookingUp, Connecting, Open };
    struct Address {
        sockaddr_storage place;
        socklen_t size;
    };
    struct LookUp;

    static std::vector<Address> lookUp(const std::string& host, int port, int flags);
    void connectNext();
    void waitForConnect();
    void read(const std::function<void(PB::Packet)>& receive);
    void takeFrames(const std::function<void(PB::Packet)>& receive);
    void write();
    void lose(const std::string& why);

    std::string name_;
    State state_ = State::Closed;
    bool isLost_ = false;
    int socket_ = -1;
    std::shared_ptr<LookUp> lookUp_;  // a thread of its own fills it in
    std::vector<Address> addresses_;  // still to be tried, the first one last
    std::string incoming_, outgoing_;
};
