#include "BuyGoodsConfirmationLayer.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornImage panel{"img_PopupWindows7_Background.png", {532, 340}};
constexpr VornImage line{"common/img_engexian.png", {532, 272}};
constexpr VornText texts[] = {
    {"buy goods message1", white, "Arial Bold", 32, {}, {532, 540}},
    {"buy goods message2", white, "Arial", 24, {}, {532, 228}},
};
constexpr Color yellow{255, 222, 0};
constexpr VornText headingLine{"", {243, 120, 247}, "Arial Bold", 30, {680, 48}, {532, 458}};
constexpr VornText goodsLine{"", yellow, "Arial Bold", 36, {680, 56}, {532, 394}};
constexpr VornText priceLine{"", yellow, "Arial Bold", 30, {680, 48}, {532, 330}};
constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {904, 588}};
constexpr Point okAt{402, 138}, cancelAt{662, 138};

std::string headingOf(ProductType type, const std::string& name) {
    if (type == PRODUCT_CHIPS || type == PRODUCT_PLAIN_CHIPS) return name;
    if (type == PRODUCT_LOUDSPEAKERS) return localized("hot xiaolaba");
    return type == PRODUCT_VIP ? localized("hot vip") : localized("hot goods");
}

}  // namespace

BuyGoodsConfirmationLayer* BuyGoodsConfirmationLayer::create() { return make<BuyGoodsConfirmationLayer>(); }

bool BuyGoodsConfirmationLayer::init() {
    if (!ModalLayer::init(firstOfAll, usualDim)) return false;
    auto* ground = makeImage(panel);
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    setClosesOnBackKey();
    addChild(makeImage(line));
    for (const VornText& text : texts) addChild(makeText(text));
    heading_ = addFitted(*this, headingLine);
    goods_ = addFitted(*this, goodsLine);
    price_ = addFitted(*this, priceLine);

    auto* ok = makeCaptionButton({"bn_Confirmation_OK_s01.png", okAt}, "OK", [this](auto*) { onOK(); });
    auto* cancel = makeCaptionButton({"bn_Confirmation_Cancel_s01.png", cancelAt}, "Cancel",
                                     [this](auto*) { onCancel(); });
    addChild(Menu::create({ok, cancel, makeButton(closeButton, [this](auto*) { closeLayer(); })}));
    return true;
}

void BuyGoodsConfirmationLayer::SetGoodsInfo(ProductType type, const std::string& text,
                                             const std::string& price, const std::string& name) {
    heading_->setText(headingOf(type, name));
    goods_->setText(text);
    price_->setText(localized("good price", price));
}

void BuyGoodsConfirmationLayer::onOK() {
    closeLayer();
    if (delegate) delegate->onBuyGoodsConfirmationLayerDidOK(nullptr);
}

void BuyGoodsConfirmationLayer::onCancel() {
    closeLayer();
    tellClosed();
}

void BuyGoodsConfirmationLayer::tellClosed() {
    if (delegate) delegate->onBuyGoodsConfirmationLayerDidClose();
}
