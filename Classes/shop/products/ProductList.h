#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "BuyGoodsConfirmationLayer.h"
#include "CardForm.h"
#include "PayChooser.h"
#include "PopupSlot.h"
#include "ProductRow.h"
#include "engine/TableView.h"

// A tab of a shop: scrolls through lists of the product store, which it doesn't
// copy, and holds the pop-ups that buy a row. The heirs bring their rows.
class ProductList : public engine::Layer,
                    public engine::TableViewSource,
                    public BuyGoodsConfirmationLayerDelegate {
public:
    void onEnter() override;

    // Shows the products of a type from the top; an unknown type keeps those shown.
    void setProductType(ProductType type);

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView* table) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;

protected:
    using Lists = std::vector<const Products*>;

    // The notification names a row that is to be bought.
    bool init(engine::Rect view, std::string_view buyNotification);
    virtual Lists listsOf(ProductType type) const;
    virtual ProductRow* makeRow() const = 0;
    virtual PayChooser* makeChooser() const;
    virtual CardForm* makeCardForm() const;

    void onShowShenZhouFuLayer();

private:
    const ProductInfoNew* productAt(std::int64_t index) const;
    void onProductResponse();
    void productTableCellTouched(std::int64_t index);
    void addLoadingTips();
    void removeLoadingTips();

    Lists shown_;  // one after the other
    engine::Ref<engine::TableView> table_;
    engine::Ref<engine::Node> none_;  // says that there is no row
    PopupSlot<PayChooser> chooser_;
    PopupSlot<CardForm> cardForm_;
    PopupSlot<engine::Node> loading_;

public:
    // ---- Legacy ---------------------------------------------------------------

    // Pays for the current product by short message.
    void onBuyGoodsConfirmationLayerDidOK(void*) override;
    void requestExchange();
    static void exchangeTableCellTouched(int row);
    // The value of out_trade_no in a signed Alipay order.
    static std::string GetTradeNo(std::string_view order);
    void onIAPPurchaseStart() { addLoadingTips(); }
    void onIAPPurchaseFinish() { removeLoadingTips(); }
};
