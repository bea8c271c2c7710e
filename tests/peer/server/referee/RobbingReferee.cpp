/*
 * Finds the landlord by yes-or-no questions in three phases: who calls, who robs the call and who
 * doubles. The seats still to be asked wait in toAsk_; askNext() takes the next one, and when
 * there is none, current() is nobody and the phase is over. call(), rob() and doubleStake() record
 * an answer and open what follows, until turnBottomUp() gives the bottom to claimant_ and starts
 * the play. Beside all that, a seat may show its cards until the bottom is given away, which
 * raises the multiplier.
 */
#include "RobbingReferee.h"

#include <utility>

#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "GameType.h"
#include "LogicData.h"

using namespace LaiZiDouDiZhu;

namespace {

constexpr int silent = -1;

// Showing with up to so many cards multiplies by so much. The client pauses the
// deal at each of these counts.
struct Offer {
    int cards, factor;
};
// Ascending, since factorFor() takes the first that fits: 5 cards give 4, 6 give 3 and 13 give 2.
// The client gets the same table from tableRules().
constexpr Offer offers[] = {{5, 4}, {12, 3}, {17, 2}};
constexpr int factorUnseen = 5;

// How long the client takes to show things.
constexpr double dealSeconds = 8, refusalSeconds = 1.5, bottomSeconds = 1, wildCardSeconds = 2.5;

int factorFor(int cardsSeen) {
    if (cardsSeen <= 0) return factorUnseen;
    for (const auto& [cards, factor] : offers) {
        if (cardsSeen <= cards) return factor;
    }
    return 2;
}

// When the client has dealt so many cards.
double timeOf(int cardsSeen) {
    // The pauses passed on the way are added: for 12 cards 1 + 1.5 + 0.6, and 1.5 for the pause at
    // 5, make 4.6 seconds.
    constexpr double offerOpens = 1, pause = 1.5, eachCard = 0.05;
    double seconds = offerOpens + (cardsSeen > 0 ? pause : 0) + eachCard * cardsSeen;
    for (const Offer& offer : offers) seconds += offer.cards < cardsSeen ? pause : 0;
    return seconds;
}

}  // namespace

RobbingReferee::RobbingReferee(Seating seating)
    : Referee(seating, {enumLogicMsgClientTrusteeship, enumLogicMsgServerTrusteeship}) {}

std::string RobbingReferee::tableRules() const {
    LaiZiDouDiZhuTableInfo rules;
    rules.set_basescore(static_cast<std::uint64_t>(seating().room.baseScore));
    rules.set_minscoreplay(seating().room.leastChips);
    rules.set_speed(playSeconds);
    rules.set_landscoretimeout(decisionSeconds);
    rules.set_qiangdizhutimeout(decisionSeconds);
    rules.set_doubletimeout(decisionSeconds);
    rules.set_preparetimeout(readySeconds);
    rules.set_currenttimes(times());
    for (const auto& [cards, factor] : offers) {
        auto& step = *rules.add_visiblecardtimes();
        step.set_icount(cards);
        step.set_itimes(factor);
    }
    return rules.SerializeAsString();
}

// ---- Coming back ----------------------------------------------------------

template <class Scene>
Scene RobbingReferee::sceneAs() const {
    Scene scene;
    describe(scene);
    scene.set_currentuseraction(static_cast<int>(phase()));
    // The phase is sent as a bare number, so it has to match the protocol's; this checks both ends
    // of the range that a running hand goes through.
    static_assert(static_cast<int>(Phase::Calling) == enumActionLandScore &&
                  static_cast<int>(Phase::Playing) == enumActionPlayCard);
    if (phase() != Phase::Playing) {
        scene.mutable_landedscore()->Add(calls_.begin(), calls_.end());
        scene.mutable_qiangdizhustatus()->Add(robs_.begin(), robs_.end());
        scene.mutable_doublestatus()->Add(doubles_.begin(), doubles_.end());
    }
    for (int seat = 0; seat < 3; ++seat) {
        if (!shows_[seat]) continue;
        auto& shown = *scene.add_mingpaicards();
        shown.set_seatid(seat);
        putCards(hand(seat), shown.mutable_privatecard());
    }
    return scene;
}

// The one message in which the two games use a number for different things.
std::string RobbingReferee::scene() const {
    if (seating().game == GAME_ZAVARU || seating().game == GAME_TOURNAMENT_ZAVARU) {
        return sceneAs<ZavaRuDouDiZhu::ZavaRuDouDiZhuOffline2OnlineGameScene>().SerializeAsString();
    }
    auto scene = sceneAs<LaiZiDouDiZhuOffline2OnlineGameScene>();
    // A sparing server leaves out a wild card that isn't there, another sends -1. The partial form
    // doesn't check that required fields are set.
    if (wildCard() > 0 || !seating().manners.isSparing) scene.set_laizicard(wildCard());
    return scene.SerializePartialAsString();
}

// ---- The deal -------------------------------------------------------------

void RobbingReferee::tellReady() {
    for (int seat = 0; seat < 3; ++seat) {
        LaiZiDouDiZhuServerPrepare ready;
        ready.set_seatid(seat);
        ready.set_visiblecard(seat == playerSeat() && startsShown_);
        tell(enumLogicMsgServerPrepare, ready);
    }
}

void RobbingReferee::begin(int firstSeat) {
    calls_ = robs_ = doubles_ = {silent, silent, silent};
    shows_ = {};
    LaiZiDouDiZhuServerSendCard dealt;
    putCards(hand(playerSeat()), dealt.mutable_cards());
    dealt.set_currentuser(firstSeat);
    dealt.set_currenttimes(times());
    tell(enumLogicMsgServerSendCard, dealt);

    for (const int seat : computerSeats()) {
        // More than four cards in bombs can't be a single one. Such a hand is shown when all 17
        // cards are dealt.
        const bool hasTwoBombs = rules::allBombs(hand(seat)).size() > 4;
        const int seen = plan_.seats[seat].showsAt.value_or(hasTwoBombs ? 17 : Arrangement::neverShows);
        if (seen != Arrangement::neverShows) later(timeOf(seen), [=, this] { show(seat, seen); });
    }
    // Shows at up to 17 cards are done by now, since timeOf(17) is 6.35 seconds.
    later(dealSeconds, [this] {
        for (const int seat : computerSeats()) tellShownCards(seat);
    });
    keepQuiet(dealSeconds);
    ask(Phase::Calling, firstSeat);
    // Has to follow ask(), because show() refuses while the phase is still Waiting. With no cards
    // seen the factor is 5.
    if (startsShown_) show(playerSeat(), 0);
}

bool RobbingReferee::show(int seat, int cardsSeen) {
    // The exchange stands last, so that a show refused for its phase isn't recorded; a second one
    // is refused without multiplying again.
    if (!isRunning() || phase() == Phase::Playing || std::exchange(shows_[seat], true)) return false;
    LaiZiDouDiZhuServerSetVisibleCard shown;
    shown.set_seatid(seat);
    tell(enumLogicMsgServerSetVisibleCard, shown);
    ++counts_.shown;
    multiply(factorFor(cardsSeen));
    return true;
}

void RobbingReferee::tellShownCards(int seat) {
    if (!shows_[seat] || seat == playerSeat()) return;
    LaiZiDouDiZhuServerSendVisibleCard shown;
    shown.mutable_visiblecard()->set_seatid(seat);
    putCards(hand(seat), shown.mutable_visiblecard()->mutable_privatecard());
    tell(enumLogicMsgServerSendVisibleCard, shown);
}

// ---- Yes or no ------------------------------------------------------------

bool RobbingReferee::take(const GameServer::GameServerLogicData& action) {
    if (action.cmd() == enumLogicMsgClientSetVisibleCard) {
        const auto wish = fromLogicData<LaiZiDouDiZhuClientSetVisibleCard>(action);
        return wish && show(playerSeat(), wish->cardcount());
    }
    // All the others are a seat and a yes or no.
    const auto said = fromLogicData<LaiZiDouDiZhuClientLandScore>(action);
    if (!said) return false;
    if (action.cmd() == enumLogicMsgClientPrepare && !isRunning()) {
        // Kept through a redeal when nobody calls, and cleared in turnBottomUp() once there is a
        // landlord.
        startsShown_ = said->land();
        dealIn(0);
        return true;
    }
    const bool isAsked = (action.cmd() == enumLogicMsgClientLandScore && phase() == Phase::Calling) ||
                         (action.cmd() == enumLogicMsgClientQiangDiZhu && phase() == Phase::Robbing) ||
                         (action.cmd() == enumLogicMsgClientDouble && phase() == Phase::Doubling);
    if (!isAsked || current() != playerSeat()) return false;
    answer(said->land());
    return true;
}

void RobbingReferee::decide(bool isComputer) {
    if (!isComputer) return answer(false);
    const Arrangement::Seat& told = plan_.seats[current()];
    const int points = bidOfComputer(current(), 0);  // what the hand would be worth in the classic game
    // 2 of 3 points are enough to call; to rob or to double takes all 3.
    answer(phase() == Phase::Calling   ? told.calls.value_or(points >= 2)
           : phase() == Phase::Robbing ? told.robs.value_or(points == 3)
                                       : told.doubles.value_or(points == 3));
}

void RobbingReferee::answer(bool yes) {
    if (phase() == Phase::Calling) return call(yes);
    if (phase() == Phase::Robbing) return rob(yes);
    doubleStake(yes);
}

// Tells what a seat said, if any, and who is asked now. The three messages have one form.
void RobbingReferee::askNext(Phase phase, int seat, bool yes) {
    // Sets current(), which the message names and the callers test afterwards. A phase opens with
    // nobody as the speaker.
    ask(phase, toAsk_.empty() ? nobody : toAsk_.front());
    if (!toAsk_.empty()) toAsk_.pop_front();
    LaiZiDouDiZhuServerLandScore said;
    said.set_seatid(seat);
    said.set_land(yes);
    said.set_currentuser(current());
    tell(phase == Phase::Calling   ? enumLogicMsgServerLandScore
         : phase == Phase::Robbing ? enumLogicMsgServerQiangDiZhu
                                   : enumLogicMsgServerDouble,
         said);
}

void RobbingReferee::call(bool yes) {
    const int seat = current();
    calls_[seat] = yes;
    // A yes ends the calling: nothing is queued, so askNext() finds nobody. After the third no the
    // next seat has already spoken, and the queue is empty too.
    if (!yes && calls_[next(seat)] == silent) toAsk_ = {next(seat)};
    askNext(Phase::Calling, seat, yes);
    if (current() != nobody) return;
    if (!yes) return later(patience(refusalSeconds), [this] { deal(); });

    caller_ = claimant_ = seat;
    for (const int other : {next(seat), next(next(seat))}) {
        // Who refused to call isn't asked to rob: if 1 refuses and 0 calls, 2 alone is asked.
        if (calls_[other] == silent) toAsk_.push_back(other);
    }
    if (toAsk_.empty()) return openDoubling();
    askNext(Phase::Robbing, nobody, false);
}

void RobbingReferee::rob(bool yes) {
    const int seat = current();
    robs_[seat] = yes;
    // The first robber brings the caller back for a last word, so this has to come before
    // claimant_ changes. If 2 calls and 1 and 0 rob, 2 is asked again; if he robs too, he is the
    // landlord at 8 times the multiplier, and isn't queued once more because claimant_ was 0 by
    // then.
    if (yes && claimant_ == caller_) toAsk_.push_back(caller_);
    if (yes) claimant_ = seat;
    askNext(Phase::Robbing, seat, yes);
    counts_.robs += yes;
    if (yes) multiply(2);
    if (current() == nobody) openDoubling();
}

void RobbingReferee::openDoubling() {
    toAsk_ = {claimant_, next(claimant_), next(next(claimant_))};
    askNext(Phase::Doubling, nobody, false);
}

void RobbingReferee::doubleStake(bool yes) {
    const int seat = current();
    doubles_[seat] = yes;
    askNext(Phase::Doubling, seat, yes);
    counts_.doubles += yes;
    if (yes) multiply(2);
    if (current() == nobody) turnBottomUp();
}

void RobbingReferee::turnBottomUp() {
    startsShown_ = false;
    // Also settles the wild card, so the message and the pause below have to follow.
    giveBottomTo(claimant_);
    LaiZiDouDiZhuSendDiZhuCards given;
    given.set_dizhuseatid(landlord());
    putCards(bottom(), given.mutable_dizhucard());
    given.set_laizicard(wildCard());
    tell(enumLogicMsgSendDiZhuCards, given);
    // If a computer that has shown its cards is the landlord, the player gets its hand again, now
    // with the bottom.
    tellShownCards(landlord());
    // The turn is nobody's in the meantime, so a play that comes too early is refused. The bottom
    // has been told above and isn't repeated.
    later(patience(wildCard() > 0 ? wildCardSeconds : bottomSeconds), [this] { startPlaying(); });
}
