/*
 * Translates between the callers' raw arrays of card bytes and the types of the rules: Cards::read
 * checks an incoming array, a function of the rules finds the answer, and write copies it back.
 * The methods for the computer player share table_, which follows the course of a round: first the
 * hands, then the landlord, then the landlord's three cards, then every play. Bids and moves are
 * worked out from that table, so a step left out or out of order makes them judge the wrong hands.
 */
#include "DouDiZhuGameLogic.h"

#include <cstdlib>

#include "Deck.h"
#include "Hint.h"
#include "PlayOut.h"
#include "Pool.h"
#include "Robot.h"

namespace GAME_LOGIC_DOUDIZHU {

using namespace rules;

namespace {

void write(const Cards& cards, Card* out) { std::copy(cards.begin(), cards.end(), out); }

// Clearing first wipes an earlier answer and leaves 0 in every place behind the count, so a search
// that found nothing reports a count of 0.
void write(const Cards& cards, tagOutCardResult& result) {
    result = {};
    result.cbCardCount = static_cast<signed char>(cards.size());
    write(cards, result.cbResultCard.data());
}

// An array that can't be a hand becomes Play{}, so GetCardType and CompareCard need no error path
// of their own.
Play readPlay(const Card* cards, int count) {
    const auto play = Cards::read(cards, count);
    return play ? playOf(*play) : Play{};
}

// Cuts the pack in three and lays the parts together in another order, forty times.
Deck shuffled(int count, std::time_t now) {
    Deck deck = fullDeck;
    for (int i = 0; i < 80; i += 2) {
        // Every draw follows from now: the rounds use the seeds now to now + 79, and the last one
        // also decides the draw in deal.
        srand48(now + i);
        // With 54 cards the first cut falls at 9 to 34, the second no earlier than the first and
        // at 52 at the latest. A count of 2 or 3 would make count / 2 - 1 zero and the remainder
        // undefined; the lower limit in RandCardList prevents that.
        const long firstCut = count / 6 + lrand48() % (count / 2 - 1);
        srand48(now + i + 1);
        const long secondCut = firstCut + lrand48() % (count - 1 - firstCut);
        const bool swapFront = lrand48() % 2 == 0;

        const auto begin = deck.begin(), first = begin + firstCut, second = begin + secondCut;
        // Parts A, B and C become B A C or A C B. When both cuts are equal, B is empty and the
        // round changes nothing.
        if (swapFront)
            std::rotate(begin, first, second);
        else
            std::rotate(first, second, begin + count);
    }
    return deck;
}

// Packets of equal size go round the three seats; the last one takes what is left.
void deal(const Deck& deck, Card* cards) {
    // The divisors 1 to 5 give packets of 17, 8, 5, 4 or 3 cards.
    const long packet = seatSize / (1 + lrand48() % 5);
    const Card* next = deck.data();
    for (long dealt = 0, size; dealt < seatSize; dealt += size) {
        const long left = seatSize - dealt;
        // What is less than two full packets goes out at once, so that each seat ends at exactly
        // 17: packets of 5 go 5, 5, 7 and packets of 3 go 3, 3, 3, 3, 5.
        size = left / packet > 1 ? packet : left;
        for (int seat = 0; seat < 3; ++seat, next += size)
            std::copy(next, next + size, cards + seat * seatSize + dealt);
    }
    // The seats have used up 51 cards, so three are left for places 51 to 53.
    std::copy(next, deck.data() + deckSize, cards + 3 * seatSize);
}

}  // namespace

void CDouDiZhuGameLogic::RandCardList(signed char* cards, signed char count, std::time_t now) {
    // With any other count the array stays as it was.
    if (count < 4 || count > deckSize) return;
    const Deck deck = shuffled(count, now);
    if (count == deckSize)
        deal(deck, cards);
    else
        std::copy_n(deck.begin(), count, cards);
}

void CDouDiZhuGameLogic::SortCardList(signed char* cards, signed char count, signed char kind) {
    if (count <= 0) return;
    std::sort(cards, cards + count, ranksBefore);
    if (kind != enumSortByCount) return;
    // Grouping starts from the list already sorted by value. A list of more than 20 cards, or with
    // an unknown byte, can't be read and simply stays in order of value.
    const auto held = Cards::read(cards, count);
    if (held) write(held->grouped(), cards);
}

bool CDouDiZhuGameLogic::RemoveCard(const signed char* removed, signed char removedCount, signed char* hand,
                                    signed char handCount) {
    const auto out = Cards::read(removed, removedCount);
    auto rest = Cards::read(hand, handCount);
    if (!out || !rest || !rest->remove(*out)) return false;
    // Only the remaining cards are written: when 2 of 17 are taken out, places 15 and 16 still
    // hold their old bytes.
    write(*rest, hand);
    return true;
}

signed char CDouDiZhuGameLogic::GetCardLogicValue(signed char card) {
    return static_cast<signed char>(value(card));
}

signed char CDouDiZhuGameLogic::GetCardType(const signed char* cards, signed char count) {
    return readPlay(cards, count).type;
}

bool CDouDiZhuGameLogic::CompareCard(const signed char* first, const signed char* next,
                                     signed char firstCount, signed char nextCount) {
    // The arguments change places here, because beats takes the challenger first.
    return beats(readPlay(next, nextCount), readPlay(first, firstCount));
}

void CDouDiZhuGameLogic::GetAllLineCard(const signed char* hand, signed char handCount, signed char* lines,
                                        signed char& lineCount) {
    const auto cards = Cards::read(hand, handCount);
    // allLines needs a sorted hand. An unreadable one gives a count of 0 and leaves lines
    // untouched.
    const Cards found = cards ? allLines(cards->sorted()) : Cards{};
    write(found, lines);
    lineCount = static_cast<signed char>(found.size());
}

bool CDouDiZhuGameLogic::SearchOutCard(const signed char* hand, signed char handCount,
                                       const signed char* turn, signed char turnCount,
                                       tagOutCardResult& result) {
    const auto held = Cards::read(hand, handCount), toBeat = Cards::read(turn, turnCount);
    write(held && toBeat ? hint(held->sorted(), *toBeat) : Cards{}, result);
    return result.cbCardCount > 0;
}

void CDouDiZhuGameLogic::SetUserCard(short seat, const signed char* cards, signed char count) {
    const auto hand = Cards::read(cards, count);
    if (isSeat(seat) && hand) table_.hands[seat] = hand->sorted();
}

void CDouDiZhuGameLogic::SetLandScoreCardData(const signed char* cards, signed char count) {
    const auto hand = Cards::read(cards, count);
    // Only a complete hand of 17 cards and the landlord's three is taken; after any other count
    // the earlier one stays.
    if (hand && hand->size() == Cards::capacity) table_.biddingHand = hand->sorted();
}

void CDouDiZhuGameLogic::SetBanker(short seat) {
    if (!isSeat(seat)) return;
    table_.landlord = seat;
    // Without this, the count from the last round would carry over to the new landlord.
    table_.landlordPlays = 0;
}

void CDouDiZhuGameLogic::SetBackCard(short seat, const signed char* cards, signed char count) {
    const auto taken = Cards::read(cards, count);
    if (!isSeat(seat) || !taken) return;
    Cards& hand = table_.hands[seat];
    // Cards::add silently drops whatever goes beyond 20, so cards that don't all fit are refused
    // as a whole. A hand of 17 and the three cards just fit.
    if (hand.size() + taken->size() > Cards::capacity) return;
    hand.add(*taken);
    // The new cards were appended at the end, but the hands in table_ are kept highest first.
    hand = hand.sorted();
}

bool CDouDiZhuGameLogic::RemoveUserCardData(short seat, const signed char* cards, signed char count) {
    const auto played = Cards::read(cards, count);
    // The seat is checked first because it is used as an index.
    return isSeat(seat) && played && table_.hands[seat].remove(*played);
}

signed char CDouDiZhuGameLogic::LandScore(short seat, signed char highestBid) const {
    // The qualifier is needed: inside the class the plain name finds this method and not the
    // function of the rules.
    return isSeat(seat) ? static_cast<signed char>(rules::LandScore(table_, seat, highestBid)) : 0;
}

bool CDouDiZhuGameLogic::SearchOutCard(const signed char* hand, signed char handCount,
                                       const signed char* turn, signed char turnCount, short turnSeat,
                                       short mySeat, tagOutCardResult& result) {
    result = {};
    const auto held = Cards::read(hand, handCount), toBeat = Cards::read(turn, turnCount);
    // False means that the question can't be answered. A pass also has a count of 0 but returns
    // true, so the count alone doesn't tell the two apart.
    if (!held || held->empty() || !toBeat || !isSeat(mySeat)) return false;
    if (!toBeat->empty() && !isSeat(turnSeat)) return false;
    // The hand passed in replaces the one on record and stays there for later calls.
    table_.hands[mySeat] = held->sorted();
    write(rules::SearchOutCard(table_, mySeat, {toBeat->sorted(), turnSeat}), result);
    return true;
}

// ---- Questions that the computer players don't ask -------------------------

bool CDouDiZhuGameLogic::_TestOutAllCard(short seat, const signed char* cards, signed char count,
                                         const signed char (&hands)[3][20], const signed char (&counts)[3],
                                         bool cautious) const {
    // The given hands go into a copy, which takes the landlord and everything else from table_;
    // the real table doesn't change.
    OpenTable table = table_;
    for (int each = 0; each < 3; ++each) {
        const auto hand = Cards::read(hands[each], counts[each]);
        if (!hand) return false;
        table.hands[each] = hand->sorted();
    }
    const auto play = Cards::read(cards, count);
    return isSeat(seat) && play &&
           canPlayOutAtAll(table, seat, play->sorted(), cautious ? PlayOut::cautious : PlayOut::daring);
}

bool CDouDiZhuGameLogic::JudgeIfUsePartnerCardTwoPeasants(signed char seat) const {
    return isSeat(seat) && hasUnbeatenGroup(table_, seat);
}

bool CDouDiZhuGameLogic::CombineNormalBomb(const signed char* a, signed char countA, const signed char* b,
                                           signed char countB, signed char* bomb, signed char& bombCount,
                                           signed char bound) {
    const auto one = Cards::read(a, countA), other = Cards::read(b, countB);
    const Cards found = one && other ? Pool(*one, *other).bombAbove(bound) : Cards{};
    // On failure neither bomb nor bombCount is written.
    if (found.empty()) return false;
    write(found, bomb);
    bombCount = static_cast<signed char>(found.size());
    return true;
}

bool CDouDiZhuGameLogic::SearchOutCardCombination(const signed char* a, signed char countA,
                                                  const signed char* b, signed char countB,
                                                  const signed char* turn, signed char turnCount,
                                                  tagOutCardResult& result) {
    const auto one = Cards::read(a, countA), other = Cards::read(b, countB);
    // This early exit leaves result as it was. Once the search has run, result is overwritten even
    // when nothing was found.
    if (!one || !other || turnCount == 0) return false;
    write(Pool(*one, *other).answerTo(readPlay(turn, turnCount)), result);
    return result.cbCardCount > 0;
}

}  // namespace GAME_LOGIC_DOUDIZHU
