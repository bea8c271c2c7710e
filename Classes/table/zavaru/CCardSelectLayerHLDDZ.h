#pragma once

#include "OwnHand.h"

// The own hand at a ZavaRu table: the classic rules, and cards that stand a little closer.
class CCardSelectLayerHLDDZ : public OwnHand {
public:
    static CCardSelectLayerHLDDZ* create();
    bool init() override;
};
