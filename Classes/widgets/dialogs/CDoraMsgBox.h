#pragma once

#include <functional>
#include <string>

#include "ModalLayer.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"

enum EDoraMsgBoxType {
    MSGBOX_OK = 0,
    MSGBOX_QUIT = 1,  // OK reads "quit", Cancel "go on"
    MSGBOX_OK_CANCEL = 2,
};

// A message with one or two buttons. Its panel grows with the text; a text
// taller than the window scrolls. It stands with its centre at its position.
class CDoraMsgBox : public ModalLayer {
public:
    using Callback = std::function<void(CDoraMsgBox* sender)>;

    static CDoraMsgBox* create(EDoraMsgBoxType kind);
    // The usual way: with its words, in the middle of the window.
    static CDoraMsgBox* create(EDoraMsgBoxType kind, const std::string& title, const std::string& text);
    bool init(EDoraMsgBoxType kind);

    void setTitle(const std::string& text) { title_ = text; }  // kept, never shown
    void setMsg(const std::string& text);
    const std::string& getTitleString() const { return title_; }
    const std::string& getMsgString() const { return message_->text(); }
    // Called before the box closes.
    void setOKCallBack(Callback callback);
    void setCancelCallBack(Callback callback);
    void setTouchOutToClose(bool closes) { setClosesOutside(closes); }

private:
    void addButton(const std::string& picture, engine::Point place, Callback CDoraMsgBox::* callback);
    void setRoom(engine::Size room);

    std::string title_;
    engine::Ref<engine::NineSlice> panel_;
    engine::Ref<engine::ScrollView> view_;
    engine::Ref<engine::Label> message_;
    engine::Ref<engine::Menu> menu_;
    Callback ok_, cancel_;
};
