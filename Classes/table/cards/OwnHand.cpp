/*
 * Holds the player's cards as one row of sprites, hand_, and those he played last as another,
 * played_. Whatever adds or plays cards changes the row first and then calls ReMoveCard, which
 * sends each card to its place for the new number. A sliding finger only marks cards; lifting it
 * turns the marks into a changed selection and sets the play button. PopSelectedCard moves the
 * selected sprites from one row to the other. The rules given to init decide what is a play and
 * what beats it, so init has to come first.
 */
#include "OwnHand.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "Layout.h"
#include "TableControls.h"
#include "TableSounds.h"
#include "engine/Action.h"
#include "engine/Menu.h"

using engine::Point;

namespace {

constexpr std::size_t mostCards = 20;

constexpr float handHeight = 98, sideMargin = 76;
constexpr Point playedMiddle{568, 276};
constexpr float playedStep = 36, playedScale = 0.5f;

constexpr float dealTime = 0.1f, closeUpTime = 0.28f, playTime = 0.15f, newCardsDelay = 0.03f;

// The integer division puts the middle card of an odd row on playedMiddle and lets an even row
// lean to the left: five cards run from x 496 to 640, four from 496 to 604.
Point GetOutCardPosition(std::size_t index, std::size_t count) {
    return playedMiddle + Point{playedStep * (static_cast<float>(index) - static_cast<float>(count / 2)), 0};
}

bool holds(const OwnHand::Cards& cards, int card) {
    return std::find(cards.begin(), cards.end(), card) != cards.end();
}

// The codes of those cards of a row that are meant, in the order of the row.
template <class Meant>
OwnHand::Cards codes(const std::vector<engine::Ref<CMyCard>>& row, Meant meant) {
    OwnHand::Cards found;
    for (const auto& card : row) {
        if (meant(*card)) found.push_back(card->GetICard());
    }
    return found;
}
OwnHand::Cards codes(const std::vector<engine::Ref<CMyCard>>& row) {
    return codes(row, [](const CMyCard&) { return true; });
}

// Emptying the row alone would leave the sprites on the layer, which has them as its children.
void clear(std::vector<engine::Ref<CMyCard>>& row) {
    for (const auto& card : row) card->removeFromParent();
    row.clear();
}

}  // namespace

bool OwnHand::init(std::shared_ptr<const HandRules> rules, float widestStep, float shift) {
    rules_ = std::move(rules);
    widestStep_ = widestStep;
    shift_ = shift;
    return Layer::init();
}

// The hand stands in the middle as wide as it may, and closer when it is large.
Point OwnHand::GetCardPosition(std::size_t index, std::size_t count) const {
    // A single card has no gaps and so takes the wide step, which keeps the division below away
    // from zero. A hand too wide for that step fills the room between the margins exactly, and the
    // shift is dropped.
    const float width = wideSize.width, room = width - 2 * sideMargin;
    const float gaps = static_cast<float>(count) - 1;
    const bool isSmall = gaps * widestStep_ < room;
    const float step = isSmall ? widestStep_ : room / gaps;
    return {width / 2 - (isSmall ? shift_ : 0) + step * (static_cast<float>(index) - gaps / 2), handHeight};
}

// ---- Cards come in ---------------------------------------------------------

void OwnHand::insert(int card, std::size_t place) {
    // A card beyond the limit is silently left out. The position is reckoned for one card more,
    // because the sprite joins the row last.
    if (hand_.size() >= mostCards) return;
    auto* sprite = CMyCard::create(card);
    sprite->SetCanBeSelect(canSelect_);
    sprite->setPosition(GetCardPosition(place, hand_.size() + 1));
    addChild(sprite);
    hand_.insert(hand_.begin() + static_cast<std::ptrdiff_t>(place), sprite);
}

void OwnHand::PushACard(int card) {
    insert(card, hand_.size());
    ReMoveCard(dealTime);
}

// Before the cards of the same value.
std::size_t OwnHand::GetInsertCardPos(int card) const {
    // Relies on a hand that runs from high to low. With the values 9, 7, 7, 4 a new 7 gets place
    // 1, and a new 3 finds nothing and gets place 4, the right end.
    const auto place = std::ranges::find_if(
        hand_, [&](const auto& held) { return rules_->valueOf(held->GetICard()) <= rules_->valueOf(card); });
    return static_cast<std::size_t>(place - hand_.begin());
}

void OwnHand::MyGetDiPai(const Cards& cards) {
    const Cards news(cards.begin(), cards.begin() + std::min<std::ptrdiff_t>(std::ssize(cards), 3));
    UnSelectAllCard();
    for (const int card : news) insert(card, GetInsertCardPos(card));
    ReMoveCard(closeUpTime);
    // The cards rise a moment later, from a copy, as the caller's list may be gone by then.
    // SelectCard clears newCardsRaised_, so the flag can only be set after it.
    scheduleOnce("onceTimeOutUpDiPai", newCardsDelay, [this, news] {
        SelectCard(news);
        newCardsRaised_ = true;
    });
}

// Each card sets out from where it lay, so that the eye can follow.
void OwnHand::ReDrawCard(const Cards& cards) {
    // ClearMyCard empties hand_, so this copy keeps the old sprites and their positions. A card
    // that was not held before starts at its own place.
    const Row before = hand_;
    ClearMyCard();
    for (const int card : cards) insert(card, hand_.size());
    for (const auto& card : hand_) {
        const auto old =
            std::ranges::find(before, card->GetICard(), [](const auto& one) { return one->GetICard(); });
        if (old != before.end()) card->setPosition((*old)->position());
    }
    ReMoveCard(closeUpTime);
}

void OwnHand::ReMoveCard(float seconds) {
    for (std::size_t i = 0; i < hand_.size(); ++i) {
        CMyCard& card = *hand_[i];
        card.setZ(static_cast<int>(i));
        card.stopAllActions();
        card.runAction(engine::easeOut(engine::moveTo(seconds, GetCardPosition(i, hand_.size()))));
    }
}

// ---- Selecting -------------------------------------------------------------

void OwnHand::SetCardCanBeSelect(bool can) {
    canSelect_ = can;
    for (const auto& card : hand_) card->SetCanBeSelect(can);
}

void OwnHand::SelectCard(const Cards& cards) {
    // A selection made from here on is no longer that of the new cards, so the next touch must not
    // lower it.
    newCardsRaised_ = false;
    for (const auto& card : hand_) {
        if (holds(cards, card->GetICard())) {
            card->Selected();
        } else {
            card->UnSelected();
        }
    }
}

void OwnHand::UnSelectAllCard() { SelectCard({}); }

OwnHand::Cards OwnHand::held() const { return codes(hand_); }
OwnHand::Cards OwnHand::GetSelectedCard() const { return codes(hand_, std::mem_fn(&CMyCard::GetIsSelected)); }

bool OwnHand::CheckSelectCardIsValid() const {
    const Cards selected = GetSelectedCard();
    if (!rules_->isPlay(selected)) return false;
    return !table_ || table_->lastPlay().empty() || rules_->beats(selected, table_->lastPlay());
}

bool OwnHand::AutoSelectCard(const Cards& toBeat, bool again) {
    // An empty hint_ means that no search was made yet or the last one found nothing; either way
    // the search starts from the play on the table.
    hint_ = again && !hint_.empty() ? nextHint(toBeat) : rules_->search(held(), toBeat);
    SelectCard(hint_);
    return !hint_.empty();
}

// With wild cards a hint can be several things, and what beats it as one of them
// need not beat the table.
OwnHand::Cards OwnHand::nextHint(const Cards& toBeat) const {
    Cards next = hint_;
    // Each round looks for something above the play before, until one beats the table too or none
    // is left. The limit makes sure that the loop ends.
    for (std::size_t tries = 0; tries < mostCards; ++tries) {
        next = rules_->search(held(), next);
        if (next.empty() || toBeat.empty() || rules_->beats(next, toBeat)) return next;
    }
    return {};
}

bool OwnHand::CheckHasCardToOut(const Cards& toBeat) const {
    return !rules_->search(codes(hand_), toBeat).empty();
}

// ---- Cards go out ----------------------------------------------------------

OwnHand::Cards OwnHand::PopSelectedCard(bool landlord) {
    // The old row goes even when nothing is selected; the result is then empty.
    ClearOutCard();
    const auto selected = std::stable_partition(hand_.begin(), hand_.end(),
                                                [](const auto& card) { return !card->GetIsSelected(); });
    played_.assign(selected, hand_.end());
    hand_.erase(selected, hand_.end());

    for (std::size_t i = 0; i < played_.size(); ++i) {
        CMyCard& card = *played_[i];
        card.ReInit();
        card.SetCanBeSelect(false);
        card.setZ(static_cast<int>(mostCards + i));  // it flies over the hand
        card.stopAllActions();
        card.runAction(
            engine::easeOut(engine::together({engine::moveTo(playTime, GetOutCardPosition(i, played_.size())),
                                              engine::scaleTo(playTime, playedScale)})));
    }
    // The last card lies on top of the row, so the landlord's mark is not covered there.
    if (!played_.empty()) played_.back()->SetBeDiZhuCard(landlord);
    ReMoveCard(closeUpTime);
    return codes(played_);
}

void OwnHand::ClearOutCard() { clear(played_); }
void OwnHand::ClearMyCard() { clear(hand_); }

void OwnHand::ClearAllCard() {
    ClearMyCard();
    ClearOutCard();
}

// ---- Touch -----------------------------------------------------------------

void OwnHand::onEnter() {
    Layer::onEnter();
    // Before the cards, and without taking the touch from them.
    engine::registerTouch(this, engine::Menu::usualPriority, false);
}

int OwnHand::cardAt(Point world) const {
    // The cards overlap with the right one on top, so the search runs from the right. Hitting the
    // last of five gives 5 - 1 = 4, and a miss gives -1.
    const auto top = std::find_if(hand_.rbegin(), hand_.rend(),
                                  [&](const auto& card) { return card->containsTouchLocation(world); });
    return static_cast<int>(hand_.rend() - top) - 1;
}

// Marks the cards between the first one that the finger met and the one under it.
void OwnHand::markUpTo(Point world) {
    const int card = cardAt(world);
    if (card < 0) return;
    if (slideFrom_ < 0) slideFrom_ = card;
    const auto [first, last] = std::minmax(slideFrom_, card);
    // Every card is set anew, so sliding back takes marks away: from 3 to 6 and back to 5 leaves 3
    // to 5 marked.
    for (int i = 0; i < std::ssize(hand_); ++i) hand_[i]->SetWillChangeState(i >= first && i <= last);
}

bool OwnHand::ccTouchBegan(const engine::Touch& touch) {
    if (newCardsRaised_) UnSelectAllCard();
    slideFrom_ = -1;
    markUpTo(touch.location);
    return true;
}

void OwnHand::ccTouchMoved(const engine::Touch& touch) { markUpTo(touch.location); }

// A long slide over a straight means the straight.
void OwnHand::FiltSunZi() {
    const Cards marked = codes(hand_, std::mem_fn(&CMyCard::GetWillChangeState));
    const Cards straights = rules_->straights(marked);
    // With no straight of at least five cards the marks stay as the finger made them.
    if (straights.size() < 5) return;
    for (const auto& card : hand_) {
        if (!holds(straights, card->GetICard())) card->SetWillChangeState(false);
    }
}

void OwnHand::ccTouchEnded(const engine::Touch&) {
    // The filter works on the marks, so it must run before they are turned into the selection.
    FiltSunZi();
    int changed = 0;
    for (const auto& card : hand_) changed += card->DoWillChangeState();
    if (changed) {
        PlayGameSoundFaPai();
    } else {
        UnSelectAllCard();
    }
    if (table_) table_->controls().SetActionBtnEnable(TableControls::Play, CheckSelectCardIsValid());
}

void OwnHand::ccTouchCancelled(const engine::Touch&) {
    // Only the marks are dropped; the selection is not touched here.
    for (const auto& card : hand_) card->SetWillChangeState(false);
}
