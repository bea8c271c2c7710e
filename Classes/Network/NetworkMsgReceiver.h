#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <type_traits>
#include <vector>

#include "Envelope.h"
#include "GameEvents.h"
#include "Questions.h"

// All that the servers and the offline table say. Each message is read, applied
// to the data store and then posted as a notification; one that can't be read is
// dropped. Whatever has changed the player's chips, coupons or loudspeaker messages,
// NOTIFICATION_UPDATE_MYINFO follows; only the end of a hand is left to the table.
class NetworkMsgReceiver {
public:
    static NetworkMsgReceiver& sharedNetworkMsgReceiver();

    // Messages wait here, from any thread, until the main thread takes them all.
    // While the player is at the offline table, the game server is not heard: what it
    // says about tables is dropped, and the rest waits for him as long as the
    // connection lasts. A seat that he doesn't want any more is given back.
    void PushRecvPacketQueue(PB::Packet packet);
    void PopRecvPacketQueue();
    // Deals with a message at once.
    void OnMessage(const PB::Packet& packet);

    // The events of a hand wait until the table asks for the next one, so that
    // it can finish its animations: classic, calling and robbing, wild card.
    void HandleDUVGameMsg() { classic_.postNext(); }
    void HandleHLDDZGameMsg() { robbing_.postNext(); }
    void HandleLZDDZGameMsg() { wildCard_.postNext(); }
    void ClearDUVMsgPool() { classic_.clear(); }
    void ClearHLDDZMsgPool() { robbing_.clear(); }
    void ClearLZDDZMsgPool() { wildCard_.clear(); }

    // ---- What happens with a message --------------------------------------

    // Every command has one row in a table. Layers above add the commands that
    // concern them alone:
    //     receiver.handle<GameServer::RouletteConfig>(command::WHEEL, [](const auto& wheel) { ... });
    // An action may also take the question that this is the answer to; null when nobody asked.
    template <class Message, class Action>
    void handle(int command, Action action) {
        addRow(command, [action](const std::string& body, const Question* question) {
            const auto message = readAs<Message>(body);
            if (!message) return;
            if constexpr (std::is_invocable_v<Action, const Message&, const Question*>) {
                action(*message, question);
            } else {
                action(*message);
            }
        });
        bodies_[command] = &Message::default_instance();
    }
    // The same for a message without a body.
    void handle(int command, std::function<void()> action) {
        addRow(command, [action = std::move(action)](const std::string&, const Question*) { action(); });
    }
    // The same for what the host finishes late, by its key.
    using HostAction = std::function<void(const std::string& value1, const std::string& value2)>;
    void handleHostResult(const std::string& key, HostAction action) { hostRows_[key] = std::move(action); }

    // An empty message of the kind that each command carries.
    const std::map<int, const google::protobuf::MessageLite*>& bodies() const { return bodies_; }

    // The name of a friend, empty for anybody else; the friend list fills it in.
    std::function<std::string(std::uint64_t user)> friendName = [](std::uint64_t) { return std::string(); };

private:
    using Row = std::function<void(const std::string& body, const Question* question)>;

    NetworkMsgReceiver();
    // A command has one row: a second one is a mistake, and throws.
    void addRow(int command, Row row);
    ~NetworkMsgReceiver();
    void hear(PB::Packet& packet);
    bool keepForLater(PB::Packet& packet);
    void answer(const PB::Packet& packet, const Question* question);
    void takeGameEvent(int code, const std::string& body);

    std::mutex mutex_;
    std::vector<PB::Packet> queue_;
    std::vector<PB::Packet> waiting_;  // for the end of offline play
    std::map<int, Row> rows_;
    std::map<int, const google::protobuf::MessageLite*> bodies_;
    std::map<std::string, HostAction> hostRows_;
    GameEvents classic_, robbing_, wildCard_;
};
