/*
 * Draws a card as one background picture with child sprites on it, each found again by its Part
 * tag. SetICard() builds the face; the wild and the small form rework the pieces it left, so they
 * have to come after it. Touches and outside calls alike go through SetWillChangeState() and
 * raise(), which keep mark, veil and selection in step. A card rises by its anchor, which leaves
 * its position free for moves.
 */
#include "CMyCard.h"

#include "Cards.h"
#include "Format.h"
#include "engine/Action.h"

using engine::Color;
using engine::Point;
using engine::Sprite;

namespace {

constexpr int touchPriority = -127;  // after the hand
constexpr float raisedBy = 26, turnTime = 0.2f;

// What lies on the face, by tag.
enum Part {
    Crack = 30,
    Gray = 50,
    Spark = 60,
    Value = 70,
    SmallSuit = 80,
    BigSuit = 90,
    Figure = 95,
    Landlord = 100,
    SmallWild = 110,
    BigWild = CMyCard::wildSign
};
constexpr Point valuePlace{28, 146}, smallSuitPlace{28, 104}, bigSuitPlace{87, 53}, landlordPlace{97, 133};
constexpr Color red{154, 7, 23}, orange{231, 120, 0};

Point middleOf(const Sprite& card) { return {card.contentSize().width / 2, card.contentSize().height / 2}; }

}  // namespace

CMyCard* CMyCard::create(int card) { return engine::make<CMyCard>(card); }

bool CMyCard::init(int card) {
    if (!Sprite::init("card/img_Card_Back.png")) return false;
    SetICard(card);
    return true;
}

void CMyCard::SetICard(int card) {
    // The same card again leaves the face alone, so a wild card keeps its signs.
    if (card == card_) return;
    card_ = card;
    clearFace();
    if (card == rules::smallJoker || card == rules::bigJoker) {
        setPicture(card == rules::bigJoker ? "card/img_Card_Card4F.png" : "card/img_Card_Card4E.png");
        return;
    }
    setPicture("card/img_Card_BK.png");
    // The high half of the byte is the suit, the low half the rank: 0x2B gives suit 0x20, so red
    // and the suit pictures numbered 20, and rank 11, which also gets a figure.
    const int suit = card & 0xF0, rank = card & 0x0F;
    if (rank < 1 || rank > rules::king || suit > 0x30) return;

    const bool isRed = suit == 0x00 || suit == 0x20;
    showPart(Value, format("card/img_Card_%d.png", rank), valuePlace)->setColor(isRed ? red : engine::black);
    showPart(SmallSuit, format("card/img_Card_Color_small_%d.png", suit / 16 * 10), smallSuitPlace);
    showPart(BigSuit, format("card/img_Card_Color_%d.png", suit / 16 * 10), bigSuitPlace);
    if (rank > 10) showPart(Figure, format("card/img_CardAvatar_%d.png", rank), middleOf(*this));
}

void CMyCard::ResetBKCard() {
    card_ = -1;
    clearFace();
    SetBeDiZhuCard(false);
    setPicture("card/img_Card_Back.png");
}

void CMyCard::OpenByTime(float seconds, int card) {
    // GetICard() returns the old byte until the time is up.
    scheduleOnce("onTime2Open", seconds, [this, card] {
        SetICard(card);
        runAction(engine::turnAround(turnTime, 90, -90));
    });
}

void CMyCard::clearFace() {
    // The landlord's corner, veil, frame and crack stay, as they don't depend on the face.
    for (const Part part : {Value, SmallSuit, BigSuit, Figure, SmallWild, BigWild}) removeChildByTag(part);
}

Sprite* CMyCard::showPart(int tag, std::string_view picture, Point place) {
    auto* part = Sprite::create(picture);
    part->setPosition(place);
    addChild(part, 0, tag);
    return part;
}

void CMyCard::raise(bool selected) {
    SetWillChangeState(false);
    if (restHeight_ && selected != selected_) setPosition({position().x, *restHeight_});
    selected_ = selected;
    // A lower anchor lifts the picture without touching the position: with a picture 200 high it
    // is 0.5 - 26 / 200 = 0.37.
    setAnchor({0.5f, 0.5f - (selected ? raisedBy / contentSize().height : 0)});
}

void CMyCard::ReInit() {
    if (selected_) setPosition(position() + Point{0, raisedBy});
    raise(false);
}

void CMyCard::SetWillChangeState(bool marked) {
    marked_ = marked && canBeSelected_;
    // Unmarking also takes away a bright frame or a veil that was set directly, since
    // SetGray(false) removes both.
    SetGray(marked_);
}

bool CMyCard::DoWillChangeState() {
    if (!marked_) return false;
    raise(!selected_);
    return true;
}

void CMyCard::SetBeDiZhuCard(bool landlord) {
    removeChildByTag(Landlord);
    if (landlord) showPart(Landlord, "card/img_Card_dizhu.png", landlordPlace);
}

void CMyCard::SetBeLaiZiCard(float scale) {
    if (getChildByTag(SmallWild)) return;
    for (const Part part : {SmallSuit, BigSuit, Figure}) removeChildByTag(part);
    showPart(SmallWild, "card/img_Card_laizi_Small.png", smallSuitPlace)->setScale(scale);
    showPart(BigWild, "card/img_Card_laizi_Big.png", bigSuitPlace)->setScale(scale);
    // A joker has no value sprite to colour.
    if (auto* value = getChildByTag(Value)) value->setColor(orange);
}

void CMyCard::ChangeToSmallShowedCard(bool dropSmallSuit) {
    for (const Part part : {BigSuit, Figure, SmallWild}) removeChildByTag(part);
    if (dropSmallSuit) removeChildByTag(SmallSuit);
    setScale(0.27f);
    if (auto* value = getChildByTag(Value)) {
        // The parts grow against the shrinking card: 0.27 * 17 / 9 shows the value at 0.51 of its
        // own size.
        value->setScale(17 / 9.0f);
        value->setPosition(valuePlace + Point{10, -15});
    }
    if (auto* sign = getChildByTag(BigWild)) sign->setScale(1);
    if (auto* suit = getChildByTag(SmallSuit)) {
        suit->setScale(2.5f);
        suit->setPosition(bigSuitPlace);
    }
}

void CMyCard::cover(int tag, std::string_view picture) {
    if (getChildByTag(tag)) return;
    showPart(tag, picture, middleOf(*this))->fitInto(contentSize());
}

void CMyCard::SetGray(bool gray) {
    removeChildByTag(Spark);
    if (gray) {
        cover(Gray, "card/img_Card_Dark.png");
    } else {
        removeChildByTag(Gray);
    }
}

void CMyCard::SetSpark() {
    removeChildByTag(Gray);
    cover(Spark, "card/img_Card_Highlight.png");
}

void CMyCard::ResetNormal() {
    for (const Part part : {Gray, Spark, Crack}) removeChildByTag(part);
}

void CMyCard::SplitCard(bool cracked) {
    cracked ? cover(Crack, "card/img_Card_liewen.png") : removeChildByTag(Crack);
}

void CMyCard::onEnter() {
    Sprite::onEnter();
    engine::registerTouch(this, touchPriority, true);
}

bool CMyCard::ccTouchBegan(const engine::Touch& touch) {
    if (!containsTouchLocation(touch.location)) return false;
    if (tapped_) SetWillChangeState(true);
    // The touch is claimed even when nobody listens for taps; the card just doesn't mark itself
    // then.
    return true;
}

void CMyCard::ccTouchEnded(const engine::Touch& touch) {
    if (!tapped_) return;
    if (!containsTouchLocation(touch.location)) return SetWillChangeState(false);
    // The listener hears of the tap even when the card can't be selected; a marked card has
    // already risen or sunk by then.
    DoWillChangeState();
    tapped_(this);
}

bool CMyCard::containsTouchLocation(Point world) const {
    // In the card's own coordinates its scale and raised anchor are already accounted for, so the
    // plain content size serves as the bounds.
    const Point inside = toNode(world);
    return isShown() && engine::Rect{{}, contentSize()}.contains(inside);
}
