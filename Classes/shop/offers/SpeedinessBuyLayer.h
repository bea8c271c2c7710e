#pragma once

#include "OrderingLayer.h"

class SpeedinessBuyLayerDelegate {
public:
    virtual void OnSpeedinessBuyLayerDidClose() {}
};

// Offers the cards that make up for a missed sign-in. With Alipay on the phone
// it sells them itself; else it sends the player to the shop.
class SpeedinessBuyLayer : public OrderingLayer {
public:
    static SpeedinessBuyLayer* create();
    bool init() override;

    engine::Weak<SpeedinessBuyLayerDelegate> delegate;

private:
    void onSpeedBuy();
    void tellClosed() override;
};
