#pragma once

#include "engine/Sprite.h"
#include "engine/Touch.h"

enum ECardShowType {
    CardPlain = 0,
    CardOnTable = 1,     // hands, played rows, the landlord's cards
    CardCountPlate = 2,  // the small back beside an opponent's number of cards
};

// A playing card, face up or face down. It has a place in its row and stands a
// little above it while it is selected.
class CMyCard : public engine::Sprite, public engine::TouchHandler {
public:
    // Shows its back, and can't be selected yet.
    static CMyCard* create(ECardShowType kind);
    bool init(ECardShowType kind);

    // Turns up the face of a card byte (rules/Cards.h); ResetBKCard turns it down.
    void SetICard(int card);
    void ResetBKCard();
    int GetICard() const { return card_; }  // -1: face down

    // Its place in the row; a selected card then stands above that place.
    void setPosition(engine::Point place) override;
    void Selected() { raise(true); }
    void UnSelected() { raise(false); }
    bool GetIsSelected() const { return selected_; }
    // Forgets that it was selected, where it stands: the next move starts there.
    void ReInit();

    // While a finger is on it, a card is marked: shown grey, and selected or
    // lowered when the finger lifts.
    void SetCanBeSelect(bool can) { canBeSelected_ = can; }
    void SetWillChangeState(bool marked);
    bool GetWillChangeState() const { return marked_; }
    void DoWillChangeState();
    bool containsTouchLocation(engine::Point world) const;

    // The corner that the landlord's played cards carry.
    void SetBeDiZhuCard(bool landlord);
    // A card that may stand for any other: orange, with stars in place of the
    // suit. Another face ends it. The small form lies in the corner of the table.
    void SetBeLaiZiCard(float scale);
    void ChangeToSmallShowedCard(bool dropSmallSuit);

    // A grey veil or a bright frame over the card, never both.
    void SetGray(bool gray);
    void SetSpark();
    void ResetNormal();

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch&) override { SetWillChangeState(false); }

private:
    engine::Sprite* part(int tag, std::string_view picture, engine::Point place);
    void cover(int tag, std::string_view picture);
    void showFace(int suit, int rank);
    void clearFace();
    void raise(bool selected);

    int card_ = -1;
    bool canBeSelected_ = false;
    bool selected_ = false;
    bool marked_ = false;
    engine::Point restPlace_;
};
