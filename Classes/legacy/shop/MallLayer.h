#pragma once

#include "CExchangeLayer.h"
#include "PaymentLayer.h"
#include "ShopScreen.h"

enum class ProductTab { Tools = 2, Exchange = 3, SpecialTools = 4, None = 5, Chips = 8 };

class MallLayerDelegate {
public:
    virtual void onMallLayerDidClose() {}
};

// The shop of the older lobby, in a window that lies across. It has no buttons
// for its tabs: the player sees the one that it was opened on.
class MallLayer : public ShopScreen {
public:
    static MallLayer* create(ProductTab tab);
    bool init(ProductTab tab);

    void onShowChip() { showProducts(ProductTab::Chips, PRODUCT_CHIPS); }
    void onShowSpeTool() { showProducts(ProductTab::SpecialTools, PRODUCT_VIP); }
    void onShowExchange();

    engine::Weak<MallLayerDelegate> delegate;

private:
    void onStartup(ProductTab tab);
    void showProducts(ProductTab tab, ProductType type);
    void setCurrentTab(ProductTab tab);
    void tellClosed() override;

    ProductTab current_ = ProductTab::None;
    engine::Ref<PaymentLayer> products_;
    engine::Ref<CExchangeLayer> exchanges_;
};
