#pragma once

#include "BestListLayer.h"

// The older list of the richest players as an upright page of this edition. No
// screen opens it: the lobby shows BestListEx.
class BestListLayerJV : public BestListLayer {
public:
    static BestListLayerJV* create();
    bool init() override;
};
