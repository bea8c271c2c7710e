#pragma once

#include <map>

#include "ModalLayer.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

enum ChatTab { CHAT_TAB_EMOTION = 2, CHAT_TAB_XIAOLABA = 3, CHAT_TAB_NONE = 4, CHAT_TAB_TEXT = 8 };

class CQuickhatLayerDelegate {
public:
    virtual void onChatContainerLayerDidClose() {}
};

// The older chat panel of a table, with three tabs: ready phrases, the loudspeaker
// and faces. Saying a phrase or a face closes it, and so does a touch beside it.
class ChatContainerLayer : public ModalLayer {
public:
    // It can start with the phrases or the faces; any other tab leaves it empty.
    static ChatContainerLayer* create(ChatTab tab);
    bool init(ChatTab tab);

    engine::Weak<CQuickhatLayerDelegate> delegate;

    void closeLayer();
    void close() override { closeLayer(); }
    void onExit() override;

private:
    void addTabs();
    void show(ChatTab tab);
    engine::Node* makeContent(ChatTab tab);
    void setCurrentTab(ChatTab tab);
    void dropContent();

    ChatTab current_ = CHAT_TAB_NONE;
    engine::Ref<engine::Node> panel_, marker_, content_;
    std::map<ChatTab, engine::Ref<engine::ToggleItem>> tabs_;
};
