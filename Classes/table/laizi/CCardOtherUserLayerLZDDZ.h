#pragma once

#include <memory>

#include "ShowingOpponents.h"
#include "WildRules.h"

// The opponents' cards at a wild-card table: wild cards are marked, in plays and in
// shown hands. The landlord's three cards lie small in the corner.
class CCardOtherUserLayerLZDDZ : public ShowingOpponents {
public:
    static CCardOtherUserLayerLZDDZ* create(std::shared_ptr<const WildRules> rules);
    bool init(std::shared_ptr<const WildRules> rules);

    // A play as it counts, read from left to right at both seats.
    void UserPlayCard2(int seat, const Cards& cards, bool landlord, const Cards& counted, bool fromHand);
    // Hands that were shown before the wild card was known get their marks.
    void markWildCards();

protected:
    Faces arranged(const Cards& cards) const override;

private:
    std::shared_ptr<const WildRules> rules_;
};
