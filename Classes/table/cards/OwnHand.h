#pragma once

#include <memory>
#include <vector>

#include "CMyCard.h"
#include "CardTable.h"
#include "HandRules.h"
#include "engine/Layer.h"

// The player's own cards and the row that he played last. He selects cards with
// a tap or by sliding a finger across them; the table tells what becomes of them.
class OwnHand : public engine::Layer {
public:
    using Cards = std::vector<int>;

    void MySetParent(CardTable* table) { table_ = table; }

    // Cards come in: one at the right end for each step of the deal, then the
    // landlord's three, each where it belongs and raised until the next touch.
    void PushACard(int card);
    void MyGetDiPai(const Cards& cards);
    int GetMyRestCardNo() const { return static_cast<int>(hand_.size()); }

    // Selecting. A blocked hand answers no touch.
    void SetCardCanBeSelect(bool can);
    void SelectCard(const Cards& cards);  // exactly these
    void UnSelectAllCard();
    bool HasSelectCard() const { return !GetSelectedCard().empty(); }
    Cards GetSelectedCard() const;
    bool CheckSelectCardIsValid() const;  // may be played now

    // The hint: selects the lowest play that beats this one; asked again in the
    // same turn, the next higher one. False, and nothing selected, when there is
    // no more; then it starts over.
    bool AutoSelectCard(const Cards& toBeat, bool again);
    bool CheckHasCardToOut(const Cards& toBeat) const;

    // Cards go out: the selected ones move to the played row, and the rest
    // closes up. Tells which they were.
    Cards PopSelectedCard(bool landlord);
    void ClearOutCard();  // the played row
    void ClearMyCard();   // the hand
    void ClearAllCard();

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch& touch) override;

protected:
    // The cards of a small hand stand `widestStep` apart, and `shift` left of the middle.
    static constexpr float usualStep = 79;
    bool init(std::shared_ptr<const HandRules> rules, float widestStep = usualStep, float shift = 0);

    // For hands that change more than which cards they hold, such as faces.
    using Row = std::vector<engine::Ref<CMyCard>>;
    const Row& hand() const { return hand_; }
    const Row& played() const { return played_; }
    Cards held() const;
    Cards toBeat() const { return table_ ? table_->lastPlay() : Cards(); }
    // Other cards in place of those held, all lowered.
    void ReDrawCard(const Cards& cards);

private:
    engine::Point GetCardPosition(std::size_t index, std::size_t count) const;
    std::size_t GetInsertCardPos(int card) const;
    void insert(int card, std::size_t place);
    void ReMoveCard(float seconds);  // to their places for the present number
    Cards nextHint(const Cards& toBeat) const;
    int cardAt(engine::Point world) const;
    void markUpTo(engine::Point world);
    void FiltSunZi();

    engine::Weak<CardTable> table_;
    std::shared_ptr<const HandRules> rules_;
    float widestStep_ = usualStep, shift_ = 0;
    Row hand_, played_;
    Cards hint_;
    int slideFrom_ = -1;  // the first card under the finger
    bool canSelect_ = true;
    bool newCardsRaised_ = false;
};
