/*
 * Keeps the cards of each opponent who shows his hand and lays them out as an open row. The stored
 * cards and the drawn row are separate: showing, hiding and playing change the stored ones, and
 * ReMoveCard rebuilds the row from them. How much of a hand is seen depends on the count of cards
 * the seat has left.
 */
#include "ShowingOpponents.h"

#include <algorithm>

namespace {

constexpr float fanStep = 18;

}  // namespace

bool ShowingOpponents::init(Fan right, const LandlordCards& landlordCards) {
    hands_[TableSeats::right].fan = right;
    hands_[TableSeats::left].fan = leftFan;
    return OpponentsCards::init(
        {.count = {1059, 432},
         .plate = {1050, 432},
         .played = {945, 506},
         .step = -25,
         .lineHeight = 42,
         .mirrored = true},
        {.count = {99, 432}, .plate = {90, 432}, .played = {188, 506}, .step = 25, .lineHeight = 42},
        landlordCards);
}

void ShowingOpponents::OtherUserCardMingPai(int seat, const Cards& cards) {
    if (!TableSeats::isSeat(seat)) return;
    // Stored before the seat is marked as shown, because that step sets the card count again.
    hands_[seat].cards = cards;
    SetHadMingPai(seat, true);
}

bool ShowingOpponents::CheckIsUserVisibleCard(int seat) const {
    return TableSeats::isSeat(seat) && !hands_[seat].row.empty();
}

void ShowingOpponents::SetHadMingPai(int seat, bool shown) {
    if (!TableSeats::isSeat(seat)) return;
    hands_[seat].shown = shown;
    if (!shown) hands_[seat].cards.clear();
    SetCardNo(seat, GetRestCardNo(seat), false);
}

void ShowingOpponents::ClearBkCard() {
    OpponentsCards::ClearBkCard();
    for (int seat = 0; seat < TableSeats::count; ++seat) SetHadMingPai(seat, false);
}

void ShowingOpponents::takeFromHand(int seat, const Cards& cards) {
    if (!TableSeats::isSeat(seat)) return;
    // Removed before the base class takes its turn, so that a redraw from there no longer finds
    // the played cards.
    std::erase_if(hands_[seat].cards, [&](int card) { return std::ranges::count(cards, card) > 0; });
    OpponentsCards::takeFromHand(seat, cards);
}

void ShowingOpponents::ReMoveCard(int seat) {
    Hand& hand = hands_[seat];
    for (const auto& card : hand.row) card->removeFromParent();
    hand.row.clear();

    const Faces faces = arranged(hand.cards);
    // If 17 cards are known but only 5 dealt, 5 are drawn; if the count is larger than the known
    // cards, the row ends with them.
    const int count = std::min(GetRestCardNo(seat), static_cast<int>(faces.size()));
    // The right row grows to the left: its third card lies 36 to the left of the first.
    const int direction = seat == TableSeats::right ? -1 : 1;
    for (int i = 0; i < count; ++i) {
        auto* card = CMyCard::create(faces[i].card);
        if (faces[i].wild) card->SetBeLaiZiCard(CMyCard::signsInHand);
        card->setScale(hand.fan.scale);
        card->setPosition(hand.fan.first + engine::Point{fanStep * static_cast<float>(direction * i), 0});
        addChild(card, depthInRow(direction * i));
        hand.row.push_back(card);
    }
}
