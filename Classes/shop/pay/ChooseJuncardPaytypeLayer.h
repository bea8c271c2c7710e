#pragma once

#include "OrderingLayer.h"
#include "ProductHead.h"

class ChooseJuncardPaytypeLayerDelegate {
public:
    virtual void OnChooseJuncardPaytypeLayerDidClose() {}
};

// The second question of a JunCard payment: with the card itself, or through a partner?
class ChooseJuncardPaytypeLayer : public OrderingLayer {
public:
    static ChooseJuncardPaytypeLayer* create();
    bool init() override;
    void setProduct(const ProductInfoNew& purchase);

    engine::Weak<ChooseJuncardPaytypeLayerDelegate> delegate;

private:
    void onChoosePay(int subType);
    void tellClosed() override;

    ProductHead head_;
    ProductInfoNew purchase_;
};
