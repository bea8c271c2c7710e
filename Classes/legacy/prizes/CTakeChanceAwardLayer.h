#pragma once

#include "CTakeChanceTreasureChestsData.h"
#include "ModalLayer.h"

class CTakeChanceAwardLayer;

class CTakeChanceAwardLayerDelegate {
public:
    virtual void onTakeChanceAwardLayerClosed(CTakeChanceAwardLayer*) {}
};

// Shows all that a run of the lottery has won, each prize with its count.
class CTakeChanceAwardLayer : public ModalLayer {
public:
    static CTakeChanceAwardLayer* create(const CTakeChanceTreasureChestsData& won);
    bool init(const CTakeChanceTreasureChestsData& won);

    void setDelegate(CTakeChanceAwardLayerDelegate* delegate) { delegate_ = delegate; }
    void close() override;

private:
    engine::Weak<CTakeChanceAwardLayerDelegate> delegate_;
};
