/*
 * Lays out the phone card form as a panel with its pictures, an OK button and a close button;
 * CardForm does the choosing and the paying. init() only builds the controls, so SetProductID()
 * has to follow before the form shows a product or can pay.
 */
#include "CPayShenZhouFuLayer.h"

#include "CMenuItemCombineButton.h"

using namespace engine;

namespace {

constexpr VornControl panel{{756, 576}, {568, 308}};
constexpr VornImage pictures[] = {
    {"img_shenzhoufu_ribbon.png", {568, 582}}, {"common/img_engexian.png", {568, 305}},
    {"img_shenzhoufu_kahao.png", {350, 255}},  {"img_shenzhoufu_mima.png", {350, 183}},
    {"img_shenzhoufu_waring.png", {232, 355}},
};
constexpr VornButton closeButton{"common/img_mainmenu_erji_close.png", "", "", {920, 578}};
constexpr Point okAt{568, 96};

}  // namespace

CPayShenZhouFuLayer* CPayShenZhouFuLayer::create() { return make<CPayShenZhouFuLayer>(); }

bool CPayShenZhouFuLayer::init() {
    if (!ModalLayer::init(touchPriority, usualDim)) return false;
    auto* ground = makeGround("common/img_mainmenu_erji_pop_bg.png", panel);
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    setClosesOnBackKey();
    for (const VornImage& picture : pictures) addChild(makeImage(picture));
    // The carriers stand 200 apart and the values 150 apart, both rows centred on x = 568. The two
    // fields share their heights, 255 and 183, with the label pictures above, so a label and its
    // field must move together.
    addControls({.productLine = {568, 508},
                 .carriers = {{{368, 436}, {568, 436}, {768, 436}}},
                 .values = {{{343, 355}, {493, 355}, {643, 355}, {793, 355}}},
                 .number = {606, 255},
                 .password = {606, 183}});

    const std::string pill = "bn_mall_buy_ok.png", word = "img_shenzhoufu_payok.png";
    auto* ok = CMenuItemCombineButton::create(pill, pill, pill, [this](auto*) { OnBtnOk(); });
    ok->addStatusImg(word, word, word);
    ok->setPosition(okAt);
    addChild(Menu::create({ok, makeButton(closeButton, [this](auto*) { closeLayer(); })}));
    return true;
}

void CPayShenZhouFuLayer::tellClosed() {
    // The delegate is a weak reference and may be unset or gone by the time the form closes.
    if (delegate) delegate->OnPayShenZhouFuLayerDidClose();
}
