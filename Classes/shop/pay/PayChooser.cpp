#include "PayChooser.h"

#include <algorithm>

#include "CarrierBilling.h"

using namespace engine;

namespace {

constexpr int buttonsZ = 1, junCardZ = 2;

// The code comes from the web service, so the name is made of its number alone.
// Empty for a code that is none, or that this program has no button for.
std::string buttonPicture(const std::string& code) {
    const std::string known = payCode(payTypeOf(code));
    const std::string picture = "img_choosepaylayer_bnpaytype_" + known + ".png";
    return known == code && pictureExists(picture) ? picture : "";
}

}  // namespace

bool PayChooser::init(std::span<const Point> places) {
    if (!OrderingLayer::init({.tellsOfTimeOut = true}, touchPriority)) return false;
    places_ = places;
    buttons_ = Menu::create();
    addChild(buttons_, buttonsZ);
    return true;
}

void PayChooser::setProduct(const ProductInfoNew& purchase) {
    purchase_ = purchase;
    head_.show(purchase.product);
    buttons_->removeAllChildren();
    const auto& codes = purchase.product.extra;
    Point last = places_.front();
    for (std::size_t i = 0; i < std::min(codes.size(), places_.size()); ++i) {
        const PayType type = payTypeOf(codes[i]);
        const std::string picture = buttonPicture(codes[i]);
        if (picture.empty() || !offers(type)) continue;
        last = places_[i];
        buttons_->add(makeOrderButton({picture, "", "", last}, [this, type](auto*) { onChoosePay(type); }));
    }
    buttonsEndAt(last);
}

void PayChooser::onChoosePay(PayType type) {
    if (!acceptTap() || (type == PAY_MOBILE_MM && startCarrierBilling())) return;
    purchase_.payType = type;
    if (type == PAY_JUNCARD) {
        junCard_.show(ChooseJuncardPaytypeLayer::create(), this, junCardZ)->setProduct(purchase_);
    } else {
        GetOrderidFromSer(purchase_);
    }
}
