#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What the shop sells, and the numbers under which the services know it.

// This game, in product keys, queries and orders.
inline constexpr std::string_view shopGameId = "081";

// The ways to pay. Written with four digits, such as "0045", one is a pay code.
enum PayType : int {
    PAY_ALIPAY = 1,
    PAY_PHONE_CARD = 4,
    PAY_QIHOO = 5,
    PAY_WEIPAI = 6,
    PAY_91 = 9,
    PAY_MOBILE_MM = 10,
    PAY_GOOGLE = 11,
    PAY_UNICOM = 12,
    PAY_UNICOM_UNIFIED = 13,
    PAY_SMS = 14,
    PAY_MOBILE_GAME_BASE = 16,
    PAY_UMPAY = 17,
    PAY_BAIDU = 18,
    PAY_XIAOMI = 19,
    PAY_ESURFING = 27,
    PAY_YINGHUA = 33,
    PAY_UNICOM_PREPAID = 36,
    PAY_SHANGHAI_UNICOM = 37,
    PAY_MAOPAOKE = 38,
    PAY_MUMAYI = 39,
    PAY_HUAWEI = 40,
    PAY_OPPO = 41,
    PAY_LOVE_GAME = 44,
    PAY_UNIONPAY = 45,
    PAY_HEGAME = 46,
    PAY_COOLPAD = 47,
    PAY_SKY = 48,
    PAY_JUNCARD = 49,
    PAY_LENOVO = 67,
};

// The lists of the catalogue.
enum ProductType : int {
    PRODUCT_LOUDSPEAKERS = 202,
    PRODUCT_PLAIN_CHIPS = 203,  // "0201" to the web service
    PRODUCT_VIP = 204,
    PRODUCT_CHIPS = 208,
    PRODUCT_SIGN_CARDS = 210,
    PRODUCT_CARD_COUNTERS = 212,
    PRODUCT_MORE_VIP = 1000,
};

// One product. The texts stand as the web service sent them.
struct T_ProductInfo {
    std::string key;  // game, pay code, product type and id in a row
    std::string productid;
    std::string productname;
    std::string displayPrice;  // "￥10.00"
    std::string price;         // whole yuan
    std::string producttype;
    std::string intro;
    std::string goodid;  // what an app store or a carrier calls it
    std::string code;
    std::string imgurl;  // path on the picture server
    std::string originalprice;
    std::string discountprice;
    std::string paydes;
    std::string activitydes;
    std::vector<std::string> extra;  // the pay codes by which it may be bought
    std::string showtype;
    std::string buycondition;
    std::string v;  // the chips it gives
    int bundled = 0;
    int discount = 0;
};

// A product on its way to being bought.
struct ProductInfoNew {
    PayType payType{};
    T_ProductInfo product;
    std::string orderId;
    int subType = 0;  // of a JunCard payment: 1 by card, 2 through a partner
};
using Products = std::vector<ProductInfoNew>;

struct T_PaytypeInfo {
    std::string paytypeid;
    std::string paytypename;
};

// What is kept about an order.
struct T_PayRequestInfo {
    std::string orderId;
    std::string serialNumber;
    std::string productKey;
    std::string note;
};

// Something that costs chips instead of money.
struct SExchangeInfo {
    std::string producttype;  // "1" flowers, "2" loudspeakers, "4" VIP
    std::string productid;
    std::string productname;
    std::int64_t chips = 0;
};

// The number that a text begins with; 0 when there is none.
std::int64_t wholeNumber(const std::string& text);
// A price in yuan as hundredths.
std::int64_t inFen(const std::string& price);

std::string payCode(PayType type);
PayType payTypeOf(const std::string& code);
ProductType productTypeOf(const std::string& text);

// Where the product's picture lies; empty when it has none.
std::string pictureAddress(const T_ProductInfo& product);
inline constexpr const char* defaultProductPicture = "img_Payment_ProductItemDefault.png";
