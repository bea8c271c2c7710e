#pragma once

#include "ShowingOpponents.h"

// The opponents' cards at a ZavaRu table.
class CCardOtherUserLayerHLDDZ : public ShowingOpponents {
public:
    static CCardOtherUserLayerHLDDZ* create();
    bool init() override;
};
