// The queries of CZhiFuOper that only the older shop makes.

#include <algorithm>
#include <cmath>

#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "Format.h"
#include "NotificationNames.h"
#include "ProductService.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// Hands on the rows of an accepted answer; any other changes nothing.
void askForRows(std::string_view path, std::string tag, std::function<void(const Json::Value& rows)> take) {
    sendHttp(
        {.url = web::address(SERVICE_WEB, path), .method = "POST", .body = "test", .tag = std::move(tag)},
        nullptr, [take = std::move(take)](const HttpResponse& response) {
            // A failed transfer or a refused answer ends here without a call to take(). The list
            // held so far then stays as it is and no notice is posted, so a caller must not wait
            // for one without a limit.
            const auto answer = response.ok ? json::parse(response.body) : std::nullopt;
            if (answer && productService::isAccepted(*answer)) take(json::list(*answer, "data"));
        });
}

// Files each product under the pay type of its own group. The code is read from the group and not
// from the request, so an answer with several groups is sorted correctly.
void takeProductsOfPayType(const Json::Value& group) {
    const std::string code = json::text(group, "paytypeid");
    for (const Json::Value& row : json::list(group, "productlist")) {
        const T_ProductInfo product = productService::readProduct(row, code, json::text(row, "productprice"));
        // Both texts must match exactly for a row to be left out: a price of "1" with another type
        // is kept, and so is "1.00" with type "0002".
        const bool isWithdrawn = product.price == "1" && product.producttype == "0002";
        if (!isWithdrawn) products().addProductByPayType(code, &product);
    }
}

// The old list is cleared only once the answer is accepted and its "data" is an array, so a
// refusal keeps what was there. A negative "v" is stored as 0.
void takeExchanges(const HttpResponse& response) {
    if (!response.ok) return;
    if (const auto answer = json::parse(response.body)) {
        if (!productService::isAccepted(*answer) || !(*answer)["data"].isArray()) return;
        products().clearExchange();  // asked twice, it would stand there twice
        for (const Json::Value& row : json::list(*answer, "data")) {
            products().addProductExchange({json::text(row, "producttype"), json::text(row, "productid"),
                                           json::text(row, "productname"),
                                           std::max<std::int64_t>(json::number(row, "v"), 0)});
        }
    }
    post(NOTIFICATION_EXCHANGE_RESPONSE);
}

}  // namespace

// Asks the server at each call, unlike the two queries below, which answer from what is already
// held. Clearing just before the refill keeps a repeated query from listing a pay type twice.
void CZhiFuOper::queryPayTypeList() {
    askForRows("/pay/get_pay_type_v2?platform=android", "querypaytypelist", [](const Json::Value& rows) {
        products().clearAllPaytype();
        for (const Json::Value& row : rows) {
            const T_PaytypeInfo type{json::text(row, "paytypeid"), json::text(row, "paytypename")};
            products().addPayType(&type);
        }
        post(NOTIFICATION_PAYTYPE_RESPONSE);
    });
}

// When the products of this pay type are already held, the notice is posted before this method
// returns, and nothing is fetched anew. A listener therefore has to be registered before the call.
void CZhiFuOper::queryProductListByPaytype(const std::string& code) {
    if (products().isProductlistContain(code)) return post(NOTIFICATION_PRODUCT_RESPONSE);
    askForRows(format("/pay/get_pay_list?gameid=%s&paytypeid=%s", shopGameId, code), "queryproductlist",
               [](const Json::Value& groups) {
                   // One notice follows after the last group, so listeners find the whole answer
                   // stored.
                   for (const Json::Value& group : groups) takeProductsOfPayType(group);
                   post(NOTIFICATION_PRODUCT_RESPONSE);
               });
}

void CZhiFuOper::queryExchangeList() {
    // As above, a list already held is announced at once and not asked for again.
    if (products().isExchangelistContain()) return post(NOTIFICATION_EXCHANGE_RESPONSE);
    sendHttp(web::request(web::address(SERVICE_WEB, "/pay/get_exchange_list")), nullptr, takeExchanges);
}

// Joins the wall time, the microseconds within the current second and a running number. With a
// clock at .25 past the second and nextOrder_ at 7, the id ends in "-250000-0007". The number
// tells apart orders made within the same microsecond; after 9999 it goes on at 0.
std::string CZhiFuOper::getOrderID() {
    constexpr int numbers = 10000;
    const auto microseconds = static_cast<int>(std::fmod(clock::now(), 1.0) * 1e6);
    const int number = std::exchange(nextOrder_, (nextOrder_ + 1) % numbers);
    return format("%d-%d-%04d", clock::wallTime(), microseconds, number);
}
