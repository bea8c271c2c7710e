#pragma once

#include <array>
#include <cstdint>
#include <string_view>
#include <vector>

#include "ButtonRow.h"
#include "CardTable.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

class RestCardView;
class TournamentHeader;
class TurnClock;

// Everything over the cards of a table: the buttons of the player's turn, the
// turn clock, marks and signs of every seat, the score and the buttons at the
// top. The table tells what to show; taps go out as requests and change nothing
// until the server's event comes back. Seats are those of CardTable.h.
class TableControls : public engine::Layer {
public:
    void MySetParent(CardTable* table) { table_ = table; }

    // ---- The player's turn -------------------------------------------------

    // 1 pass, 3 hint, 4 play. Shown anew, pass and hint can be pressed.
    void ShowAllActionBtn(bool show) { showActions(show); }
    void SetActionBtnEnable(int button, bool enabled) { actions_.setEnabled(button, enabled); }
    // Whether the hint was used in this turn. The table clears it with every play
    // and pass.
    bool m_bPromptPressed = false;

    // Tells the player when none of his cards beats the last play, and blocks
    // selecting while it tells so.
    void CheckToDecideShowoCardCanOut();
    void ShowNoCardCanOut(bool show);
    // A single last card plays itself, or passes, a moment later.
    void AutoPlayLastOneCard();

    // The clock at a seat, counting down; there is none offline.
    void ShowTiming(int seat, int seconds);
    void HideTiming();

    // ---- Signs of the seats ------------------------------------------------

    // Takes away what a seat said: a bid, or a pass.
    void HideActionTip(int seat);
    void HideAllActionTip();
    void ShowPrepareSP(int seat, bool show);  // never the player's own
    void HideAllPrepareSP();
    void CreateAllRoleImg(int landlordSeat);
    void DeleteAllRoleImg();

    // The computer plays: for the player himself, and for the others. `which` is
    // 0, 2 or 3 for both.
    void TrusteeshipTurnon() { showAutoPlay(true); }
    void TrusteeshipTurnoff() { showAutoPlay(false); }
    void AddOtherTrusteeshipImg(int seat);
    void DelOtherTrusteeshipImg(int which);

    // ---- Around the hand ---------------------------------------------------

    void ShowStartBtn(bool show);       // offline only
    void ShowWaitOtherUser(bool show);  // for other players to come
    void SetChatBtnEnable(bool enabled);

    void SetDiFen(int points);  // times the table's base score; 0 counts as 1
    void CheckDiFenShow();      // the base score, where nothing stands yet
    virtual void SetBeiShu(int times);

    // The card counter. The player opens it with its button too.
    void ShowJiPaiQi(bool show);
    bool IsJiPaiQiShown() const { return counterShown_; }
    void ResetCards();
    void PlayCards(const std::vector<int>& cards);

    // Tournaments: the head line shows either time and battery or the landlord's
    // cards; and it tells the place among so many players, and the room.
    void changeheadcallback(bool shown);
    void ShowRank(int place, int players);
    void ShowRoomText(std::string_view text);

    void onEnter() override;

protected:
    TableControls();
    ~TableControls() override;
    bool init() override;

    // ---- What differs from game to game ------------------------------------

    virtual void sendReady(int seat) = 0;
    virtual void sendPass(int seat) = 0;
    virtual void sendPlay(int seat, const std::vector<int>& cards) = 0;
    virtual std::int64_t baseScore() const = 0;
    virtual std::string_view rechargeEvent() const = 0;  // counted when the offer is opened

    engine::Menu* buttons() const { return buttons_; }
    // One picture at a time tells what a seat just did.
    void showAction(int seat, std::string_view picture);
    void removeAction();

    engine::Weak<CardTable> table_;

private:
    void buildScore();
    void buildTopButtons();
    void buildTurn();
    void buildSigns();
    void buildOfflineStart();
    void buildRecharge();

    void showActions(bool show);
    void showAutoPlay(bool on);
    void hint();
    void play();
    void pass();
    void playLastCard();
    void start();
    void askToLeave();
    void leave();
    void offerRecharge();

    engine::Ref<engine::Menu> buttons_;
    ButtonRow actions_;
    engine::Ref<engine::Label> score_, times_;
    engine::Ref<engine::MenuItem> chat_, startButton_;
    engine::Ref<engine::Node> startTip_, noCard_, autoPlayGround_, autoPlayMenu_;
    engine::Ref<engine::Label> startTipText_;
    engine::Ref<engine::Sprite> waiting_;
    std::vector<engine::Ref<engine::Sprite>> waitingDots_, roles_;
    std::array<engine::Ref<engine::Sprite>, 3> bubbles_, ready_, robots_;
    engine::Ref<engine::Sprite> action_;
    engine::Ref<TurnClock> clock_;
    engine::Ref<RestCardView> counter_;
    engine::Ref<TournamentHeader> header_;
    bool counterShown_ = false;
};
