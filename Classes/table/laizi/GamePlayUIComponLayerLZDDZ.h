#pragma once

#include "CCardSelectLayerLZDDZ.h"
#include "RobbingControls.h"

// The controls of a wild-card table. A play is sent together with what it counts as.
class GamePlayUIComponLayerLZDDZ : public RobbingControls {
public:
    static GamePlayUIComponLayerLZDDZ* create(CCardSelectLayerLZDDZ* hand);
    bool init(CCardSelectLayerLZDDZ* hand);

protected:
    void sendPlay(int seat, const std::vector<int>& cards) override;
    std::int64_t baseScore() const override;
    std::string_view rechargeEvent() const override { return "LZDDZOnOpenQuickMoney"; }

private:
    engine::Ref<CCardSelectLayerLZDDZ> hand_;
};
