/*
 * Holds the rules for reading the JSON answers of the shop's services, and the carrier code that
 * stands in when the phone gives none.
 */
#include "ProductService.h"

#include "CLanguageManager.h"
#include "DeviceBridge.h"

namespace productService {

std::string carrierOrDefault() {
    const std::string carrier = DeviceBridge::sharedDevice().getProvider();
    return carrier.empty() ? "02" : carrier;
}

bool isAccepted(const Json::Value& answer) {
    // The isObject() test comes before the lookup by name, which jsoncpp doesn't allow on a value
    // such as a number or an array.
    return json::number(answer, "result") == 1 || (answer.isObject() && answer["result"] == true);
}

T_ProductInfo readProduct(const Json::Value& row, const std::string& code, const std::string& price) {
    const auto text = [&](const char* name) { return json::text(row, name); };
    // Pay code "0045", type "0203" and id "12" give the key "0810045020312". The price has to come
    // in whole yuan, since ".00" is put behind it.
    return {.key = std::string(shopGameId) + code + text("producttype") + text("productid"),
            .productid = text("productid"),
            .productname = text("productname"),
            .displayPrice = localized("yuan") + price + ".00",
            .price = price,
            .producttype = text("producttype"),
            .intro = text("intro"),
            .goodid = text("goodid"),
            .code = text("code"),
            .imgurl = text("imgurl"),
            .bundled = static_cast<int>(json::number(row, "bundled")),
            .discount = static_cast<int>(json::number(row, "discount"))};
}

}  // namespace productService
