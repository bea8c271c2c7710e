/*
 * Sells sign cards in one tap. If Alipay is on the phone and the product is found, it places the
 * order itself; in all other cases it stores the reason for the visit and leads the player to the
 * mall. The delegate is told when the layer closes.
 */
#include "SpeedinessBuyLayer.h"

#include "CDataManager.h"
#include "CZhiFuOper.h"
#include "MallLayerJV.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "Statistical.h"
#include "addFitted.h"

using namespace engine;

namespace {

constexpr VornControl panel{{580, 440}, {320, 568}};
constexpr VornImage pictures[] = {
    {"quendal/img_SiginCard_title.png", {320, 768}},
    {"quendal/img_SiginCard_background.png", {160, 612}},
    {"img_Payment_ProductItemSignCard.png", {160, 612}, 1.2f},
};
constexpr VornText texts[] = {
    {"Retroactive card", palette::gold, "Arial Bold", 34, {130, 0}, {331, 686}},
    {"five zhang", palette::cream, "Arial Bold", 30, {120, 0}, {452, 685}},
    {"only sale five RMB", {255, 222, 0}, "Arial Bold", 28, {300, 0}, {416, 626}},
    {"make Retroactive card can do", palette::pale, "Arial", 22, {300, 0}, {416, 556}},
};
constexpr VornButton closeButton{"quendal/bn_Speedinessbuy_Close_s01.png", "", "", {574, 762}};
constexpr VornButton buyButton{"quendal/bn_SpeedinessBuy_buyButton_s01.png", "", "", {320, 450}};
constexpr VornText buyCaption{"Speed Buy Hint", palette::ink, "Arial Bold", 30, {190, 52}, {114, 42}};

}  // namespace

SpeedinessBuyLayer* SpeedinessBuyLayer::create() { return make<SpeedinessBuyLayer>(); }

bool SpeedinessBuyLayer::init() {
    if (!OrderingLayer::init({}, usualPriority)) return false;
    auto* ground = makeGround("img_ConfirmationLayer_Background.png", panel);
    addChild(ground);
    setPanel(ground);
    setClosesOutside(true);
    // Pictures and texts are added to the layer and not to the ground, so their positions count
    // from the layer's corner.
    for (const VornImage& picture : pictures) addChild(makeImage(picture));
    for (const VornText& text : texts) addChild(makeText(text, Align::Left));

    auto* buy = makeOrderButton(buyButton, [this](auto*) { onSpeedBuy(); });
    // The caption is a child of the button, so its place {114, 42} is measured within the button;
    // the higher z keeps it above the button's own picture.
    addFitted(*buy, buyCaption)->setZ(1);
    addChild(Menu::create({buy, makeButton(closeButton, [this](auto*) { closeLayer(); })}));
    return true;
}

void SpeedinessBuyLayer::onSpeedBuy() {
    Statistical::AddUpACountevent("gamebtnSpeedSiginCardBuyclick");
    // The product is looked up only if Alipay is there. A failed lookup isn't reported but falls
    // through to the mall, unlike in FristPayrewardLayer, which calls fail().
    if (ProductInfoNew pack; store().m_bHasAlipay && payments().getMoneyByRetroactiveCard("0210", pack)) {
        pack.payType = PAY_ALIPAY;
        return GetOrderidFromSer(pack);
    }
    // Stored before the first notice, so that it already holds when the mall opens. The layer
    // closes between the two notices, and the second one carries no step number here.
    store().m_nPayType = MALL_FOR_SIGN_CARDS;
    post(NOTIFICATION_OPEN_MALL);
    closeLayer();
    post(NOTIFICATION_IF_NOTZHIFUBAO_GOTO_MALL);
}

void SpeedinessBuyLayer::tellClosed() {
    if (delegate) delegate->OnSpeedinessBuyLayerDidClose();
}
