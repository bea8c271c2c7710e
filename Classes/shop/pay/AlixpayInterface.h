#pragma once

#include <string>

#include "Product.h"
#include "engine/Services.h"

// Paying with Alipay: our web service signs the order, and the host shows the payment.
namespace AlixpayInterface {

// The two steps. Without an order id the default trade number of the settings stands in.
engine::HttpRequest signing(const ProductInfoNew& order);
bool show(const engine::HttpResponse& signature);  // false when it is none

// Both, for what is sold without an order of ours.
void NewpayByAlixpay(const ProductInfoNew& order, const std::string& orderId);

// The same for a product that was listed under its pay code.
void payByAlixpay(const std::string& productKey, const std::string& tradeNumber);

}  // namespace AlixpayInterface
