#pragma once

#include "packet.pb.h"

// A message on its way, with or without a body.
PB::Packet envelope(int command);
PB::Packet envelope(int command, const google::protobuf::MessageLite& body);
