/*
 * Wraps a command and an optional body into a packet, and parses received bodies back with a check
 * for required fields.
 */
#include "Envelope.h"

#include "engine/Services.h"
#include "packet.pb.h"

PB::Packet envelope(int command) {
    PB::Packet packet;
    packet.set_version(0);
    packet.set_command(command);
    return packet;
}

PB::Packet envelope(int command, const google::protobuf::MessageLite& body) {
    PB::Packet packet = envelope(command);
    body.SerializeToString(packet.mutable_serialized());
    return packet;
}

// A failed parse may leave the message partly filled; readAs() therefore resets its optional.
bool readBody(const std::string& body, google::protobuf::MessageLite& message) {
    // The partial parse, since the full one writes log lines of its own.
    if (message.ParsePartialFromString(body) && message.IsInitialized()) return true;
    engine::log("Dropped a " + message.GetTypeName() + " that makes no sense");
    return false;
}
