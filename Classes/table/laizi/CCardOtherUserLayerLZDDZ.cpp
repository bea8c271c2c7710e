/*
 * Draws the opponents' cards with wild cards marked, turning cards into faces through the table's
 * shared rules. It only reads those rules; the wild card itself is set through the player's own
 * hand.
 */
#include "CCardOtherUserLayerLZDDZ.h"

#include <utility>

CCardOtherUserLayerLZDDZ* CCardOtherUserLayerLZDDZ::create(std::shared_ptr<const WildRules> rules) {
    return engine::make<CCardOtherUserLayerLZDDZ>(std::move(rules));
}

bool CCardOtherUserLayerLZDDZ::init(std::shared_ptr<const WildRules> rules) {
    rules_ = std::move(rules);
    return ShowingOpponents::init(
        {{1032, 416}, leftFan.scale},
        {.places = {{{38, 614}, {76, 614}, {114, 614}}}, .scale = 0.216f, .small = true});
}

void CCardOtherUserLayerLZDDZ::UserPlayCard2(int seat, const Cards& cards, bool landlord,
                                             const Cards& counted, bool fromHand) {
    // False when a table is restored: the play is laid out, but nothing is taken from the hand.
    if (fromHand) takeFromHand(seat, cards);
    layRow(seat, rules_->facesOf(cards, counted), {.landlord = landlord, .fromHand = fromHand});
}

void CCardOtherUserLayerLZDDZ::markWildCards() {
    for (const int seat : TableSeats::opponents) ReMoveCard(seat);
}

// No counted cards are passed, because a shown hand has not been played as anything yet.
Faces CCardOtherUserLayerLZDDZ::arranged(const Cards& cards) const {
    return rules_->facesOf(rules_->sorted(cards), {});
}
