// Paying by short message: the gateway names the number and the text that charge
// the player's phone bill.

#include <map>
#include <ranges>
#include <vector>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuMgr.h"
#include "DeviceBridge.h"
#include "PaySettings.h"
#include "Web.h"
#include "engine/Services.h"

using namespace engine;

namespace {

const std::map<std::string, std::string_view> mobileTypes = {{"01", "LT"}, {"03", "DX"}};

// The text key for each code but that of success.
const std::map<std::string, std::string_view> refusals = {
    {"", "Pay retrun error"},      {"111", "Try other chanel"},     {"401", "argment error"},
    {"402", "chanel not exsist"},  {"403", "order muti"},           {"004", "pay max permission"},
    {"015", "IP permission"},      {"300", "Insufficient balance"}, {"555", "sign error"},
    {"999", "System maintenance"}, {"500", "unknow error"},
};

void tell(const std::string& text) { messageBox(localized("Info"), text); }

// "code~item~number~text"
void onYiFuTongPurchaseResponse(const HttpResponse& answer) {
    if (!answer.ok) return tell(localized("Pay retrun error"));
    enum Field { Code, Item, Number, Text, Fields };
    std::vector<std::string> fields;
    for (const auto field : answer.body | std::views::split('~'))
        fields.emplace_back(field.begin(), field.end());
    fields.resize(Fields);

    if (fields[Code] != "000") {
        if (const auto refusal = refusals.find(fields[Code]); refusal != refusals.end())
            tell(localized(refusal->second));
    } else if (fields[Number].empty() || fields[Text].empty()) {
        tell(localized("Wrong values \u200b\u200bpayment request"));
    } else {
        DeviceBridge::sharedDevice().mySendSMS(fields[Number], fields[Text]);
    }
}

}  // namespace

void CZhiFuMgr::YiFuTongPurchase(std::uint64_t user, const std::string& price,
                                 const std::string& goodid) const {
    const auto type = mobileTypes.find(DeviceBridge::sharedDevice().getProvider());
    if (type == mobileTypes.end()) return;
    const std::string order = format("PM%09llu%s", user, goodid);
    const std::string sign = web::md5(format("%sPM%s%s%llu%s", order, price, type->second, user,
                                             Settings::shared().getString(SMS_GATEWAY_KEY)));
    const std::string query =
        format("/GetChannel/ReturnChannel.aspx?OrderId=%s&MchId=PM&Fee=%s&MobileType=%s&UserId=%llu&Sign=%s",
               order, price, type->second, user, sign);
    sendHttp(web::request(web::address(SERVICE_SMS_GATEWAY, query)), nullptr,
             [buyer = store().accountId()](const HttpResponse& answer) {
                 // The next player must not pay for it.
                 if (buyer == store().accountId()) onYiFuTongPurchaseResponse(answer);
             });
}
