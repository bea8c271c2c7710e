// The ways to pay. Behind most of them stands the kit of an app store or a
// carrier in the host, which wants the purchase told in a form of its own.

#include <algorithm>
#include <array>
#include <cstdlib>
#include <initializer_list>
#include <iomanip>
#include <limits>
#include <sstream>
#include <tuple>
#include <utility>

#include "AlixpayInterface.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "CarrierBilling.h"
#include "DeviceBridge.h"
#include "FastHash.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Orders.h"
#include "PaySettings.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Notifications.h"
#include "engine/Services.h"
#include "localTime.h"

using namespace engine;

namespace {

// ---- Texts -----------------------------------------------------------------

std::string joined(char separator, std::initializer_list<std::string_view> parts) {
    // Needs at least one part, as the last separator is taken off again. Empty parts keep their
    // place: "a", "" and "b" give "a||b". Nothing is escaped, so a separator inside a part would
    // shift the fields after it.
    std::string text;
    for (const std::string_view part : parts) text.append(part) += separator;
    text.pop_back();
    return text;
}

std::string inQuotes(std::string_view text) {
    std::string result = "\"";
    for (const char c : text) {
        if (c == '"' || c == '\\') result += '\\';
        if (static_cast<unsigned char>(c) < ' ') {
            constexpr std::string_view digits = "0123456789abcdef";
            result += {'\\', 'u', '0', '0', digits[c >> 4], digits[c & 15]};
        } else {
            result += c;
        }
    }
    return result + '"';
}

// Written by hand: the members keep their order, and Chinese stays as it is.
std::string jsonObject(std::initializer_list<std::pair<std::string_view, std::string_view>> members) {
    // The last comma is turned into the closing brace, so the list must have at least one member;
    // with none, the opening brace would be overwritten. Values are written as strings, numbers
    // too.
    std::string text = "{";
    for (const auto& [name, value] : members) text += inQuotes(name) + ':' + inQuotes(value) + ',';
    text.back() = '}';
    return text;
}

std::string setting(std::string_view key, std::string_view otherwise = "") {
    return Settings::shared().getString(key, otherwise);
}

std::string localStamp(std::time_t seconds) {
    const std::tm time = localTime(seconds);
    std::ostringstream text;
    // Fourteen digits from the year down to the second, so later stamps sort after earlier ones.
    text << std::put_time(&time, "%Y%m%d%H%M%S");
    return text.str();
}

// What lrand48() gives first after srand48(seed), without touching their state.
long firstRandomAfter(std::int64_t seed) {
    // srand48() sets the lowest 16 bits of the state to 0x330E and the upper 32 to the seed, which
    // is what these three words hold, lowest first. The result depends on the seed's low 32 bits
    // alone, so the same second gives the same number.
    std::array<unsigned short, 3> state{0x330E, static_cast<unsigned short>(seed),
                                        static_cast<unsigned short>(seed >> 16)};
    return nrand48(state.data());
}

// ---- A purchase, as the channels quote it ----------------------------------

struct Sale : T_ProductInfo {
    // Keeps a reference to the order, and orderid refers into it, so a Sale must not outlive the
    // order it was made from.
    explicit Sale(const ProductInfoNew& order) : T_ProductInfo(order.product), whole(order) {}

    const ProductInfoNew& whole;
    const std::string& orderid = whole.orderId;
    // From here on the order of the members matters: they are set up from top to bottom, and uid
    // needs user, stamp needs seconds, and stampedId needs both uid and stamp.
    const std::uint64_t user = store().accountId();
    const std::string uid = std::to_string(user);
    // The id as the settings hold it, printed without decimals. It is read apart from the account
    // id above, and each channel quotes a particular one of the two.
    const std::string storedUid = format("%.0f", Settings::shared().getDouble(UD_KEY_STR_UNIID));
    const std::string fen = std::to_string(inFen(price));
    // The clock is read once, so now, stamp and the ids built from them speak of the same second.
    const std::int64_t seconds = clock::wallTime();
    const std::string now = std::to_string(seconds);
    const std::string stamp = localStamp(seconds);
    // Two order ids of the client's own making.
    const std::string stampedId = joined('_', {uid, shopGameId, producttype, productid, stamp});
    const std::string playersOrder = joined('_', {uid, shopGameId, orderid});
};

// The key names the host's entry for a channel; what follows is that channel's own format, so the
// order and separators of the parts are part of the agreement with the host.
void hand(const std::string& key, const std::string& value) {
    DeviceBridge::sharedDevice().getStringByKey2(key, value);
}
void hand(const std::string& key, const std::string& first, const std::string& second) {
    DeviceBridge::sharedDevice().getStringByKey3(key, first, second);
}

// ---- The channels that take more than a line -------------------------------

void payByQihoo(const Sale& s) {
    hand("QIHOOOnBuyCommodityChips",
         jsonObject({{"userId", s.storedUid},
                     {"productPrice", s.fen},
                     {"productName", s.productname},
                     {"productId", s.goodid}}),
         setting(UD_KEY_STR_QIHOO_TOKEN_INFO));
}

void payByWeiPai(const Sale& s) {
    // Only the finding counts: the purchase is quoted from the sale, and a product that is no
    // longer listed ends in a notice before any receipt is awaited.
    T_ProductInfo listed;
    if (!products().getProductInfoByProductID(s.key, listed))
        return TipLayer::showNotice(localized("In App Purchase Failed!"));
    // The wait is set up before the host is called, so it already stands if the host answers at
    // once.
    orders::awaitReceipt(PAY_WEIPAI);
    hand("WeiPaiOnBuyCommodityChips", s.storedUid, s.goodid);
}

void payByMobileMM(const Sale& s) {
    // If carrier billing has started, it takes the whole purchase: no receipt is awaited here and
    // this kit isn't called.
    if (startCarrierBilling()) return;
    orders::awaitReceipt(PAY_MOBILE_MM, s.orderid);
    hand("MMBillingOnBuyCommodityChips", s.orderid, s.goodid);
}

void payByGoogle(const Sale& s) {
    // Built once, because the awaited receipt, the order in the JSON and its hash must all carry
    // the same id.
    const std::string id = s.storedUid + s.now + std::to_string(firstRandomAfter(s.seconds));
    orders::awaitReceipt(PAY_GOOGLE, id);
    hand("GOOGLEOnBuyCommodityChips", s.goodid,
         jsonObject({{"userId", s.storedUid},
                     {"productId", s.goodid},
                     {"orderId", id},
                     {"hash", std::to_string(fasthash64(id, 0))}}));
}

void payByUnicom(const Sale& s) {
    orders::awaitReceipt(PAY_UNICOM);
    hand("UnicomOnBuyCommodityChips", s.goodid,
         joined('|', {s.uid, setting(UNICOM_APP_KEY), setting(UNICOM_COMPANY_CODE, "885437"), s.productname,
                      s.price}));
}

void payByUnicomUnified(const Sale& s) {
    // The middle number runs from 100000 to 1099999, so it has six or seven digits: a remainder of
    // 7 gives 100007, and 999999 gives 1099999.
    const std::string id = format("%s%d-%s", s.now, firstRandomAfter(s.seconds) % 1000000 + 100000, s.uid);
    const std::string merchant = setting(UNICOM_MERCHANT_ID, "210275922888279014622111019931");
    hand("unipaybuy", s.goodid, joined('|', {id, merchant, s.productname, s.price, s.code}));
}

// Random digits fill the user id up to fifteen.
void payByGameBase(const Sale& s) {
    constexpr std::size_t width = 15;
    // The largest int has ten digits, so the first five of the fifteen are zeros. With
    // 000002147483647 and a user id of seven digits, the last eight, 47483647, are kept, and
    // together they make fifteen. An id of fifteen digits or more leaves an empty part; the
    // minimum keeps substr() from throwing.
    const std::string digits = format("%015d", chance::number(0, std::numeric_limits<int>::max()));
    hand("MobileGameBasePay", s.goodid,
         joined('_', {s.uid, shopGameId, s.producttype, s.productid,
                      digits.substr(std::min(s.uid.size(), width))}));
}

void payByUMPay(const Sale& s) {
    // The call below takes no arguments, so the tag and the product's code are left in the store
    // first.
    store().m_strUMPayTag = "UMPAYD";
    store().m_strUMPayProduct = s.code;
    sender().ConnectMorvessa();
}

// The only channel that reads decimals in a price.
void payByBaidu(const Sale& s) {
    constexpr float beyondAnyPrice = 1e15f;
    const float fen = std::strtof(s.price.c_str(), nullptr) * 100;
    // A float beyond the range of the integer can't be converted with a defined result, so huge
    // prices become 0, as does a NaN, which fails the comparison. "6.50" gives 650, and text that
    // is no number gives 0.
    const auto whole = std::abs(fen) < beyondAnyPrice ? static_cast<std::int64_t>(fen) : 0;
    hand("BaiduBuyCommodity", s.uid,
         joined('_', {s.producttype, s.productid, std::to_string(whole), s.now, s.orderid}));
}

void payByXiaomi(const Sale& s) {
    // Written as a signed number: ids from 2^63 on come out negative, and smaller ones stay as
    // they are.
    const std::string signedUid = std::to_string(static_cast<std::int64_t>(s.user));
    hand("xiaomizhifu", s.orderid, joined('|', {s.price, signedUid, s.producttype, s.key}));
}

void payByESurfing(const Sale& s) {
    // Type and id run together without a separator: "0201" and "0022" make one part, "02010022".
    hand("showESurfingPay", s.uid,
         joined('|', {s.producttype + s.productid, s.productname, s.price, shopGameId, s.now}));
}

void payByYinghua(const Sale& s) {
    hand("yinghuaxunfangbuy", s.price,
         joined('_', {s.uid, s.productid, s.orderid, shopGameId, s.producttype}));
}

void payByHuawei(const Sale& s) {
    // The price must be in whole yuan here, since the decimals are added as text: "6" becomes
    // "6.00".
    hand("huaweibuy", s.intro,
         joined('_', {s.uid, shopGameId, s.producttype, s.productid, s.orderid, s.price + ".00", s.stamp}));
}

void payWithCallback(const Sale& s, const std::string& key, std::string_view path) {
    // The two zeros turn whole yuan into fen, "6" into "600". The game id stands directly before
    // the user id, with no separator.
    hand(key, web::address(SERVICE_PAY, path),
         joined('|', {s.productname, s.price + "00", s.stampedId, std::string(shopGameId) + s.uid}));
}

void payByCoolpad(const Sale& s) {
    hand("CoolPadZhiFu", joined('|', {s.uid, s.producttype, s.productid, s.goodid, s.productname, s.price}),
         s.orderid);
}

// Small prices go by short message; the carrier knows two packs by a number.
void payBySky(const Sale& s) {
    // The prices are compared as text, so "6" goes by short message but "6.00" would not.
    const bool bySms = s.price == "6" || s.price == "10";
    const auto isPack = [&](std::string_view id) {
        return bySms && s.producttype == "0201" && s.productid == id;
    };
    // Both stay empty for whatever is not one of the two packs. A pack must match in price, type
    // and id: "0201" with "0022" at "6" gives number 1, while the same product at "30" gives none.
    std::string description, number;
    if (isPack("0022"))
        std::tie(description, number) = std::pair(localized("Order to describe six RMB"), "1");
    if (isPack("0024"))
        std::tie(description, number) = std::pair(localized("Order to describe ten RMB"), "2");
    hand("skyzhiyifupay",
         jsonObject({{"OrderId", s.playersOrder},
                     {"NotifyAddress", web::address(SERVICE_PAY, "/payment/yizhifu/callback")},
                     {"OrPrice", s.fen},
                     {"PayMethod", bySms ? "sms" : "3rd"},
                     {"productName", s.intro},
                     {"ordes", description},
                     {"paypointNum", number}}));
}

void payByJunCard(const Sale& s) {
    // The choice made in ChooseJuncardPaytypeLayer: 1 becomes "10" and 2 becomes "40". Any other
    // value is sent as an empty type.
    const int way = s.whole.subType;
    hand("juncardyikatongpay", jsonObject({{"userId", s.uid},
                                           {"OrderId", s.orderid},
                                           {"pay_amt", s.price + ".00"},
                                           {"Gname", s.productname},
                                           {"PayType", way == 1   ? "10"
                                                       : way == 2 ? "40"
                                                                  : ""}}));
}

// ---- All of them -----------------------------------------------------------

// clang-format off
constexpr struct Channel {
    // The first entry with the order's type is taken, so a second one for the same type would
    // never be reached. The lambdas capture nothing, which lets them stand as plain function
    // pointers.
    PayType type;
    void (*pay)(const Sale&);
} channels[] = {
    {PAY_ALIPAY,           [](const Sale& s) { AlixpayInterface::NewpayByAlixpay(s.whole, s.orderid); }},
    {PAY_PHONE_CARD,       [](const Sale&) { post(NOTIFICATION_NEWMALLTOBUY_SHENZHOUFU); }},
    {PAY_QIHOO,            payByQihoo},
    {PAY_WEIPAI,           payByWeiPai},
    {PAY_91,               [](const Sale& s) { hand("HELPER91OnBuyCommodityChips", s.key, s.productname); }},
    {PAY_MOBILE_MM,        payByMobileMM},
    {PAY_GOOGLE,           payByGoogle},
    {PAY_UNICOM,           payByUnicom},
    {PAY_UNICOM_UNIFIED,   payByUnicomUnified},
    {PAY_SMS,              [](const Sale& s) { hand("yifutongpay", s.orderid, joined('|', {s.price, s.productname})); }},
    {PAY_MOBILE_GAME_BASE, payByGameBase},
    {PAY_UMPAY,            payByUMPay},
    {PAY_BAIDU,            payByBaidu},
    {PAY_XIAOMI,           payByXiaomi},
    {PAY_ESURFING,         payByESurfing},
    {PAY_YINGHUA,          payByYinghua},
    {PAY_UNICOM_PREPAID,   [](const Sale& s) { hand("unipayyuqi", joined('|', {s.productname, s.price, "", "", s.stampedId})); }},
    {PAY_SHANGHAI_UNICOM,  [](const Sale& s) { hand("SHUnicomPay", joined('|', {s.goodid, s.uid}), s.orderid); }},
    {PAY_MAOPAOKE,         [](const Sale& s) { payWithCallback(s, "maopaokebuy", "/payment/maopao/callback"); }},
    {PAY_MUMAYI,           [](const Sale& s) { hand("mumayibuy", joined('|', {s.productname, s.price, s.stampedId})); }},
    {PAY_HUAWEI,           payByHuawei},
    {PAY_OPPO,             [](const Sale& s) { payWithCallback(s, "OppoBuy", "/payment/keke/callback"); }},
    {PAY_LOVE_GAME,        [](const Sale& s) { hand("lovegamepay", s.playersOrder, s.price); }},
    {PAY_UNIONPAY,         [](const Sale& s) { hand("yinlianzhifu", s.orderid); }},
    {PAY_HEGAME,           [](const Sale& s) { hand("hegamebuy", s.goodid, s.orderid); }},
    {PAY_COOLPAD,          payByCoolpad},
    {PAY_SKY,              payBySky},
    {PAY_JUNCARD,          payByJunCard},
    {PAY_LENOVO,           [](const Sale& s) { hand("lenovobuy", joined('_', {s.key, s.producttype, s.goodid, s.price}), s.orderid); }},
};
// clang-format on

}  // namespace

// A type that isn't in the table calls no channel. The order query is posted in every case, also
// after a channel has returned early. The Sale lives until its channel returns, so a channel must
// copy whatever it needs later.
void CZhiFuOper::purchase(const ProductInfoNew& order) const {
    const auto channel = std::ranges::find(channels, order.payType, &Channel::type);
    if (channel != std::end(channels)) channel->pay(Sale(order));
    queryOrderByOrderID(order.orderId);
}

void CZhiFuOper::queryOrderByOrderID(const std::string& id) const { post(NOTIFICATION_ORDER_QUERY, id); }
