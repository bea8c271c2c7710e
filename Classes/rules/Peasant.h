#pragma once

#include <functional>

#include "Strategy.h"

namespace rules {

// What both peasants do: they play for each other against the landlord.
class Peasant : public Strategy {
protected:
    Peasant(const OpenTable& table, int seat, const Turn& turn)
        : Strategy(table, seat, turn), landlord_(table.landlord), partner_(3 - table.landlord - seat) {}

    // Opening a trick.
    Answer playFourAgainstLandlord();
    Answer playLowCardOfLastFour();  // before the rocket
    Answer playPairOfThree();        // when the landlord has one card left
    Answer playPairForPartner();     // a low one, when the partner has pairs and the landlord one card
    Answer playGoodGroup();
    // All cards but the top one, when that is safe, or all but the lowest, when that is a play of his liking.
    Answer playAllButOne(bool withoutTopIsSafe, bool likesWithoutLowest);
    // No single below a value; the fallback when there is nothing low.
    Answer playLowGroupFrom(int lowestSingle, const Cards& fallback);

    // Following.
    Answer playPairAgainstLastCard();  // or pass, when the partner does well with pairs
    bool partnerCanFinish() const;
    Answer playBestAnswer();  // to the landlord, as all below
    Answer playHighSingle();
    Answer playBombOrPass();

    // On the partner's play: only a cheap card, and nothing when the partner is nearly out. Some singles are
    // worth playing at any price.
    Answer playOverPartner(const std::function<bool(const Shortlist::Entry&)>& worthIt);

    bool isPartnersTurn() const { return turn_.seat == partner_; }

    int landlord_, partner_;

private:
    bool isCheap(const Shortlist::Entry& answer, const Shortlist& list) const;
};

}  // namespace rules
