/*
 * Shows a row of up to seven day tiles with their awards and turns one of them gold. SetReward()
 * builds the tiles and must come before setLoginBonus(), which looks the day up in days_, marks
 * its tile and hands the amount to the inherited amount_.
 */
#include "LoginAwardLayer.h"

#include <algorithm>

#include "Layout.h"
#include "Utility.h"

using namespace engine;

namespace {

constexpr Rect room{{-350, -320}, {700, 640}};
constexpr Size veil{1300, 1300};  // covers the window whichever way it lies
constexpr VornImage inner{"img_CoinGift_In_Background.png", {0, 10}};
constexpr VornImage title{"img_LoginAwardItem_Title.png", {0, 198}};
constexpr Point buttonPlace{0, -152};

constexpr std::size_t week = 7;
// Seven tiles run from -267 in steps of 89 to 267, so a full week is centred on the stage.
constexpr Point firstDay{-267, 10}, nextDay{89, 0};

// On a day's tile
constexpr VornImage beans{"img_DidodaPurchase_JindouIcon.png", {0, 38}, 1.4f};
constexpr Point dayPlace{0, -46};
constexpr Size amountBox{76, 28};

}  // namespace

LoginAwardItem* LoginAwardItem::create() { return make<LoginAwardItem>(); }

bool LoginAwardItem::init() {
    ground_ = Sprite::create("img_LoginAwardItem_BK.png");
    setContentSize(ground_->contentSize());
    dayNumber_ = CImgNum::create();
    dayNumber_->setPosition(dayPlace);
    amount_ = FittedLabel::create("", 20, amountBox);
    // The ground comes first in the list so that the other parts are drawn over it.
    for (Node* part : std::initializer_list<Node*>{ground_, makeImage(beans), dayNumber_, amount_}) {
        addChild(part);
    }
    return true;
}

void LoginAwardItem::setLoginBonus(int day, std::int64_t amount) {
    day_ = day;
    dayNumber_->SetNum(day, ENumImgCorlor::PaleBlue);
    amount_->setText(Utility::GetSimpleNum(amount));
}

void LoginAwardItem::setBeGoldState() {
    isGold_ = true;
    ground_->setPicture("img_LoginAwardItem_GBK.png");
    // The number is set again to change its colour, so setLoginBonus() must have stored the day
    // before; otherwise day_ is still 0.
    dayNumber_->SetNum(day_, ENumImgCorlor::Gold);
}

LoginAwardLayer* LoginAwardLayer::create() { return make<LoginAwardLayer>(); }

bool LoginAwardLayer::init() {
    if (!LoginAwardPopup::init(room, usualDim, "img_CoinGift_Background.png", buttonPlace)) return false;
    auto* shade = NineSlice::create("img_pop_black_bg.png", veil);
    stage().addChild(shade, -1);
    addImage(inner);
    addImage(title);
    return true;
}

void LoginAwardLayer::SetReward(const std::vector<std::int64_t>& rewards) {
    // A repeated call starts over: old tiles leave the stage and the map, and a gold mark goes
    // with them.
    for (const auto& [day, tile] : days_) tile->removeFromParent();
    days_.clear();
    // Awards beyond the seventh are ignored, and a shorter list fills the row from the left.
    for (std::size_t i = 0; i < std::min(rewards.size(), week); ++i) {
        const int day = static_cast<int>(i) + 1;
        auto* tile = LoginAwardItem::create();
        tile->setPosition(firstDay + nextDay * static_cast<float>(i));
        tile->setLoginBonus(day, rewards[i]);
        stage().addChild(tile);
        days_[day] = tile;
    }
}

void LoginAwardLayer::setLoginBonus(int day, std::int64_t amount) {
    const auto found = days_.find(day);
    if (found == days_.end()) return;
    amount_ = amount;
    found->second->setBeGoldState();
}
