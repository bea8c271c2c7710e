/*
 * Cuts a TCP stream into packets, each sent as a four-byte length and then its serialized body.
 * next() reads all that the socket has, without waiting, and takes at most one message from the
 * front of incoming_, so callers repeat it until it returns nothing. The socket belongs to the
 * Wire, which closes it.
 */
#include "Wire.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <cstdint>
#include <cstring>

// An answer goes out at once, not when the one before has been acknowledged.
Wire::Wire(int socket) : socket_(socket) {
    const int on = 1;
    setsockopt(socket_, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
}

Wire::~Wire() { close(socket_); }

std::optional<PB::Packet> Wire::next() {
    char bytes[4096];
    ssize_t count = 0;
    while ((count = recv(socket_, bytes, sizeof bytes, MSG_DONTWAIT)) > 0) {
        incoming_.append(bytes, static_cast<std::size_t>(count));
    }
    // A count of 0 means that the other end has closed. EAGAIN only says that there is nothing
    // more for now, and EINTR that a signal came between.
    if (count == 0 || (errno != EAGAIN && errno != EINTR)) isOpen_ = false;

    std::uint32_t length = 0;  // little-endian, like every machine that runs this
    if (incoming_.size() < sizeof length) return std::nullopt;
    std::memcpy(&length, incoming_.data(), sizeof length);
    // The length doesn't count its own four bytes: a body of 10 needs 14. Until then all stays in
    // the buffer.
    if (incoming_.size() < sizeof length + length) return std::nullopt;
    PB::Packet packet;
    if (!packet.ParseFromString(incoming_.substr(sizeof length, length))) isOpen_ = false;
    incoming_.erase(0, sizeof length + length);
    return packet;
}

void Wire::send(const PB::Packet& packet) {
    const std::string body = packet.SerializeAsString();
    const auto length = static_cast<std::uint32_t>(body.size());
    sendBytes(std::string(reinterpret_cast<const char*>(&length), sizeof length) + body);
}

void Wire::sendBytes(std::string_view bytes) {
    while (!bytes.empty()) {
        // May take only a part, hence the loop. The flag turns a lost connection into an error
        // result instead of a signal that would end the program.
        const ssize_t count = ::send(socket_, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count <= 0) return;
        bytes.remove_prefix(static_cast<std::size_t>(count));
    }
}
