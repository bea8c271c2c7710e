#pragma once

#include <cstddef>

#include "OrderingLayer.h"

class FristPayrewardLayerDelegate {
public:
    virtual void OnFristPayrewardLayerDidClose() {}
};

// The lobby's gift bag: shows the first step of the ladder of first payments
// that the player hasn't taken. With Alipay on the phone it sells that step
// itself; else it sends the player to the shop.
class FristPayrewardLayer : public OrderingLayer {
public:
    static FristPayrewardLayer* create();
    bool init() override;

    engine::Weak<FristPayrewardLayerDelegate> delegate;

private:
    void jugePayissequence();
    void addTexts(engine::Node& panel) const;
    void GetFristBuyGiftBag();
    void tellClosed() override;

    std::size_t step_ = 0;
};
