#include "ChooseJuncardPaytypeLayer.h"

#include "Palette.h"
#include "PayChooser.h"

using namespace engine;

namespace {

// A sheet across the middle of the window: a piece of a page, with its title bar.
constexpr Rect sheet{{0, 500}, {640, 520}};
constexpr VornImage pictures[] = {
    {"common/img_mainmenu_er_title_bg.png", {320, 473}},
    {"img_choosepaylayer_titlelabel.png", {320, 477}},
    {"common/img_engexian.png", {320, 280}},
    {"img_choosepaylayer_messagelabel.png", {320, 70}},
    {"common/img_menu_line.png", {320, 2}},
};
constexpr VornText name{"", palette::cream, "Arial Bold", 30, {580, 48}, {320, 372}};
constexpr VornText price{"", palette::gold, "Arial Bold", 30, {580, 48}, {320, 322}};
constexpr VornButton back{"img_mainmenu_erji_fanhui.png", "", "", {62, 477}, 0.8f};

constexpr struct {
    VornButton button;
    int subType;
} ways[] = {
    {{"img_JunCard_pay.png", "", "", {168, 185}}, 1},
    {{"img_Juncardtripartite_pay.png", "", "", {472, 185}}, 2},
};

}  // namespace

ChooseJuncardPaytypeLayer* ChooseJuncardPaytypeLayer::create() { return make<ChooseJuncardPaytypeLayer>(); }

bool ChooseJuncardPaytypeLayer::init() {
    if (!OrderingLayer::init({.tellsOfTimeOut = true}, PayChooser::touchPriority)) return false;
    auto* panel = Sprite::create("common/img_mainmenu_erji_bg.png", sheet);
    panel->setPosition({contentSize().width / 2, contentSize().height / 2});
    addChild(panel);
    for (const VornImage& picture : pictures) panel->addChild(makeImage(picture));
    head_.addTo(*panel, name, price, Align::Center);

    auto* menu = Menu::create({makeButton(back, [this](auto*) { closeLayer(); })});
    for (const auto& way : ways)
        menu->add(makeButton(way.button, [this, &way](auto*) { onChoosePay(way.subType); }));
    panel->addChild(menu);
    return true;
}

void ChooseJuncardPaytypeLayer::setProduct(const ProductInfoNew& purchase) {
    purchase_ = purchase;
    head_.show(purchase.product);
}

void ChooseJuncardPaytypeLayer::onChoosePay(int subType) {
    if (!acceptTap()) return;
    purchase_.subType = subType;
    GetOrderidFromSer(purchase_);
}

void ChooseJuncardPaytypeLayer::tellClosed() {
    if (delegate) delegate->OnChooseJuncardPaytypeLayerDidClose();
}
