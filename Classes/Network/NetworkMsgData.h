#pragma once

#include <string_view>

#include "engine/Notifications.h"

namespace google::protobuf {
class MessageLite;
}

// How a notification carries a parsed message: post(NAME, NetworkMsgData(answer)).
// The message is valid during the post only; who needs it later copies it.
class NetworkMsgData {
public:
    explicit NetworkMsgData(const google::protobuf::MessageLite& message) : message_(&message) {}
    const google::protobuf::MessageLite& get() const { return *message_; }

private:
    const google::protobuf::MessageLite* message_;
};

// The observer's side: the message, or null when the notification carries
// none or one of another type.
template <class Message>
const Message* message(const engine::Payload& payload) {
    const auto* data = payload.as<NetworkMsgData>();
    return data ? dynamic_cast<const Message*>(&data->get()) : nullptr;
}

// Calls the handler with each message that comes under a name:
//     listen<GameServer::TableReward>(this, NAME, [this](const auto& reward) { ... });
template <class Message, class Handler>
void listen(engine::Object* target, std::string_view name, Handler handler) {
    engine::observe(target, name, [handler](const engine::Payload& payload) {
        if (const auto* told = message<Message>(payload)) handler(*told);
    });
}
