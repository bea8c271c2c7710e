/*
 * Draws the list of chip packs, with a badge and a gift on those that would still count as a first
 * payment. Filling a row looks up the pack's step on the ladder, and that one pointer decides the
 * badges, the gift's picture and the text of the tip. The tip opens at a tap on the gift and
 * removes itself after fading out.
 */
#include "PaymentLayerJV.h"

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
// The rows use a step's index to pick its picture, so a longer ladder needs more pictures here.
static_assert(std::size(gifts) == firstPayments.size());

class ProductJVTableViewCell : public ProductRow {
public:
    bool init() override {
        if (!ProductRow::init(view.size.width, NOTIFICATION_NEWMALLTOBUY)) return false;
        amount_ = addFitted(*this, amountLine, Align::Left);
        unitPrice_ = addFitted(*this, unitPriceLine, Align::Left);
        first_ = addBadge("quendal/shangcheng_first.png");
        hot_ = addBadge("quendal/shangcheng_hot.png");

        // Gift, plus sign and note share one parent, so a single call shows or hides them
        // together.
        extras_ = Node::create();
        // Just a start: setInfo puts in the picture of the actual step.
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
        // An open tip describes the gift of the product shown before, so it can't stay when the
        // row gets another.
        removeChildByTag(PaymentLayerJV::giftTipTag);
        amount_->setText(product.v);
        unitPrice_->setText(unitPrice(product));

        // Null when the price has no step or the step is used up; then both badges and the gift
        // are hidden. Otherwise it points into the constant ladder and stays valid.
        step_ = openStep(product.price);
        first_->setVisible(step_ == &firstPayments.front());
        hot_->setVisible(step_ && !first_->isVisible());
        extras_->setVisible(step_);
        // The distance from the first step is the index: a pack at "30" is on the third step and
        // gets picture 2.
        if (step_) giftPicture_->setPicture(gifts[step_ - &firstPayments.front()]);
    }

private:
    void onShowTip() {
        // One tip at a time: further taps do nothing until the current one has removed itself.
        if (getChildByTag(PaymentLayerJV::giftTipTag)) return;
        auto* tip = makeGround("quendal/hallQd_tip.png", giftTip);
        FittedLabel* text = addFitted(*tip, giftTipText);
        // The step is read without a check because the gift belongs to the extras, which are
        // visible only when there is one. At price "10" the text gets 38888, 3 and 7.
        text->setText(localized("qdneihanjindou", step_->giftChips, step_->signCards, step_->counterDays));
        addChild(tip, 1, PaymentLayerJV::giftTipTag);
        tip->runAction(sequence({fadeOut(giftTipSeconds), removeSelf()}));
    }

    const FirstPayment* step_ = nullptr;
    Ref<FittedLabel> amount_, unitPrice_;
    Ref<Node> first_, hot_, extras_;
    Ref<Sprite> giftPicture_;
};

}  // namespace

PaymentLayerJV* PaymentLayerJV::create() { return make<PaymentLayerJV>(); }
bool PaymentLayerJV::init() { return ProductList::init(view, NOTIFICATION_NEWMALLTOBUY); }
ProductRow* PaymentLayerJV::makeRow() const { return make<ProductJVTableViewCell>(); }
