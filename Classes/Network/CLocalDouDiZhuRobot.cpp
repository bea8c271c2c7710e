/*
 * Keeps a picture of the table in logic_ and turns what it finds into the messages a player would
 * send. Each hand starts with dealt, which clears the logic; landlordFound and played then keep
 * logic_ and hand_ in step with the table. A found play is checked against the rules before it is
 * sent, since the table ignores a wrong one and the turn would stand still.
 */
#include "CLocalDouDiZhuRobot.h"

#include "ClientGameServer/DouDiZhu.pb.h"
#include "LogicData.h"

using namespace rules;

namespace {

signed char countOf(const Cards& cards) { return static_cast<signed char>(cards.size()); }

}  // namespace

void CLocalDouDiZhuRobot::dealt(const std::array<Cards, 3>& hands, const Cards& bottom) {
    logic_ = {};
    hand_ = hands[seat_].sorted();
    for (short seat = 0; seat < 3; ++seat)
        logic_.SetUserCard(seat, hands[seat].begin(), countOf(hands[seat]));
    // The bid is judged on the 20 cards this seat would hold as the landlord, 17 and the three on
    // the table, while hand_ keeps its 17 until the landlord is known.
    Cards asLandlord = hand_;
    asLandlord.add(bottom);
    logic_.SetLandScoreCardData(asLandlord.begin(), countOf(asLandlord));
}

void CLocalDouDiZhuRobot::landlordFound(int seat, const Cards& bottom) {
    logic_.SetBanker(static_cast<short>(seat));
    logic_.SetBackCard(static_cast<short>(seat), bottom.begin(), countOf(bottom));
    if (seat != seat_) return;
    hand_.add(bottom);
    hand_ = hand_.sorted();
}

void CLocalDouDiZhuRobot::played(int seat, const Cards& cards) {
    logic_.RemoveUserCardData(static_cast<short>(seat), cards.begin(), countOf(cards));
    if (seat == seat_) hand_.remove(cards);
}

GameServer::GameServerLogicData CLocalDouDiZhuRobot::AutoLandScore(int highestBid) const {
    DouDiZhu::DouDiZhuClientLandScore bid;
    bid.set_seatid(seat_);
    bid.set_times(logic_.LandScore(static_cast<short>(seat_), static_cast<signed char>(highestBid)));
    return logicData(DouDiZhu::enumLogicMsgClientLandScore, bid);
}

GameServer::GameServerLogicData CLocalDouDiZhuRobot::AutoPlayCard(const Cards& lastPlay, int lastSeat) {
    const Cards chosen = choose(lastPlay, lastSeat);
    // No cards from choose stand for a pass, which it gives only when there is a play to beat.
    if (chosen.empty()) {
        DouDiZhu::DouDiZhuClientPassCard pass;
        pass.set_seatid(seat_);
        return logicData(DouDiZhu::enumLogicMsgClientPassCard, pass);
    }
    DouDiZhu::DouDiZhuClientPlayCard play;
    play.set_seatid(seat_);
    putCards(chosen, play.mutable_cards());
    return logicData(DouDiZhu::enumLogicMsgClientPlayCard, play);
}

Cards CLocalDouDiZhuRobot::choose(const Cards& lastPlay, int lastSeat) {
    GAME_LOGIC_DOUDIZHU::tagOutCardResult answer;
    logic_.SearchOutCard(hand_.begin(), countOf(hand_), lastPlay.begin(), countOf(lastPlay),
                         static_cast<short>(lastSeat), static_cast<short>(seat_), answer);
    const Cards found = Cards::read(answer.cbResultCard.data(), answer.cbCardCount).value_or(Cards{});
    const Play play = playOf(found);
    // A leader can't pass, so without a valid find it puts down the last single card of its sorted
    // hand. A follower whose find doesn't beat the last play passes instead.
    if (lastPlay.empty()) return play ? found : Cards{hand_.back()};
    return play && beats(play, playOf(lastPlay)) ? found : Cards{};
}
