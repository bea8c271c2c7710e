/*
 * Runs a hand on the screen, from ready through the deal to the turns. A timer posts the queued
 * events, and the handlers pass what they tell to the own hand, the opponents' cards and the
 * controls, which they share. The deal runs on timers of its own, so OnLandlordFound() and
 * OnPlayCard() first call completeDeal(). Each turn goes through turnTo(), which puts away the
 * last one before it shows the next; landlord_, turn_, lastPlay_ and newTurn_ carry the state
 * between events.
 */
#include "HandFlow.h"

#include <algorithm>

#include "CDataManager.h"
#include "GameType.h"
#include "NetworkClient.h"
#include "NetworkMsgData.h"
#include "NetworkMsgReceiver.h"
#include "ServerAnswers.h"

using namespace engine;

namespace {

constexpr Point layersAt{0, 30};
constexpr Point offlineSignAt{943, 274}, signAt{943, 257};

// The pace of a hand, in seconds.
constexpr float beforeDeal = 0.9f, betweenCards = 0.05f;

constexpr int fewCards = 2;
using enum TableControls::ActionButton;

}  // namespace

bool HandFlow::init(OpponentsCards* opponents, OwnHand* hand, TableControls* controls, Queue queue,
                    heights::Hand handHeights) {
    // All members are set before GamePlayLayer::init(), so that hand() and controls() already have
    // something to return while it runs.
    queue_ = queue;
    heights_ = handHeights;
    opponents_ = opponents;
    hand_ = hand;
    controls_ = controls;
    if (!GamePlayLayer::init()) return false;
    addChild(opponents_, heights::opponentsCards);
    hand_->MySetParent(this);
    hand_->setPosition(layersAt);
    addChild(hand_);
    controls_->MySetParent(this);
    controls_->setPosition(layersAt);
    addChild(controls_, heights_.controls);

    updateTableInfo();
    if (isOffline()) {
        for (const int seat : TableSeats::opponents)
            avatar(seat)->setVisible(false);  // they come when the player is ready
        showTask(NewTaskInRoomLayer::createOffline(), offlineSignAt, keep);
    }
    controls_->ShowWaitOtherUser(!isOffline());
    playTableMusic();
    // Cleared before the queue is opened, so that no event from before this table is played on it.
    dropEvents();
    LockMsg(false);
    return true;
}

// The test for 0 matters when the player has no seat: his -1 would otherwise equal the -1 that
// stands for nobody.
bool HandFlow::isMe(int seat) const { return seat >= 0 && seat == store().m_MyUserInfo.m_nSeatID; }
bool HandFlow::isOffline() const { return store().m_bOfflineMode; }

// ---- The queue of events ------------------------------------------------------

void HandFlow::LockMsg(bool lock) {
    if (lock) return unschedule("updateMsgReceive");
    // An interval of 0 means every frame. The member pointer picks the queue of this game.
    schedule("updateMsgReceive", 0,
             [this](float) { (NetworkMsgReceiver::sharedNetworkMsgReceiver().*queue_.postNext)(); });
}

void HandFlow::dropEvents() {
    (NetworkMsgReceiver::sharedNetworkMsgReceiver().*queue_.clear)();
    NetworkClient::sharedNetworkClient().setInHand(false);  // nothing tells its end any more
}

void HandFlow::SetLockTime(float seconds) {
    // Any LockMsg(false) before the time is over opens the queue early.
    LockMsg(true);
    scheduleOnce("updateLockTime", seconds, [this] { LockMsg(false); });
}

// ---- Ready and deal -----------------------------------------------------------

void HandFlow::ShowReady(const std::vector<int>& seats) {
    for (const int seat : seats) controls_->ShowPrepareSP(GetUISeatFromLogic(seat), true);
}

void HandFlow::OnPrepare(int seat, bool) {
    if (isOffline()) {
        updateTableInfo();
        controls_->ShowStartBtn(false);
    }
    hand_->ClearOutCard();
    opponents_->ClearOutCard();
    controls_->ShowPrepareSP(GetUISeatFromLogic(seat), true);
    // Another player's ready clears only the cards laid out; what is left in the own hand stays
    // until the player himself is ready.
    if (!isMe(seat)) return;
    controls_->ShowStartBtn(false);
    hand_->ClearAllCard();
}

void HandFlow::OnSendCard(const Cards& cards) {
    // Until setLandlord() nobody counts as landlord, and until turnTo() nobody is in turn.
    landlord_ = -1;
    turn_ = -1;
    endMyTurn();
    hand_->ClearAllCard();
    opponents_->ClearBkCard();
    opponents_->ClearOutCard();
    isTournament(store().m_nGameType) ? opponents_->CreateBkDiPai() : opponents_->DeleteDiPai();
    controls_->HideAllPrepareSP();
    controls_->ShowWaitOtherUser(false);
    controls_->HideAllActionTips();
    controls_->DeleteAllRoleImg();
    SetChangeTableBtnVisible(false);
    ShowAvatarScore(false);
    controls_->SetDiFen(0);
    // A deal still running would otherwise take from the new cards before their pause is over.
    unschedule("timerSendCard");
    toDeal_ = cards;
    scheduleOnce("time2ShowSendCard", beforeDeal, [this] {
        PlayGameSoundFaPai();
        dealBegins();
        awaitNextCard();
    });
}

float HandFlow::pauseBeforeCard(int) const { return betweenCards; }

void HandFlow::awaitNextCard() {
    // Scheduled anew for each card, since an heir may vary the pause with the number held. The end
    // takes a tick of its own: 17 cards at 0.05 seconds need 18 ticks, 0.9 seconds in all.
    schedule("timerSendCard", pauseBeforeCard(hand_->GetMyRestCardNo()), [this](float) {
        if (toDeal_.empty()) return finishDeal();
        PlayGameSoundFaPai();
        dealNext();
        awaitNextCard();
    });
}

void HandFlow::dealNext() {
    // Needs a card in toDeal_; both callers check. Opponents get a back for each own card, so all
    // hands grow alike.
    hand_->PushACard(toDeal_.front());
    for (const int seat : TableSeats::opponents) opponents_->PushABkCard(seat);
    toDeal_.erase(toDeal_.begin());
}

bool HandFlow::isDealing() const { return isScheduled("time2ShowSendCard") || isScheduled("timerSendCard"); }

// After a pause of the network the next events come at once with the deal.
void HandFlow::completeDeal() {
    // Without a running deal this does nothing, so dealt() is not called a second time.
    if (!isDealing()) return;
    // Left alone, this timer would begin the deal again after it was completed here.
    unschedule("time2ShowSendCard");
    if (!toDeal_.empty()) PlayGameSoundFaPai();
    while (!toDeal_.empty()) dealNext();
    finishDeal();
}

void HandFlow::finishDeal() {
    // The timer repeats; it must stop before dealt(), or the deal would end again at the next
    // tick.
    unschedule("timerSendCard");
    dealt();
    if (store().m_bCardCounterShown && !isTournament(store().m_nGameType)) controls_->ShowJiPaiQi(true);
    controls_->ResetCards();
    opponents_->CreateBkDiPai();
}

// ---- Play ---------------------------------------------------------------------

void HandFlow::setLandlord(int seat) {
    landlord_ = seat;
    controls_->CreateAllRoleImg(GetUISeatFromLogic(seat));
}

void HandFlow::OnLandlordFound(int landlord, const Cards& landlordCards) {
    // The landlord's cards are added to a full hand, never to one still being dealt.
    completeDeal();
    setLandlord(landlord);
    controls_->changeheadcallback(false);
    opponents_->ShowDiPai(landlordCards);
    if (isMe(landlord)) {
        hand_->MyGetDiPai(landlordCards);
    } else {
        opponents_->OtherUserGetDiPai(GetUISeatFromLogic(landlord));
    }
}

void HandFlow::OnGameStart(Turn next) {
    newTurn_ = true;
    // Must be empty before turnTo(): that is how showMyButtons() knows that the first player may
    // not pass.
    lastPlay_.clear();
    warned_ = {};
    controls_->HideAllActionTips();
    controls_->ShowNoCardCanOut(false);
    controls_->CheckDiFenShow();
    setAllUserIsPlaying(true);
    gameStarted_ = true;
    turnTo(next);
    // Comes after turnTo(), which shows the buttons.
    if (isMe(next.seat)) controls_->SetActionBtnEnable(Hint, false);  // the first play has none
    kickOuts().cleanKickOut();
    actions().stopAction();
}

bool HandFlow::keepsLandlordCards() const { return isTournament(store().m_nGameType); }

void HandFlow::OnPlayCard(const SeatCards& play, Turn next) {
    const auto& [seat, cards, counted] = play;
    completeDeal();
    if (!keepsLandlordCards()) opponents_->DeleteDiPai();
    controls_->m_bPromptPressed = false;
    controls_->HideActionTip(GetUISeatFromLogic(seat));
    controls_->HideTiming();
    lastPlay_ = cards;
    // The cards are laid before the sound is chosen, so that the warning counts what is left after
    // the play.
    layCards(play, true);
    controls_->PlayCards(cards);
    PlayGameSound(seat, cards);
    PlayGameAction(cards);
    // Only now, because the voice above still depends on whether this play opened the turn.
    newTurn_ = false;
    turnTo(next);
}

void HandFlow::OnPassCard(int seat, bool newTurn, Turn next) {
    playSound("doudizhuvoice/yaobuqi.mp3");
    controls_->m_bPromptPressed = false;
    if (isMe(seat)) hand_->UnSelectAllCard();
    newTurn_ = newTurn;
    // Nobody is left to beat: with lastPlay_ empty the next player leads, and his pass button is
    // off.
    if (newTurn) {
        opponents_->ClearOutCard();
        hand_->ClearOutCard();
        lastPlay_.clear();
    }
    turnTo(next);
    markPass(GetUISeatFromLogic(seat));  // last: the turn takes the old mark away
}

void HandFlow::layCards(const SeatCards& play, bool fromHand) {
    if (isMe(play.seat)) {
        // The cards named by the event are selected and then taken out, so a play made for the
        // player goes the same way as his own.
        hand_->SelectCard(play.cards);
        hand_->PopSelectedCard(isLandlord(play.seat));
    } else {
        opponents_->UserPlayCard(GetUISeatFromLogic(play.seat), play.cards, isLandlord(play.seat), fromHand);
    }
}

// Once in a hand, an opponent who is nearly out says so instead of naming his play.
void HandFlow::PlayGameSound(int seat, const Cards& cards) {
    const int screenSeat = GetUISeatFromLogic(seat);
    // The player's own rest counts as 0, so he never warns of himself.
    const int rest = isMe(seat) ? 0 : opponents_->GetRestCardNo(screenSeat);
    // The exchange comes last and runs only if the count fits, so the mark is set just when the
    // warning is spoken. An opponent who goes down to 2 warns; at 1 he names his play again.
    const bool warns = rest > 0 && rest <= fewCards && !std::exchange(warned_[screenSeat], true);
    playSound(warns ? "doudizhuvoice/paikuaichuwanle.mp3" : voiceOfPlay(kindsOf(cards), cards, newTurn_));
}

void HandFlow::PlayGameAction(const Cards& cards) {
    switch (actionOfPlay(kindsOf(cards), cards.size())) {
        case PlayAction::Bomb:
            return actions().playDUVBomb();
        case PlayAction::Airplane:
            return actions().playDUVAirplane();
        case PlayAction::Rocket:
            return actions().playDUVRocket();
        case PlayAction::None:
            return;
    }
}

// ---- Turns --------------------------------------------------------------------

bool HandFlow::showClock(Turn turn) {
    const int seat = GetUISeatFromLogic(turn.seat);
    // Online, the client counts as in a hand for as long as some seat is in turn.
    NetworkClient::sharedNetworkClient().setInHand(seat >= 0 && !isOffline());
    if (seat >= 0) {
        controls_->ShowTiming(seat, turn.seconds);
    } else {
        controls_->HideTiming();
    }
    return isMe(turn.seat);
}

void HandFlow::turnTo(Turn turn, std::optional<int> autoPlayAfter) {
    turn_ = turn.seat;
    // Done for every turn, so that the clock and buttons of a turn just over don't linger when
    // another seat follows.
    endMyTurn();
    const int seat = GetUISeatFromLogic(turn.seat);
    const bool isMine = showClock(turn);
    if (seat < 0) return;
    controls_->HideActionTip(seat);
    if (!isMine) return opponents_->ClearOutCard(seat);

    hand_->ClearOutCard();
    // The time after which he is played for may differ from the one on screen: with 15 seconds in
    // the turn and 20 given here, the clock shows 15 and the request goes out after 20.
    secondsForTurn_ = autoPlayAfter.value_or(turn.seconds);
    // While he is played for there are neither buttons nor a clock of his own.
    if (autoPlay_) {
        controls_->TrusteeshipTurnon();
        return controls_->AutoPlayLastOneCard();
    }
    startMyClock(secondsForTurn_);
    showMyButtons();
}

void HandFlow::showMyButtons() {
    controls_->ShowAllActionBtn(true);
    // A pass needs a play to pass on; whoever leads must play.
    controls_->SetActionBtnEnable(Pass, !lastPlay_.empty());
    controls_->SetActionBtnEnable(Play, hand_->CheckSelectCardIsValid());
    if (!lastPlay_.empty()) controls_->CheckToDecideShowoCardCanOut();
    controls_->AutoPlayLastOneCard();
}

// The clock on the screen only shows the time. Whoever lets it run out is played
// for from then on.
void HandFlow::startMyClock(int seconds) {
    secondsLeft_ = seconds;
    unschedule("MyTiming");
    if (seconds <= 0) return;  // offline there is no limit
    schedule("MyTiming", 1, [this](float) {
        if (--secondsLeft_ > 0) return;
        // Stopped first, so that one turn asks only once.
        unschedule("MyTiming");
        askAutoPlay(true);
    });
}

void HandFlow::endMyTurn() {
    unschedule("MyTiming");
    controls_->ShowNoCardCanOut(false);
    controls_->ShowAllActionBtn(false);
    // Cards may be picked out of turn too, except while he is played for.
    hand_->SetCardCanBeSelect(!autoPlay_);
}

void HandFlow::askAutoPlay(bool start) {
    const int seat = store().m_MyUserInfo.m_nSeatID;
    // This only asks. autoPlay_ changes in OnTrusteeship(), when the table tells of it.
    if (seat >= 0) requestAutoPlay(seat, start);
}

void HandFlow::DrivingTrusteeship() {
    if (autoPlay_) return;
    // Otherwise the clock could run out before the answer and ask a second time.
    unschedule("MyTiming");
    askAutoPlay(true);
}

void HandFlow::OnTrusteeship(int seat, bool started, std::optional<int> current) {
    const int screenSeat = GetUISeatFromLogic(seat);
    if (!isMe(seat)) {
        if (started) return controls_->AddOtherTrusteeshipImg(screenSeat);
        return controls_->DelOtherTrusteeshipImg(screenSeat);
    }
    autoPlay_ = started;
    if (started) {
        // autoPlay_ is already set here, so endMyTurn() also locks the cards.
        endMyTurn();
        return controls_->TrusteeshipTurnon();
    }
    hand_->SetCardCanBeSelect(true);
    controls_->TrusteeshipTurnoff();
    const int turn = current.value_or(turn_);
    // The seat told with the event goes before the remembered one, but turn_ must be set: before
    // play begins there is no turn to take up again.
    if (turn_ >= 0 && isMe(turn)) resumeMyTurn(turn);
}

// He has the time that the clock still shows, or a whole turn when it has run out.
void HandFlow::resumeMyTurn(int seat) {
    const int shown = controls_->secondsOnClock();
    // With 7 seconds on the clock he gets 7; with 0, all of secondsForTurn_.
    const int seconds = shown > 0 ? shown : secondsForTurn_;
    showClock({seat, seconds});
    startMyClock(seconds);
    showMyButtons();
}

// ---- Tasks, and who leaves ----------------------------------------------------

void HandFlow::OnShowNewTaskInRoom(const GameServer::UserGetATaskNotify& notice) {
    constexpr int newTask = 0, voucher = 1;
    const int version = notice.version();
    if (notice.gettype() == newTask) {
        const bool toldInWords = version > 2;
        showTask(NewTaskInRoomLayer::createTask(
                     {notice.taskname(), notice.couponnum(), version, toldInWords ? notice.opinfor() : ""}),
                 signAt, heights_.task);
    } else if (notice.gettype() == voucher) {
        // Vouchers of a later version give a null task, and showTask() then only removes the
        // notice before it.
        const bool canBeShown = version <= 1;
        showTask(canBeShown ? NewTaskInRoomLayer::createVoucher(notice.couponnum()) : nullptr, {},
                 heights::topmost);
    }
}

void HandFlow::showTask(NewTaskInRoomLayer* task, Point place, int z) {
    // The link is weak, so a notice that has already gone by itself is not touched.
    if (task_) task_->removeFromParent();
    task_ = task;
    if (!task) return;
    task->setPosition(place);
    addChild(task, z);
}

// Who leaves during a hand stays to be seen.
void HandFlow::UserExitTable(int seat) {
    if (!gameStarted_) GamePlayLayer::UserExitTable(seat);
    controls_->ShowPrepareSP(GetUISeatFromLogic(seat), false);
    // If it is the player himself, his buttons go too, as they would act for a seat he no longer
    // has.
    if (GetUISeatFromLogic(seat) == TableSeats::me) controls_->ShowAllActionBtn(false);
}
