/*
 * Converts between the texts of the web service and the numbers and codes used by the client, and
 * builds picture addresses.
 */
#include "Product.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <utility>

#include "Format.h"
#include "SettingsKeys.h"
#include "Web.h"

namespace {

// A number too large for a code names nothing.
int codeIn(const std::string& text) {
    const std::int64_t number = wholeNumber(text);
    return std::in_range<int>(number) ? static_cast<int>(number) : 0;
}

}  // namespace

// Reads the leading digits: "12abc" gives 12, text without any gives 0, and a number too large
// gives the nearest limit.
std::int64_t wholeNumber(const std::string& text) { return std::strtoll(text.c_str(), nullptr, 10); }

std::int64_t inFen(const std::string& price) {
    constexpr std::int64_t fenPerYuan = 100, most = std::numeric_limits<std::int64_t>::max() / fenPerYuan;
    // Clamped before multiplying, so that a huge price can't overflow; "30" gives 3000.
    return std::clamp(wholeNumber(price), -most, most) * fenPerYuan;
}

std::string payCode(PayType type) { return format("%04d", static_cast<int>(type)); }
PayType payTypeOf(const std::string& code) { return PayType{codeIn(code)}; }
ProductType productTypeOf(const std::string& text) {
    return text == "0201" ? PRODUCT_PLAIN_CHIPS : ProductType{codeIn(text)};
}

std::string pictureAddress(const T_ProductInfo& product) {
    return product.imgurl.empty() ? "" : web::address(SERVICE_PICTURES, product.imgurl);
}
