/*
 * Shows a product's heading, contents and price, and asks for a yes or no. The labels are made in
 * init() and stay empty until the caller fills them with SetGoodsInfo(), so that call belongs
 * between create() and the answer. The answer goes to the delegate, which is weakly held and may
 * be gone by then.
 */
#include "BuyGoodsConfirmationLayer.h"

#include "CLanguageManager.h"
#include "CaptionButton.h"
#include "Palette.h"
#include "addFitted.h"
#include "addRibbon.h"

using namespace engine;

namespace {

constexpr VornImage panel{"img_PopupWindows7_Background.png", {568, 310}};
constexpr Point upperEdge{568, 582};
constexpr VornText promise{"buy goods message2", palette::pale, "Arial", 26, {}, {568, 224}};
constexpr VornText headingLine{"", palette::cream, "Arial Bold", 30, {680, 48}, {568, 462}};
constexpr VornText goodsLine{"", palette::yellow, "Arial Bold", 44, {680, 66}, {568, 394}};
constexpr VornText priceLine{"", palette::gold, "Arial Bold", 30, {680, 48}, {568, 324}};
constexpr VornButton closeButton{"bn_PopupWindows_Close_s01.png", "", "", {948, 572}};
constexpr Point okAt{438, 126}, cancelAt{698, 126};

// The name counts for the two kinds of chips only; for other types it is ignored and a fixed
// localized heading is used.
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
    addRibbon(*this, "buy goods message1", upperEdge);
    addChild(makeText(promise));
    heading_ = addFitted(*this, headingLine);
    goods_ = addFitted(*this, goodsLine);
    price_ = addFitted(*this, priceLine);

    auto* ok = makeCaptionButton({"bn_Confirmation_OK_s01.png", okAt}, "OK", [this](auto*) { onOK(); });
    auto* cancel = makeCaptionButton({"bn_Confirmation_Cancel_s01.png", cancelAt}, "Cancel",
                                     [this](auto*) { onCancel(); });
    // The cross only closes the layer, so the delegate hears of it through tellClosed() alone.
    addChild(Menu::create({ok, cancel, makeButton(closeButton, [this](auto*) { closeLayer(); })}));
    return true;
}

void BuyGoodsConfirmationLayer::SetGoodsInfo(ProductType type, const std::string& text,
                                             const std::string& price, const std::string& name) {
    heading_->setText(headingOf(type, name));
    goods_->setText(text);
    price_->setText(localized("good price", price));
}

// No product is handed over: the handler has to know what was asked about, as ProductList does by
// reading products().current.
void BuyGoodsConfirmationLayer::onOK() {
    closeLayer();
    if (delegate) delegate->onBuyGoodsConfirmationLayerDidOK(nullptr);
}

// Closing already leads to tellClosed(), and the call here adds a second one, so a delegate's
// handler must bear being run twice for one Cancel.
void BuyGoodsConfirmationLayer::onCancel() {
    closeLayer();
    tellClosed();
}

void BuyGoodsConfirmationLayer::tellClosed() {
    if (delegate) delegate->onBuyGoodsConfirmationLayerDidClose();
}
