#include "popchipsdlg.h"

#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "NotificationNames.h"
#include "engine/Director.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr int aboveEverything = 0x7FFFFFFF;
constexpr Size across{1136, 640};

Weak<popchipsdlg> shown;

}  // namespace

bool popchipsdlg::hasProduct() { return !products().direct.empty(); }

// A new prompt each time: the shop's first product may be another one by now.
void popchipsdlg::display() {
    if (shown && shown->getBuyGoodsConfirmationLayer()) return;
    if (shown) shown->removeFromParent();
    auto* prompt = create();
    shown = prompt;
    if (!prompt) return;
    Director::shared().scene()->addChild(prompt, 1);  // also over the screen that follows
    prompt->PromptBuyChipsDlg();
}

popchipsdlg* popchipsdlg::create() { return make<popchipsdlg>(); }

bool popchipsdlg::init() {
    if (!hasProduct()) return false;
    purchase_ = products().direct.front();
    // The table may end under it, and the lobby stands upright.
    observe(this, NOTIFICATION_GOTO_MAINMENU, [this](const Payload&) { fitIntoWindow(this, across); });
    return true;
}

void popchipsdlg::PromptBuyChipsDlg() {
    if (confirmation_) return;
    const T_ProductInfo& product = purchase_.product;
    auto* question = confirmation_.show(BuyGoodsConfirmationLayer::create(), this, aboveEverything);
    question->delegate = this;
    question->SetGoodsInfo(productTypeOf(product.producttype), product.productname, product.price,
                           product.intro);
}

void popchipsdlg::onBuyGoodsConfirmationLayerDidOK(void*) {
    products().current = purchase_;  // or the form would pay for what was chosen last in the shop
    if (purchase_.payType == PAY_PHONE_CARD) {
        cardForm_.show(CPayShenZhouFuLayer::create(), this)->SetProductID(purchase_.product.key);
    } else {
        payments().purchase(purchase_);
    }
}

void popchipsdlg::requestProduct(PayType type) { payments().queryProductListByPaytype(payCode(type)); }
