/*
 * Keeps the player's own hand in the order of the wild-card rules, works out what a selection
 * counts as, and gives played cards the faces they stand for.
 */
#include "CCardSelectLayerLZDDZ.h"

#include <utility>

CCardSelectLayerLZDDZ* CCardSelectLayerLZDDZ::create(std::shared_ptr<WildRules> rules) {
    return engine::make<CCardSelectLayerLZDDZ>(std::move(rules));
}

bool CCardSelectLayerLZDDZ::init(std::shared_ptr<WildRules> rules) {
    rules_ = std::move(rules);
    return OwnHand::init(rules_);
}

void CCardSelectLayerLZDDZ::ReDrawAllCardByLaiZi() {
    ReDrawCard(rules_->sorted(held()));
    for (const auto& card : hand()) {
        if (rules_->isWild(card->GetICard())) card->SetBeLaiZiCard(CMyCard::signsInHand);
    }
}

std::optional<OwnHand::Cards> CCardSelectLayerLZDDZ::ProduceChangeCards() const {
    // Checked first, so an empty result tells the caller that this selection can't be played.
    if (!CheckSelectCardIsValid()) return {};
    return rules_->counted(GetSelectedCard(), toBeat());
}

void CCardSelectLayerLZDDZ::PopSelectedCard(bool landlord, const Cards& counted) {
    const Faces faces = rules_->facesOf(PopSelectedCard(landlord), counted);
    // Faces and played cards are matched by index, so both must keep the same order.
    for (std::size_t i = 0; i < faces.size(); ++i) {
        CMyCard& card = *played()[i];
        card.SetICard(faces[i].card);
        if (faces[i].wild) card.SetBeLaiZiCard(CMyCard::signsInPlay);
    }
    if (!faces.empty()) played().back()->SetBeDiZhuCard(landlord);  // over the new face
}
