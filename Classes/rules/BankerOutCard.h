#pragma once

#include "Strategy.h"

namespace rules {

// How a computer player plays as the landlord.
class BankerOutCard : public Strategy {
public:
    explicit BankerOutCard(const OpenTable& table, const Turn& turn = {})
        : Strategy(table, table.landlord, turn) {}

    Cards lead();
    Cards follow();

private:
    // Opening a trick.
    Answer playUnderLastCard();  // low cards first, while a peasant's last card is higher
    Answer playAllButOneCard();
    Answer playGoodGroup();
    Answer playSafeSingle();  // when a peasant has one card left
    Answer playLowGroup();

    // Following.
    Answer playBombOrPass();  // when no other answer is worth its price
    Answer playBestAnswer();
    Answer playHighSingle();

    template <typename Condition>
    bool anyPeasant(const Condition& condition) const {
        return std::any_of(opponents_.begin(), opponents_.end(), condition);
    }
};

}  // namespace rules
