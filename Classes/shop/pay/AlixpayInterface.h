#pragma once

#include <string>

#include "Product.h"

// Paying with Alipay: our web service signs the order, and the host shows the payment.
namespace AlixpayInterface {

// Without an order id the default trade number of the settings stands in.
void NewpayByAlixpay(const ProductInfoNew& order, const std::string& orderId);

// The same for a product that was listed under its pay code.
void payByAlixpay(const std::string& productKey, const std::string& tradeNumber);

}  // namespace AlixpayInterface
