#include "ModalLayer.h"

using namespace engine;

bool ModalLayer::init(int touchPriority, float dim) {
    touchPriority_ = touchPriority;
    setTouchPriorityBelow(touchPriority);
    return ColorLayer::init(black, dim);
}

void ModalLayer::onEnter() {
    // First the cover, then the controls: of equals the last one is asked first.
    registerTouch(this, touchPriority_, true);
    ColorLayer::onEnter();
    ignoreFirstTouches();  // it may come with an answer, or as a hand ends
}

void ModalLayer::removed() {
    ColorLayer::removed();
    if (gone) std::exchange(gone, nullptr)();
}

void ModalLayer::takeBackKey(bool closes) {
    closesOnBackKey_ = closes;
    setKeypadEnabled(true);
}

void ModalLayer::keyBackClicked() {
    if (closesOnBackKey_) close();
}

bool ModalLayer::ccTouchBegan(const Touch& touch) {
    // The second click on the button that has opened it doesn't close it again.
    if (panel_ && !isInPanel(touch.location) && !isSlowSecondClick()) touchedOutside();
    return true;
}

bool ModalLayer::isInPanel(Point world) const { return panel_ && panel_->worldBox().contains(world); }

void ModalLayer::touchedOutside() {
    if (closesOutside_) close();
}
