/*
 * Folds the events of a hand, as one seat hears them, into a single scene message that always
 * shows the latest state. hear() decodes each event by its command and overwrites just the fields
 * that it changes; plays and passes both go through lay(), which keeps the last move of each seat
 * and the card counts. Events must come in the order of the game, because the deal adds the
 * entries for each seat that later events set by index. Events of other kinds change nothing.
 */
#include "RunningHand.h"

#include <algorithm>

#include "LogicData.h"

using namespace DouDiZhu;

void RunningHand::hear(const GameServer::GameServerLogicData& event) {
    switch (event.cmd()) {
        case enumLogicMsgServerSendCard: {
            const auto deal = fromLogicData<DouDiZhuServerSendCard>(event).value();
            isRunning_ = true;
            // Without this a second deal would append its entries behind the old ones, and a
            // seat's index would still reach those of the hand before.
            scene_.Clear();
            *scene_.mutable_mycards() = deal.cards();
            for (int seat = 0; seat < 3; ++seat) {
                scene_.add_othercardscount(17);
                scene_.add_landedscore(-1);  // hasn't spoken
            }
            scene_.set_currentlandedscore(0);
            scene_.set_currenttimes(1);
            scene_.set_currentuser(deal.currentuser());
            scene_.set_currentuseraction(enumActionLandScore);
            scene_.set_lefttime(12);
            break;
        }
        case enumLogicMsgServerLandScore: {
            const auto bid = fromLogicData<DouDiZhuServerLandScore>(event).value();
            scene_.set_landedscore(bid.seatid(), bid.times());
            // The highest bid stands: after a 2, a seat that says 0 leaves it at 2.
            scene_.set_currentlandedscore(std::max(scene_.currentlandedscore(), bid.times()));
            scene_.set_currentuser(bid.currentuser());
            break;
        }
        case enumLogicMsgServerGameStart: {
            const auto start = fromLogicData<DouDiZhuServerGameStart>(event).value();
            // The bids are over and no seat has an entry here any more, so none can be set by
            // index until the next deal.
            scene_.clear_landedscore();
            scene_.set_dizhuseat(start.dizhuseatid());
            *scene_.mutable_dizhucards() = start.dizhucard();
            scene_.set_othercardscount(start.dizhuseatid(), 20);
            // The other seats are known by their counts alone, so the bottom cards are added to a
            // hand only if this seat is the landlord: 17 + 3 = 20.
            if (start.dizhuseatid() == seat_) scene_.mutable_mycards()->MergeFrom(start.dizhucard());
            scene_.set_currentuser(start.currentuser());
            scene_.set_currentuseraction(enumActionPlayCard);
            scene_.set_newturn(true);
            scene_.set_lefttime(20);
            break;
        }
        case enumLogicMsgServerPlayCard: {
            const auto play = fromLogicData<DouDiZhuServerPlayCard>(event).value();
            lay(play.seatid(), play.cards());
            scene_.set_newturn(false);
            scene_.set_currentuser(play.currentuser());
            break;
        }
        case enumLogicMsgServerPassCard: {
            const auto pass = fromLogicData<DouDiZhuServerPassCard>(event).value();
            google::protobuf::RepeatedField<int> nothing;
            nothing.Add(0);
            lay(pass.seatid(), nothing);
            // Comes after lay(), so that the pass that ends the round is swept away with the plays
            // before it.
            if (pass.newturn()) scene_.clear_playedcards();
            scene_.set_newturn(pass.newturn());
            scene_.set_currentuser(pass.currentuser());
            break;
        }
        case enumLogicMsgServerTimesChanged:
            scene_.set_currenttimes(fromLogicData<DouDiZhuServerTimesChanged>(event).value().newtimes());
            break;
        case enumLogicMsgServerGameStop:
            // The scene keeps its last state until the next deal clears it.
            isRunning_ = false;
            break;
        default:
            break;
    }
}

// What a seat laid last stands before it; a single 0 means that it passed.
void RunningHand::lay(int seat, const google::protobuf::RepeatedField<int>& cards) {
    auto& plays = *scene_.mutable_playedcards();
    const auto isHis = [seat](const PrivateCardPair& play) { return play.seatid() == seat; };
    // At most one entry for each seat remains, and as the new one goes to the end, the list runs
    // from the oldest move to the latest.
    plays.erase(std::remove_if(plays.begin(), plays.end(), isHis), plays.end());
    PrivateCardPair& play = *scene_.add_playedcards();
    play.set_seatid(seat);
    *play.mutable_privatecard() = cards;
    // Reads the first card, so the list must not be empty. A pass ends here, before the counts
    // change.
    if (cards.Get(0) == 0) return;
    scene_.set_othercardscount(seat, scene_.othercardscount(seat) - cards.size());
    if (seat != seat_) return;
    auto& own = *scene_.mutable_mycards();
    const auto isLaid = [&](int card) { return std::ranges::find(cards, card) != cards.end(); };
    own.erase(std::remove_if(own.begin(), own.end(), isLaid), own.end());
}
