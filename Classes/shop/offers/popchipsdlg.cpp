#include "popchipsdlg.h"

#include <algorithm>

#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "Layout.h"
#include "engine/Director.h"
#include "onWindowTurn.h"

using namespace engine;

namespace {

// It is asked for touches first, so it lies over every screen and every other question.
constexpr int promptZ = 60;
constexpr float widthNeeded = 900;

Weak<popchipsdlg> shown;

}  // namespace

bool popchipsdlg::hasProduct() { return !products().direct.empty(); }

// A new prompt each time: the shop's first product may be another one by now.
void popchipsdlg::displaypopchipsdlg() {
    if (shown && shown->getBuyGoodsConfirmationLayer()) return;
    if (shown) shown->removeFromParent();
    auto* prompt = create();
    shown = prompt;
    if (!prompt) return;
    Director::shared().scene()->addChild(prompt, promptZ);
    prompt->PromptBuyChipsDlg();
}

popchipsdlg* popchipsdlg::create() { return make<popchipsdlg>(); }

bool popchipsdlg::init() {
    if (!hasProduct()) return false;
    purchase_ = products().direct.front();
    veil_ = ColorLayer::create(black, ModalLayer::usualDim);
    addChild(veil_);
    stage_ = Node::create();
    stage_->setContentSize(wideSize);
    stage_->setAnchor({0.5f, 0.5f});
    addChild(stage_);
    centerIn(Director::shared().windowSize());
    onWindowTurn(*this, [this](Size window) { centerIn(window); });
    schedule("end", 0, [this](float) {
        if (!confirmation_ && !cardForm_) removeFromParent();
    });
    return true;
}

// The table may end under it, and the screen that follows may stand upright.
void popchipsdlg::centerIn(Size window) {
    veil_->setContentSize(window);
    stage_->setScale(std::min(1.0f, window.width / widthNeeded));
    stage_->setPosition({window.width / 2, window.height / 2});
}

void popchipsdlg::PromptBuyChipsDlg() {
    if (confirmation_) return;
    const T_ProductInfo& product = purchase_.product;
    auto* question = confirmation_.show(BuyGoodsConfirmationLayer::create(), stage_);
    question->setOpacity(0);  // the veil dims all of the window
    question->delegate = this;
    question->SetGoodsInfo(productTypeOf(product.producttype), product.productname, product.price,
                           product.intro);
}

void popchipsdlg::onBuyGoodsConfirmationLayerDidOK(void*) {
    products().current = purchase_;  // or the form would pay for what was chosen last in the shop
    if (purchase_.payType == PAY_PHONE_CARD) {
        auto* form = cardForm_.show(CPayShenZhouFuLayer::create(), stage_);
        form->setOpacity(0);
        form->setContentSize(wideSize);
        form->SetProductID(purchase_.product.key);
    } else {
        payments().purchase(purchase_);
    }
}

void popchipsdlg::requestProduct(PayType type) { payments().queryProductListByPaytype(payCode(type)); }
