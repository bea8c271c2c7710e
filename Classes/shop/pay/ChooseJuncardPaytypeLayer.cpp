/*
 * Lets the player pick one of two ways to pay with a JunCard and then orders the product.
 * setProduct() keeps a copy of the purchase and shows its name and price. A tap on a way writes
 * its subtype into that copy and asks for an order id with it, so setProduct() has to come before
 * the first tap.
 */
#include "ChooseJuncardPaytypeLayer.h"

#include "Palette.h"
#include "PayChooser.h"

using namespace engine;

namespace {

// On the panel, which stands in the middle of an upright or a wide window.
constexpr VornImage pictures[] = {
    {"img_choosepaylayer_titlelabel.png", {314, 426}},
    {"img_choosepaylayer_messagelabel.png", {314, 68}},
};
constexpr VornText name{"", palette::cream, "Arial Bold", 30, {520, 48}, {314, 336}};
constexpr VornText price{"", palette::gold, "Arial Bold", 30, {520, 48}, {314, 288}};
constexpr VornButton closeButton{"common/img_mainmenu_erji_close.png", "", "", {598, 422}};

constexpr struct {
    VornButton button;
    int subType;
} ways[] = {
    {{"img_JunCard_pay.png", "", "", {170, 166}}, 1},
    {{"img_Juncardtripartite_pay.png", "", "", {458, 166}}, 2},
};

}  // namespace

ChooseJuncardPaytypeLayer* ChooseJuncardPaytypeLayer::create() { return make<ChooseJuncardPaytypeLayer>(); }

bool ChooseJuncardPaytypeLayer::init() {
    if (!OrderingLayer::init({.tellsOfTimeOut = true}, PayChooser::touchPriority)) return false;
    auto* panel = Sprite::create("img_JunCard_Background.png");
    // The panel is centred in the window and holds everything else, so the places above count from
    // the panel and fit both window shapes.
    panel->setPosition({contentSize().width / 2, contentSize().height / 2});
    addChild(panel);
    for (const VornImage& picture : pictures) panel->addChild(makeImage(picture));
    head_.addTo(*panel, name, price, Align::Center);

    auto* menu = Menu::create({makeButton(closeButton, [this](auto*) { closeLayer(); })});
    // The handlers keep a reference to the table's entry, which holds because the table lasts as
    // long as the program.
    for (const auto& way : ways)
        menu->add(makeOrderButton(way.button, [this, &way](auto*) { onChoosePay(way.subType); }));
    panel->addChild(menu);
    return true;
}

void ChooseJuncardPaytypeLayer::setProduct(const ProductInfoNew& purchase) {
    purchase_ = purchase;
    head_.show(purchase.product);
}

void ChooseJuncardPaytypeLayer::onChoosePay(int subType) {
    // A refused tap leaves before the purchase is changed.
    if (!acceptTap()) return;
    // Set before the order is asked for, so that the purchase passed on carries the choice;
    // payByJunCard() reads it from there.
    purchase_.subType = subType;
    GetOrderidFromSer(purchase_);
}

void ChooseJuncardPaytypeLayer::tellClosed() {
    if (delegate) delegate->OnChooseJuncardPaytypeLayerDidClose();
}
