/*
 * Has the web service sign an Alipay order and passes the signed text on to the host, which shows
 * the payment. signing() builds the request and show() judges the answer. NewpayByAlixpay() puts
 * the order id into a copy of the order and leaves the rest to orders::placeSigned().
 * payByAlixpay() looks the product up by its key first and then goes the same way.
 */
#include "AlixpayInterface.h"

#include "CDataManager.h"
#include "CZhiFuMgr.h"
#include "DeviceBridge.h"
#include "Format.h"
#include "Orders.h"
#include "PaySettings.h"
#include "Web.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr std::size_t longestRefusal = 50;  // a signed order is longer

// The service reads names unencoded, so only what would change the form is encoded.
std::string formValue(std::string_view value) {
    constexpr std::string_view meaningful = "%&+=#\x7F";
    std::string text;
    for (const char c : value) {
        // The cast keeps the bytes of Chinese names, which are negative where char is signed, from
        // passing for control characters. In "A&B" the ampersand alone is encoded, so it can't
        // start a new field.
        const bool encode = static_cast<unsigned char>(c) < ' ' || meaningful.find(c) != meaningful.npos;
        text += encode ? web::encoded({&c, 1}) : std::string(1, c);
    }
    return text;
}

}  // namespace

HttpRequest AlixpayInterface::signing(const ProductInfoNew& order) {
    const T_ProductInfo& product = order.product;
    const std::string trade =
        order.orderId.empty() ? Settings::shared().getString(DEFAULT_TRADE_NUMBER) : order.orderId;
    const std::string url = web::address(
        SERVICE_PAY, format("/alisecurity2/zjhtradex3?a=%llu&t=111&f=iphone", store().accountId()));
    log(format("sign url is :%s", url));
    const std::string form =
        format("out_trade_no=%s&subject=%s&body=%s&total_fee=%s", formValue(trade),
               formValue(product.productname), formValue(product.key), formValue(product.price));
    return {.url = url, .method = "POST", .body = form, .tag = "sign"};
}

bool AlixpayInterface::show(const HttpResponse& signature) {
    // An answer of exactly 50 bytes still counts as a refusal; the host is called from 51 on.
    const bool isSigned = signature.ok && signature.body.size() > longestRefusal;
    if (isSigned) DeviceBridge::sharedDevice().myCallAlixpay(signature.body);
    return isSigned;
}

void AlixpayInterface::NewpayByAlixpay(const ProductInfoNew& order, const std::string& orderId) {
    ProductInfoNew purchase = order;
    purchase.orderId = orderId;
    orders::placeSigned(purchase);
}

void AlixpayInterface::payByAlixpay(const std::string& productKey, const std::string& tradeNumber) {
    ProductInfoNew order{PAY_ALIPAY};
    // A key that isn't listed ends here without a word to the player.
    if (products().getProductInfoByProductID(productKey, order.product)) NewpayByAlixpay(order, tradeNumber);
}
