#pragma once

#include "OpponentsCards.h"

// The opponents' cards at a table of the classic game.
class CCardOtherUserLayer : public OpponentsCards {
public:
    static CCardOtherUserLayer* create();
    bool init() override;
};
