/*
 * Draws a tile from a ground, a framed icon and two lines of text, and fills it in one of two
 * ways. Props and gifts go from setInfo to showPriced, with a picture from the server and a price;
 * tools use showOwned, with a local picture and a single line.
 */
#include "StuffTableViewCell.h"

#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Layout.h"
#include "Palette.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage ground{"img_MyProperty_ListItemBackground.png", {57, 84}};
constexpr VornImage iconFrame{"img_MyProperty_ListItemIconBackground.png", {57, 110}};
constexpr const char* defaultIcon = "img_MyProperty_ListItemIcon.png";
constexpr Size iconSize{72, 72};
constexpr VornText nameLine{"", white, "Arial Bold", 13, {95, 19}, {57, 48}};
constexpr VornText priceLine{"", palette::gold, "Arial Bold", 13, {95, 19}, {57, 29}};

}  // namespace

bool StuffTile::init() {
    addChild(makeImage(ground));
    addChild(makeImage(iconFrame));
    icon_ = RemotePicture::create(defaultIcon, iconSize);
    icon_->setPosition(iconFrame.position);
    addChild(icon_);
    name_ = addFitted(*this, nameLine);
    price_ = addFitted(*this, priceLine);
    return true;
}

void StuffTile::showPriced(const std::string& picturePath, const std::string& name, std::int64_t price) {
    icon_->showServerPicture(picturePath);
    name_->setText(localized(name));
    price_->setText(format("$%llu", price));
}

// The text is shown as it is, so the caller has to translate it, whereas showPriced looks its name
// up as a key.
void StuffTile::showOwned(const std::string& picture, const std::string& text) {
    icon_->showFile(picture);
    name_->setText(text);
    // With no price to show, the line moves midway between the two places, from 48 down to 38.5.
    // showPriced does not move it back, so a tile should be filled in the same way throughout its
    // life.
    name_->setPosition((nameLine.position + priceLine.position) * 0.5f);
}

void StuffTableViewCell::setInfo(const GameServer::PropertyInfo& property) {
    showPriced(property.picurl(), property.name(), property.price());
}

void GiftTableViewCell::setInfo(const GameServer::GiftInfo& gift) {
    showPriced(gift.picurl(), gift.name(), gift.price());
}
