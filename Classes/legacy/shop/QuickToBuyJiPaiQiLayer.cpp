/*
 * Sets up the general Offer with the pictures of the card counter and fills it with fixed numbers.
 */
#include "QuickToBuyJiPaiQiLayer.h"

#include "CZhiFuOper.h"

using namespace engine;

QuickToBuyJiPaiQiLayer* QuickToBuyJiPaiQiLayer::create(std::int64_t, QTBLtypeJiPaiQi) {
    return make<QuickToBuyJiPaiQiLayer>();
}

bool QuickToBuyJiPaiQiLayer::init() {
    return Offer::init({.panel = "common/img_mainmenu_erji_pop_newbg.png",
                        .title = "less jipaiqi",
                        .icon = {"img_Payment_ProductItemCardCounter.png", {380, 321}},
                        .buy = {568, 191}});
}

void QuickToBuyJiPaiQiLayer::updataInfo() {
    // Nothing is looked up for the texts: they say zero days left, and one day for one yuan.
    constexpr int daysLeft = 0, days = 1, yuan = 1;
    setdiscrible(localized("less %d chips choose room1", daysLeft));
    // purchase_ is handed over here, before the price is written, and the price text doesn't
    // depend on it.
    payments().getMoneyByJipaiqi("0212", purchase_);
    price_->setText(localized("%d chips equal %d yuan1", days, yuan));
}

void QuickToBuyJiPaiQiLayer::tellClosed() {
    if (delegate) delegate->OnQuickToBuyLayerDidClose();
}
