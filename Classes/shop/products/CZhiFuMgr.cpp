/*
 * Keeps the products on sale, the ways to pay for them and the orders placed, in one shared
 * object. Products that the host reports are filed under their pay code, and are looked up there
 * by their key. An order starts in the running book, and settling it moves it to the succeeded or
 * the failed one. Only a running order leads back to its product, through the key it holds, so
 * that product must still be on file.
 */
#include "CZhiFuMgr.h"

#include <algorithm>

#include "DeviceBridge.h"
#include "Json.h"
#include "NetworkMsgReceiver.h"

namespace {

// A whole product key: the game's id, then pay code, type and id of four digits each.
constexpr std::size_t codeLength = 4, keyLength = shopGameId.size() + 3 * codeLength;

// The pay code stands right behind the game's id. Both callers check the length first, as substr
// throws for a key shorter than that id.
std::string payCodeIn(const std::string& key) { return key.substr(shopGameId.size(), codeLength); }

// Details that don't parse add nothing. A product reported twice is stored twice, and a lookup by
// key then returns the earlier one.
void take91Product(const std::string& details, const std::string& name) {
    const auto item = json::parse(details);
    if (!item) return;
    const std::string price = json::text(*item, "price");
    const T_ProductInfo product{.key = json::text(*item, "productid"),
                                .productname = name,
                                .displayPrice = price + "个91豆",
                                .price = price,
                                .producttype = json::text(*item, "type")};
    products().addProductByPayType(payCode(PAY_91), &product);
}

}  // namespace

CZhiFuMgr& CZhiFuMgr::sharedCZhiFuMgr() {
    static CZhiFuMgr store;
    return store;
}

void CZhiFuMgr::addAnswers(NetworkMsgReceiver& receiver) {
    receiver.handleHostResult("HELPER91GETCOMMODITYCHIPSLISTITEM", take91Product);
}

Products* CZhiFuMgr::listOf(ProductType type) {
    // The lists are members of the one store, so their addresses don't change. CZhiFuOper relies
    // on this when it remembers by pointer which lists failed.
    switch (type) {
        case PRODUCT_CHIPS:
        case PRODUCT_PLAIN_CHIPS:
            return &chips;
        case PRODUCT_SIGN_CARDS:
            return &signCards;
        case PRODUCT_CARD_COUNTERS:
            return &cardCounters;
        case PRODUCT_LOUDSPEAKERS:
            return &loudspeakers;
        case PRODUCT_VIP:
        case PRODUCT_MORE_VIP:
            return &vip;
    }
    return nullptr;
}

// ---- Products by pay code --------------------------------------------------

bool CZhiFuMgr::addProductByPayType(const std::string& code, const T_ProductInfo* product) {
    if (product) byPayCode_[code].push_back(*product);
    return product != nullptr;
}

const std::vector<T_ProductInfo>* CZhiFuMgr::getProductListByPaytype(const std::string& code) const {
    const auto list = byPayCode_.find(code);
    // The pointer holds until recycleProductInfo clears the map. Adding to the list may move its
    // rows, so don't keep a pointer to one of them.
    return list == byPayCode_.end() ? nullptr : &list->second;
}

bool CZhiFuMgr::getProductInfoByPaytypeAndProductID(const std::string& code, const std::string& key,
                                                    T_ProductInfo& out) const {
    const auto* list = getProductListByPaytype(code);
    if (!list) return false;
    const auto found = std::ranges::find(*list, key, &T_ProductInfo::key);
    if (found != list->end()) out = *found;
    return found != list->end();
}

bool CZhiFuMgr::getProductInfoByProductID(const std::string& key, T_ProductInfo& out) const {
    // The key's own pay code picks the list, and the whole key must then match a row in it.
    return key.size() == keyLength && getProductInfoByPaytypeAndProductID(payCodeIn(key), key, out);
}

// ---- Pay types and exchanges -----------------------------------------------

bool CZhiFuMgr::addPayType(const T_PaytypeInfo* type) {
    if (!type) return false;
    const std::string carrier = DeviceBridge::sharedDevice().getProvider();
    const auto is = [&](PayType other) { return type->paytypeid == payCode(other); };
    // A carrier code other than these three, or an empty one, rules out nothing.
    if ((carrier == "01" || carrier == "03") && (is(PAY_MOBILE_MM) || is(PAY_YINGHUA))) return false;
    if (carrier == "02" && (is(PAY_WEIPAI) || is(PAY_SMS))) return false;
    payTypes_.push_back(*type);
    return true;
}

bool CZhiFuMgr::getExchangeInfo(int index, SExchangeInfo& out) const {
    // The range is checked while the index is still signed: cast first, -1 would become a huge
    // number.
    if (index < 0 || index >= getExchangeListSize()) return false;
    out = exchanges_[static_cast<std::size_t>(index)];
    return true;
}

// ---- The book of orders ----------------------------------------------------

void CZhiFuMgr::addRunningOrderByOrderID(const std::string& id, const T_PayRequestInfo& order) {
    running_[id] = order;
}

bool CZhiFuMgr::isOrderRunning(const std::string& serialNumber) const {
    return std::ranges::any_of(running_,
                               [&](const auto& order) { return order.second.serialNumber == serialNumber; });
}

bool CZhiFuMgr::getProductInfoByOrderID(const std::string& id, T_ProductInfo& out) const {
    const auto order = running_.find(id);
    if (order == running_.end()) return false;
    const std::string& key = order->second.productKey;
    // Here the key need only reach to the end of its pay code, which is all that payCodeIn takes
    // from it.
    return key.size() >= shopGameId.size() + codeLength &&
           getProductInfoByPaytypeAndProductID(payCodeIn(key), key, out);
}

bool CZhiFuMgr::settle(const std::string& id, Orders& outcome) {
    // Taking the node out removes the order from the running book. An id that isn't running gives
    // an empty node, and the outcome stays as it was.
    if (const auto order = running_.extract(id)) outcome[order.key()] = order.mapped();
    return true;
}

void CZhiFuMgr::cearRuningOrderlist() {
    for (const auto& [id, order] : running_) failed_[id] = order;
    running_.clear();
}

// ---- Forgetting ------------------------------------------------------------

void CZhiFuMgr::recycleProductInfo() {
    byPayCode_.clear();
    for (Orders* orders : {&running_, &succeeded_, &failed_}) orders->clear();
}

void CZhiFuMgr::clearPaytypeAndProduct() {
    recycleProductInfo();
    clearAllPaytype();
    clearExchange();
}
