#pragma once

#include <functional>
#include <optional>
#include <utility>

#include "engine/Sprite.h"
#include "engine/Touch.h"

// A playing card, face up or face down.
class CMyCard : public engine::Sprite, public engine::TouchHandler {
public:
    // Face down without a card byte. It can't be selected yet.
    static CMyCard* create(int card = -1);
    bool init(int card);

    // Turns up the face of a card byte (rules/Cards.h); ResetBKCard turns it down.
    void SetICard(int card);
    void ResetBKCard();
    int GetICard() const { return card_; }  // -1: face down

    // A selected card stands a little above its position, also while it moves.
    void Selected() { raise(true); }
    void UnSelected() { raise(false); }
    bool GetIsSelected() const { return selected_; }
    // No longer selected, but still where it is seen: its next move starts there.
    void ReInit();

    // While a finger is on it, a card is marked: shown grey, and selected or
    // lowered when the finger lifts. False when it wasn't marked.
    void SetCanBeSelect(bool can) { canBeSelected_ = can; }
    void SetWillChangeState(bool marked);
    bool GetWillChangeState() const { return marked_; }
    bool DoWillChangeState();

    // The corner that the landlord's played cards carry.
    void SetBeDiZhuCard(bool landlord);
    // A card that may stand for any other: orange, with a sign in place of the
    // suit. Another face ends it. The small form lies at the head of the table.
    static constexpr float signsInHand = 0.75f, signsInPlay = 1;
    static constexpr int wildSign = 120;  // the tag of the large one
    void SetBeLaiZiCard(float scale);
    void ChangeToSmallShowedCard(bool dropSmallSuit);

    // A grey veil or a bright frame over the card, never both.
    void SetGray(bool gray);
    void SetSpark();
    void ResetNormal();

    // Cards take the touches on them, so that nothing below them reacts. What a
    // touch does is up to the hand, which sees it first.
    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch&) override { SetWillChangeState(false); }
    bool takesQuickTaps() const override { return true; }
    bool containsTouchLocation(engine::Point world) const;

private:
    engine::Sprite* showPart(int tag, std::string_view picture, engine::Point place);
    void cover(int tag, std::string_view picture);
    void clearFace();
    void raise(bool selected);

    int card_ = -1;
    bool canBeSelected_ = false;
    bool selected_ = false;
    bool marked_ = false;
    std::optional<float> restHeight_;
    std::function<void(CMyCard*)> tapped_;

public:
    // ---- Legacy ---------------------------------------------------------------

    // For a card outside a hand: it rises and sinks by itself, and tells of every tap.
    void setSelectTarget(std::function<void(CMyCard*)> tapped) { tapped_ = std::move(tapped); }
    // Wherever it is put from now on, it rises from its present height and sinks back to it.
    void FreezeY(bool frozen) { restHeight_ = frozen ? std::optional(position().y) : std::nullopt; }
    void RecordCardValue(int card) { card_ = card; }  // without showing it
    void OpenByTime(float seconds, int card);         // turns its face up after a while
    void SplitCard(bool cracked);                     // until ResetNormal() at the latest
};
