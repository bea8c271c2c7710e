#pragma once

#include <functional>
#include <memory>

#include "PopupSlot.h"

// The product that the shop sells in a single step. The shop makes one for each
// prompt and keeps in it what it needs for the purchase.
class DirectOffer {
public:
    virtual ~DirectOffer() = default;

    // The question whether to buy it; calls back when the player agreed.
    virtual ModalLayer* confirmation(std::function<void()> agreed) = 0;
    // The form for a prepaid phone card; null when it is paid in another way.
    virtual ModalLayer* cardForm() { return nullptr; }
    virtual void purchase() = 0;
};

// The offer to buy chips at once: asks, then pays. It shows nothing itself; it
// holds the shop's pop-ups over every screen.
class popchipsdlg : public engine::Node {
public:
    // From the shop: its present offer, or null when it has no product.
    static void provide(std::function<std::unique_ptr<DirectOffer>()> offer);

    // Asks the player, unless he is being asked already.
    static void display();

    // Null when there is nothing to buy.
    static popchipsdlg* create();
    bool init() override;

    void PromptBuyChipsDlg();
    ModalLayer* getBuyGoodsConfirmationLayer() const { return confirmation_.get(); }

private:
    void pay();

    std::unique_ptr<DirectOffer> offer_;
    PopupSlot<ModalLayer> confirmation_, cardForm_;
};
