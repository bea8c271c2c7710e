/*
 * Carries out what the older product list lets the player do: buy the product that was confirmed,
 * load the exchange list and exchange one of its rows. The chosen product is read from the shared
 * products().current and isn't passed in.
 */
#include "CDataManager.h"
#include "CExchangeLayer.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "Palette.h"
#include "ProductList.h"
#include "StrUtils.h"

using namespace engine;

void ProductList::onBuyGoodsConfirmationLayerDidOK(void*) {
    const T_ProductInfo& product = products().current.product;
    if (product.goodid.empty()) return;
    products().YiFuTongPurchase(myId(), product.price, product.goodid);
}

void ProductList::requestExchange() {
    addLoadingTips();
    payments().queryExchangeList();
}

// Nothing happens unless the row yields an entry and the exchange is allowed for it.
void ProductList::exchangeTableCellTouched(int row) {
    SExchangeInfo entry;
    if (products().getExchangeInfo(row, entry) && CExchangeLayer::mayExchange(entry))
        CExchangeLayer::onSureExchangeOK(entry);
}

// Takes the order number out of text such as a="1"&out_trade_no="A12", which gives A12. The first
// field that contains the name decides; if it doesn't split into exactly two pieces at the quotes,
// the result is empty.
std::string ProductList::GetTradeNo(std::string_view order) {
    for (const std::string& field : StrUtils::SplitStringA(order, "&")) {
        if (field.find("out_trade_no") == field.npos) continue;
        const auto pieces = StrUtils::SplitStringA(field, "\"");
        return pieces.size() == 2 ? pieces.back() : "";
    }
    return {};
}

void ProductList::addLoadingTips() {
    constexpr float seconds = 5;
    loading_.show(makeText({"loading", palette::cream, "Arial", 28, {}, table_->box().center()}), this);
    // The tip goes after five seconds even if no answer has come.
    scheduleOnce("removeLoadingTips", seconds, [this] { removeLoadingTips(); });
}

void ProductList::removeLoadingTips() { loading_.close(); }
