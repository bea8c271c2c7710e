#pragma once

#include <string>

#include "FittedLabel.h"
#include "Product.h"
#include "ShopPopup.h"

// The question has closed before its "yes" is told.
class BuyGoodsConfirmationLayerDelegate {
public:
    virtual void onBuyGoodsConfirmationLayerDidClose() {}  // twice after Cancel
    virtual void onBuyGoodsConfirmationLayerDidOK(void* /*nothing*/) {}
};

// Asks whether one product is really to be bought. For a window that lies across.
class BuyGoodsConfirmationLayer : public ShopPopup {
public:
    static BuyGoodsConfirmationLayer* create();
    bool init() override;

    // Chips are headed by the name given, other goods by their kind.
    void SetGoodsInfo(ProductType type, const std::string& text, const std::string& price,
                      const std::string& name);

    engine::Weak<BuyGoodsConfirmationLayerDelegate> delegate;

private:
    void onOK();
    void onCancel();
    void tellClosed() override;

    engine::Ref<FittedLabel> heading_, goods_, price_;
};
