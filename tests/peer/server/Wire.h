#pragma once

#include <optional>
#include <string>

#include "packet.pb.h"

// A client's connection as the servers see it.
class Wire {
public:
    explicit Wire(int socket);
    Wire(const Wire&) = delete;
    Wire& operator=(const Wire&) = delete;
    ~Wire();

    // The next message, if a whole one has come.
    std::optional<PB::Packet> next();
    bool isOpen() const { return isOpen_; }

    void send(const PB::Packet& packet);
    void sendBytes(std::string_view bytes);  // also such as no server should

private:
    int socket_;
    bool isOpen_ = true;
    std::string incoming_;
};
