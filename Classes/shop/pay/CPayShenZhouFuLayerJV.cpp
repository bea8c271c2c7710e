/*
 * Lays out the phone card form as an upright page, with a frame whose button closes it, written
 * labels and hints, and an OK button. The carriers, values and fields come from CardForm, which
 * gets their places from init(). As with the wide form, SetProductID() must be called afterwards
 * to fill in the product.
 */
#include "CPayShenZhouFuLayerJV.h"

#include "PageFrame.h"
#include "Palette.h"

using namespace engine;

namespace {

constexpr VornImage pictures[] = {
    {"img_shenzhoufu_line.png", {320, 735}},
    {"img_shenzhoufu_line.png", {320, 380}},
    {"img_shenzhoufu_waring.png", {56, 330}},
};
constexpr VornText texts[] = {
    {"qdkaohao", palette::cream, "Arial", 26, {100, 0}, {120, 665}},
    {"qdmima", palette::cream, "Arial", 26, {100, 0}, {120, 580}},
    {"qdwenxintishi", palette::gold, "Arial Bold", 24, {500, 0}, {334, 330}},
    {"qdwenxintishicontent", palette::pale, "Arial", 20, {560, 0}, {320, 280}},
    {"qdwenxintishicontent2", palette::pale, "Arial", 20, {560, 0}, {320, 242}},
};
constexpr VornButton ok{"bn_shenzhoufu_ok_s01.png", "", "", {320, 460}};

}  // namespace

CPayShenZhouFuLayerJV* CPayShenZhouFuLayerJV::create() { return make<CPayShenZhouFuLayerJV>(); }

bool CPayShenZhouFuLayerJV::init() {
    if (!ModalLayer::init(touchPriority, usualDim)) return false;
    addPageFrame(*this, Sprite::create("img_shenzhoufu_title.png"), "img_mainmenu_erji_fanhui.png",
                 [this] { closeLayer(); });
    for (const VornImage& picture : pictures) addChild(makeImage(picture));
    for (const VornText& text : texts) addChild(makeText(text, Align::Left));
    // Both rows are centred on x = 320, the values from 95 to 545 in steps of 150. The fields lie
    // at 665 and 580, the heights of the first two texts above, which label them.
    addControls({.productLine = {320, 985},
                 .carriers = {{{120, 895}, {320, 895}, {520, 895}}},
                 .values = {{{95, 800}, {245, 800}, {395, 800}, {545, 800}}},
                 .number = {365, 665},
                 .password = {365, 580}});
    // OnBtnOk() closes the page itself once the payment has been sent, so the button needs no
    // further step.
    addChild(Menu::create({makeButton(ok, [this](auto*) { OnBtnOk(); })}));
    return true;
}

void CPayShenZhouFuLayerJV::tellClosed() {
    if (delegate) delegate->OnPayShenZhouFuLayerJVDidClose();
}
