#pragma once

#include "OwnHand.h"

// The own hand at a table of the classic game.
class CCardSelectLayer : public OwnHand {
public:
    static CCardSelectLayer* create();
    bool init() override;
};
