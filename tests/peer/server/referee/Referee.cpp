/*
 * Runs a hand from the deal to the settlement as a chain of turns: ask() names the phase and the
 * seat, awaitAnswer() sets a timer, and either hear() brings the player's action or answerFor()
 * acts when the time is up. Plays and passes end in lay() and pass(), which check them, ask the
 * next seat and then tell the client whose turn it is; other answers go to the heir's take() and
 * decide(). Two marks keep stale timers out, handToken_ for the hand and turnNumber_ for the turn.
 */
#include "Referee.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "GameType.h"
#include "LogicData.h"
#include "Robot.h"
#include "engine/Services.h"

using namespace LaiZiDouDiZhu;
using engine::clock::now;
using GameServer::GameServerLogicData;
using rules::Cards;

namespace {

constexpr double thinking = 1;
constexpr double betweenTournamentHands = 5;
// The player's clock starts when his screen has caught up, and at its end his
// client asks for auto-play by itself.
constexpr double graceToDecide = 2, graceToPlay = 10;

bool hasWildCards(int game) { return game == GAME_LAIZI || game == GAME_TOURNAMENT_LAIZI; }

}  // namespace

// ---- Talking and waiting --------------------------------------------------

void Referee::tell(int code, const google::protobuf::MessageLite& event) {
    if (!isPlayerAway) seating_.server.tellEvent(logicData(code, event));
}

void Referee::later(double seconds, std::function<void()> work) {
    // The work may use the table freely: deal() replaces the token and the destructor drops it,
    // and either makes the weak pointer expire.
    seating_.server.later(seconds, [hand = std::weak_ptr(handToken_), work] {
        if (!hand.expired()) work();
    });
}

void Referee::keepQuiet(double seconds) { quietUntil_ = now() + seconds; }

void Referee::ask(Phase phase, int seat) {
    phase_ = phase;
    current_ = seat;
    awaitAnswer();
}

void Referee::awaitAnswer() {
    // Counted even when nobody is asked, so that a timer from the turn before finds another number
    // and does nothing.
    const int turn = ++turnNumber_;
    if (current_ == nobody) return;
    const bool isPlay = phase_ == Phase::Playing;
    const double quiet = std::max(quietUntil_ - now(), 0.0);
    const double allowed = quiet + (isPlay ? playSeconds : decisionSeconds);
    turnEndsAt_ = now() + allowed;
    // Computers and auto-play wait until the client has shown things, and at least a second; a
    // hasty server drops that for the computers. The player gets the quiet time on top of his own:
    // after 3.2 seconds of quiet he has 3.2 + 20 + 10 of grace, or 33.2, to play.
    double pause = std::max(quiet, thinking);
    if (current_ != playerSeat()) {
        pause = patience(pause);
    } else if (!isAutoPlaying_) {
        pause = allowed + (isPlay ? graceToPlay : graceToDecide);
    }
    later(pause, [this, turn] {
        if (turn == turnNumber_) answerFor(current_);
    });
}

int Referee::secondsLeft() const {
    const int whole = phase_ == Phase::Playing ? playSeconds : decisionSeconds;
    // Leaves out the grace, and the upper bound hides the quiet time: 23.2 seconds to go are told
    // as 20.
    return std::clamp(static_cast<int>(std::ceil(turnEndsAt_ - now())), 1, whole);
}

// ---- The player -----------------------------------------------------------

void Referee::hear(const GameServerLogicData& action) {
    // Every action begins with the seat, and a pass has nothing else.
    const auto sender = fromLogicData<LaiZiDouDiZhuClientPassCard>(action);
    if (!sender || sender->seatid() != playerSeat() || !takeAny(action)) ++refusals_;
}

bool Referee::takeAny(const GameServerLogicData& action) {
    const bool mayPlay = phase_ == Phase::Playing && current_ == playerSeat();
    if (action.cmd() == enumLogicMsgClientPassCard) return mayPlay && pass();
    if (action.cmd() == enumLogicMsgClientPlayCard) {
        const auto play = fromLogicData<LaiZiDouDiZhuClientPlayCard>(action).value();
        const auto cards = cardsFrom(play.cards());
        const auto counted = play.changecards().empty() ? cards : cardsFrom(play.changecards());
        return mayPlay && cards && counted && lay({*cards, *counted});
    }
    if (action.cmd() == codes_.askForAutoPlay) {
        const auto wish = fromLogicData<LaiZiDouDiZhuClientTrusteeship>(action);
        if (wish && isRunning()) setAutoPlay(wish->starttrusteeship());
        return wish.has_value();
    }
    return take(action);
}

void Referee::setAutoPlay(bool isOn) {
    // The client is told even when nothing changes, but the clock starts anew only on a change;
    // otherwise repeated wishes would stretch the turn.
    const bool isChanged = std::exchange(isAutoPlaying_, isOn) != isOn;
    LaiZiDouDiZhuServerTrusteeship change;
    change.set_seatid(playerSeat());
    change.set_starttrusteeship(isOn);
    if (!seating_.manners.isSparing) change.set_currentuser(current_);
    tell(codes_.autoPlayChanged, change);
    if (isChanged && current_ == playerSeat()) awaitAnswer();
}

// ---- The computer players -------------------------------------------------

int Referee::bidOfComputer(int seat, int highestBid) const {
    // A copy, so that the bottom joins the hand for the estimate alone. This holds until
    // giveBottomTo(), after which the landlord would have those cards twice.
    rules::OpenTable table = open_;
    table.biddingHand = hand(seat);
    table.biddingHand.add(bottom_);
    table.biddingHand = table.biddingHand.sorted();
    return rules::LandScore(table, seat, highestBid);
}

void Referee::answerFor(int seat) {
    if (phase_ != Phase::Playing) return decide(seat != playerSeat());
    // His time is up. This starts a new clock, and his play follows about a second later in
    // another call.
    if (seat == playerSeat() && !isAutoPlaying_) return setAutoPlay(true);
    const Laid play = choosePlay(seat);
    // Fails for an arranged play that breaks the rules, since choosePlay() takes those as told.
    if (!(play.cards.empty() ? pass() : lay(play))) {
        throw std::logic_error("seat " + std::to_string(seat) + " has a play that the rules don't allow");
    }
}

Laid Referee::choosePlay(int seat) {
    // plan_ is this hand's own copy, so plays taken off the queue are there again after the next
    // deal.
    Arrangement::Seat& told = plan_.seats[seat];
    if (!told.plays.empty()) {
        const Cards cards = pick(told.plays.front(), hand(seat));
        told.plays.pop_front();
        return rules_.read(cards);
    }
    const Cards toBeat = playToBeat();
    if (told.onlyPasses && !toBeat.empty()) return {};
    // The search sees the last play as it was counted, with its wild cards read; mend() then
    // judges by the cards themselves.
    const rules::Turn turn{toBeat.empty() ? toBeat : lastPlay_.counted.sorted(), lastSeat_};
    const bool isAgainstOpponent = seat == landlord_ || lastSeat_ == landlord_;
    return rules_.mend(rules::SearchOutCard(open_, seat, turn), hand(seat), toBeat, isAgainstOpponent);
}

// ---- A hand ---------------------------------------------------------------

void Referee::dealIn(double seconds) {
    // Two pending calls make one deal: the first replaces the token, and the second is dropped.
    later(seconds, [this] {
        tellReady();
        deal();
    });
}

void Referee::deal() {
    // Ends the timers of the last hand. The rest is reset before begin(), which reports the new
    // state and asks the first seat.
    handToken_ = std::make_shared<int>();
    plan_ = seating_.arrangement;
    const Deal dealt = dealOf(plan_);
    open_ = {.hands = dealt.hands};
    bottom_ = dealt.bottom;
    landlord_ = lastSeat_ = nobody;
    times_ = points_ = 1;
    wildCard_ = -1;
    lastPlay_ = {};
    onTable_ = {};
    plays_ = {};
    counts_ = {};
    begin(plan_.firstSeat ? *plan_.firstSeat : engine::chance::number(0, 2));
}

void Referee::giveBottomTo(int landlord) {
    // As the seat that played last he has nothing to beat, so his first turn is a lead.
    open_.landlord = landlord_ = lastSeat_ = landlord;
    open_.hands[landlord].add(bottom_);
    open_.hands[landlord] = hand(landlord).sorted();
    // The phase is set but no seat, so a play is refused until startPlaying().
    ask(Phase::Playing, nobody);
    if (!hasWildCards(seating_.game)) return;
    if (!plan_.wild) {
        wildCard_ = static_cast<rules::Card>(engine::chance::number(1, rules::king));
    } else if (!plan_.wild->empty()) {
        wildCard_ = cardNamed(*plan_.wild);
    }
    // -1 becomes 0, which keeps the wild-card rules and their factors though no face is wild.
    rules_ = PlayRules(std::max<int>(wildCard_, 0));
}

void Referee::startPlaying(const Cards& bottom) {
    LaiZiDouDiZhuServerGameStart start;
    start.set_dizhuseatid(landlord_);
    putCards(bottom, start.mutable_dizhucard());
    start.set_currentuser(landlord_);
    start.set_lefttime(playSeconds);
    tell(enumLogicMsgServerGameStart, start);
    ask(Phase::Playing, landlord_);
}

bool Referee::lay(const Laid& play) {
    const int seat = current_;
    // Has to come before ask(), since playToBeat() depends on the seat in turn. The cards leave
    // the hand only after the rules have agreed.
    if (!rules_.allow(play, playToBeat()) || !open_.hands[seat].remove(play.cards)) return false;
    onTable_[seat] = lastPlay_ = play;
    lastSeat_ = seat;
    ++plays_[seat];
    const bool isOut = hand(seat).empty();
    ask(Phase::Playing, isOut ? nobody : next(seat));

    LaiZiDouDiZhuServerPlayCard played;
    played.set_seatid(seat);
    putCards(play.cards, played.mutable_cards());
    if (hasWildCards(seating_.game)) putCards(play.counted, played.mutable_changecards());
    played.set_currentuser(current_);
    if (!isOut || !seating_.manners.isSparing) played.set_lefttime(playSeconds);
    tell(enumLogicMsgServerPlayCard, played);

    if (const int factor = rules_.factorOf(play.cards); factor > 1) {
        ++(play.cards.size() == 2 ? counts_.rockets : counts_.bombs);
        multiply(factor);
    }
    // Comes last, because the settlement needs the factor of this very play.
    if (isOut) settle(seat);
    return true;
}

bool Referee::pass() {
    if (playToBeat().empty()) return false;
    const int seat = current_;
    ask(Phase::Playing, next(seat));
    // An empty Laid is a pass; no value at all means that the seat hasn't acted in this round.
    onTable_[seat] = Laid{};
    // If 2 plays and 1 and 0 pass, the turn is back at 2, who leads a new round on an empty table.
    if (current_ == lastSeat_) onTable_ = {};

    LaiZiDouDiZhuServerPassCard passed;
    passed.set_seatid(seat);
    passed.set_newturn(current_ == lastSeat_);
    passed.set_currentuser(current_);
    passed.set_lefttime(playSeconds);
    tell(enumLogicMsgServerPassCard, passed);
    return true;
}

void Referee::multiply(int factor) {
    constexpr int most = 1 << 24;  // the messages have 32 bits for it
    // The factors go up to 5, so the product before the cap stays below 2^27 and fits an int.
    times_ = std::min(times_ * factor, most);
    LaiZiDouDiZhuServerTimesChanged changed;
    changed.set_newtimes(times_);
    changed.set_changedtimes(factor);
    tell(enumLogicMsgServerTimesChanged, changed);
}

// Nobody loses more than he has, and the winners get what the losers pay.
std::array<std::int64_t, 3> Referee::payments(bool landlordWon) const {
    // A base score of 100, 2 points and 4 times make a stake of 800. A landlord with 1001 chips
    // who loses then pays each farmer 500, half of what he has rounded down, so both get the same
    // and he doesn't go below zero.
    const std::int64_t stake = std::min(seating_.room.baseScore * points_ * times_, seating_.room.cap);
    std::array<std::int64_t, 3> changes{};
    for (const int farmer : {next(landlord_), next(next(landlord_))}) {
        changes[farmer] = landlordWon ? -std::min(stake, seating_.accounts[farmer]->chips)
                                      : std::min(stake, seating_.accounts[landlord_]->chips / 2);
        changes[landlord_] -= changes[farmer];
    }
    return changes;
}

// He has logged in again, and knows his chips from before the end of the hand.
void Referee::tellChange(std::int64_t chips) {
    GameServer::GamerServerChangeScoreWithOldConnection change;
    change.set_userid(seating_.accounts[playerSeat()]->id);
    change.set_totalscorechanged(chips);
    seating_.server.tell(command::SCORE_OF_OLD_CONNECTION, change);
}

void Referee::settle(int winner) {
    const bool landlordWon = winner == landlord_;
    const int farmersPlays = plays_[0] + plays_[1] + plays_[2] - plays_[landlord_];
    // Passes don't count as plays: either the farmers never laid a card, or the landlord laid none
    // after his first lead. The doubling has to come before payments(), which reads the
    // multiplier.
    const bool isSpring = landlordWon ? farmersPlays == 0 : plays_[landlord_] == 1;
    if (isSpring) multiply(2);

    LaiZiDouDiZhuServerGameStop result;
    const auto changes = payments(landlordWon);
    for (int seat = 0; seat < 3; ++seat) {
        Account& account = *seating_.accounts[seat];
        const bool won = (seat == landlord_) == landlordWon;
        account.chips += changes[seat];
        ++(won ? account.wins : account.losses);

        auto& left = *result.add_gamestopcard();
        left.set_seatid(seat);
        putCards(hand(seat), left.mutable_privatecard());
        auto& score = *result.add_gamestopscore();
        score.set_seatid(seat);
        score.set_scorewin(changes[seat]);
        score.set_scoreleft(account.chips);
    }
    result.set_bombcount(counts_.bombs);
    result.set_misslecount(counts_.rockets);
    result.set_mingpaicount(counts_.shown);
    result.set_qiangdizhucount(counts_.robs);
    result.set_doublecount(counts_.doubles);
    result.set_springcount(isSpring);
    isPlayerAway ? tellChange(changes[playerSeat()]) : tell(enumLogicMsgServerGameStop, result);

    isAutoPlaying_ = false;
    // landlord_ stays, which is how isOver() tells a finished hand from a table that hasn't dealt.
    ask(Phase::Waiting, nobody);
    if (isTournament(seating_.game)) dealIn(betweenTournamentHands);
}
