/*
 * Puts up a picture of card hands that closes at a touch beside it. The shared init takes the
 * picture and sets up the panel, and each game's own init passes its picture; the Texas form then
 * writes ten lines over it.
 */
#include "CCardTypeTipLayer.h"

#include "Layout.h"
#include "Palette.h"

using namespace engine;

namespace {

constexpr std::string_view texasHands[] = {"king tonghuashun", "tonghuashun", "tiezhi",     "hulu",
                                           "tonghua",          "sunzi",       "three tiao", "two double",
                                           "double card",      "single card"};
constexpr VornText highestHand{"", palette::yellow, "Arial", 24, {}, {294, 586}};
constexpr float handsApart = 58;

}  // namespace

bool CCardTypeTipLayer::init(std::string_view picture) {
    if (!ModalLayer::init(usualPriority, usualDim)) return false;
    // Half the picture's width as its centre puts the left edge at 0: one 400 wide would stand at
    // 200.
    auto* panel = makeImage({picture, {pictureSize(picture).width / 2, 320}});
    addChild(panel);
    setPanel(panel);
    setClosesOutside(true);
    return true;
}

void CCardTypeTipLayer::close() {
    if (delegate) delegate->onCardTypeTipLayerDidClose();
    ModalLayer::close();
}

CCardTypeTipLayerTexas* CCardTypeTipLayerTexas::create() { return make<CCardTypeTipLayerTexas>(); }

bool CCardTypeTipLayerTexas::init() {
    if (!CCardTypeTipLayer::init("img_CardTypeTip_Background_Texas.png")) return false;
    // A copy of the first line moves down 58 for each hand, from 586 to 586 - 9 * 58 = 64 for the
    // tenth.
    VornText line = highestHand;
    for (const std::string_view hand : texasHands) {
        line.text = hand;
        addChild(makeText(line));
        line.position.y -= handsApart;
    }
    return true;
}

CCardTypeTipLayerZUD* CCardTypeTipLayerZUD::create() { return make<CCardTypeTipLayerZUD>(); }

bool CCardTypeTipLayerZUD::init() {
    return CCardTypeTipLayer::init("YingSanZhang/img_CardTypeTip_Background_YSZ.png");
}
