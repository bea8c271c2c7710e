/*
 * Seats three robots, deals and bids if asked, and plays a hand to its end while checking each
 * move. The constructor shows every hand to each robot, begin() names the landlord, and play()
 * then asks the seats in turn through answer() and checks each reply in step(). The table keeps
 * its own copy of the hands; an accepted play is taken from it and told to all robots, so that
 * both views stay in step. The turn passes from a seat to (seat + 2) % 3, that is 0, 2, 1.
 */
#pragma once

#include <array>
#include <optional>
#include <string>

#include "DouDiZhuGameLogic.h"
#include "Notation.h"

// Three computer players at a table, told of everything as the offline table tells them.
class RobotTable {
public:
    struct Result {
        int landlord = 0;
        // The seat that moved last, so it means a win only while fault is empty.
        int winner = 0;
        std::string fault;  // what a player did against the rules
    };

    // Deals and bids; nothing when all three pass.
    static std::optional<RobotTable> deal(int seed) {
        Bytes deck(54);
        Rules::RandCardList(deck.data(), 54, 100 * seed);
        // Three hands of 17 use up 51 cards; the last three are for the landlord.
        const Bytes bottom(deck.begin() + 51, deck.end());
        std::array<Bytes, 3> hands;
        for (int seat = 0; seat < 3; ++seat)
            hands[seat].assign(deck.begin() + 17 * seat, deck.begin() + 17 * seat + 17);

        // Makes seat 0 the landlord for the moment; the begin() call after the bidding replaces
        // it.
        RobotTable table(hands);
        for (int seat = 0; seat < 3; ++seat) {
            // A seat bids on 20 cards, its own 17 and the bottom three, as if it had already won
            // them.
            Bytes bidding = hands[seat];
            bidding.insert(bidding.end(), bottom.begin(), bottom.end());
            table.robots_[seat].SetLandScoreCardData(bidding.data(), 20);
        }
        const int landlord = table.bid(seed % 3);
        if (landlord < 0) return std::nullopt;
        table.begin(landlord, bottom);
        return table;
    }

    // The hands as they are; for a landlord who has taken the cards.
    RobotTable(const std::array<Bytes, 3>& hands, int landlord = 0) : hands_(hands) {
        for (Rules& robot : robots_)
            for (short seat = 0; seat < 3; ++seat)
                robot.SetUserCard(seat, hands_[seat].data(), size(hands_[seat]));
        begin(landlord, {});
    }

    // Plays on until one player has no cards.
    Result play() {
        return play([](const auto& ask) { ask(); });
    }
    // The same; every player's answer is asked for through watch(ask).
    template <typename Watch>
    Result play(const Watch& watch) {
        Result result{.landlord = landlord_};
        for (int seat = landlord_;; seat = (seat + 2) % 3) {
            // The turn is back at the seat that played last, so both others have passed and it
            // leads afresh.
            if (trickSeat_ == seat) trick_.clear();
            Bytes answered;
            // watch has to run ask before it returns: the closure refers to local variables, and
            // without the call the answer stays empty, which counts as a pass.
            watch([&] { answered = answer(seat, trick_, trickSeat_); });
            result.fault = step(seat, answered);
            result.winner = seat;
            if (hands_[seat].empty() || !result.fault.empty()) return result;
        }
    }

    Bytes answer(int seat, const Bytes& turn = {}, int turnSeat = 0) {
        GAME_LOGIC_DOUDIZHU::tagOutCardResult result;
        // Sorts a copy, so the hand at the table keeps its order.
        Bytes hand = hands_[seat];
        Rules::SortCardList(hand.data(), size(hand), 0);
        robots_[seat].SearchOutCard(hand.data(), size(hand), turn.data(), size(turn),
                                    static_cast<short>(turnSeat), static_cast<short>(seat), result);
        return {result.cbResultCard.begin(), result.cbResultCard.begin() + result.cbCardCount};
    }

    const std::array<Bytes, 3>& hands() const { return hands_; }

private:
    using Rules = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;

    int bid(int first) {
        int landlord = -1, highest = 0;
        for (int i = 0; i < 3 && highest < 3; ++i) {
            // The same direction as in play: from seat 1, the bids go 1, 0, 2. A bid of 3 ends the
            // round early.
            const int seat = (first + 2 * i) % 3;
            const int bid =
                robots_[seat].LandScore(static_cast<short>(seat), static_cast<signed char>(highest));
            // Only a higher bid takes the lead; when nobody bids, the landlord stays -1.
            if (bid <= highest) continue;
            highest = bid;
            landlord = seat;
        }
        return landlord;
    }

    void begin(int landlord, const Bytes& bottom) {
        landlord_ = trickSeat_ = landlord;
        // The bottom is empty when the constructor calls this, as its landlord already holds the
        // cards.
        hands_[landlord].insert(hands_[landlord].end(), bottom.begin(), bottom.end());
        for (Rules& robot : robots_) {
            robot.SetBanker(static_cast<short>(landlord));
            robot.SetBackCard(static_cast<short>(landlord), bottom.data(), size(bottom));
        }
    }

    std::string step(int seat, const Bytes& play) {
        const std::string situation =
            text(hands_[seat].data(), size(hands_[seat])) + ": " + text(play.data(), size(play));
        // A pass leaves trick_ and trickSeat_ alone, so the next seat faces the same play. Whoever
        // leads may not pass.
        if (play.empty()) return trick_.empty() ? situation + "no lead" : "";
        const bool legal = trick_.empty()
                               ? Rules::GetCardType(play.data(), size(play)) != 0
                               : Rules::CompareCard(trick_.data(), play.data(), size(trick_), size(play));
        if (!legal) return situation + " on " + text(trick_.data(), size(trick_));
        Bytes& hand = hands_[seat];
        if (!Rules::RemoveCard(play.data(), size(play), hand.data(), size(hand)))
            return situation + " not held";
        // RemoveCard works on a plain pointer and can't shorten the vector, so the played cards'
        // places are cut off here.
        hand.resize(hand.size() - play.size());
        for (Rules& robot : robots_)
            robot.RemoveUserCardData(static_cast<short>(seat), play.data(), size(play));
        trick_ = play;
        trickSeat_ = seat;
        return "";
    }

    std::array<Rules, 3> robots_;
    std::array<Bytes, 3> hands_;
    Bytes trick_;
    int landlord_ = 0, trickSeat_ = 0;
};
