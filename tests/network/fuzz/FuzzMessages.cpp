#include <cstring>

#include "NetworkMsgReceiver.h"
#include "packet.pb.h"

// The first two bytes choose the command, the rest is the message.
extern "C" int LLVMFuzzerTestOneInput(const unsigned char* data, std::size_t size) {
    if (size < 2) return 0;
    PB::Packet packet;
    packet.set_command(20000 + (data[0] | data[1] << 8) % 300);
    packet.set_serialized(data + 2, size - 2);
    auto& receiver = NetworkMsgReceiver::sharedNetworkMsgReceiver();
    receiver.OnMessage(packet);
    receiver.HandleDUVGameMsg();
    return 0;
}
