#include "ConfirmationLayer.h"

#include "CMenuItemCombineButton.h"
#include "NotificationNames.h"
#include "engine/Director.h"
#include "engine/Notifications.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

constexpr Color onDark{52, 174, 223}, onCream{77, 45, 0};

struct Button {
    CFTL_STATUS kind;
    const char* picture;
    Point place;  // from the centre
    void (ConfirmationLayerDelegate::*answer)(void*);
};

constexpr auto didOK = &ConfirmationLayerDelegate::onConfirmationLayerDidOK;
constexpr auto didCancel = &ConfirmationLayerDelegate::onConfirmationLayerDidCancel;
constexpr auto didCloseQD = &ConfirmationLayerDelegate::onConfirmationLayerDidCloseQD;

const Button buttons[] = {
    {CFTL_OK, "bn_Confirmation_OK.png", {0, -55}, didOK},
    {CFTL_CANCEL, "bn_Confirmation_Cancel.png", {0, -55}, didCancel},
    {CFTL_OK_CANCEL, "bn_Confirmation_OK.png", {-128, -55}, didOK},
    {CFTL_OK_CANCEL, "bn_Confirmation_Cancel.png", {128, -55}, didCancel},
    {CFTL_LEAVE_STAY, "bn_Confirmation_Leave.png", {-128, -55}, didOK},
    {CFTL_LEAVE_STAY, "bn_Confirmation_Stay.png", {128, -55}, didCancel},
    {CFTL_BACK_KEY, "bn_Confirmation_Leave.png", {-118, -55}, didOK},
    {CFTL_BACK_KEY, "img_keyBackInMainJV_changeUsername.png", {118, -55}, didCloseQD},
    {CFTL_BACK_KEY, "img_loginlist_login_close.png", {245, 145}, didCancel},
    {CFTL_CONFIRM_ONLY, "img_keyBackInMainJV_ensure.png", {0, -55}, didCancel},
};

}  // namespace

ConfirmationLayer* ConfirmationLayer::create(CFTL_STATUS kind) { return make<ConfirmationLayer>(kind); }

ConfirmationLayer* ConfirmationLayer::create(CFTL_STATUS kind, const std::string& text,
                                             ConfirmationLayerDelegate* delegate, std::intptr_t userData) {
    auto* question = create(kind);
    question->setTitle(text);
    question->delegate = delegate;
    question->setUserData(reinterpret_cast<void*>(userData));
    return question;
}

bool ConfirmationLayer::init(CFTL_STATUS kind) {
    // The back key asks its question also while a message box is open, and that must
    // not take the taps from below.
    if (!ModalLayer::init(kind == CFTL_BACK_KEY ? firstOfAll : beforePopups, usualDim)) return false;
    const Size window = Director::shared().windowSize();
    const Point center{window.width / 2, window.height / 2};
    const bool backKey = kind == CFTL_BACK_KEY || kind == CFTL_CONFIRM_ONLY;

    auto* panel =
        Sprite::create(backKey ? "img_keyBackInMainJV_bg.png" : "img_ConfirmationLayer_Background.png");
    panel->setPosition(center);
    addChild(panel);

    title_ = FittedLabel::create("", 33, {425, 130});
    title_->setColor(backKey ? onCream : onDark);
    title_->setPosition(center + Point{0, 57});
    addChild(title_, 2);

    menu_ = Menu::create();
    addChild(menu_);
    for (const Button& button : buttons) {
        if (button.kind == kind) addButton(button.picture, center + button.place, button.answer);
    }
    return true;
}

void ConfirmationLayer::onEnter() {
    ModalLayer::onEnter();
    post(opened);
}

void ConfirmationLayer::addButton(const std::string& picture, Point place, Answer answer) {
    auto* button = CMenuItemCombineButton::create(picture, picture, picture,
                                                  [this, answer](auto*) { closeLayer(answer); });
    button->setPosition(place);
    menu_->add(button);
}

void ConfirmationLayer::closeLayer(Answer answer) {
    post(resetEBL);
    close();
    if (delegate) delegate->onConfirmationLayerDidClose();
    if (delegate) (delegate.get()->*answer)(userData_);
}
