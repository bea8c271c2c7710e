#pragma once

#include "BuyGoodsConfirmationLayer.h"
#include "CPayShenZhouFuLayer.h"
#include "PopupSlot.h"
#include "Product.h"

// The offer to buy chips at once, with the first product that is sold directly:
// asks, then pays. It holds the question and the card form over every screen,
// and leaves when both have closed.
class popchipsdlg : public engine::Node, public BuyGoodsConfirmationLayerDelegate {
public:
    static bool hasProduct();
    // Asks the player, unless he is being asked already.
    static void displaypopchipsdlg();

    // Null when there is nothing to buy.
    static popchipsdlg* create();
    bool init() override;

    void PromptBuyChipsDlg();
    BuyGoodsConfirmationLayer* getBuyGoodsConfirmationLayer() const { return confirmation_.get(); }
    void onBuyGoodsConfirmationLayerDidOK(void*) override;

    // Asks the web service for the products of one way to pay.
    static void requestProduct(PayType type);

private:
    void centerIn(engine::Size window);

    ProductInfoNew purchase_;
    engine::Ref<engine::Node> veil_, stage_;
    PopupSlot<BuyGoodsConfirmationLayer> confirmation_;
    PopupSlot<CPayShenZhouFuLayer> cardForm_;
};
