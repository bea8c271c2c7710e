#pragma once

#include <string>

#include "Json.h"
#include "Product.h"
#include "engine/Services.h"

// What the requests and answers of the shop's web services have in common.
namespace productService {

// The player's carrier; China Mobile when the phone names none.
std::string carrierOrDefault();

// Whether an answer says "result": 1, or true.
bool isAccepted(const Json::Value& answer);

// The members that every list of products has. Lists differ in where they tell
// the pay code and the price.
T_ProductInfo readProduct(const Json::Value& row, const std::string& code, const std::string& price);

}  // namespace productService
