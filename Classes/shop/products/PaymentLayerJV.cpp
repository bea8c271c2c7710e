#include "PaymentLayerJV.h"

#include <algorithm>

#include "CDataManager.h"
#include "FirstPayment.h"
#include "NotificationNames.h"
#include "addFitted.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr Rect view{{0, 0}, {640, 957}};

constexpr Color gold{243, 215, 32};
constexpr VornText amountLine{"", {242, 214, 33}, "Arial Bold", 27, {160, 38}, {220, 93}};
constexpr VornText unitPriceLine{"", {52, 174, 223}, "Arial", 21, {170, 32}, {225, 56}};
constexpr VornText onlyOnce{"jinxianyichi", gold, "黑体", 22, {}, {547, 21}};
constexpr VornImage plus{"quendal/img_add.png", {328, 75}};
constexpr Point giftAt{392, 75};
constexpr VornControl giftTip{{500, 30}, {340, 128}};
constexpr VornText giftTipText{"", gold, "Arial", 18, {480, 28}, {250, 15}};
constexpr float giftTipSeconds = 3;

// For each step of the ladder of first payments.
constexpr std::string_view gifts[] = {
    "quendal/bn_Package_libaoleve1_s01.png", "quendal/bn_Package_libaoleve2_s01.png",
    "quendal/bn_Package_libaoleve3_s01.png", "quendal/bn_Package_libaoleve3_s01.png"};
static_assert(std::size(gifts) == firstPayments.size());

class ProductJVTableViewCell : public ProductRow {
public:
    bool init() override {
        if (!ProductRow::init(view.size.width, NOTIFICATION_NEWMALLTOBUY)) return false;
        amount_ = addFitted(*this, amountLine, Align::Left);
        unitPrice_ = addFitted(*this, unitPriceLine, Align::Left);
        first_ = addBadge("quendal/shangcheng_first.png");
        hot_ = addBadge("quendal/shangcheng_hot.png");

        extras_ = Node::create();
        giftPicture_ = Sprite::create(gifts[0]);
        auto* gift = PictureItem::create(giftPicture_, nullptr, nullptr, [this](auto*) { onShowTip(); });
        gift->setPosition(giftAt);
        extras_->addChild(Menu::create({gift}));
        extras_->addChild(makeImage(plus));
        extras_->addChild(makeText(onlyOnce));
        addChild(extras_);
        return true;
    }

    void setInfo(const T_ProductInfo& product) override {
        ProductRow::setInfo(product);
        removeChildByTag(PaymentLayerJV::giftTipTag);
        chips_ = product.v;
        amount_->setText(product.v);
        unitPrice_->setText(unitPrice(product));

        const auto found = std::ranges::find(firstPayments, product.price, &FirstPayment::price);
        const auto step = static_cast<std::size_t>(found - firstPayments.begin());
        const bool isOpen = found != firstPayments.end() && !store().m_MyUserInfo.m_bFirstBuy.at(step);
        first_->setVisible(isOpen && step == 0);
        hot_->setVisible(isOpen && step != 0);
        extras_->setVisible(isOpen);
        if (isOpen) giftPicture_->setPicture(gifts[step]);
    }

private:
    void onShowTip() {
        if (getChildByTag(PaymentLayerJV::giftTipTag)) return;
        const auto found = std::ranges::find(firstPayments, chips_, &FirstPayment::chips);
        const FirstPayment bag = found == firstPayments.end() ? FirstPayment() : *found;
        auto* tip = makeGround("quendal/hallQd_tip.png", giftTip);
        FittedLabel* text = addFitted(*tip, giftTipText);
        text->setText(localized("qdneihanjindou", bag.giftChips, bag.signCards, bag.counterDays));
        addChild(tip, 1, PaymentLayerJV::giftTipTag);
        tip->runAction(sequence({fadeOut(giftTipSeconds), removeSelf()}));
    }

    std::string chips_;
    Ref<FittedLabel> amount_, unitPrice_;
    Ref<Node> first_, hot_, extras_;
    Ref<Sprite> giftPicture_;
};

}  // namespace

PaymentLayerJV* PaymentLayerJV::create() { return make<PaymentLayerJV>(); }
bool PaymentLayerJV::init() { return ProductList::init(view, NOTIFICATION_NEWMALLTOBUY); }
ProductRow* PaymentLayerJV::makeRow() const { return make<ProductJVTableViewCell>(); }
