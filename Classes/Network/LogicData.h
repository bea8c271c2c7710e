#pragma once

#include "Cards.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Envelope.h"

// An action or event of a hand has an envelope of its own inside the usual one.
inline GameServer::GameServerLogicData logicData(int code, const google::protobuf::MessageLite& message) {
    GameServer::GameServerLogicData data;
    data.set_cmd(code);
    message.SerializeToString(data.mutable_serialized());
    return data;
}

template <class Message>
std::optional<Message> fromLogicData(const GameServer::GameServerLogicData& data) {
    return readAs<Message>(data.serialized());
}

// Cards travel as a list of numbers. Nothing when they can't be a hand.
template <class Numbers>
std::optional<rules::Cards> cardsFrom(const Numbers& numbers) {
    rules::Cards cards;
    if (std::size(numbers) > rules::Cards::capacity) return std::nullopt;
    for (const int number : numbers) {
        const auto card = static_cast<rules::Card>(number);
        if (card != number || !rules::valid(card)) return std::nullopt;
        cards.add(card);
    }
    return cards;
}

template <class Numbers>
void putCards(const rules::Cards& cards, Numbers* numbers) {
    for (const rules::Card card : cards) numbers->Add(card);
}
