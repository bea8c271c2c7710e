/*
 * Builds the parts of a row once in init() and fills them again in setInfo() for each product that
 * the row comes to show. The buy button knows no product: it posts the index that the row has at
 * the moment of the click, so a row used again names its present place.
 */
#include "ProductRow.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "Layout.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr VornImage frame{"quendal/shangcheng_frame.png", {75, 75}};
constexpr Point badgeAt{56, 93};
constexpr Point buyFromTheRight{-95, 73};
constexpr Point priceOnButton{79, 37};
constexpr float widestPrice = 124;

constexpr std::string_view notForSale = "0002";  // a show type

}  // namespace

bool ProductRow::init(float width, std::string_view buyNotification) {
    addChild(makeImage(frame));
    addChild(makeStretched({"newlayer/img_BestList_MyInfor_Bg_line.png", {width / 2, 1}}, width));
    picture_ = RemotePicture::create(defaultProductPicture);
    picture_->setPosition(frame.position);
    addChild(picture_);

    // The callback holds a view of the notification's name, not a copy, so the name has to outlive
    // the row, as a constant does.
    buy_ = makeButton({"common/img_mainmenu_erji_buy_bn.png", "", "", Point{width, 0} + buyFromTheRight},
                      [this, buyNotification](auto*) { post(buyNotification, std::to_string(index())); });
    price_ = CImgNum::create();
    price_->setPosition(priceOnButton);
    buy_->addChild(price_, 1);
    menu_ = Menu::create({buy_});
    addChild(menu_);
    return true;
}

Node* ProductRow::addBadge(std::string_view picture) {
    auto* badge = makeImage({picture, badgeAt});
    addChild(badge);
    return badge;
}

void ProductRow::setInfo(const T_ProductInfo& product) {
    // Replaces the former product's picture at once, before the new one is asked for.
    picture_->showFile(defaultProductPicture);
    picture_->showServerPicture(product.imgurl);

    buy_->setVisible(product.showtype != notForSale);
    price_->SetNum(wholeNumber(product.price), ENumImgCorlor::HollowGreen, "yuan");
    float width = 0;
    for (const auto& digit : price_->children()) width += digit->contentSize().width;
    // Shrinks a wide price but never enlarges one: a width of 155 gives 124 / 155 = 0.8, while 100
    // or 0 gives 124 / 124 = 1.
    price_->setScale(widestPrice / std::max(width, widestPrice));
}

std::string ProductRow::unitPrice(const T_ProductInfo& product) {
    const std::int64_t yuan = wholeNumber(product.price);
    // The division drops the remainder: 128000 chips for 30 yuan give 4266.
    return yuan > 0 ? localized("price per unit", wholeNumber(product.v) / yuan) : "";
}
