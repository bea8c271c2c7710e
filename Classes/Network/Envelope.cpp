#include "Envelope.h"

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
