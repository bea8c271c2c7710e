#pragma once

#include <optional>
#include <string>

namespace google::protobuf {
class MessageLite;
}
namespace PB {
class Packet;
}

// A message on its way, with or without a body.
PB::Packet envelope(int command);
PB::Packet envelope(int command, const google::protobuf::MessageLite& body);

// Reads a body. False, and a line in the log, when it is no such message or
// lacks something that the message must have.
bool readBody(const std::string& body, google::protobuf::MessageLite& message);

template <class Message>
std::optional<Message> readAs(const std::string& body) {
    std::optional<Message> message(std::in_place);
    if (!readBody(body, *message)) message.reset();
    return message;
}
