#pragma once

#include <array>
#include <vector>

#include "OpponentsCards.h"
#include "TableSeats.h"

// The opponents' cards in the games where a player may show his hand. A shown
// hand lies open in a row under his portrait, in place of its count.
class ShowingOpponents : public OpponentsCards {
public:
    // The cards appear as far as they have been dealt. The landlord's three join
    // them when his hand is shown once more.
    void OtherUserCardMingPai(int seat, const Cards& cards);
    bool CheckIsUserVisibleCard(int seat) const;  // any of his cards lies open

    void SetHadMingPai(int seat, bool shown);
    bool GetHadMingPai(int seat) const override { return TableSeats::isSeat(seat) && hands_[seat].shown; }
    void ClearBkCard() override;

protected:
    // Where the first card of a shown hand lies, and how large they all are.
    struct Fan {
        engine::Point first;
        float scale = 1;
    };
    static constexpr Fan leftFan{{82, 416}, 0.3409091f};
    bool init(Fan right, const LandlordCards& landlordCards);

    // A shown hand as it is to be seen, from its first card on.
    virtual Faces arranged(const Cards& cards) const { return plain(cards); }
    void ReMoveCard(int seat) override;

    void takeFromHand(int seat, const Cards& cards) override;

private:
    struct Hand {
        Fan fan;
        bool shown = false;
        Cards cards;
        std::vector<engine::Ref<CMyCard>> row;
    };
    std::array<Hand, TableSeats::count> hands_;
};
