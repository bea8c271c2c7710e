/*
 * Shows a small popup with a picture, three lines and an OK button, and tells its delegate when it
 * closes.
 */
#include "XiaoMiHintInfomation.h"

#include "Palette.h"

using namespace engine;

namespace {

// The square lies around the panel's centre: -80 + 640 / 2 = 240 and 80 + 640 / 2 = 400.
constexpr Rect room{{-80, 80}, {640, 640}};
constexpr VornControl panel{{456, 280}, {240, 400}};
constexpr VornText lines[] = {
    {"XiaoMiHintFailAndCancel", palette::ink, "Arial", 20, {400, 32}, {240, 468}},
    {"customer service phone", palette::ink, "Arial", 20, {400, 32}, {240, 430}},
    {"customer service QQ", palette::ink, "Arial", 20, {400, 32}, {240, 400}},
};
constexpr VornButton okButton{"bn_Confirmation_OK.png", "", "", {240, 324}};

}  // namespace

XiaoMiHintInfomation* XiaoMiHintInfomation::create() { return make<XiaoMiHintInfomation>(); }

bool XiaoMiHintInfomation::init() {
    if (!StagedPopup::init(room, usualDim, beforeMenus)) return false;
    addImage({"img_ServiceHint_Background.png", panel.position});
    closeOutsideOf(panel);
    for (const VornText& line : lines) addText(line);
    addButton(okButton, [this] { close(); });
    return true;
}

void XiaoMiHintInfomation::close() {
    // The delegate hears of it first, before the base class begins to take the popup down.
    if (delegate) delegate->OnXiaoMiHintInfomationDidClose();
    StagedPopup::close();
}
