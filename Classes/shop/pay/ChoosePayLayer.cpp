#include "ChoosePayLayer.h"

#include "CDataManager.h"
#include "Palette.h"
#include "addRibbon.h"

using namespace engine;

namespace {

constexpr Point places[] = {{284, 331}, {568, 331}, {859, 331}, {284, 235}, {568, 235}, {859, 235}};

constexpr VornImage panel{"common/img_mainmenu_erji_pop_newLongbg.png", {571, 305}};
constexpr Point upperEdge{571, 517};
constexpr VornImage pictures[] = {
    {"common/img_choosepay_separateLine.png", {571, 392}},
    {"img_choosepaylayer_messagelabelkuang.png", {571, 146}},
};
constexpr VornText hint{"qdruzhifuwenti", palette::pale, "Arial", 22, {}, {571, 146}};
constexpr VornText name{"", palette::cream, "Arial Bold", 28, {560, 44}, {451, 430}};
constexpr VornText price{"", palette::gold, "Arial Bold", 28, {240, 44}, {851, 430}};
constexpr VornButton closeButton{"common/img_mainmenu_erji_close.png", "", "", {978, 502}};

}  // namespace

ChoosePayLayer* ChoosePayLayer::create() { return make<ChoosePayLayer>(); }

bool ChoosePayLayer::init() {
    if (!PayChooser::init(places)) return false;
    auto* ground = makeImage(panel);
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    for (const VornImage& picture : pictures) addChild(makeImage(picture));
    addRibbon(*this, "xuanzezhifufangshi", upperEdge);
    addChild(makeText(hint));
    head_.addTo(*this, name, price, Align::Left);
    addChild(Menu::create({makeButton(closeButton, [this](auto*) { closeLayer(); })}));
    return true;
}

void ChoosePayLayer::onGoZhifuBaoIfHaveIt() {
    if (!store().m_bHasAlipay || purchase_.product.key.empty()) return;
    setVisible(false);
    purchase_.payType = PAY_ALIPAY;
    GetOrderidFromSer(purchase_);
}

void ChoosePayLayer::tellClosed() {
    if (delegate) delegate->OnChoosePayLayerDidClose();
}
