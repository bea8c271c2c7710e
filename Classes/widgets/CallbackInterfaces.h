#pragma once

#include <cstdint>
#include <string>

class ControlBroadcast;
namespace engine {
class MenuItem;
}

// How pop-ups and controls report back to the screen that opened them. A screen
// derives from the interfaces of those it opens and overrides what it cares
// about; everything else is accepted silently. Reporters hold their receiver in
// an engine::Weak.

class ConfirmationLayerDelegate {
public:
    virtual void onConfirmationLayerDidClose() {}
    virtual void onConfirmationLayerDidOK(void* /*userData*/) {}
    virtual void onConfirmationLayerDidCancel(void* /*userData*/) {}
    virtual void onConfirmationLayerDidCloseQD(void* /*userData*/) {}
};

class ControlBroadcastDelegate {
public:
    virtual void onControlBroadcastClicked(ControlBroadcast*) {}
};

// ---- At the table

class CardTypeTipLayerDelegate {
public:
    virtual void onCardTypeTipLayerDidClose() {}
};

class CQuickhatLayerDelegate {
public:
    virtual void onChatContainerLayerDidClose() {}
};

class CBubbleChatControlDelegated {
public:
    virtual void onBubbleChatControlClose(int /*id*/) {}
};

class GamesSettingsLayerDelegate {
public:
    virtual void onGamesSettingsLayerDidclose() {}
};

// The result of a hand: another one, or away from the table.
class DouDiZhuGameEndSummaryLayerDelegate {
public:
    virtual void onDouDiZhuGameEndSummaryLayerDidOK() {}
    virtual void onDouDiZhuGameEndSummaryLayerDidCancel() {}
    virtual void onDouDiZhuGameEndSummaryLayerMingPaiStart() {}
};

class CAvatarGiftLayerDeletaged {
public:
    virtual int getUIposFromUserID(std::uint64_t /*userId*/) { return -1; }   // -1: not on the screen
    virtual std::uint64_t getUserIDFromUIpos(int /*position*/) { return 0; }  // 0: nobody
    virtual void onAvatarGiftItemClick(engine::MenuItem*) {}
};

// ---- Other games

class GameDownLoadLayerDelegate {
public:
    virtual void onGameDownLoadLayerDidClose() {}
};

class ChooseToPlayTheGameLayerDelegate {
public:
    virtual void onChooseToPlayTheGameLayerDidClose() {}
};
