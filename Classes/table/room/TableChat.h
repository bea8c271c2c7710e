#pragma once

#include <array>

#include "CBubbleChatControl.h"
#include "CQuickChatLayer.h"
#include "PopupSlot.h"
#include "TableSeats.h"
#include "engine/Node.h"

class GamePlayLayer;
namespace GameServer {
class GameServerTableChat;
}

// What is said at a table: a bubble beside the seat, and a voice for some of the
// ready phrases. After a word of his own the player waits a little for the next.
class TableChat : public engine::Node, public CBubbleChatControlDelegated {
public:
    static TableChat* create(GamePlayLayer* table);
    bool init(GamePlayLayer* table);

    void showPhrases();

    void onBubbleChatControlClose(int seat) override { removeChatText(seat); }

private:
    void onChatMsg(const GameServer::GameServerTableChat& said);
    void onShowChatTextMsg(const GameServer::GameServerTableChat& said);
    void removeChatText(int seat);

    engine::Weak<GamePlayLayer> table_;
    PopupSlot<CQuickChatLayer> phrases_;
    std::array<engine::Ref<CBubbleChatControl>, TableSeats::count + 1>
        bubbles_;  // the last is the table's own
};
