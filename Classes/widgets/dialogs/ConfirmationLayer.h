#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "FittedLabel.h"
#include "ModalLayer.h"
#include "engine/Menu.h"

// Which buttons a question has.
enum CFTL_STATUS {
    CFTL_OK = 0,
    CFTL_CANCEL = 1,
    CFTL_OK_CANCEL = 2,
    CFTL_BACK_KEY = 3,      // confirm, change the user, and a close mark
    CFTL_CONFIRM_ONLY = 4,  // one button, which reports Cancel
    CFTL_LEAVE_STAY = 5,    // OK and Cancel, where OK gives up a game: it is red, and staying gold
};

class ConfirmationLayerDelegate {
public:
    virtual void onConfirmationLayerDidClose() {}
    virtual void onConfirmationLayerDidOK(void* /*userData*/) {}
    virtual void onConfirmationLayerDidCancel(void* /*userData*/) {}
    virtual void onConfirmationLayerDidCloseQD(void* /*userData*/) {}
};

// The shared question of all screens. Any button removes it and then tells the
// delegate, which gets its user data back to tell its questions apart.
class ConfirmationLayer : public ModalLayer {
public:
    // Posted when a question appears, for what lies over the screen that asks.
    static constexpr std::string_view opened = "ConfirmationLayerOpened";

    static ConfirmationLayer* create(CFTL_STATUS kind);
    // The usual way to ask: kind, text, who is told, and the question's number.
    static ConfirmationLayer* create(CFTL_STATUS kind, const std::string& text,
                                     ConfirmationLayerDelegate* delegate, std::intptr_t userData = 0);
    bool init(CFTL_STATUS kind);

    void setTitle(const std::string& text) { title_->setText(text); }
    void setUserData(void* data) { userData_ = data; }

    engine::Weak<ConfirmationLayerDelegate> delegate;

    void onEnter() override;

private:
    using Answer = void (ConfirmationLayerDelegate::*)(void* userData);
    void addButton(const std::string& picture, engine::Point place, Answer answer);
    void closeLayer(Answer answer);

    engine::Ref<FittedLabel> title_;
    engine::Ref<engine::Menu> menu_;
    void* userData_ = nullptr;
};
