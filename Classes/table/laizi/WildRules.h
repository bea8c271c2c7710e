#pragma once

#include "CardFace.h"
#include "ClassicRules.h"
#include "LaiZiDouDiZhuGameLogic.h"

// The rules of a hand with wild cards. Until the wild card is known, and in a
// hand without one, no card is wild.
class WildRules : public ClassicRules {
public:
    // All cards of its rank are wild; a number that is no card of a suit means none.
    void setWildCard(int card);
    bool isWild(int card) const { return logic_.IsLaiZiCard(card); }

    bool isPlay(const Cards& cards) const override { return kindsOf(cards) != 0; }
    bool beats(const Cards& cards, const Cards& toBeat) const override;
    Cards search(const Cards& hand, const Cards& toBeat) const override;

    // All that the cards can be, a bit for each type.
    int kindsOf(const Cards& cards) const;
    // Wild cards first, then from the highest down.
    Cards sorted(const Cards& cards) const;
    // A play as it counts, each wild card as what it stands for. Empty for the
    // four wild cards.
    Cards counted(const Cards& play, const Cards& toBeat) const;

    // What the players see of a play: the cards as they count, with the wild ones
    // marked. Unless `counted` has one for each card, the cards themselves.
    Faces facesOf(const Cards& play, const Cards& counted) const;

private:
    GAME_LOGIC_LAIZIDOUDIZHU::CLaiZiDouDiZhuGameLogic logic_;
};
