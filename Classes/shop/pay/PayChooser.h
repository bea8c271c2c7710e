#pragma once

#include <span>

#include "ChooseJuncardPaytypeLayer.h"
#include "OrderingLayer.h"
#include "PopupSlot.h"
#include "ProductHead.h"
#include "engine/Menu.h"

// Asks how a product is to be paid, with a button for each of its pay codes, and
// orders it. The heirs give it an upright and a wide look.
class PayChooser : public OrderingLayer {
public:
    // Before the rows of a list below, also those that arrive while it is open.
    static constexpr int touchPriority = beforePopups;

    void setProduct(const ProductInfoNew& purchase);

protected:
    // One place for each pay code, in the product's order. Further codes get no button.
    bool init(std::span<const engine::Point> places);
    virtual bool offers(PayType) const { return true; }
    virtual void buttonsEndAt(engine::Point /*lastPlace*/) {}

    ProductHead head_;
    ProductInfoNew purchase_;

private:
    void onChoosePay(PayType type);

    std::span<const engine::Point> places_;
    engine::Ref<engine::Menu> buttons_;
    PopupSlot<ChooseJuncardPaytypeLayer> junCard_;
};
