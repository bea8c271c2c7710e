/*
 * Runs a hand from the ready marks through the slow deal and the three questions to the play,
 * telling the controls what to show. Two things overlap here: cards are still being dealt, or the
 * offer to show them still runs, while the server already asks for calls. So firstCaller_ waits
 * for the end of the deal, and ownCallHeld_ keeps the player's own turn back until neither deal
 * nor offer is running. The timer of the offer doubles as the sign that it is open. Handlers that
 * move the hand on go through endDeal, which clears all of this together.
 */
#include "RobbingFlow.h"

#include <algorithm>
#include <utility>

#include "CDataManager.h"
#include "NetworkMsgSender.h"
#include "QuickToBuyLayer.h"
#include "TipLayer.h"

namespace {

constexpr float timeToConsider = 1.5f;  // before the first card, and before the offer falls

// What a seat says to each question.
constexpr struct {
    // The table is indexed by Question, so its rows must keep the order Call, Rob, Double.
    EAction no, yes;
} words[] = {
    {EAction::NoCall, EAction::Call}, {EAction::NoRob, EAction::Rob}, {EAction::NoDouble, EAction::Double}};

EAction wordFor(RobbingFlow::Question question, bool yes) {
    return yes ? words[question].yes : words[question].no;
}

// The bar of the offer has a stretch for each multiplier, and a pace for each stretch.
constexpr float offerTick = 0.05f, offerStep = 0.053f;
constexpr struct {
    float length;
    float from, span;  // in percent
} stretches[] = {{1.35f, 0, 18.644f}, {1.7f, 18.605f, 21.610f}, {1.7f, 40.116f, 59.746f}};

class OfferProgress {
public:
    // The share that has passed after one more tick; nothing when the offer is over.
    std::optional<float> next() {
        // The length is checked before the step, so a stretch ends on the tick after it is
        // reached. Steps of 0.053 need 26 ticks for 1.35 and 33 for each 1.7: 92 ticks, or about
        // 4.6 seconds at 0.05 a tick. The 93rd returns nothing.
        if (passed_ >= stretches[stretch_].length) {
            if (stretch_ + 1 == std::size(stretches)) return {};
            ++stretch_;
            passed_ = 0;
        }
        passed_ += offerStep;
        const auto& [length, from, span] = stretches[stretch_];
        return from + passed_ / length * span;
    }

private:
    std::size_t stretch_ = 0;
    float passed_ = 0;
};

}  // namespace

bool RobbingFlow::init(ShowingOpponents* opponents, OwnHand* hand, RobbingControls* controls, Queue queue,
                       Terms terms) {
    // Set before the base class starts, so that any override it calls finds them in place.
    showing_ = opponents;
    decisions_ = controls;
    terms_ = std::move(terms);
    if (!HandFlow::init(opponents, hand, controls, queue, heights::robbingHand)) return false;
    SetPrepareState();
    TipLayer::destoryTip();
    return true;
}

void RobbingFlow::requestAutoPlay(int seat, bool start) { sender().IsTrusteeshipHLDDZ(seat, start); }

// ---- Ready --------------------------------------------------------------------

void RobbingFlow::SetPrepareState() {
    // Seats that were ready before go through the same handler as those that get ready later.
    for (const auto& [seat, showsCards] : terms_.ready) OnPrepare(seat, showsCards);
    decisions_->SetBeiShu(terms_.times);
}

void RobbingFlow::OnPrepare(int seat, bool showsCards) {
    HandFlow::OnPrepare(seat, showsCards);
    const int screenSeat = GetUISeatFromLogic(seat);
    // A seat with no place on the screen gives a number below 0, which must not index the array.
    if (screenSeat < 0) return;
    // Remembered beyond the mark itself, because OnSendCard sets the marks anew from it at each
    // deal.
    readiedShown_[screenSeat] = showsCards;
    decisions_->ShowMingpaiSp(screenSeat, showsCards);
}

void RobbingFlow::UserExitTable(int seat) {
    HandFlow::UserExitTable(seat);
    const int screenSeat = GetUISeatFromLogic(seat);
    if (screenSeat >= 0) readiedShown_[screenSeat] = false;
    decisions_->ShowMingpaiSp(screenSeat, false);
}

// ---- The deal, and showing one's cards ------------------------------------------

void RobbingFlow::OnSendCard(const Cards& cards, int firstCaller, int times) {
    CloseEndSummaryLayer();
    handBegins();
    HandFlow::OnSendCard(cards);
    firstCaller_ = firstCaller;
    // A deal may follow one in which nobody called. What that one left open, a held call, the
    // offer or the buttons, must not reach into this one.
    ownCallHeld_ = false;
    endOffer();
    showButtons({});
    decisions_->ShowMingPaiBtn(false);
    decisions_->HideTiming();
    decisions_->SetBeiShu(times);
    // When nobody has called, the new cards are hidden again.
    for (int seat = 0; seat < TableSeats::count; ++seat) decisions_->ShowMingpaiSp(seat, readiedShown(seat));
}

void RobbingFlow::dealBegins() {
    // Who got ready with his cards shown has nothing left to offer.
    if (readiedShown(TableSeats::me)) return;
    decisions_->ShowMingPaiBtn(true);
    // The progress lives inside the callback, so each deal starts its bar from the beginning. When
    // it runs out, endOffer must come before askHeldCall, which does nothing as long as this timer
    // is scheduled.
    schedule("timerUpdateProgress", offerTick, [this, progress = OfferProgress()](float) mutable {
        if (const auto passed = progress.next()) return decisions_->SetProPercentage(*passed);
        endOffer();
        askHeldCall();
    });
}

float RobbingFlow::pauseBeforeCard(int held) const {
    // The deal rests with no card held and at each count that has a multiplier of its own. With a
    // key of 5 in the map, it waits 1.5 seconds once five cards are held.
    return held == 0 || terms_.timesForShowing.contains(held) ? timeToConsider
                                                              : HandFlow::pauseBeforeCard(held);
}

void RobbingFlow::dealt() {
    decisions_->ShowMingPaiBtn(false);
    // The first caller is asked only if no answer has come during the deal, since OnLandScore sets
    // him to -1. For another seat only the clock matters, and it runs with the time for a play.
    if (isMe(firstCaller_)) {
        endOffer();  // his buttons stand where its bar is
        askFor(Call, firstCaller_);
    } else if (firstCaller_ >= 0) {
        askFor(Call, {firstCaller_, terms_.secondsToPlay});
    }
    askHeldCall();
}

void RobbingFlow::endOffer() {
    unschedule("timerUpdateProgress");
    decisions_->HideProSendCard();
}

void RobbingFlow::askHeldCall() {
    // The flag is read last, so it survives while cards or the offer are still running, and it is
    // cleared in the same step. However many of the callers get here, the question comes up once.
    if (isDealing() || isOffering() || !std::exchange(ownCallHeld_, false)) return;
    askFor(Call, store().m_MyUserInfo.m_nSeatID);
}

void RobbingFlow::endCalling() {
    firstCaller_ = -1;
    ownCallHeld_ = false;
}

// Before the player answers or the landlord is found, nothing of the deal may still be to come.
void RobbingFlow::endDeal() {
    // The calls are dropped before the deal is completed; otherwise dealt(), if completing the
    // deal reaches it, would ask for a call that is already over.
    endCalling();
    completeDeal();
    endOffer();
    showButtons({});
}

void RobbingFlow::OnSetVisibleCard(int seat) {
    const int screenSeat = GetUISeatFromLogic(seat);
    decisions_->ShowActionTip(screenSeat, EAction::ShowCards);
    decisions_->ShowMingpaiSp(screenSeat, true);
    // Another player's showing leaves the own offer open. The own one closes it, and a call that
    // waited for this can now be asked.
    if (!isMe(seat)) return;
    decisions_->ShowMingPaiBtn(false);
    endOffer();
    askHeldCall();
}

void RobbingFlow::OnSendVisibleCard(const SeatCards& hand) {
    showing_->OtherUserCardMingPai(GetUISeatFromLogic(hand.seat), hand.cards);
    hideOpponentsMarks();
}

// Their cards lie there now.
void RobbingFlow::hideOpponentsMarks() {
    for (const int seat : TableSeats::opponents) decisions_->ShowMingpaiSp(seat, false);
}

// ---- Calling, robbing, doubling ---------------------------------------------------

void RobbingFlow::OnLandScore(int seat, bool yes, int next) {
    // From now on the server names who is next, so dealt() must not ask the first caller again.
    firstCaller_ = -1;
    tellAnswer(Call, seat, yes);
    // If the player's turn comes while he can still show his cards, it is held and -1 closes the
    // question for now. askHeldCall opens it later with the full time to answer.
    ownCallHeld_ = isMe(next) && (isDealing() || isOffering());
    askFor(Call, ownCallHeld_ ? -1 : next);
}

void RobbingFlow::robOrDouble(Question question, int seat, bool yes, int next) {
    // When it is the player's own turn, the rest of his cards come at once, so that he decides on
    // a full hand. For another seat the deal may run on, but no call may follow it.
    isMe(next) ? endDeal() : endCalling();
    tellAnswer(question, seat, yes);
    askFor(question, next);
}

void RobbingFlow::tellAnswer(Question question, int seat, bool yes) {
    // A message that only opens a question has a seat below 0, and then there is no answer to
    // tell.
    if (!TableSeats::isSeat(seat)) return;
    decisions_->ShowActionTip(GetUISeatFromLogic(seat), wordFor(question, yes));
    PlayGameSoundAction(wordFor(question, yes));
    // The next question may come up at once, and its yes doubles the stake.
    if (yes && isMe(seat)) decisions_->restYes();
}

void RobbingFlow::askFor(Question question, Turn turn) {
    // The clock is started for whoever is next, but the buttons follow only if showClock returns
    // true. Otherwise the empty question takes away those of the last one.
    showButtons(showClock(turn) ? std::optional(question) : std::nullopt);
}

void RobbingFlow::showButtons(std::optional<Question> question) {
    // An empty optional equals none of the questions, so it hides all three rows; a question shows
    // its own and hides the other two.
    decisions_->ShowAllLandScoreBtn(question == Call);
    decisions_->ShowAllQiangDiZhuBtn(question == Rob);
    decisions_->ShowAllJaBeiBtn(question == Double);
}

void RobbingFlow::OnTimesChange(int times, int factor) {
    HandFlow::OnTimesChange(times, factor);
    decisions_->ShowTimesChange(factor);
}

// ---- Play, and the end ------------------------------------------------------------

void RobbingFlow::OnSendDiZhuCard(int landlord, const Cards& landlordCards, int) {
    if (isDealing() || isOffering()) endDeal();
    OnLandlordFound(landlord, landlordCards);
}

void RobbingFlow::OnGameStart(int landlord, Turn next) {
    endDeal();
    setLandlord(landlord);
    HandFlow::OnGameStart(next);
}

void RobbingFlow::handStops() {
    endDeal();
    // Showing one's cards at the start counts for one hand and must be chosen again for the next.
    readiedShown_ = {};
    decisions_->ShowMingPaiBtn(false);
    decisions_->HideAllMingpaiSp();
}

// ---- Back in a running hand -------------------------------------------------------

void RobbingFlow::OnOff2OnlineGameScene(const RestoredTable& scene) {
    restore(scene.hand);
    for (const SeatCards& hand : scene.shown) {
        if (isMe(hand.seat)) decisions_->ShowMingpaiSp(TableSeats::me, true);
        showing_->OtherUserCardMingPai(GetUISeatFromLogic(hand.seat), hand.cards);
    }
    hideOpponentsMarks();
    // However little the clock shows: the server decides when his time is over.
    if (scene.playing) return resumePlay(scene.hand, scene.turn, terms_.secondsToPlay);
    showLastAnswer(scene);
    if (scene.question) askFor(*scene.question, scene.turn);
}

// Not every seat is asked every question. The last one asked is the seat that had
// called, or one before it.
void RobbingFlow::showLastAnswer(const RestoredTable& scene) {
    // With calls of {0, 1, -1} the caller is seat 1. If nobody has called, this is the size of the
    // list, which the range check below passes over.
    const auto& calls = scene.answers[Call];
    const auto caller = static_cast<int>(std::ranges::find(calls, 1) - calls.begin());
    // The latest question with an answer wins. Say Rob is open, but nobody has answered it yet:
    // Double and Rob give nothing, and Call, starting at the caller, finds his yes and shows it.
    for (const Question question : {Double, Rob, Call}) {
        const auto& answers = scene.answers[question];
        int seat = question == scene.question ? TableSeats::before(scene.turn.seat) : caller;
        for (int asked = 0; asked < TableSeats::count; ++asked, seat = TableSeats::before(seat)) {
            if (seat < 0 || seat >= std::ssize(answers) || answers[seat] < 0 || answers[seat] > 1) continue;
            return decisions_->ShowActionTip(GetUISeatFromLogic(seat), wordFor(question, answers[seat] == 1));
        }
    }
}

// ---- Legacy: answers that the result panel never gives -----------------------------

void RobbingFlow::requestNextHand(int) {
    // With a minimum of 1000 and a score of 800 the offer to buy opens, and the flag notes it.
    // Once the score suffices, the flag leads to a quick start and is cleared. In all other cases
    // the player changes the table.
    if (terms_.leastChips && store().m_MyUserInfo.m_llScore < *terms_.leastChips) {
        quickBuy_.show(QuickToBuyLayer::create(*terms_.leastChips, QTBL_END_GAME), this, heights::topmost);
        store().setQuickToBuy(true);
    } else if (terms_.leastChips && store().getQuickToBuy()) {
        sender().QuickStart(store().m_nGameType);
        store().setQuickToBuy(false);
    } else {
        sender().ChangeTable();
    }
}

// The controls send the same ready request as for a plain start, but with a yes for showing the
// cards.
void RobbingFlow::onDouDiZhuGameEndSummaryLayerMingPaiStart() {
    LockMsg(false);
    decisions_->onClickBtnMingPaiStart();
}
