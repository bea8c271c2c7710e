/*
 * Loads the shop's lists from the web service into the store of products, and picks products out
 * of them. Each typed query first shows the answer cached under its address, then replaces it with
 * the new one, while the direct and first-purchase queries have no cache and append their rows.
 * Failed lists are remembered by pointer, so that the next request can ask for just those that are
 * still empty. A count of typed answers keeps a second full batch from starting too early. The
 * callbacks use this object and the store after the call has returned, which works because both
 * are static.
 */
#include "CZhiFuOper.h"

#include <algorithm>
#include <initializer_list>
#include <utility>

#include "CDataManager.h"
#include "CZhiFuMgr.h"
#include "Format.h"
#include "NotificationNames.h"
#include "ProductService.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// In the order of asking. Both kinds of chips fill one list, so the later one wins.
constexpr ProductType batch[] = {PRODUCT_CHIPS, PRODUCT_PLAIN_CHIPS, PRODUCT_SIGN_CARDS,
                                 PRODUCT_CARD_COUNTERS, PRODUCT_LOUDSPEAKERS};
constexpr int enoughAnswers = 4;                // after so many a new batch may start
constexpr std::size_t emptyAnswerLength = 100;  // a cached answer no longer than this has no product

constexpr std::string_view hiddenShowType = "0003", withdrawnPrice = "15";

// The inverse of productTypeOf: plain chips have a fixed text, the others are their number padded
// to four digits, so that 7 would give "0007". A type without a list gives an empty text.
std::string typeText(ProductType type) {
    if (type == PRODUCT_PLAIN_CHIPS) return "0201";
    return products().listOf(type) ? format("%04d", static_cast<int>(type)) : "";
}

// The last argument is appended as it stands, so it must bring its own "&".
std::string listAddress(std::string_view list, std::string_view more = "") {
    return web::address(
        SERVICE_WEB,
        format("/product/"
               "get_productlist_%s?userid=%llu&platform=andr&carrier=%s&channel=%s&gameid=%s&version=%s%s",
               list, myId(), productService::carrierOrDefault(), store().m_strDistriChannelIDNew, shopGameId,
               store().m_strMallVersion, more));
}

// ---- Reading an answer -----------------------------------------------------

Products readRows(const Json::Value& answer) {
    Products rows;
    for (const Json::Value& row : json::list(answer, "data")) {
        const auto text = [&](const char* name) { return json::text(row, name); };
        // The test for an object comes first, so that no field is read from a row of another kind.
        if (!row.isObject() || text("showtype") == hiddenShowType) continue;
        T_ProductInfo product = productService::readProduct(row, text("paytype"), text("price"));
        product.originalprice = text("originalprice");
        product.discountprice = text("discountprice");
        product.paydes = text("paydes");
        product.activitydes = text("activitydes");
        product.showtype = text("showtype");
        product.buycondition = text("buycondition");
        product.v = text("v");
        for (const Json::Value& code : json::list(row, "extra")) {
            if (code.isString()) product.extra.push_back(code.asString());
        }
        rows.push_back({payTypeOf(text("paytype")), std::move(product)});
    }
    return rows;
}

// The ways to pay that most players use get the first buttons.
void putFavouritesFirst(std::vector<std::string>& codes) {
    const auto bringTo = [&](std::ptrdiff_t place, std::initializer_list<std::string_view> wanted) {
        if (place >= std::ssize(codes)) return;
        // The search starts behind the place to fill, and a swap sends the code that stood there
        // to where the favourite was. For example, 0020, 0045, 0010, 0001 becomes 0001, 0045,
        // 0010, 0020 in the first step and 0001, 0010, 0045, 0020 in the second; the third finds
        // nothing more to move.
        const auto found =
            std::find_first_of(codes.begin() + place + 1, codes.end(), wanted.begin(), wanted.end());
        if (found != codes.end()) std::iter_swap(codes.begin() + place, found);
    };
    bringTo(0, {"0001"});
    bringTo(1, {"0010", "0045"});
    bringTo(2, {"0045"});
}

// False, and nothing changed, for what is no answer at all, such as an error page.
bool onQueryProductListNormalResponse_sub(const std::string& body, ProductType type) {
    const auto answer = json::parse(body);
    if (!answer || !answer->isObject()) return false;
    // A refusal is still an answer: it empties the list and returns true, so the caller caches it,
    // but no notification goes out.
    const bool accepted = productService::isAccepted(*answer);
    if (Products* list = products().listOf(type)) {
        *list = accepted ? readRows(*answer) : Products();
        // Withdrawn rows go before the buttons are sorted, and whether the rows came from the
        // cache or from the web.
        std::erase_if(*list, [](const auto& row) { return row.product.price == withdrawnPrice; });
        for (auto& row : *list) putFavouritesFirst(row.product.extra);
    }
    if (accepted) post(NOTIFICATION_PRODUCT_RESPONSE);
    return true;
}

void takeCachedList(const std::string& cache, ProductType type) {
    const auto kept = files::read(cache);
    // Refusals are cached as well, so the length decides whether the text is worth reading. A
    // missing file leaves the list alone.
    if (kept && kept->size() > emptyAnswerLength) onQueryProductListNormalResponse_sub(*kept, type);
}

// Asks for a list that isn't cached, and appends its rows to each of ours.
void queryInto(std::string_view name, std::vector<Products*> lists, std::set<const Products*>& failed) {
    // The pointers are copied into the callback but the failed set is held by reference, so it
    // must outlive the request.
    sendHttp(web::plainRequest(listAddress(name)), nullptr, [lists, &failed](const HttpResponse& response) {
        const auto answer = response.ok ? json::parse(response.body) : std::nullopt;
        // Only the first list stands for the query in the failed set. A refusal that parses isn't
        // a failure, and isn't asked for again on that account.
        if (!answer) failed.insert(lists.front());
        if (!answer || !productService::isAccepted(*answer)) return;
        const Products rows = readRows(*answer);
        for (Products* list : lists) list->insert(list->end(), rows.begin(), rows.end());
        post(NOTIFICATION_PRODUCT_RESPONSE);
    });
}

// The member pointer lets one search serve both price and type. Values are compared as text, so
// "10" doesn't match "10.0".
bool pickFirst(const Products& list, std::string T_ProductInfo::* field, const std::string& value,
               ProductInfoNew& out) {
    const auto found = std::ranges::find(list, value, [&](const auto& row) { return row.product.*field; });
    if (found != list.end()) out = *found;
    return found != list.end();
}

}  // namespace

CZhiFuOper& CZhiFuOper::sharedCZhiFuOper() {
    static CZhiFuOper operations;
    return operations;
}

// ---- The catalogue ---------------------------------------------------------

void CZhiFuOper::request_iap_products() {
    const bool asksForAll = products().chips.empty();
    if (asksForAll) {
        // With 0 to 3 typed answers in, the batch counts as under way and the call ends before the
        // failed set is touched. The fifth answer isn't waited for.
        if (answered_ != idle && answered_ < enoughAnswers) return;
        answered_ = 0;
        post(NOTIFICATION_PRODUCT_RESPONSE_TIMEOUT);
    }
    // The old failures move into the test and leave an empty set behind, so that failures of this
    // round are collected for the next one.
    const auto isWanted = [asksForAll, failed = std::exchange(failed_, {})](const Products* list) {
        return asksForAll || (list->empty() && failed.contains(list));
    };
    for (const ProductType type : batch) {
        if (isWanted(products().listOf(type))) queryProductListNormal(type);
    }
    if (isWanted(&products().direct)) queryProductListDirect();
    if (isWanted(&products().firstPurchase)) queryProductListFirst();
}

void CZhiFuOper::onpurchaseinfochange() {
    // Marks the last batch as over, so that its outstanding answers can't hold back the new
    // request.
    answered_ = idle;
    request_iap_products();
}

void CZhiFuOper::queryProductListNormal(ProductType type) {
    HttpRequest request = web::plainRequest(listAddress("normaly", "&producttype=" + typeText(type)));
    request.tag = std::to_string(type);
    // The address contains the user, carrier, channel and version as well as the type, so each
    // combination has a cache file of its own. It must be read before the request is moved away
    // below.
    const std::string cache = files::writableFolder() + web::md5(request.url);
    takeCachedList(cache, type);

    sendHttp(std::move(request), nullptr, [this, type, cache](const HttpResponse& response) {
        post(NOTIFICATION_PRODUCT_RESPONSE_TIMEOUT_CANCEL);
        // Failed queries count too, or a batch with several failures would never reach enough
        // answers.
        ++answered_;
        if (response.ok && onQueryProductListNormalResponse_sub(response.body, type)) {
            files::write(cache, response.body);
            return;
        }
        // Both kinds of chips enter the same pointer here, as they share a list.
        failed_.insert(products().listOf(type));
        if (type == PRODUCT_PLAIN_CHIPS && products().chips.empty()) {
            takeCachedList(cache, type);  // the answer for the other kind has emptied their list
        }
    });
}

void CZhiFuOper::queryProductListDirect() {
    // Cleared first because the answer is appended, not assigned; otherwise a second query would
    // double the rows.
    products().direct.clear();
    queryInto("directx", {&products().direct}, failed_);
}

void CZhiFuOper::queryProductListFirst() {
    products().firstPurchase.clear();
    queryInto("firstx", {&products().firstPurchase, &products().chips}, failed_);
}

// ---- Picking a product -----------------------------------------------------

bool CZhiFuOper::getMoneyByLimit(std::int64_t chips, ProductInfoNew& out) const {
    const ProductInfoNew* best = nullptr;
    for (const ProductInfoNew& pack : products().chips) {
        const std::int64_t size = wholeNumber(pack.product.v),
                           held = best ? wholeNumber(best->product.v) : -1;
        // While the best pack is too small, any larger one replaces it; once it is big enough,
        // only a smaller one that still suffices does. For 300 chips and packs of 100, 500, 400
        // and 200, the choice goes from 100 to 500 to 400 and stays there. For 1000 chips it ends
        // at 500. Of equal packs the first is kept.
        if (held < chips ? size > held : size >= chips && size < held) best = &pack;
    }
    if (best) out = *best;
    return best != nullptr;
}

bool CZhiFuOper::getItemByMoney(const std::string& price, ProductInfoNew& out) const {
    return pickFirst(products().chips, &T_ProductInfo::price, price, out);
}

bool CZhiFuOper::getMoneyByRetroactiveCard(const std::string& productType, ProductInfoNew& out) const {
    return pickFirst(products().signCards, &T_ProductInfo::producttype, productType, out);
}

bool CZhiFuOper::getMoneyByJipaiqi(const std::string& productType, ProductInfoNew& out) const {
    return pickFirst(products().cardCounters, &T_ProductInfo::producttype, productType, out);
}
