/*
 * Decides what a computer player bids and plays, with the hands of the whole table in view.
 * SearchOutCard lets the strategy of the seat lead or follow, then overrules a reply that does not
 * beat the turn when the game is nearly over. The landlord's play count in the table carries over
 * from one call to the next.
 */
#include "Robot.h"

#include "BankerOutCard.h"
#include "Looseness.h"
#include "UndersideOfBankerOutCard.h"
#include "UpsideOfBankerOutCard.h"

namespace rules {

int LandScore(const OpenTable& table, int seat, int highestBid) {
    const Cards& hand = table.hands[seat];
    const int highCards = table.biddingHand.ofEach(above(ace), 4).size();
    const bool strong = !allBombs(hand).empty() || !allTriples(hand).empty() || !allLines(hand).empty() ||
                        looseSingles(table.biddingHand).size() <= 4;
    const int middling = highestBid <= 1 ? 2 : 0;
    // With four or more twos and jokers a strong hand bids 3 whatever came before. With two or
    // three of them it bids 2 after a highest bid of 0 or 1, and 0 after a 2.
    if (highCards >= 4) return strong ? 3 : middling;
    if (highCards >= 2) return strong ? middling : (highestBid == 0 ? 1 : 0);
    return 0;
}

namespace {

template <typename Role>
Cards play(Role role, const Turn& turn) {
    return turn.cards.empty() ? role.lead() : role.follow();
}

Cards playRole(const OpenTable& table, int seat, const Turn& turn) {
    if (seat == table.landlord) return play(BankerOutCard(table, turn), turn);
    if (seat == table.afterLandlord()) return play(UndersideOfBankerOutCard(table, turn), turn);
    return play(UpsideOfBankerOutCard(table, turn), turn);
}

// Whether this player's last play, in the first round, left him with a single one.
bool isNearlyOut(const OpenTable& table, int turnSeat) {
    return (table.landlordPlays == 1 && playOf(table.hands[turnSeat])) || table.landlordLeadsToWin();
}

// The lowest reply of the same type, but no triple; else the lowest bomb.
Cards strongestReply(const Cards& hand, const Play& turn) {
    const PlayLists answers = answersOf(hand, turn);
    const auto& sameType = answers[turn.type];
    if (turn.type != enumCardTypeTriple && !sameType.empty()) return sameType.back();
    // No bomb either gives an empty list, which the caller takes as nothing better found.
    return answers.bombs().empty() ? pass : answers.bombs().back();
}

}  // namespace

Cards SearchOutCard(OpenTable& table, int seat, const Turn& turn) {
    Cards answer = playRole(table, seat, turn);
    const Play toBeat = playOf(turn.cards);
    if (toBeat && !beats(playOf(answer), toBeat) && isNearlyOut(table, turn.seat)) {
        const Cards reply = strongestReply(table.hands[seat], toBeat);
        if (!reply.empty()) answer = reply;
    }
    // Counted last, so that the strategy and isNearlyOut above still see the number of plays
    // before this one. A pass does not count.
    if (seat == table.landlord && !answer.empty()) ++table.landlordPlays;
    return answer;
}

}  // namespace rules
