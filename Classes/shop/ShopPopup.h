#pragma once

#include "ModalLayer.h"

// Within so many seconds a second tap belongs to the first, and not to what that one opened.
inline constexpr float doubleTap = 0.3f;

// How the pop-ups of the shop close: they tell whoever opened them, then leave.
// One that has left tells nobody any more, though a late answer may still reach it.
class ShopPopup : public ModalLayer {
public:
    void closeLayer() {
        if (isRunning()) tellClosed();
        removeFromParent();
    }
    void close() final { closeLayer(); }

protected:
    virtual void tellClosed() {}
};
