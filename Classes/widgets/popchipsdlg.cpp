/*
 * Leads through a purchase in one step: display() puts a new node on the scene, init() fetches an
 * offer from the function given to provide(), and the node asks for confirmation, then pays by
 * card form or directly. The node owns the offer, and pay() relies on it.
 */
#include "popchipsdlg.h"

#include "engine/Director.h"

using namespace engine;

namespace {

constexpr int aboveEverything = 0x7FFFFFFF;

// A static within a function exists from its first use, so provide() may be called even while
// other globals are being set up. Until then there is no offer.
std::function<std::unique_ptr<DirectOffer>()>& shopsOffer() {
    static std::function<std::unique_ptr<DirectOffer>()> offer = [] { return nullptr; };
    return offer;
}

Weak<popchipsdlg> shown;

}  // namespace

void popchipsdlg::provide(std::function<std::unique_ptr<DirectOffer>()> offer) {
    shopsOffer() = std::move(offer);
}

// A new prompt each time: the shop's first product may be another one by now.
void popchipsdlg::display() {
    if (shown && shown->getBuyGoodsConfirmationLayer()) return;
    if (shown) shown->removeFromParent();
    auto* prompt = create();
    shown = prompt;
    // Without an offer init() fails, and the player sees nothing.
    if (!prompt) return;
    Director::shared().scene()->addChild(prompt);
    prompt->PromptBuyChipsDlg();
}

popchipsdlg* popchipsdlg::create() { return make<popchipsdlg>(); }

bool popchipsdlg::init() {
    offer_ = shopsOffer()();
    return offer_ != nullptr;
}

void popchipsdlg::PromptBuyChipsDlg() {
    if (!confirmation_) confirmation_.show(offer_->confirmation([this] { pay(); }), this, aboveEverything);
}

void popchipsdlg::pay() {
    if (ModalLayer* form = offer_->cardForm()) {
        cardForm_.show(form, this);
    } else {
        offer_->purchase();
    }
}
