// The receipts of app stores and carriers. The game server gives the chips once our web
// service has heard of the payment.

#include <initializer_list>
#include <optional>
#include <vector>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Json.h"
#include "NetworkMsgReceiver.h"
#include "Orders.h"
#include "Utility.h"
#include "Web.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr unsigned mostRemembered = 20;

// The last orders that went to such a store, each with its buyer.
Json::Value awaited() {
    const auto kept = json::parse(Settings::shared().getString(AWAITED_RECEIPTS));
    return kept && kept->isArray() ? *kept : Json::Value(Json::arrayValue);
}

// A receipt without a known id is for the last order that was to be paid this way, or else
// for the last of all.
std::int64_t buyerOf(PayType way, const std::string& id) {
    auto last = static_cast<std::int64_t>(Settings::shared().getDouble(UD_KEY_STR_UNIID));
    std::optional<std::int64_t> lastThisWay;
    for (const Json::Value& order : awaited()) {
        last = json::number(order, "buyer");
        if (!id.empty() && json::text(order, "id") == id) return last;
        if (json::number(order, "way") == way) lastThisWay = last;
    }
    return lastThisWay.value_or(last);
}

// A report that fails sends the player to the hotline.
void report(PayType way, const std::string& path, const std::string& id, const std::string& details) {
    const std::string query = format("%s?uid=%lld&appid=%d", path, buyerOf(way, id), Utility::getGameType());
    sendHttp({.url = web::address(SERVICE_PAY, query + details), .method = "POST"}, nullptr,
             [](const HttpResponse& response) {
                 if (!response.ok)
                     messageBox(localized("Failed purchase"), localized("Service phone number"));
             });
}

// Hands on the members that the store's receipt has.
auto reportReceipt(PayType way, const char* path, std::initializer_list<const char*> members) {
    return [way, path, names = std::vector(members)](const std::string& receipt, const std::string&) {
        const Json::Value json = json::parse(receipt).value_or(Json::Value());
        std::string details;
        for (const char* name : names)
            details += format("&%s=%s", name, web::encoded(json::text(json, name)));
        report(way, path, json::text(json, "orderId"), details);
    };
}

}  // namespace

void orders::awaitReceipt(PayType way, const std::string& id) {
    Json::Value orders = awaited(), order;
    order["way"] = way;
    order["id"] = id;
    order["buyer"] = Json::UInt64(store().accountId());
    orders.append(order);
    if (orders.size() > mostRemembered) orders.removeIndex(0, nullptr);

    Json::StreamWriterBuilder line;
    line["indentation"] = "";
    Settings::shared().setString(AWAITED_RECEIPTS, Json::writeString(line, orders));
    Settings::shared().flush().wait();
}

void orders::addAnswers(NetworkMsgReceiver& receiver) {
    receiver.handleHostResult(
        "GOOGLEOnPurchaseSucceeded",
        reportReceipt(PAY_GOOGLE, "/pay/google_play", {"userId", "productId", "orderId", "hash"}));
    receiver.handleHostResult("MMBillingOnPurchaseSucceeded",
                              reportReceipt(PAY_MOBILE_MM, "/pay/chinamobile", {"orderId", "paycode"}));
    receiver.handleHostResult(
        "UnicomOnPurchaseSucceeded",
        reportReceipt(PAY_UNICOM, "/index.php/welcome/chinaunicom", {"orderId", "paycode"}));
    receiver.handleHostResult("wpayresult", [](const std::string& result, const std::string&) {
        report(PAY_WEIPAI, "/pay/weipaiclient", "", "&result=" + web::encoded(result));
    });
}
