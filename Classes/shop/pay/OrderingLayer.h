#pragma once

#include <string_view>

#include "Layout.h"
#include "Product.h"
#include "ShopPopup.h"

// A pop-up that orders something. It closes when the payment starts, or when the player
// can't try again; else he has been told why, and may.
class OrderingLayer : public ShopPopup {
protected:
    struct Rules {
        bool tellsOfTimeOut = false;
        bool assumesCarrier = false;  // when the phone names none
    };
    bool init(Rules rules, int touchPriority, float dim = usualDim);

    // Rests at first: it may have come up where the player has just clicked.
    static engine::MenuItem* makeOrderButton(const VornButton& record, engine::MenuItem::Callback order);

    // False for four seconds after it was true, while the order is on its way.
    bool acceptTap();

    void GetOrderidFromSer(const ProductInfoNew& purchase);
    // Tells that the order came to nothing, or is overdue; the pop-up stays open.
    void fail(std::string_view reason = "get orderid error");
    virtual void orderFailed() {}

private:
    Rules rules_;
};
