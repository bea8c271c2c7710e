#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "Json.h"
#include "Product.h"
#include "ShopPopup.h"

// A pop-up that buys something. It asks our web service for an order id, hands
// the purchase to its channel when the id is granted, and closes; when none
// comes it tells the player why.
//
// Every request carries its own purchase, and outlives the pop-up: what the
// player has ordered is bought also when he has closed it meanwhile. But it is
// bought once, however often he has tried, and by the way that he chose last.
class OrderingLayer : public ShopPopup {
protected:
    struct Rules {
        bool tellsOfTimeOut = false;
        bool assumesCarrier = false;  // when the phone names none
    };
    bool init(Rules rules, int touchPriority, float dim = usualDim);

    // False for four seconds after it was true: a double tap orders once. Also false at
    // first, because the second tap of one that opened this may hit a button here.
    bool acceptTap();

    void GetOrderidFromSer(const ProductInfoNew& purchase);
    bool isOrdering() const { return requestsUnderWay_ > 0; }
    // Tells that the order came to nothing, or is overdue; the pop-up stays open.
    void fail(std::string_view reason = "get orderid error");
    virtual void orderFailed() {}

private:
    using Answer = std::function<void(const Json::Value& answer)>;
    void ask(const std::string& pathAndQuery, const ProductInfoNew& purchase, Answer take);
    void onGetOrderidFromSerResponse(const Json::Value& answer, ProductInfoNew purchase);
    void GetYinLianIDFromSer(const ProductInfoNew& purchase);
    void onGetYinLianIDSerResponse(const Json::Value& answer, ProductInfoNew purchase);
    void start(const ProductInfoNew& purchase);
    void giveUp(const std::string& tip);

    Rules rules_;
    int requestsUnderWay_ = 0;
};
