#include "DidodaStuffTableViewCell.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "ServerPicture.h"

using namespace engine;

namespace {

constexpr VornImage ground{"img_DidodaPurchase_StuffItemBackground.png", {456, 56}};
constexpr VornImage picture{"img_DidodaPurchase_StuffItemIcon.png", {72, 56}};
constexpr VornControl name{{380, 40}, {330, 74}}, stock{{380, 30}, {330, 36}};
constexpr Color nameColor{255, 176, 64};
constexpr Point priceAt{620, 56};
constexpr VornImage button{"bn_DidodaPurchase_Exchange.png", {812, 53}};

FittedLabel* addLine(Node& row, const VornControl& record, float fontSize) {
    auto* line = FittedLabel::create("", fontSize, record.size, Align::Left);
    place(line, record);
    row.addChild(line);
    return line;
}

}  // namespace

bool DidodaStuffTableViewCell::init() {
    addChild(makeImage(ground));
    picture_ = RemotePicture::create(std::string(picture.image));
    picture_->setPosition(picture.position);
    addChild(picture_);
    name_ = addLine(*this, name, 27);
    name_->setColor(nameColor);
    stock_ = addLine(*this, stock, 20);
    price_ = CImgNum::create();
    price_->setPosition(priceAt);
    addChild(price_);

    auto* exchange = makeCaptionButton(button.image, localized("Exchange"), [this](auto*) { onExchange(); });
    place(exchange, button);
    addChild(Menu::create({exchange}));
    return true;
}

void DidodaStuffTableViewCell::setInfo(const GameServer::ExchangeProduct& product) {
    showServerPicture(*picture_, product.productpicurl(), std::string(picture.image));
    name_->setText(localized(product.productname()));
    stock_->setText(format("%s%d", localized("inventory"), product.productstock()));
    price_->SetNum(product.couponnum(), ENumImgCorlor::HollowGreen, "duihuanjuan");
}
