#pragma once

#include "CLanguageManager.h"
#include "TipLayer.h"

// The tip that blocks a screen while its list is on the way, for ten seconds at most.
class WaitingTip {
public:
    void show() {
        TipLayer::showWait(localized("loading"), patience);
        shown_ = TipLayer::current();
    }
    // Another tip that has taken its place is still for the player to read.
    void dismiss() {
        if (shown_ && shown_ == TipLayer::current()) TipLayer::destoryTip();
    }

private:
    static constexpr int patience = 10;

    engine::Weak<TipLayer> shown_;
};
