/*
 * Builds a popup with a title, a close button and a framed text that can be exchanged while it is
 * open. The first text and later ones both go through setMsg(), so they are laid out alike.
 */
#include "CMobelNotice.h"

#include "LargePanel.h"

using namespace engine;

namespace {

constexpr VornControl window{{811, 559}, {532, 340}};
constexpr VornText title{"SystemNotice", white, "Arial Bold", 33, {400, 50}, {532, 585}};
constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {928, 607}};
constexpr VornControl frame{{730, 420}, {532, 318}};
constexpr VornText message{"", white, "Arial", 28, {670, 370}, {532, 318}};

}  // namespace

CMobelNotice* CMobelNotice::createWithString(std::string_view text) { return make<CMobelNotice>(text); }

bool CMobelNotice::init(std::string_view text) {
    if (!StagedPopup::init(largePanel::room)) return false;
    addImage({"personalcenter/img_PopupWindows1_Background.png", window.position});
    closeOutsideOf(window);
    addImage(largePanel::titleBar);
    addText(title);
    addButton(closeButton, [this] { close(); });
    addGround("img_SysNotice_MsgContent.png", frame);
    message_ = addText(message, Align::Left);
    setMsg(text);
    return true;
}

void CMobelNotice::setMsg(std::string_view text) {
    message_->setText(text);
    // Starts the text at the top left of the frame, so a short notice doesn't float in its middle.
    message_->setBox(message.box, Align::Left, VAlign::Top);
}

void CMobelNotice::close() {
    // The delegate is told first, while the popup is still open.
    if (delegate) delegate->onMobelNoticeClosed();
    StagedPopup::close();
}
