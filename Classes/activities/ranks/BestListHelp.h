#pragma once

#include "ModalLayer.h"

// The rules of the leaderboards, on a page that covers them.
class BestListHelp : public ModalLayer {
public:
    static BestListHelp* create();
    bool init() override;
};
