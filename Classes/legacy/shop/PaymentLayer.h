#pragma once

#include "ProductList.h"

// The product list of the older shop: plain rows, and the wide pop-ups.
class PaymentLayer : public ProductList {
public:
    static constexpr engine::Rect view{{36, 0}, {1064, 530}};

    static PaymentLayer* create();
    bool init() override;

private:
    ProductRow* makeRow() const override;
    PayChooser* makeChooser() const override;
    CardForm* makeCardForm() const override;
};
