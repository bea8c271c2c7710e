/*
 * Runs the lottery: the player plans a number of turns, and each is asked of the server, shown by
 * running lights and added to the winnings. phase_ steers it all: a run goes from planning to
 * awaitingResult and showingResult, then through awaitingList to the next turn, or to
 * showingAwards and back to planning. Answers are queued in results_, and showNextResult takes
 * them out only in phases that can show one. Every change of phase goes through setPhase, which
 * also refreshes texts and buttons.
 */
#include "CTakeChanceLayer.h"

#include <algorithm>
#include <cmath>

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CTakeChanceAwardList.h"
#include "CTakeChanceWinnerData.h"
#include "CTakeChanceWinnerLayer.h"
#include "Commands.h"
#include "DidodaMailInfoLayer.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "PrizeSpace.h"
#include "Questions.h"
#include "TipLayer.h"
#include "Utility.h"
#include "addFitted.h"
#include "needServer.h"

using namespace engine;
using namespace GameServer;

namespace {

constexpr VornImage pictures[] = {
    {"img_Didoda_Background.png", {568, 320}},         {"img_Didoda_TitleBar.png", {568, 594}},
    {"img_Friends_ListItemAvatar.png", {56, 598}},     {"img_InformLayer_Avater.png", {56, 598}},
    {"img_DidodaPurchase_DidodaIcon.png", {130, 598}},
};
constexpr VornText texts[] = {
    {"Take Chance", palette::gold, "Arial Bold", 38, {}, {568, 598}},
    {"Turn", palette::yellow, "Arial Bold", 24, {}, {70, 498}},
    {"When the god of wealth comed here, It easy to get anything",
     palette::yellow,
     "Arial",
     20,
     {},
     {338, 26}},
};
constexpr VornText voucherCount{"", white, "Arial Bold", 24, {170, 36}, {242, 598}};
constexpr VornText turnCount{"", white, "Arial Bold", 24, {48, 36}, {196, 498}};
constexpr VornText runCost{"", white, "Arial Bold", 24, {380, 36}, {484, 498}};
constexpr VornButton closeButton{"img_mallback_s01.png", "", "", {1062, 597}};
constexpr VornButton reduceButton{
    "bn_TakeChance_Reduce_s01.png", "", "bn_TakeChance_Reduce_s03.png", {140, 496}};
constexpr VornButton addButton{"bn_TakeChance_Add_s01.png", "", "bn_TakeChance_Add_s03.png", {252, 496}};
constexpr VornButton startButton{
    "bn_TakeChance_Start_s01.png", "", "bn_TakeChance_Start_s03.png", {896, 474}};
constexpr Point winnersAt{896, 226};
constexpr int awardsZ = 40, mailFormZ = 50;

constexpr int mostTurns = 10;
constexpr int turnAnswer = command::answerTo(command::TRY_LUCK);
constexpr float longestWait = 10;  // seconds, as the next two
constexpr int failureSeconds = 5, cardNumberSeconds = 20;

// This is a reference into the shared store, so lowering it changes the player's own count
// everywhere.
int& ownVouchers() { return store().m_MyUserInfo.m_nCoupon; }
CTakeChanceAwardList& prizes() { return CTakeChanceAwardList::sharedList(); }
CTakeChanceTreasureChestsData& won() { return CTakeChanceTreasureChestsData::sharedData(); }

}  // namespace

CTakeChanceLayer* CTakeChanceLayer::create() { return make<CTakeChanceLayer>(); }

bool CTakeChanceLayer::init() {
    if (!ModalLayer::init(beforeThePrizeShop, 255)) return false;
    setClosesOnBackKey();  // else the shop below would close, and a run with it
    Node* space = addPrizeSpace(*this);
    for (const VornImage& picture : pictures) space->addChild(makeImage(picture));
    for (const VornText& text : texts) space->addChild(makeText(text));
    addControls(*space);

    auto* winners = CTakeChanceWinnerLayer::create();
    winners->setPosition(winnersAt);
    space->addChild(winners);
    grid_ = PrizeGrid::create();
    space->addChild(grid_);
    return true;
}

void CTakeChanceLayer::addControls(Node& space) {
    vouchers_ = addFitted(space, voucherCount, Align::Left);
    turns_ = addFitted(space, turnCount);
    cost_ = addFitted(space, runCost, Align::Left);
    close_ = makeButton(closeButton, [this](auto*) { close(); });
    reduce_ = makeButton(reduceButton, [this](auto*) { onReduceTimes(); });
    add_ = makeButton(addButton, [this](auto*) { onAddTimes(); });
    for (const auto& button : {reduce_, add_}) button->takeQuickTaps();
    start_ = makeButton(startButton, [this](auto*) { onBtnStart(); });
    space.addChild(Menu::create({close_, reduce_, add_, start_}));
}

void CTakeChanceLayer::onEnter() {
    ModalLayer::onEnter();
    // The observers have to be in place before the query at the end, which may post its
    // notification at once.
    observe(this, NOTIFICATION_TAKECHANCE_AWARDLIST_DATAREADY, [this](const Payload&) { onListResponse(); });
    listen<StartTryLuckRsp>(this, NOTIFICATION_TAKECHANCE_START_RESPONSE, [this](const auto& answer) {
        // An answer can arrive while the lights for an earlier one still run, so it is queued
        // first and shown when the phase allows.
        results_.push_back(answer);
        showNextResult();
    });
    observe(this, NOTIFICATION_NOT_ANSWERED, [this](const Payload& answer) {
        if (answer.number() == turnAnswer) onNoResponse();
    });
    refresh();
    prizes().queryAwardList();
}

void CTakeChanceLayer::setDelegate(CTakeChanceDelegate* delegate) {
    // Null is ignored, and the former delegate stays.
    if (delegate) delegate_ = delegate;
}

void CTakeChanceLayer::close() {
    // The state of the button stands for the phase, so this refuses every caller of close() in the
    // middle of a run, not just a tap.
    if (!close_->isEnabled()) return;
    if (delegate_) delegate_->onTakeChanceLayerClosed(this);
    ModalLayer::close();
}

void CTakeChanceLayer::removed() {
    ModalLayer::removed();
    // Both shared objects go with the layer, so the next opening starts without old prizes or
    // winnings.
    CTakeChanceAwardList::destoryList();
    CTakeChanceTreasureChestsData::destroyData();
}

// A phase that waits for the server has a timer of this name; the next phase ends it.
void CTakeChanceLayer::setPhase(Phase phase) {
    unschedule("timeout");
    phase_ = phase;
    refresh();
}

void CTakeChanceLayer::refresh() {
    const std::int64_t cost = costOf(plannedTurns_);
    vouchers_->setText(std::to_string(ownVouchers()));
    turns_->setText(std::to_string(plannedTurns_));
    cost_->setText(localized("times, cost you %d voucher", cost));

    const bool isPlanning = phase_ == Phase::planning;
    // The cost must be below the vouchers, not equal to them, since one more turn has to be
    // payable.
    add_->setEnabled(isPlanning && cost < ownVouchers() && plannedTurns_ < mostTurns);
    reduce_->setEnabled(isPlanning && cost > 0);
    start_->setEnabled(isPlanning && canTurnNextTime());
    close_->setEnabled(isPlanning || phase_ == Phase::showingAwards);
}

// ---- Planning --------------------------------------------------------------

std::int64_t CTakeChanceLayer::costOf(int turns) const {
    // The total is rounded up, not each turn: at 2.5 a turn, three turns cost 7.5 and so 8.
    return std::llround(std::ceil(costPerTurn_ * static_cast<float>(turns)));
}

bool CTakeChanceLayer::canTurnNextTime() const {
    const std::int64_t cost = costOf(plannedTurns_);
    // A cost of 0 also refuses the turn, so none starts while the rate is 0.
    return prizes().getAwardsCount() > 0 && plannedTurns_ > 0 && cost > 0 && cost <= ownVouchers();
}

void CTakeChanceLayer::setConversionRate(float vouchersPerTurn) {
    costPerTurn_ = vouchersPerTurn;
    refresh();
}

void CTakeChanceLayer::setPlanTurnTimes(int turns) {
    plannedTurns_ = turns;
    refresh();
}

void CTakeChanceLayer::onAddTimes() {
    // At a rate of 0 any number of turns would seem payable, so nothing is added then.
    const bool isCostKnown = costPerTurn_ != 0;
    if (isCostKnown && costOf(plannedTurns_ + 1) <= ownVouchers()) setPlanTurnTimes(plannedTurns_ + 1);
}

void CTakeChanceLayer::onReduceTimes() { setPlanTurnTimes(std::max(1, plannedTurns_ - 1)); }

void CTakeChanceLayer::onListResponse() {
    // An empty answer leaves the grid and the rate as they were.
    if (prizes().getAwardsCount() > 0) {
        grid_->showAwards(prizes());
        setConversionRate(static_cast<float>(prizes().getCostCoupon()));
    }
    // Only a run that waits for the list goes on from here. It ends if there are no prizes now or
    // the vouchers don't cover the turns still planned; in other phases the new list is just
    // shown.
    if (phase_ == Phase::awaitingList) canTurnNextTime() ? queryTurnOnce() : endRun();
}

// ---- A run -----------------------------------------------------------------

void CTakeChanceLayer::onBtnStart() {
    // The button was enabled by the count at the last refresh, and the store may have changed
    // since. The refresh brings the button up to date.
    if (ownVouchers() < costOf(plannedTurns_)) {
        TipLayer::showNotice(localized("You don't have enough coupon"), failureSeconds);
        return refresh();
    }
    // The winnings of the last run are kept until here, as the award panel and the mail form need
    // them after its end.
    won().cleanData();
    isRunOver_ = false;
    queryTurnOnce();
}

void CTakeChanceLayer::queryTurnOnce() {
    // Phase and request belong together in the callback: the layer doesn't wait for a result
    // before the question is really sent. The cost sent is that of one turn, however many are
    // planned.
    needServer(EGTEnterGameType::none, "", [this] {
        setPhase(Phase::awaitingResult);
        sender().RequestTakeChanceTurnStart(myId(), Utility::getGameType(), static_cast<int>(costOf(1)));
    });
}

void CTakeChanceLayer::onNoResponse() {
    // This is set in any phase. A result that still comes later is then shown alone, and goOn ends
    // the run after it instead of asking for more turns.
    isRunOver_ = true;
    if (phase_ == Phase::awaitingResult) onRotationalFailed();
}

// One that comes after its time is shown too, since the server has charged it.
void CTakeChanceLayer::showNextResult() {
    // In the other phases the answer stays in the queue. goOn or the closing of the award panel
    // calls this again.
    if (results_.empty() || (phase_ != Phase::awaitingResult && phase_ != Phase::planning)) return;
    // A copy is needed, as pop_front destroys the element and the callback below uses the answer
    // later.
    const StartTryLuckRsp answer = results_.front();
    results_.pop_front();
    const int cell = prizes().getIndexByProductID(answer.resultproductid());
    if (answer.returncode() != 0 || cell < 0) {
        // While another answer to a turn is still awaited, a failed one is dropped quietly and the
        // phase stays as it is.
        if (!questions().isAwaited(turnAnswer)) onRotationalFailed();
        return;
    }

    // This comes before setPhase, whose refresh then shows the lowered count.
    decrease(ownVouchers(), static_cast<int>(costOf(1)));
    setPhase(Phase::showingResult);
    const ExchangeProduct& prize = *prizes().getAward(cell);
    // The award is a copy, since the list that prize points into may be refilled before the lights
    // stop.
    const STakeChanceAward award{prize.productid(), prize.productpicurl(), 1,
                                 static_cast<PrizeKind>(prize.producttype())};
    grid_->runLightsTo(cell, [=, this] { onStopStatus(cell, award, answer.productcode()); });
}

void CTakeChanceLayer::onRotationalFailed() {
    setPhase(Phase::planning);
    TipLayer::showNotice(localized("Rotational Failed"), failureSeconds);
}

void CTakeChanceLayer::onStopStatus(int cell, const STakeChanceAward& award, const std::string& cardNumber) {
    // A late result can come when no turns are planned, and the count must not fall below 0.
    setPlanTurnTimes(std::max(0, plannedTurns_ - 1));
    won().addAward(award);
    const SuserFullInfo& player = store().m_MyUserInfo;
    CTakeChanceWinnerData::sharedData().onAddWinner(player.m_uUserID, player.m_strNickName, award.productId);
    if (!cardNumber.empty()) {
        TipLayer::showNotice(localized("This is your card number: %s", cardNumber), cardNumberSeconds);
    }
    // The run goes on only when the prize has reached the chest, so the next turn can't clear the
    // grid under it.
    grid_->awardMoveToTreasureChests(cell, [this] { goOn(); });
}

void CTakeChanceLayer::goOn() {
    if (!results_.empty() || questions().isAwaited(turnAnswer)) {
        // showNextResult would turn back in showingResult, so the phase has to change first. If
        // nothing is queued yet, the layer simply waits in this phase.
        setPhase(Phase::awaitingResult);
        return showNextResult();
    }
    // With three turns planned, 2 are left after the first result and the run goes on; after the
    // third, 0 are left and it ends.
    plannedTurns_ > 0 && !isRunOver_ ? onTime2NextTurn() : endRun();
}

void CTakeChanceLayer::onTime2NextTurn() {
    setPhase(Phase::awaitingList);
    // The timer must be set after setPhase, which would cancel it. If no list comes within ten
    // seconds, the run ends with what has been won so far.
    scheduleOnce("timeout", longestWait, [this] { endRun(); });
    grid_->removeAllAwards();
    // Without this the query would find the old prizes and report them at once instead of asking
    // the server.
    prizes().cleanAwards();
    prizes().queryAwardList();
}

void CTakeChanceLayer::endRun() {
    setPhase(Phase::showingAwards);
    // The panel is made only when the chest has opened, so it shows the winnings as they are then.
    grid_->doOpenTreasureChest(
        [this] { awards_.show(CTakeChanceAwardLayer::create(won()), this, awardsZ)->setDelegate(this); });
}

void CTakeChanceLayer::onTakeChanceAwardLayerClosed(CTakeChanceAwardLayer*) {
    grid_->closeTreasureChest();
    // Planning has to be set before showNextResult, which would otherwise leave a result that came
    // while the awards were shown in the queue.
    setPhase(Phase::planning);
    if (prizes().getAwardsCount() == 0) prizes().queryAwardList();  // the run has ended for want of them
    showNextResult();
    // The form lies above the award panel, 50 against 40.
    if (won().hasRealTypeAwards()) addChild(DidodaMailInfoLayer::create(), mailFormZ);
}
