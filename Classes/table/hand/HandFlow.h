#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "DouDiZhuGameEndSummaryLayer.h"
#include "GamePlayLayer.h"
#include "HandResult.h"
#include "NewTaskInRoomLayer.h"
#include "OpponentsCards.h"
#include "OwnHand.h"
#include "TableControls.h"
#include "TableSounds.h"

class NetworkMsgReceiver;
namespace GameServer {
class UserGetATaskNotify;
}

// The flow of a hand, as all three games have it: ready, deal, plays and passes,
// the result, and the next one. The heirs add how the landlord is found.
//
// The events of the table wait in a queue, and the scene takes one in a frame.
// While something has to be seen first, it takes none. The handlers below get
// what an event tells; HandEvents.h reads it from the messages of each game.
// Seats in events are the server's.
class HandFlow : public GamePlayLayer, public DouDiZhuGameEndSummaryLayerDelegate {
public:
    using Cards = std::vector<int>;

    // The receiver keeps a queue for each game.
    struct Queue {
        void (NetworkMsgReceiver::*postNext)();
        void (NetworkMsgReceiver::*clear)();
    };

    // Who is next, and how many seconds he has; seat -1 is nobody.
    struct Turn {
        int seat = -1;
        int seconds = 0;
    };
    struct SeatCards {
        int seat;
        Cards cards;      // none: the seat passed
        Cards counted{};  // what a play with wild cards stands for
    };
    struct SeatScore {
        int seat;
        std::int64_t won;
    };
    struct HandEnd {
        std::vector<SeatCards> left;
        std::vector<SeatScore> scores;
        int bombs = 0, rockets = 0, springs = 0;
        std::optional<HandResult::Raises> raises;
    };

    const Cards& lastPlay() const override { return lastPlay_; }
    OwnHand& hand() override { return *hand_; }
    TableControls& controls() override { return *controls_; }
    void changeheadcallback(bool shown) override { opponents_->ShowAllDipai(shown); }
    void MyEndTrusteeship() override { askAutoPlay(false); }
    void DrivingTrusteeship() override;

    // ---- What the table tells, in the order of a hand ------------------------

    virtual void OnPrepare(int seat, bool showsCards);
    void OnSendCard(const Cards& cards);
    void OnLandlordFound(int landlord, const Cards& landlordCards);
    void OnGameStart(Turn next);
    void OnPlayCard(const SeatCards& play, Turn next);
    void OnPassCard(int seat, bool newTurn, Turn next);
    void OnTrusteeship(int seat, bool started, std::optional<int> current = {});  // the seat in turn, if told
    virtual void OnTimesChange(int times, int /*factor*/) { controls_->SetBeiShu(times); }
    void OnGameStop(const HandEnd& end);
    void OnShowNewTaskInRoom(const GameServer::UserGetATaskNotify& notice);

    // All of a hand that went on while the player was away.
    struct Restored {
        std::vector<int> offline, autoPlayed;  // seats
        Cards cards;
        std::vector<int> cardCounts;  // by seat
        std::optional<int> landlord;
        Cards landlordCards;
        std::vector<SeatCards> plays;  // of this turn
        int current = -1;              // the seat in turn
        bool newTurn = false;
        int times = 0;
    };
    void restore(const Restored& scene);

    void onDouDiZhuGameEndSummaryLayerDidOK() override;
    void onDouDiZhuGameEndSummaryLayerDidCancel() override;

protected:
    bool init(OpponentsCards* opponents, OwnHand* hand, TableControls* controls, Queue queue,
              heights::Hand handHeights);

    // ---- What the games do each in their own way ------------------------------

    virtual void dealBegins() {}
    virtual float pauseBeforeCard(int held) const;  // also before the deal ends
    virtual void dealt() = 0;                       // all cards lie; somebody speaks first
    virtual void handStops() {}                     // at once
    virtual void clearTable() {}                    // a moment later, before the result
    virtual bool keepsLandlordCards() const;        // in sight, after the first play
    virtual void markPass(int screenSeat) = 0;
    virtual void requestAutoPlay(int seat, bool start) = 0;
    virtual void requestNextHand(int seat) = 0;
    virtual int secondsToPrepare() const = 0;
    virtual int kindsOf(const Cards& cards) const { return classicKinds(cards); }
    // Shows a play; `fromHand` takes an opponent's cards from his hand.
    virtual void layCards(const SeatCards& play, bool fromHand);

    // ---- The queue of events -------------------------------------------------

    void LockMsg(bool lock);
    void SetLockTime(float seconds);
    void dropEvents() override;

    // ---- For the heirs -------------------------------------------------------

    void ShowReady(const std::vector<int>& seats);
    bool isDealing() const;
    void completeDeal();  // before whatever follows it
    void setLandlord(int seat);
    bool isLandlord(int seat) const { return seat >= 0 && seat == landlord_; }
    bool isMe(int seat) const;
    // The clock at a seat; true when it is the player's own.
    bool showClock(Turn turn);
    // In play: clock, buttons and whatever else helps the player decide.
    void turnTo(Turn turn, std::optional<int> autoPlayAfter = {});
    // The same after restore(): the pass before this turn stays in sight.
    void resumePlay(const Restored& scene, Turn turn, std::optional<int> autoPlayAfter = {});
    void CloseEndSummaryLayer();  // the next hand doesn't wait for it
    OpponentsCards& opponents() const { return *opponents_; }

    void UserExitTable(int seat) override;
    void onShowQuickBuyLayer() override;

private:
    void awaitNextCard();
    void dealNext();
    void finishDeal();
    void PlayGameSound(int seat, const Cards& cards);
    void PlayGameAction(const Cards& cards);
    void startMyClock(int seconds);
    void showMyButtons();
    void resumeMyTurn(int seat);
    void endMyTurn();
    void askAutoPlay(bool start);
    void time2GameStop();
    HandResult resultOf(const HandEnd& end) const;
    void ShowGameEndSummaryLayer(const HandResult& result);
    void showTask(NewTaskInRoomLayer* task, engine::Point place, int z);
    bool isOffline() const;

    engine::Ref<OpponentsCards> opponents_;
    engine::Ref<OwnHand> hand_;
    engine::Ref<TableControls> controls_;
    PopupSlot<DouDiZhuGameEndSummaryLayer> summary_;
    engine::Weak<NewTaskInRoomLayer> task_;

    Queue queue_{};
    heights::Hand heights_{};
    Cards toDeal_, lastPlay_;
    HandEnd end_;
    int landlord_ = -1;
    bool newTurn_ = true;
    bool autoPlay_ = false;
    int turn_ = -1;                                 // the seat that is to play; -1 also before and after
    bool gameStarted_ = false;                      // once, and for all hands after it
    std::array<bool, TableSeats::count> warned_{};  // of few cards left
    int secondsForTurn_ = 0, secondsLeft_ = 0;      // of his own
};
