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
#include "TableSeats.h"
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

    // When they appear, pass and hint can be pressed. "Reselect" has no place on the screen.
    enum ActionButton { Pass = 1, ReSelect, Hint, Play };
    void ShowAllActionBtn(bool show);
    void SetActionBtnEnable(ActionButton button, bool enabled) { actions_.setEnabled(button, enabled); }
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
    void ShowTiming(int seat, int seconds, bool label = true);
    void HideTiming();
    int secondsOnClock() const { return clock_->secondsLeft(); }

    // ---- Signs at the seats ------------------------------------------------

    // Takes away what a seat said last: a bid, or a pass.
    virtual void HideActionTip(int seat) = 0;
    virtual void HideAllActionTips() { removeAction(); }
    void ShowPrepareSP(int seat, bool show);  // never the player's own
    void HideAllPrepareSP();
    void CreateAllRoleImg(int landlordSeat);
    void DeleteAllRoleImg();

    // The computer plays: for the player himself, who can end it, or for the
    // others.
    static constexpr int bothOpponents = 3;
    void TrusteeshipTurnon() { showAutoPlay(true); }
    void TrusteeshipTurnoff() { showAutoPlay(false); }
    void AddOtherTrusteeshipImg(int seat);
    void DelOtherTrusteeshipImg(int seat);

    // ---- Around the hand ---------------------------------------------------

    void ShowStartBtn(bool show);       // there is one offline only
    void ShowWaitOtherUser(bool show);  // for other players to come
    void SetChatBtnEnable(bool enabled);

    virtual std::int64_t baseScore() const = 0;
    void SetDiFen(int points);  // times the table's base score; 0 counts as 1
    void CheckDiFenShow();      // the base score, where nothing stands yet
    virtual void SetBeiShu(int times);

    // The card counter. The player opens it himself, too, and then finds it open in
    // the next hand (CDataManager::m_bCardCounterShown).
    void ShowJiPaiQi(bool show) { counter_->setVisible(show); }
    void ResetCards();  // a new hand begins
    void PlayCards(const std::vector<int>& cards) { counter_->PlayInCard(cards); }
    void loseCount();  // he has missed plays: no counter for the rest of the hand

    // Tournament tables: time and battery, in whose place the landlord's cards can
    // stand; the player's place; the room.
    void changeheadcallback(bool shown);
    void ShowRank(int place, int players);
    void ShowRoom(std::string_view text);

    void closeLeaveQuestion() { question_.close(); }

protected:
    bool init() override;

    // ---- What differs from game to game ------------------------------------

    virtual void sendReady(int seat) = 0;
    virtual void sendPass(int seat) = 0;
    virtual void sendPlay(int seat, const std::vector<int>& cards) = 0;
    virtual std::string_view rechargeEvent() const = 0;  // counted when the offer is opened

    virtual void Time2PlayLastOneCard();

    // ---- For the heirs -------------------------------------------------------

    using Marks = std::array<engine::Ref<engine::Sprite>, TableSeats::count>;  // one for each seat

    // Buttons and pictures that only this game has.
    void addButtons(ButtonRow& row, std::initializer_list<ButtonRow::Button> buttons) {
        row.build(*buttons_, buttons);
    }
    void addButton(engine::MenuItem* button) { buttons_->add(button); }
    engine::Sprite* addHidden(std::string_view picture, engine::Point place);
    // What a seat just did. There is one such picture at a time.
    void showAction(int seat, std::string_view picture);
    void removeAction();
    void hideBubbles();
    int actionSeat() const { return actionSeat_; }  // -1 while there is none
    CardTable* table() const { return table_; }
    static int ownSeat();  // as the server numbers it

private:
    void buildTopButtons();
    void buildScore();
    void buildSigns();
    void buildAutoPlay();
    void buildStart();
    void buildRecharge();
    void showAutoPlay(bool on);
    engine::Point clockPlace() const;

    void onClickPrompt();
    void onClickPlayCard();
    void start();
    void onShowJipaiqi();
    void onBack();
    void leave();

    engine::Weak<CardTable> table_;
    engine::Ref<engine::Menu> buttons_;
    ButtonRow actions_;
    engine::Ref<engine::MenuItem> chat_, counterButton_, startButton_;
    engine::Ref<engine::Label> score_, times_;
    engine::Ref<TurnClock> clock_;
    engine::Ref<RestCardView> counter_;
    engine::Ref<TournamentHeader> header_;
    Marks bubbles_, ready_, robots_, roles_, offline_;
    engine::Ref<engine::Node> action_, noCard_, waiting_, startTip_, autoPlayVeil_, autoPlayEnd_, turnLight_;
    int actionSeat_ = -1, clockSeat_ = TableSeats::me;
    PopupSlot<CDoraMsgBox> question_;

public:
    // ---- Legacy ---------------------------------------------------------------

    virtual void HideAllActionTip() { HideAllActionTips(); }
    void ShowOffLineSp(int seat, bool show);
    void HideAllOffLineSp();
    void ShowTrusteeshipbeijin(bool show);  // the veil of auto-play alone
    void DeleteARoleImg(int landlordSeat);  // the first of those made for this landlord
    void onShowDrivingTrusteeship();
    void onClickReSelect();
};
