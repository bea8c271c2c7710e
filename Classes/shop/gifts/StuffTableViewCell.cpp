#include "StuffTableViewCell.h"

#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "Palette.h"
#include "ServerPicture.h"

using namespace engine;

namespace {

constexpr VornImage ground{"img_MyProperty_ListItemBackground.png", {57, 84}};
constexpr VornImage iconFrame{"img_MyProperty_ListItemIconBackground.png", {57, 110}};
constexpr const char* defaultIcon = "img_MyProperty_ListItemIcon.png";
constexpr Size iconSize{72, 72}, lineSize{95, 19};
constexpr float nameY = 48, priceY = 29;

}  // namespace

bool StuffTile::init() {
    addChild(makeImage(ground));
    addChild(makeImage(iconFrame));
    icon_ = RemotePicture::create(defaultIcon, iconSize);
    icon_->setPosition(iconFrame.position);
    addChild(icon_);
    name_ = addLine(nameY, white);
    price_ = addLine(priceY, palette::gold);
    return true;
}

FittedLabel* StuffTile::addLine(float y, Color color) {
    auto* line = FittedLabel::create("", 13, lineSize);
    line->setColor(color);
    line->setPosition({ground.position.x, y});
    addChild(line);
    return line;
}

void StuffTile::showPriced(const std::string& picturePath, const std::string& name, std::int64_t price) {
    showServerPicture(*icon_, picturePath, defaultIcon);
    name_->setText(localized(name));
    price_->setText(format("$%llu", price));
}

void StuffTile::showOwned(const std::string& picture, const std::string& text) {
    icon_->showFile(picture);
    name_->setText(text);
    name_->setPosition({ground.position.x, (nameY + priceY) / 2});
}

void StuffTableViewCell::setInfo(const GameServer::PropertyInfo& property) {
    showPriced(property.picurl(), property.name(), property.price());
}

void GiftTableViewCell::setInfo(const GameServer::GiftInfo& gift) {
    showPriced(gift.picurl(), gift.name(), gift.price());
}
