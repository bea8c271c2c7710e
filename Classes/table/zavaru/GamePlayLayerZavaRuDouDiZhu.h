#pragma once

#include "RobbingFlow.h"

// The table of ZavaRu, in a room or in a tournament: calling and robbing, then
// play by the classic rules.
class GamePlayLayerZavaRuDouDiZhu : public RobbingFlow {
public:
    static GamePlayLayerZavaRuDouDiZhu* create();
    bool init() override;
};
