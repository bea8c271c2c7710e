#pragma once

#include "CLanguageManager.h"
#include "Product.h"
#include "addFitted.h"

// The two lines above the ways to pay: what is bought, and what it costs.
class ProductHead {
public:
    // Centred they stand one above the other; else at the two ends of a line.
    void addTo(engine::Node& parent, const VornText& name, const VornText& price, engine::Align align) {
        name_ = addFitted(parent, name, align);
        price_ = addFitted(parent, price, align == engine::Align::Left ? engine::Align::Right : align);
    }
    void show(const T_ProductInfo& product) {
        name_->setText(localized("choosepayproductname", product.productname));
        price_->setText(localized("choosepayproductprice", product.price));
    }

private:
    engine::Ref<FittedLabel> name_, price_;
};
