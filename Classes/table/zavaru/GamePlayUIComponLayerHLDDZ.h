/*
 * Declares the controls of a ZavaRu table: RobbingControls does the work, and the overrides supply
 * the sending of a play, the base score and the name of the recharge event.
 */
#pragma once

#include "RobbingControls.h"

// The controls of a ZavaRu table.
class GamePlayUIComponLayerHLDDZ : public RobbingControls {
public:
    static GamePlayUIComponLayerHLDDZ* create();
    bool init() override;

protected:
    void sendPlay(int seat, const std::vector<int>& cards) override;
    std::int64_t baseScore() const override;
    std::string_view rechargeEvent() const override { return "HLDDZOnOpenQuickMoney"; }
};
