#pragma once

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "ButtonRow.h"
#include "CDoraMsgBox.h"
#include "CardTable.h"
#include "PopupSlot.h"
#include "RestCardView.h"
#include "TournamentHeader.h"
#include "TurnClock.h"

// Everything over the cards of a table: the buttons of the player's turn, the
// turn clock, signs at every seat, the score and the buttons at the top. The
// table tells what to show. Taps go out as requests and change nothing until the
// server's event comes back. Seats are those of CardTable.h.
class TableControls : public engine::Layer {
public:
    void MySetParent(CardTable* table) { table_ = table; }

    // ---- The player's turn -------------------------------------------------

    // 1 pass, 3 hint, 4 play. When they appear, pass and hint can be pressed.
    void ShowAllActionBtn(bool show);
    void SetActionBtnEnable(int button, bool enabled) { actions_.setEnabled(button, enabled); }
    // Whether the hint was used in this turn. The table clears it with every play
    // and pass.
    bool m_bPromptPressed = false;

    // Tells the player when none of his cards beats the last play; he can't select
    // any while he is told so.
    void CheckToDecideShowoCardCanOut();
    void ShowNoCardCanOut(bool show);
    // A single last card plays itself, or passes, a moment later.
    void AutoPlayLastOneCard();

    // Whose turn it is: a light around his portrait, and a clock that counts down;
    // there is no clock offline.
    void ShowTiming(int seat, int seconds);
    void HideTiming();

    // ---- Signs at the seats ------------------------------------------------

    // Takes away what a seat said last: a bid, or a pass.
    virtual void HideActionTip(int /*seat*/) { removeAction(); }
    void HideAllActionTip() { removeAction(); }
    void ShowPrepareSP(int seat, bool show);  // never the player's own
    void HideAllPrepareSP();
    void CreateAllRoleImg(int landlordSeat);
    void DeleteAllRoleImg();

    // The computer plays: for the player himself, who can end it, or for the
    // others. 3 ends it for both of them.
    void TrusteeshipTurnon() { autoPlay_->setVisible(true); }
    void TrusteeshipTurnoff() { autoPlay_->setVisible(false); }
    void AddOtherTrusteeshipImg(int seat);
    void DelOtherTrusteeshipImg(int seat);

    // ---- Around the hand ---------------------------------------------------

    void ShowStartBtn(bool show);       // there is one offline only
    void ShowWaitOtherUser(bool show);  // for other players to come
    void SetChatBtnEnable(bool enabled);

    void SetDiFen(int points);  // times the table's base score; 0 counts as 1
    void CheckDiFenShow();      // the base score, where nothing stands yet
    virtual void SetBeiShu(int times);

    // The card counter. The player opens it himself, too.
    void ShowJiPaiQi(bool show) { counter_->setVisible(show); }
    bool IsJiPaiQiShown() const { return counter_->isVisible(); }
    void ResetCards() { counter_->ResetCard(); }
    void PlayCards(const std::vector<int>& cards) { counter_->PlayInCard(cards); }

    // Tournament tables: time and battery, in whose place the landlord's cards can
    // stand; the player's place; the room.
    void changeheadcallback(bool shown);
    void ShowRank(int place, int players);
    void ShowRoom(std::string_view text);

protected:
    bool init() override;

    // ---- What differs from game to game ------------------------------------

    virtual void sendReady(int seat) = 0;
    virtual void sendPass(int seat) = 0;
    virtual void sendPlay(int seat, const std::vector<int>& cards) = 0;
    virtual std::int64_t baseScore() const = 0;
    virtual std::string_view rechargeEvent() const = 0;  // counted when the offer is opened

    // Buttons that only this game has.
    void addButtons(ButtonRow& row, std::initializer_list<ButtonRow::Button> buttons) {
        row.build(*buttons_, buttons);
    }
    // What a seat just did. There is one such picture at a time.
    void showAction(int seat, std::string_view picture);
    void removeAction();
    static int ownSeat();  // as the server numbers it

private:
    using Marks = std::array<engine::Ref<engine::Sprite>, 3>;  // one for each seat

    void buildTopButtons();
    void buildScore();
    void buildSigns();
    void buildAutoPlay();
    void buildStart();
    void buildRecharge();
    engine::Sprite* addHidden(std::string_view picture, engine::Point place);

    void hint();
    void play();
    void playLastCard();
    void start();
    void toggleCounter();
    void askToLeave();
    void leave();

    engine::Weak<CardTable> table_;
    engine::Ref<engine::Menu> buttons_;
    ButtonRow actions_;
    engine::Ref<engine::MenuItem> chat_, startButton_;
    engine::Ref<engine::Label> score_, times_;
    engine::Ref<TurnClock> clock_;
    engine::Ref<RestCardView> counter_;
    engine::Ref<TournamentHeader> header_;
    Marks bubbles_, ready_, robots_, roles_;
    engine::Ref<engine::Node> action_, noCard_, waiting_, startTip_, autoPlay_, turnLight_;
    PopupSlot<CDoraMsgBox> question_;
};
