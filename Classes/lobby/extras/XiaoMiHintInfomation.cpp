/*
 * Shows a popup with three lines of text and an OK button, which leads to close().
 */
#include "XiaoMiHintInfomation.h"

#include "Palette.h"

using namespace engine;

namespace {

constexpr Rect room{{0, 0}, {480, 800}};
// 456 by 280 around {240, 400}: x 12 to 468 and y 260 to 540 of the room.
constexpr VornControl panel{{456, 280}, {240, 400}};
constexpr VornText lines[] = {
    {"XiaoMiHintFailAndCancel", palette::ink, "Arial", 20, {400, 32}, {240, 480}},
    {"customer service phone", palette::ink, "Arial", 20, {400, 32}, {240, 436}},
    {"customer service QQ", palette::ink, "Arial", 20, {400, 32}, {240, 404}},
};
constexpr VornButton okButton{"bn_Confirmation_OK.png", "", "", {240, 326}};

}  // namespace

XiaoMiHintInfomation* XiaoMiHintInfomation::create() { return make<XiaoMiHintInfomation>(); }

bool XiaoMiHintInfomation::init() {
    if (!StagedPopup::init(room, usualDim, beforeMenus)) return false;
    addImage({"img_loginlist_newbackground.png", panel.position});
    closeOutsideOf(panel);
    for (const VornText& line : lines) addText(line);
    addButton(okButton, [this] { close(); });
    return true;
}

void XiaoMiHintInfomation::close() {
    // The delegate hears of it before the base class closes the popup; without one, the popup just
    // closes.
    if (delegate) delegate->OnXiaoMiHintInfomationDidClose();
    StagedPopup::close();
}
