#pragma once

#include "CMyCard.h"
#include "engine/Layer.h"

// The card that tells which rank is wild. It flickers through the deck over the
// table, stops, and goes to a corner, where it stays small until the table takes
// it away.
class SelectLaiziCardLayer : public engine::Layer {
public:
    static SelectLaiziCardLayer* create(int wildCard);
    bool init(int wildCard);

    void LaiZiCardDynamic();  // all of that, in two seconds
    void LaiZiCardStatic();   // at once in the corner

    void SetLaiziCardNum(int wildCard) { wildCard_ = wildCard; }
    void Setrationaltime() { stepsLeft_ = longFlicker; }
    void ChangeSize(float scale) { card_->setScale(scale); }
    void onMyClose() { removeFromParent(); }

private:
    static constexpr int usualFlicker = 15, longFlicker = 20;  // steps of a tenth of a second

    void mystartschedule();
    void ChangeCardUpdate();
    void showWildCard();
    void LaiZiMove();
    void MoveEnd() { card_->ChangeToSmallShowedCard(true); }

    engine::Ref<CMyCard> card_;
    int wildCard_ = 1;
    int stepsLeft_ = usualFlicker;
};
