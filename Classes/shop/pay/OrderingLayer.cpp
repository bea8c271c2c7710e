#include "OrderingLayer.h"

#include <map>
#include <utility>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "DeviceBridge.h"
#include "NotificationNames.h"
#include "PaySettings.h"
#include "ProductService.h"
#include "TipLayer.h"
#include "Utility.h"
#include "Web.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float tapPause = 4, patience = 10;  // seconds
constexpr std::string_view tapsIgnored = "onTimeOutForClieck";

// What an answer's "status" and "limit" say. Any other status is a refusal.
enum Status { Granted = 1, TooEarly = 3, Duplicate = 4 };
enum Limit { OldMonthLimit = 1, DayLimit = 10, MonthLimit = 11 };

// The way to pay for each product that is ordered, until its payment starts.
std::map<std::string, PayType> wishes;

std::string mobileNumber() {
    constexpr std::string_view china = "+86";
    const std::string number = DeviceBridge::sharedDevice().getPhoneNo();
    return number.starts_with(china) ? number.substr(china.size()) : number;
}

std::string orderQuery(const ProductInfoNew& purchase, const std::string& carrier) {
    const DeviceBridge& device = DeviceBridge::sharedDevice();
    const std::pair<std::string_view, std::string> signedValues[] = {
        {"deviceid", device.getPhoneNoAndProvider()},
        {"userid", std::to_string(myId())},
        {"gamecode", std::to_string(Utility::getGameType())},
        {"gameid", std::string(shopGameId)},
        {"paytype", payCode(purchase.payType)},
        {"producttype", purchase.product.producttype},
        {"productid", purchase.product.productid},
        {"channel", store().m_strDistriChannelIDNew},
        {"carrier", carrier},
        {"mobile", mobileNumber()},
        {"money", purchase.product.price},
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

}  // namespace

bool OrderingLayer::init(Rules rules, int touchPriority, float dim) {
    if (!ModalLayer::init(touchPriority, dim)) return false;
    rules_ = rules;
    scheduleOnce(tapsIgnored, doubleTap, [] {});
    if (!rules.tellsOfTimeOut) return true;
    observe(this, NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUEST, [this](const Payload&) {
        scheduleOnce("onTimeOut", patience, [this] { fail("order request time out"); });
    });
    observe(this, NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUESTCANCEL,
            [this](const Payload&) { unschedule("onTimeOut"); });
    return true;
}

bool OrderingLayer::acceptTap() {
    if (isScheduled(tapsIgnored)) return false;
    scheduleOnce(tapsIgnored, tapPause, [] {});
    return true;
}

void OrderingLayer::GetOrderidFromSer(const ProductInfoNew& purchase) {
    if (myId() == 0) return fail();
    wishes[purchase.product.key] = purchase.payType;
    post(NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUEST);
    const std::string carrier = rules_.assumesCarrier ? productService::carrierOrDefault()
                                                      : DeviceBridge::sharedDevice().getProvider();
    ask(orderQuery(purchase, carrier), purchase, [this, purchase](const Json::Value& answer) {
        post(NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUESTCANCEL);
        onGetOrderidFromSerResponse(answer, purchase);
    });
}

// A failure reads as an empty answer. So does one for a player who has left:
// the next one must not pay for it.
void OrderingLayer::ask(const std::string& pathAndQuery, const ProductInfoNew& purchase, Answer take) {
    ++requestsUnderWay_;
    sendHttp(web::plainRequest(web::address(SERVICE_PAY, pathAndQuery)), this,
             [this, purchase, buyer = myId(), take = std::move(take)](const HttpResponse& response) {
                 --requestsUnderWay_;
                 const auto wish = wishes.find(purchase.product.key);
                 if (wish == wishes.end()) return closeLayer();  // he is paying already
                 if (wish->second != purchase.payType) return;
                 const auto answer =
                     response.ok && buyer == myId() ? json::parse(response.body) : std::nullopt;
                 take(answer.value_or(Json::Value()));
             });
}

void OrderingLayer::onGetOrderidFromSerResponse(const Json::Value& answer, ProductInfoNew purchase) {
    if (const auto limit = reachedLimit(purchase.payType, json::number(answer, "limit")); !limit.empty()) {
        return giveUp(limit);
    }
    switch (json::number(answer, "status")) {
        case Granted:
            purchase.orderId = json::text(answer, "message");
            if (purchase.orderId.empty()) break;  // nobody could tell what the money was for
            return purchase.payType == PAY_UNIONPAY ? GetYinLianIDFromSer(purchase) : start(purchase);
        case TooEarly:
            return giveUp(localized("please buy %d seconds later", json::number(answer, "message")));
        case Duplicate:
            return fail("order muti");
    }
    fail();
}

// UnionPay wants a trade number of its own in place of our order id.
void OrderingLayer::GetYinLianIDFromSer(const ProductInfoNew& purchase) {
    const T_ProductInfo& product = purchase.product;
    ask(format("/payment/yinlianservice/purchase?orderid=%s&gameid=%s&_gamecode=%d&channel=%s&producttype=%s"
               "&productid=%s&paytype=%s&money=%s",
               purchase.orderId, shopGameId, Utility::getGameType(), store().m_strDistriChannelIDNew,
               product.producttype, product.productid, payCode(purchase.payType), product.price),
        purchase,
        [this, purchase](const Json::Value& answer) { onGetYinLianIDSerResponse(answer, purchase); });
}

void OrderingLayer::onGetYinLianIDSerResponse(const Json::Value& answer, ProductInfoNew purchase) {
    purchase.orderId = json::text(answer, "tn");
    purchase.orderId.empty() ? fail() : start(purchase);
}

void OrderingLayer::start(const ProductInfoNew& purchase) {
    wishes.erase(purchase.product.key);
    products().current = purchase;
    payments().purchase(purchase);
    closeLayer();
}

void OrderingLayer::fail(std::string_view reason) {
    TipLayer::showNotice(localized(reason));
    orderFailed();
}

void OrderingLayer::giveUp(const std::string& tip) {
    TipLayer::showNotice(tip);
    closeLayer();
}
