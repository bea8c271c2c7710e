#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "HandFlow.h"
#include "RobbingControls.h"
#include "ShowingOpponents.h"

// A hand of the games in which the landlord's seat is called and may be robbed,
// and then the stake doubled. Who shows his cards raises it too, the more the
// fewer he has seen of them: so the deal is slow, and rests where the offer falls.
//
// RobbingEvents.h reads what the handlers get from the messages of each game.
class RobbingFlow : public HandFlow {
public:
    // The questions before the play, in their order.
    enum Question { Call, Rob, Double };
    static constexpr std::array questions{Call, Rob, Double};

    // What the server has said of this table.
    struct Terms {
        std::array<int, questions.size()> secondsToAnswer{};
        int secondsToPlay = 0, secondsToPrepare = 0;
        std::optional<std::int64_t> leastChips;
        int times = 0;
        std::map<int, int> timesForShowing;  // by the cards dealt
        std::map<int, bool> ready;           // seats, and whether they show their cards
    };

    // ---- What the table tells, in the order of a hand ----------------------------

    void OnPrepare(int seat, bool showsCards) override;
    void OnSendCard(const Cards& cards, int firstCaller, int times);
    void OnSetVisibleCard(int seat);
    void OnSendVisibleCard(const SeatCards& hand);
    // A seat below 0 only opens the question; a next one below 0 closes it.
    void OnLandScore(int seat, bool yes, int next);
    void OnQiangDiZhu(int seat, bool yes, int next) { robOrDouble(Rob, seat, yes, next); }
    void OnDouble(int seat, bool yes, int next) { robOrDouble(Double, seat, yes, next); }
    void OnTimesChange(int times, int factor) override;
    virtual void OnSendDiZhuCard(int landlord, const Cards& landlordCards, int wildCard);
    void OnGameStart(int landlord, Turn next);

    struct RestoredTable {
        Restored hand;
        std::vector<SeatCards> shown;
        std::array<std::vector<int>, questions.size()> answers;  // by seat: 0 no, 1 yes, else none yet
        std::optional<Question> question;                        // that is open
        bool playing = false;
        Turn turn;
        int wildCard = -1;
    };
    virtual void OnOff2OnlineGameScene(const RestoredTable& scene);

    void onDouDiZhuGameEndSummaryLayerMingPaiStart() override;

protected:
    bool init(ShowingOpponents* opponents, OwnHand* hand, RobbingControls* controls, Queue queue,
              Terms terms);

    virtual void handBegins() {}
    void dealBegins() override;
    float pauseBeforeCard(int held) const override;
    void dealt() override;
    void handStops() override;
    void markPass(int screenSeat) override { decisions_->ShowActionTip(screenSeat, EAction::Pass); }
    void requestAutoPlay(int seat, bool start) override;
    void requestNextHand(int seat) override;
    int secondsToPrepare() const override { return terms_.secondsToPrepare; }
    void UserExitTable(int seat) override;

private:
    bool readiedShown(int screenSeat) const {
        return TableSeats::isSeat(screenSeat) && readiedShown_[screenSeat];
    }
    void SetPrepareState();
    void hideOpponentsMarks();

    bool isOffering() const { return isScheduled("timerUpdateProgress"); }
    void endOffer();
    void askHeldCall();
    void endCalling();
    void endDeal();

    void robOrDouble(Question question, int seat, bool yes, int next);
    void tellAnswer(Question question, int seat, bool yes);
    void askFor(Question question, Turn turn);
    void showLastAnswer(const RestoredTable& scene);
    void askFor(Question question, int seat) { askFor(question, {seat, terms_.secondsToAnswer[question]}); }
    void showButtons(std::optional<Question> question);

    engine::Ref<RobbingControls> decisions_;  // the controls, with the buttons of these games
    engine::Ref<ShowingOpponents> showing_;
    PopupSlot<ModalLayer> quickBuy_;
    Terms terms_;
    std::array<bool, TableSeats::count> readiedShown_{};  // by screen seat
    int firstCaller_ = -1;                                // until somebody has answered
    bool ownCallHeld_ = false;                            // his turn came while he could still show his cards
};
