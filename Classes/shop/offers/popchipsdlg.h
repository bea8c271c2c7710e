#pragma once

#include "BuyGoodsConfirmationLayer.h"
#include "CPayShenZhouFuLayer.h"
#include "PopupSlot.h"
#include "Product.h"

// The offer to buy chips at once, with the first product that is sold directly:
// asks, then pays. It shows nothing itself; it holds the question and the card
// form over every screen.
class popchipsdlg : public engine::Node, public BuyGoodsConfirmationLayerDelegate {
public:
    static bool hasProduct();
    // Asks the player, unless he is being asked already.
    static void display();

    // Null when there is nothing to buy.
    static popchipsdlg* create();
    bool init() override;

    void PromptBuyChipsDlg();
    BuyGoodsConfirmationLayer* getBuyGoodsConfirmationLayer() const { return confirmation_.get(); }
    void onBuyGoodsConfirmationLayerDidOK(void*) override;

    // Asks the web service for the products of one way to pay.
    static void requestProduct(PayType type);

private:
    ProductInfoNew purchase_;
    PopupSlot<BuyGoodsConfirmationLayer> confirmation_;
    PopupSlot<CPayShenZhouFuLayer> cardForm_;
};
