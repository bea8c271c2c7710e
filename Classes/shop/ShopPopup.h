#pragma once

#include "ModalLayer.h"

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
