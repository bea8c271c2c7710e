#pragma once

#include "ProductList.h"

class PaymentLayerJVDelegate {
public:
    virtual void closeTipInPaymentLayer() {}
};

// The shop's packs of chips. Those that would be a first payment carry a badge,
// and a gift that tells what is in it.
class PaymentLayerJV : public ProductList {
public:
    static constexpr int giftTipTag = 4561;

    static PaymentLayerJV* create();
    bool init() override;

    engine::Weak<PaymentLayerJVDelegate> owner;

private:
    ProductRow* makeRow() const override;
};
