/*
 * Runs an offline hand as a small state machine and reports its steps through tell_. A prepare
 * message leads from Waiting to the deal, three bids or a bid of three lead to the game, and an
 * emptied hand leads to the result and back to Waiting. The player's requests and the timed
 * answers of the computer players both enter at OnUserAction and meet the same checks of phase_
 * and current_. The turn is settled before an event is told, and a computer player is asked only
 * afterwards. After a won hand current_ is -1, so that no seat can act.
 */
#include "CLocalDouDiZhuLogicServer.h"

#include "ClientGameServer/DouDiZhu.pb.h"
#include "LogicData.h"
#include "Play.h"
#include "engine/Services.h"

using namespace rules;

namespace {

constexpr int baseScore = 1, minimumChips = 200;
// What the table says of itself, as every table does; but no clock runs here.
constexpr int playSeconds = 20, bidSeconds = 12, readySeconds = 10;
constexpr int highestPossibleBid = 3;

// A computer player takes a moment to think; longer when the player first has
// to see the cards that were just dealt or turned over.
constexpr float thinking = 1.0f, afterDeal = 2.8f, afterBottomCards = 3.2f;
// The last bid stays in sight before new cards fall, and the last play before the result.
constexpr float inSight = 1.2f;

// Adding 2 modulo 3 goes one seat down without a negative step: 2 is followed by 1, 1 by 0, and 0
// by 2.
int after(int seat) { return (seat + 2) % 3; }

}  // namespace

CLocalDouDiZhuLogicServer* CLocalDouDiZhuLogicServer::create(Players players, Tell tell, Settle settle) {
    return engine::make<CLocalDouDiZhuLogicServer>(std::move(players), std::move(tell), std::move(settle));
}

bool CLocalDouDiZhuLogicServer::init(Players players, Tell tell, Settle settle) {
    players_ = std::move(players);
    tell_ = std::move(tell);
    settle_ = std::move(settle);
    return Node::init();
}

void CLocalDouDiZhuLogicServer::GetTableInfo(GameServer::TableInfo& table) const {
    table.set_gametype(GameServer::enumGameTypeDouDiZhu);
    table.set_tableid(0);
    table.set_seatcount(3);
    for (int seat = 0; seat < 3; ++seat) {
        auto* user = table.add_tableuserinfo();
        user->set_seatid(seat);
        user->set_takeinscore(players_[seat].chips);
        auto* info = user->mutable_basicinfo();
        info->set_userid(players_[seat].id);
        info->set_usernick(players_[seat].name);
        info->set_useravatar(players_[seat].picture);
        info->set_userscore(players_[seat].chips);
    }
    DouDiZhu::DouDiZhuTableInfo rules;
    rules.set_basescore(baseScore);
    rules.set_speed(playSeconds);
    rules.set_minscoreplay(minimumChips);
    rules.set_landscoretimeout(bidSeconds);
    rules.set_preparetimeout(readySeconds);
    // Only the player has to get ready: the computer seats are shown as prepared from the start,
    // and OnUserPrepare deals without waiting for them.
    rules.add_seatprepared(0);
    rules.add_seatprepared(1);
    rules.SerializeToString(table.mutable_serialized());
}

void CLocalDouDiZhuLogicServer::OnUserAction(int seat, const GameServer::GameServerLogicData& action) {
    // A body that can't be read gives an empty result, and one that names another seat than the
    // sender's is dropped as well.
    const auto isOwn = [seat](const auto& message) { return message && message->seatid() == seat; };
    switch (action.cmd()) {
        case DouDiZhu::enumLogicMsgClientPrepare:
            if (isOwn(fromLogicData<DouDiZhu::DouDiZhuClientPrepare>(action))) OnUserPrepare(seat);
            break;
        case DouDiZhu::enumLogicMsgClientLandScore:
            if (const auto bid = fromLogicData<DouDiZhu::DouDiZhuClientLandScore>(action); isOwn(bid)) {
                OnUserLandScore(seat, bid->times());
            }
            break;
        case DouDiZhu::enumLogicMsgClientPlayCard:
            if (const auto play = fromLogicData<DouDiZhu::DouDiZhuClientPlayCard>(action); isOwn(play)) {
                OnUserPlayCard(seat, cardsFrom(play->cards()).value_or(Cards{}));
            }
            break;
        case DouDiZhu::enumLogicMsgClientPassCard:
            if (isOwn(fromLogicData<DouDiZhu::DouDiZhuClientPassCard>(action))) OnUserPassCard(seat);
            break;
        default:
            break;
    }
}

void CLocalDouDiZhuLogicServer::tell(int code, const google::protobuf::MessageLite& event) {
    tell_(logicData(code, event));
}

// The computer players are always ready.
void CLocalDouDiZhuLogicServer::OnUserPrepare(int seat) {
    if (phase_ != Phase::Waiting) return;
    DouDiZhu::DouDiZhuServerPrepare ready;
    ready.set_seatid(seat);
    tell(DouDiZhu::enumLogicMsgServerPrepare, ready);
    deal(afterDeal);
}

// Seats 0, 1 and 2 get the cards from places 0, 17 and 34 of the shuffled deck, and the last
// three, from 51 on, lie on the table. This also serves as the fresh start after a round without a
// bid, so the bidding fields are reset here.
void CLocalDouDiZhuLogicServer::deal(float untilFirstBid) {
    std::array<Card, 54> deck;
    GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::RandCardList(deck.data(), 54,
                                                          engine::chance::number(0, 0x7FFFFFFF));
    for (int seat = 0; seat < 3; ++seat)
        hands_[seat] = Cards::read(deck.data() + 17 * seat, 17).value().sorted();
    bottom_ = Cards::read(deck.data() + 51, 3).value();

    phase_ = Phase::Bidding;
    current_ = engine::chance::number(0, 2);
    bids_ = highestBid_ = 0;
    highestBidder_ = -1;
    for (auto& robot : robots_) robot.dealt(hands_, bottom_);

    DouDiZhu::DouDiZhuServerSendCard dealt;
    // The player's screen is told its own 17 cards only; the robots got all hands just before.
    putCards(hands_[playerSeat], dealt.mutable_cards());
    dealt.set_currentuser(current_);
    dealt.set_mintimes(1);
    dealt.set_maxtimes(highestPossibleBid);
    tell(DouDiZhu::enumLogicMsgServerSendCard, dealt);
    askRobot(untilFirstBid);
}

// Everybody bids once; three points end it at once.
void CLocalDouDiZhuLogicServer::OnUserLandScore(int seat, int bid) {
    if (phase_ != Phase::Bidding || seat != current_) return;
    // A bid of 0 is a pass and is accepted at any height. Other bids must top the highest so far:
    // after a 2, only 0 and 3 remain.
    if (bid != 0 && (bid <= highestBid_ || bid > highestPossibleBid)) return;
    if (bid > 0) {
        highestBid_ = bid;
        highestBidder_ = seat;
    }
    // The count comes first in the condition, so that it goes up whatever the bid. With bids of 1,
    // 0 and 2 the third one ends the round, and the seat that bid 2 becomes the landlord.
    const bool over = ++bids_ == 3 || bid == highestPossibleBid;
    current_ = over ? -1 : after(seat);

    DouDiZhu::DouDiZhuServerLandScore made;
    made.set_seatid(seat);
    made.set_times(bid);
    made.set_currentuser(current_);
    made.set_mintimes(over ? -1 : highestBid_ + 1);
    made.set_maxtimes(over ? -1 : highestPossibleBid);
    tell(DouDiZhu::enumLogicMsgServerLandScore, made);

    if (!over) return askRobot(thinking);
    // Three passes leave no bidder. New cards are dealt at once, but the first bid on them waits 4
    // seconds instead of 2.8.
    if (highestBidder_ < 0) return deal(inSight + afterDeal);
    startGame(highestBidder_);
}

void CLocalDouDiZhuLogicServer::startGame(int landlord) {
    phase_ = Phase::Playing;
    // With lastSeat_ equal to current_, playToBeat() is empty, so the landlord leads with any
    // valid play and can't pass.
    landlord_ = current_ = lastSeat_ = landlord;
    lastPlay_ = {};
    plays_ = {};
    times_ = 1;
    bombs_ = rockets_ = 0;
    hands_[landlord].add(bottom_);
    for (auto& robot : robots_) robot.landlordFound(landlord, bottom_);

    DouDiZhu::DouDiZhuServerGameStart start;
    start.set_dizhuseatid(landlord);
    putCards(bottom_, start.mutable_dizhucard());
    start.set_currentuser(landlord);
    tell(DouDiZhu::enumLogicMsgServerGameStart, start);
    askRobot(afterBottomCards);
}

void CLocalDouDiZhuLogicServer::OnUserPlayCard(int seat, const Cards& cards) {
    if (phase_ != Phase::Playing || seat != current_) return;
    const Play play = playOf(cards.sorted());
    const Cards toBeat = playToBeat();
    // The removal stands last because it changes the hand: a play of no valid type, or one too
    // low, must be turned away before any card is taken.
    if (!play || (!toBeat.empty() && !beats(play, playOf(toBeat.sorted()))) || !hands_[seat].remove(cards))
        return;

    lastPlay_ = cards;
    lastSeat_ = seat;
    ++plays_[seat];
    const bool won = hands_[seat].empty();
    current_ = won ? -1 : after(seat);
    for (auto& robot : robots_) robot.played(seat, cards);

    DouDiZhu::DouDiZhuServerPlayCard played;
    played.set_seatid(seat);
    putCards(cards, played.mutable_cards());
    played.set_currentuser(current_);
    tell(DouDiZhu::enumLogicMsgServerPlayCard, played);

    bombs_ += play.type == enumCardTypeBomb;
    rockets_ += play.type == enumCardTypeRocket;
    // Doubled before stopGame works out the stake, so that a bomb or rocket played as the last
    // cards still counts.
    if (play.type == enumCardTypeBomb || play.type == enumCardTypeRocket) doubleTimes();
    if (won) return stopGame(seat);
    askRobot(thinking);
}

void CLocalDouDiZhuLogicServer::OnUserPassCard(int seat) {
    // An empty playToBeat() means that this seat leads, and a leader has to play.
    if (phase_ != Phase::Playing || seat != current_ || playToBeat().empty()) return;
    current_ = after(seat);

    DouDiZhu::DouDiZhuServerPassCard passed;
    passed.set_seatid(seat);
    // Two passes in a row bring the turn back to the seat of the last play: when 2 has played and
    // 1 and 0 pass, current_ is 2 again and a new turn starts.
    passed.set_newturn(current_ == lastSeat_);
    passed.set_currentuser(current_);
    tell(DouDiZhu::enumLogicMsgServerPassCard, passed);
    askRobot(thinking);
}

void CLocalDouDiZhuLogicServer::doubleTimes() {
    times_ *= 2;
    DouDiZhu::DouDiZhuServerTimesChanged changed;
    changed.set_newtimes(times_);
    tell(DouDiZhu::enumLogicMsgServerTimesChanged, changed);
}

// The result counts at once, also for a player who doesn't wait to see it.
void CLocalDouDiZhuLogicServer::stopGame(int winner) {
    const bool landlordWon = winner == landlord_;
    const int farmersPlays = plays_[0] + plays_[1] + plays_[2] - plays_[landlord_];
    // Spring means that one side hardly played: the landlord won before the farmers put down a
    // card, or lost after nothing but the opening play.
    const bool spring = landlordWon ? farmersPlays == 0 : plays_[landlord_] == 1;
    if (spring) doubleTimes();

    // A bid of 3 with one bomb and a spring makes 1 * 3 * 4 = 12. A winning landlord gets 24 and
    // each farmer pays 12, so the three changes add up to 0.
    const std::int64_t stake = std::int64_t{baseScore} * highestBid_ * times_;
    DouDiZhu::DouDiZhuServerGameStop stop;
    for (int seat = 0; seat < 3; ++seat) {
        const bool won = (seat == landlord_) == landlordWon;
        const std::int64_t change = stake * (seat == landlord_ ? 2 : 1) * (won ? 1 : -1);
        players_[seat].chips += change;
        settle_(seat, change);

        auto* left = stop.add_gamestopcard();
        left->set_seatid(seat);
        putCards(hands_[seat].sorted(), left->mutable_privatecard());
        auto* score = stop.add_gamestopscore();
        score->set_seatid(seat);
        score->set_scorewin(change);
        score->set_scoreleft(players_[seat].chips);
    }
    stop.set_bombcount(bombs_);
    stop.set_misslecount(rockets_);
    stop.set_springcount(spring);
    // The chips are already settled; only the message waits. Until then the phase stays Playing,
    // so a prepare can't start the next hand before the result of this one is told.
    scheduleOnce("end", inSight, [this, stop] {
        phase_ = Phase::Waiting;
        tell(DouDiZhu::enumLogicMsgServerGameStop, stop);
    });
}

// Lets the computer player whose turn it is answer after a while.
void CLocalDouDiZhuLogicServer::askRobot(float delay) {
    // robots_ holds seats 0 and 1 alone. The callers return before this point when current_ is -1,
    // which would be no valid index either.
    if (current_ == playerSeat) return;
    scheduleOnce("robot", delay, [this] {
        // Turn, phase and last play are read when the timer fires, not when it is set.
        auto& robot = robots_[current_];
        OnUserAction(current_, phase_ == Phase::Bidding ? robot.AutoLandScore(highestBid_)
                                                        : robot.AutoPlayCard(playToBeat(), lastSeat_));
    });
}
