#pragma once

#include "CLanguageManager.h"
#include "Product.h"
#include "addFitted.h"

// The two lines above the ways to pay: what is bought, and what it costs.
class ProductHead {
public:
    void addTo(engine::Node& parent, const VornText& name, const VornText& price, engine::Align align) {
        name_ = addFitted(parent, name, align);
        price_ = addFitted(parent, price, align);
    }
    void show(const T_ProductInfo& product) {
        name_->setText(localized("choosepayproductname", product.productname));
        price_->setText(localized("choosepayproductprice", product.price));
    }

private:
    engine::Ref<FittedLabel> name_, price_;
};
