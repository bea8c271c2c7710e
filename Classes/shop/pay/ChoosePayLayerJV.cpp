#include "ChoosePayLayerJV.h"

#include "PageFrame.h"
#include "Palette.h"

using namespace engine;

namespace {

constexpr Point places[] = {{154, 880}, {487, 880}, {154, 760}, {487, 760}, {154, 670},
                            {487, 670}, {154, 580}, {487, 580}, {154, 490}, {487, 490}};

constexpr VornText name{"", palette::cream, "Arial Bold", 28, {360, 64}, {222, 992}};
constexpr VornText price{"", palette::gold, "Arial Bold", 28, {190, 64}, {503, 992}};
constexpr VornImage pictures[] = {
    {"img_choosepaylayer_product.png", {320, 992}},
    {"common/img_engexian.png", {320, 940}},
    {"img_choosepaylayer_foot.png", {320, 140}},
};
constexpr VornImage hint{"img_choosepaylayer_messagelabel.png", {320, 730}};
constexpr float hintBelowButtons = 150;

}  // namespace

ChoosePayLayerJV* ChoosePayLayerJV::create() { return make<ChoosePayLayerJV>(); }

bool ChoosePayLayerJV::init() {
    if (!PayChooser::init(places)) return false;
    addPageFrame(*this, Sprite::create("quendal/img_mall_title_words.png"), "img_mainmenu_erji_fanhui.png",
                 [this] { closeLayer(); });
    for (const VornImage& picture : pictures) addChild(makeImage(picture));
    head_.addTo(*this, name, price, Align::Left);
    hint_ = makeImage(hint);
    addChild(hint_);
    return true;
}

void ChoosePayLayerJV::buttonsEndAt(Point lastPlace) {
    hint_->setPosition({hint.position.x, lastPlace.y - hintBelowButtons});
}

void ChoosePayLayerJV::tellClosed() {
    if (delegate) delegate->OnChoosePayLayerJVDidClose();
}
