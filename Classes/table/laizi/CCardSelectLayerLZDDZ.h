#pragma once

#include <memory>
#include <optional>

#include "OwnHand.h"
#include "WildRules.h"

// The own hand at a wild-card table. The wild cards stand at its left end; once
// played, they show what they stand for.
class CCardSelectLayerLZDDZ : public OwnHand {
public:
    // The rules are the table's, which knows the wild card.
    static CCardSelectLayerLZDDZ* create(std::shared_ptr<WildRules> rules);
    bool init(std::shared_ptr<WildRules> rules);

    void SetLaiZiICard(int card) { rules_->setWildCard(card); }
    // Sorts the hand anew and marks its wild cards; all cards are lowered.
    void ReDrawAllCardByLaiZi();

    // What the selected cards count as; nothing when they can't be played now.
    std::optional<Cards> ProduceChangeCards() const;

    using OwnHand::PopSelectedCard;
    void PopSelectedCard(bool landlord, const Cards& counted);

private:
    std::shared_ptr<WildRules> rules_;
};
