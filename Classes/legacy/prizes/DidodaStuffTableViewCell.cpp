/*
 * Lays out one row of the shop once in init and fills it through setInfo as often as needed. The
 * row does not know its product: a tap only calls onExchange, which the owner sets.
 */
#include "DidodaStuffTableViewCell.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "addFitted.h"

using namespace engine;

namespace {

// The centre of the 912 by 112 cell, so the ground fills it evenly; the other places are counted
// from the same corner.
constexpr VornImage ground{"img_DidodaPurchase_StuffItemBackground.png", {456, 56}};
constexpr VornImage picture{"img_DidodaPurchase_StuffItemIcon.png", {72, 56}};
constexpr VornText name{"", {255, 176, 64}, "Arial Bold", 27, {380, 40}, {330, 74}};
constexpr VornText stock{"", white, "Arial Bold", 20, {380, 30}, {330, 36}};
constexpr Point priceAt{620, 56};
constexpr VornImage button{"bn_DidodaPurchase_Exchange.png", {812, 53}};

}  // namespace

bool DidodaStuffTableViewCell::init() {
    addChild(makeImage(ground));
    picture_ = RemotePicture::create(std::string(picture.image));
    picture_->setPosition(picture.position);
    addChild(picture_);
    name_ = addFitted(*this, name, Align::Left);
    stock_ = addFitted(*this, stock, Align::Left);
    price_ = CImgNum::create();
    price_->setPosition(priceAt);
    addChild(price_);

    // onExchange is looked up at the tap, so it may be set after init, but it must be set before
    // the button can be used: calling an empty std::function throws.
    addChild(Menu::create({makeCaptionButton(button, "Exchange", [this](auto*) { onExchange(); })}));
    return true;
}

// Sets the picture and all three texts each time, so nothing of the product shown before is left
// in the row.
void DidodaStuffTableViewCell::setInfo(const GameServer::ExchangeProduct& product) {
    picture_->showServerPicture(product.productpicurl());
    name_->setText(localized(product.productname()));
    // The number follows the caption directly, so any space between them has to come from the
    // localized text.
    stock_->setText(format("%s%d", localized("inventory"), product.productstock()));
    price_->SetNum(product.couponnum(), ENumImgCorlor::HollowGreen, "duihuanjuan");
}
