#include "ShenZhouFuInterface.h"

#include <charconv>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "Format.h"
#include "PaySettings.h"
#include "Product.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Services.h"

using namespace engine;

namespace ShenZhouFuInterface {

bool payByShenZhouFu(const T_ShenZhouFuPayInfo& payment) {
    const std::string url =
        web::address(SERVICE_CARD_GATEWAY, "/interface/version3/serverconnszx/entry-noxml.aspx");
    const std::string card =
        GetDESEncodeCardInfoByCardPrice(payment.faceValue, payment.cardNumber, payment.cardPassword);
    if (url.empty() || card.empty()) return false;

    const Settings& settings = Settings::shared();
    const std::string version = "3", verifyType = "1";
    const std::string merchant = settings.getString(CARD_MERCHANT_ID, "525677");
    const std::string fen = std::to_string(inFen(payment.price));
    const std::string returnUrl = web::address(SERVICE_PAY, "/pay/shenzhoufu");
    const std::string privateField = format("%s;%llu;ios", payment.productId, store().accountId());
    const std::string sign = web::md5(version + merchant + fen + payment.orderId + returnUrl + card +
                                      privateField + verifyType + settings.getString(CARD_MERCHANT_KEY));
    const std::string form = format(
        "version=%s&merId=%s&payMoney=%s&orderId=%s&returnUrl=%s&cardInfo=%s&merUserName=%s&merUserMail=%s"
        "&privateField=%s&verifyType=%s&cardTypeCombine=%s&md5String=%s&signString=111",
        version, merchant, fen, payment.orderId, returnUrl, URLEncode(card),
        settings.getString(CARD_MERCHANT_NAME), settings.getString(CARD_MERCHANT_MAIL), privateField,
        verifyType, payment.cardType, sign);
    sendHttp({.url = url, .method = "POST", .body = form, .tag = "shenzhoufupay"}, nullptr,
             [](const HttpResponse& answer) {
                 if (!answer.ok) TipLayer::showNotice(localized("Pay retrun error"));
             });
    return true;
}

std::string GetDESEncodeCardInfoByCardPrice(const std::string& faceValue, const std::string& number,
                                            const std::string& password) {
    return DeviceBridge::sharedDevice().myCallshenzhoufu(faceValue + '@' + number + '@' + password,
                                                         Settings::shared().getString(CARD_KEY));
}

std::string URLEncode(std::string_view text) { return web::encoded(text, ""); }

std::string URLDecode(std::string_view text) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        const std::string_view code = text.substr(at + 1, 2);
        unsigned char byte = 0;
        if (text[at] == '%' &&
            std::from_chars(code.data(), code.data() + code.size(), byte, 16).ptr - code.data() == 2) {
            result += static_cast<char>(byte);
            at += code.size();
        } else {
            result += text[at] == '+' ? ' ' : text[at];
        }
    }
    return result;
}

}  // namespace ShenZhouFuInterface
