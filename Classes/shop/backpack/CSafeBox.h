#pragma once

#include "SafeBoxPage.h"

// The safe, which keeps chips apart from those that are played with: tells how
// many are in the hand and how many in the safe, and leads to moving them.
class CSafeBox : public SafeBoxPage {
public:
    static CSafeBox* create();
    bool init() override;
    void onEnter() override;

private:
    void onServerBaggage();

    engine::Ref<FittedLabel> inHand_, inSafe_;
};
