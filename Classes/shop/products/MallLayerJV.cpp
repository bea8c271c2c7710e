/*
 * Shows the shop's two tabs and switches between their lists. Each list is made when its tab is
 * first opened, then kept and only hidden, while every opening sets its product type again. An
 * offer's message is answered by posting the row whose purchase should start, chosen according to
 * the reason held in the store.
 */
#include "MallLayerJV.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuMgr.h"
#include "CaptionButton.h"
#include "FirstPayment.h"
#include "NotificationNames.h"
#include "PageFrame.h"

using namespace engine;

namespace {

constexpr Point chipsTabAt{164.5f, 1002}, toolsTabAt{476.5f, 1002};

}  // namespace

MallLayerJV* MallLayerJV::create(ProductTabJV tab) { return make<MallLayerJV>(tab); }

bool MallLayerJV::init(ProductTabJV) {
    if (!ShopScreen::init(Director::Orientation::Portrait)) return false;
    addPageFrame(*this, Sprite::create("quendal/img_mall_title_words.png"), "img_mainmenu_erji_dating.png",
                 [this] { closeLayer(); });
    chipsTab_ = makeTab(localized("jindu"), [this](auto*) { onShowChip(); });
    toolsTab_ = makeTab(localized("daoju"), [this](auto*) { onShowTool(); });
    chipsTab_->setPosition(chipsTabAt);
    toolsTab_->setPosition(toolsTabAt);
    addChild(Menu::create({chipsTab_, toolsTab_}));
    return true;
}

// An offer names its product in the same breath in which it has the shop opened,
// so the list must stand when this returns.
void MallLayerJV::onEnter() {
    ShopScreen::onEnter();
    observe(this, NOTIFICATION_IF_NOTZHIFUBAO_GOTO_MALL,
            [this](const Payload& stage) { ifnotZhifubaoGoTo(stage); });
    onShowChip();
}

void MallLayerJV::onShowChip() {
    if (!chips_) {
        chips_ = PaymentLayerJV::create();
        // Lets the list reach closeTipInPaymentLayer, through which this screen removes the gift
        // tip.
        chips_->owner = this;
        addChild(chips_);
    }
    chips_->setProductType(PRODUCT_CHIPS);
    showTab(MALL_TAB_CHIPS);
}

void MallLayerJV::onShowTool() {
    if (!tools_) {
        tools_ = ToolLayerJV::create();
        addChild(tools_);
    }
    tools_->setProductType(PRODUCT_CARD_COUNTERS);
    showTab(MALL_TAB_TOOLS);
}

void MallLayerJV::showTab(ProductTabJV tab) {
    // The open tab gets index 0 and the other one 1. A list may still be null here, as entering
    // the shop makes only the chips.
    chipsTab_->setSelectedIndex(tab != MALL_TAB_CHIPS);
    toolsTab_->setSelectedIndex(tab != MALL_TAB_TOOLS);
    if (chips_) chips_->setVisible(tab == MALL_TAB_CHIPS);
    if (tools_) tools_->setVisible(tab == MALL_TAB_TOOLS);
}

void MallLayerJV::ifnotZhifubaoGoTo(const Payload& stage) {
    // Stage "1" becomes step 0. Stage "0", or text that isn't a number, wraps round to a huge
    // value, which the comparison with the ladder's size then rejects.
    const auto step = static_cast<std::size_t>(wholeNumber(stage.text())) - 1;  // stages count from 1
    if (store().m_nPayType == MALL_FOR_FIRST_PAYMENT && step < firstPayments.size()) {
        const Products& rows = products().chips;
        const auto pack = std::ranges::find(rows, firstPayments[step].price,
                                            [](const ProductInfoNew& row) { return row.product.price; });
        // The message carries the pack's position in the store's list of chips, as text.
        post(NOTIFICATION_NEWMALLTOBUY, std::to_string(pack - rows.begin()));
    } else if (store().m_nPayType == MALL_FOR_SIGN_CARDS) {
        // The tools must be opened before the message goes out, since until then their list may
        // not have been made.
        onShowTool();
        post(NOTIFICATION_NEWMALLTOBUY_1, std::string("0"));
    }
}

void MallLayerJV::closeTipInPaymentLayer() {
    if (chips_) chips_->removeChildByTag(PaymentLayerJV::giftTipTag);
}

void MallLayerJV::tellClosed() {
    if (delegate) delegate->onMallLayerJVDidClose();
}
