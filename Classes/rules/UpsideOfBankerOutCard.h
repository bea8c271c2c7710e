#pragma once

#include "Peasant.h"

namespace rules {

// How a computer player plays as the peasant before the landlord: high enough that
// the landlord can't slip a low card in.
class UpsideOfBankerOutCard : public Peasant {
public:
    explicit UpsideOfBankerOutCard(const OpenTable& table, const Turn& turn = {});

    Cards lead();
    Cards follow();

private:
    Answer playTopSingle();  // when the landlord has one card and this hand only singles
    Answer playAllButOneCard();
    Answer playLowGroup();

    Answer playRestOrBomb();  // when the hand is bombs and one play
    Answer passForPartner();
    Answer playAgainstFewCards();  // when the landlord has five cards or fewer
    Answer playAboveLandlordsSingles();
    Answer playOverPartnersSingle();

    // The landlord's second-lowest loose single, else his lowest, when it isn't above the limit; else 0.
    int landlordsSingle(int limit) const;

    Cards landlordsSingles_;
};

}  // namespace rules
