/*
 * Finds the landlord of a classic hand in one round of bids, where a seat goes higher than those
 * before it or says 0. begin() clears the bids and asks the first seat; the player's answer comes
 * in through take(), a computer's or a missing one through decide(), and both end in bid(). That
 * moves the turn on and, once the round is over, deals again or starts the play.
 */
#include "BiddingReferee.h"

#include <algorithm>

#include "ClientGameServer/DouDiZhu.pb.h"
#include "LogicData.h"

using namespace DouDiZhu;

namespace {
constexpr int mostPoints = 3, silent = -1;
constexpr double dealSeconds = 2.8, bottomSeconds = 3.2;  // until the player has seen them
}  // namespace

BiddingReferee::BiddingReferee(Seating seating)
    : Referee(seating, {enumLogicMsgClientTrusteeship, enumLogicMsgServerTrusteeship}) {}

std::string BiddingReferee::tableRules() const {
    DouDiZhuTableInfo rules;
    rules.set_basescore(static_cast<std::uint64_t>(seating().room.baseScore));
    rules.set_minscoreplay(seating().room.leastChips);
    rules.set_speed(playSeconds);
    rules.set_landscoretimeout(decisionSeconds);
    rules.set_preparetimeout(readySeconds);
    for (const int computer : computerSeats()) rules.add_seatprepared(computer);
    return rules.SerializeAsString();
}

std::string BiddingReferee::scene() const {
    DouDiZhuOffline2OnlineGameScene scene;
    describe(scene);
    scene.set_currentlandedscore(highestBid());
    scene.set_currentuseraction(phase() == Phase::Playing ? enumActionPlayCard : enumActionLandScore);
    if (phase() != Phase::Playing) scene.mutable_landedscore()->Add(bids_.begin(), bids_.end());
    return scene.SerializeAsString();
}

void BiddingReferee::tellReady() {
    DouDiZhuServerPrepare ready;
    ready.set_seatid(playerSeat());
    tell(enumLogicMsgServerPrepare, ready);
}

void BiddingReferee::begin(int firstSeat) {
    bids_.fill(silent);
    DouDiZhuServerSendCard dealt;
    putCards(hand(playerSeat()), dealt.mutable_cards());
    dealt.set_currentuser(firstSeat);
    dealt.set_mintimes(1);
    dealt.set_maxtimes(mostPoints);
    tell(enumLogicMsgServerSendCard, dealt);
    // Has to come before ask(), which reads it for the first clock: a player who bids first gets
    // 2.8 + 12 seconds, and 2 of grace.
    keepQuiet(dealSeconds);
    ask(Phase::Calling, firstSeat);
}

// Nobody has to say that he is ready: a hand begins when all have sat down.
bool BiddingReferee::take(const GameServer::GameServerLogicData& action) {
    if (action.cmd() != enumLogicMsgClientLandScore) return action.cmd() == enumLogicMsgClientPrepare;
    const auto offer = fromLogicData<DouDiZhuClientLandScore>(action);
    return offer && phase() == Phase::Calling && current() == playerSeat() && bid(offer->times());
}

void BiddingReferee::decide(bool isComputer) {
    // An arranged bid goes before a computed one. If bid() refuses it, say a 2 on a highest of 2,
    // the turn is still with the same seat, so the 0 below can answer for it.
    const int points = plan_.seats[current()].bid.value_or(bidOfComputer(current(), highestBid()));
    if (!isComputer || !bid(points)) bid(0);
}

// Silent seats hold -1; the floor of 0 lets a bid of 1 open the round.
int BiddingReferee::highestBid() const { return std::max(std::ranges::max(bids_), 0); }

bool BiddingReferee::bid(int points) {
    if (points != 0 && (points <= highestBid() || points > mostPoints)) return false;
    const int seat = current();
    bids_[seat] = points;
    // The seats speak in turn, so if the next one has spoken, all three have.
    const bool isOver = points == mostPoints || bids_[next(seat)] != silent;
    ask(Phase::Calling, isOver ? nobody : next(seat));

    DouDiZhuServerLandScore made;
    made.set_seatid(seat);
    made.set_times(points);
    made.set_currentuser(current());
    made.set_mintimes(isOver ? -1 : highestBid() + 1);
    made.set_maxtimes(isOver ? -1 : mostPoints);
    tell(enumLogicMsgServerLandScore, made);

    if (isOver && highestBid() == 0) {
        deal();
    } else if (isOver) {
        points_ = highestBid();
        // Bids above 0 rise strictly, so the highest has one owner.
        giveBottomTo(static_cast<int>(std::ranges::max_element(bids_) - bids_.begin()));
        keepQuiet(bottomSeconds);
        startPlaying(bottom());
    }
    return true;
}
