/*
 * Turns the window to own_ on entering and back to below_ on removal. turnWindow() may run again
 * while the screen is open; it then takes the orientation it finds as the new one to go back to.
 */
#include "ShopScreen.h"

#include "Layout.h"
#include "uiutil.h"

using namespace engine;
using Orientation = Director::Orientation;

namespace {

constexpr int touchPriority = -130;  // before an offer that opens below it
constexpr float opaque = 255;

void turnTo(Orientation orientation) {
    if (Director::shared().orientation() == orientation) return;
    orientation == Orientation::Portrait ? uiutil::set_H() : uiutil::set_HA();
}

}  // namespace

bool ShopScreen::init(Orientation orientation) {
    if (!ModalLayer::init(touchPriority, opaque)) return false;
    own_ = orientation;
    // winSize serves as the portrait size, so a landscape screen swaps its sides.
    setContentSize(own_ == Orientation::Portrait ? winSize : Size{winSize.height, winSize.width});
    setClosesOnBackKey();
    return true;
}

void ShopScreen::onEnter() {
    turnWindow();
    ShopPopup::onEnter();
    takeNoSlowSecondClick();
}

void ShopScreen::removed() {
    turnTo(below_);
    ShopPopup::removed();
    takeNoSlowSecondClick();
}

void ShopScreen::turnWindow() {
    // Has to be read before the turn, or the screen would go back to its own orientation.
    below_ = Director::shared().orientation();
    turnTo(own_);
}
