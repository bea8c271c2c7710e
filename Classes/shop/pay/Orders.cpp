#include "Orders.h"

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "AlixpayInterface.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "DeviceBridge.h"
#include "Json.h"
#include "NotificationNames.h"
#include "PaySettings.h"
#include "TipLayer.h"
#include "Utility.h"
#include "Web.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

// What an answer's "status" and "limit" say. Any other status is a refusal.
enum Status { Granted = 1, TooEarly = 3, Duplicate = 4 };
enum Limit { OldMonthLimit = 1, DayLimit = 10, MonthLimit = 11 };

struct Order {
    ProductInfoNew purchase;
    orders::Ended ended;
    std::uint64_t buyer = store().accountId();
    double placedAt = clock::now();

    bool isFor(const T_ProductInfo& product) const { return purchase.product.key == product.key; }
    bool is(const ProductInfoNew& wish) const {
        return isFor(wish.product) && purchase.payType == wish.payType && purchase.subType == wish.subType &&
               buyer == store().accountId();
    }
    bool isOverdue() const { return clock::now() - placedAt >= orders::patience; }
};
using OrderRef = std::shared_ptr<Order>;

std::vector<OrderRef> placed;  // and not yet answered

// ---- How it ends -----------------------------------------------------------

void forget(const OrderRef& order) {
    std::erase(placed, order);
    post(NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUESTCANCEL);
}

void end(const OrderRef& order, bool mayTryAgain) {
    forget(order);
    order->ended(mayTryAgain);
}

void fail(const OrderRef& order, std::string_view reason = "get orderid error") {
    TipLayer::showNotice(localized(reason));
    end(order, true);
}

void giveUp(const OrderRef& order, const std::string& tip) {
    TipLayer::showNotice(tip);
    end(order, false);
}

void start(const OrderRef& order) {
    products().current = order->purchase;
    payments().purchase(order->purchase);
    end(order, false);
}

// ---- Questions and answers -------------------------------------------------

void ask(const OrderRef& asked, HttpRequest question,
         void (*take)(const OrderRef&, const HttpResponse& answer)) {
    sendHttp(std::move(question), nullptr, [wish = std::weak_ptr(asked), take](const HttpResponse& response) {
        const OrderRef order = wish.lock();
        if (!order) return;  // he has ordered otherwise since
        const bool isHis = order->buyer == store().accountId();
        isHis ? take(order, response) : forget(order);  // the next player must not pay for it
    });
}

HttpRequest question(const std::string& pathAndQuery) {
    return web::plainRequest(web::address(SERVICE_PAY, pathAndQuery));
}

// A failure reads as an empty answer.
Json::Value read(const HttpResponse& answer) {
    return answer.ok ? json::parse(answer.body).value_or(Json::Value()) : Json::Value();
}

std::string mobileNumber() {
    constexpr std::string_view china = "+86";
    const std::string number = DeviceBridge::sharedDevice().getPhoneNo();
    return number.starts_with(china) ? number.substr(china.size()) : number;
}

std::string orderQuery(const Order& order, const std::string& carrier) {
    const DeviceBridge& device = DeviceBridge::sharedDevice();
    const auto& [payType, product, id, subType] = order.purchase;
    const std::pair<std::string_view, std::string> signedValues[] = {
        {"deviceid", device.getPhoneNoAndProvider()},
        {"userid", std::to_string(order.buyer)},
        {"gamecode", std::to_string(Utility::getGameType())},
        {"gameid", std::string(shopGameId)},
        {"paytype", payCode(payType)},
        {"producttype", product.producttype},
        {"productid", product.productid},
        {"channel", store().m_strDistriChannelIDNew},
        {"carrier", carrier},
        {"mobile", mobileNumber()},
        {"money", product.price},
    };
    std::string query, values;
    for (const auto& [name, value] : signedValues) {
        query += format("%s=%s&", name, value);
        values += value;
    }
    return format("/getorderid?%smac=%s&imei=%s&sign=%s", query, device.GetMACAddresses(), device.getIMEI(),
                  web::md5(values + Settings::shared().getString(ORDER_KEY)));
}

// What to tell a player who has paid enough by phone bill; empty while he may go on.
std::string reachedLimit(PayType type, std::int64_t limit) {
    if (type != PAY_MOBILE_MM && type != PAY_SMS) return {};
    if (limit == DayLimit) return localized("sms day limit choose other");
    if (limit == MonthLimit || limit == OldMonthLimit) return localized("sms month limit choose other");
    return {};
}

void takeTradeNumber(const OrderRef& order, const HttpResponse& answer) {
    order->purchase.orderId = json::text(read(answer), "tn");
    order->purchase.orderId.empty() ? fail(order) : start(order);
}

// UnionPay wants a trade number of its own in place of our order id.
void askForTradeNumber(const OrderRef& order) {
    const T_ProductInfo& product = order->purchase.product;
    const std::string query =
        format("orderid=%s&gameid=%s&_gamecode=%d&channel=%s&producttype=%s&productid=%s&paytype=%s&money=%s",
               order->purchase.orderId, shopGameId, Utility::getGameType(), store().m_strDistriChannelIDNew,
               product.producttype, product.productid, payCode(order->purchase.payType), product.price);
    ask(order, question("/payment/yinlianservice/purchase?" + query), takeTradeNumber);
}

void takeSignature(const OrderRef& order, const HttpResponse& answer) {
    if (!AlixpayInterface::show(answer)) return fail(order, "In App Purchase Failed!");
    payments().queryOrderByOrderID(order->purchase.orderId);
    end(order, false);
}

void takeOrderId(const OrderRef& order, const HttpResponse& response) {
    const Json::Value answer = read(response);
    ProductInfoNew& purchase = order->purchase;
    if (const auto limit = reachedLimit(purchase.payType, json::number(answer, "limit")); !limit.empty()) {
        return giveUp(order, limit);
    }
    switch (json::number(answer, "status")) {
        case Granted:
            purchase.orderId = json::text(answer, "message");
            if (purchase.orderId.empty()) break;  // nobody could tell what the money was for
            if (purchase.payType == PAY_UNIONPAY) return askForTradeNumber(order);
            if (purchase.payType != PAY_ALIPAY) return start(order);
            return ask(order, AlixpayInterface::signing(purchase), takeSignature);
        case TooEarly:
            return giveUp(order, localized("please buy %d seconds later", json::number(answer, "message")));
        case Duplicate:
            return fail(order, "order muti");
    }
    fail(order);
}

// What is on its way isn't ordered twice.
void begin(const OrderRef& order, HttpRequest question,
           void (*take)(const OrderRef&, const HttpResponse& answer)) {
    const ProductInfoNew& wish = order->purchase;
    // He has chosen another way to pay, or something else instead of what is overdue.
    const auto isSame = [&](const OrderRef& other) { return other->is(wish); };
    std::erase_if(placed, [&](const OrderRef& other) {
        return !isSame(other) && (other->isFor(wish.product) || other->isOverdue());
    });
    if (const auto same = std::ranges::find_if(placed, isSame); same != placed.end()) {
        (*same)->ended = order->ended;
        (*same)->placedAt = order->placedAt;
        return;
    }
    placed.push_back(order);
    ask(order, std::move(question), take);
}

}  // namespace

void orders::place(const ProductInfoNew& wish, const std::string& carrier, Ended ended) {
    const auto order = std::make_shared<Order>(wish, std::move(ended));
    if (order->buyer == 0) return fail(order);
    post(NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUEST);
    begin(order, question(orderQuery(*order, carrier)), takeOrderId);
}

void orders::placeSigned(const ProductInfoNew& wish) {
    begin(std::make_shared<Order>(wish, [](bool) {}), AlixpayInterface::signing(wish), takeSignature);
}
