#pragma once

#include "Peasant.h"

namespace rules {

// How a computer player plays as the peasant after the landlord, with the partner next.
class UndersideOfBankerOutCard : public Peasant {
public:
    explicit UndersideOfBankerOutCard(const OpenTable& table, const Turn& turn = {})
        : Peasant(table, table.afterLandlord(), turn) {}

    Cards lead();
    Cards follow();

private:
    Answer feedPartner();  // a card or pair that lets the partner out
    Answer playAllButOneCard();
    Answer playLowGroup();

    Answer playBombForPartner();  // to open the next trick for a partner who is nearly out
    Answer passForPartner();
    Answer playOverPartnersCheaply();
    Answer playForHelplessPartner();  // when only this player can stop a landlord with few cards
};

}  // namespace rules
