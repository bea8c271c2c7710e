/*
 * Searches for a sequence of plays that empties a hand while the opponents, whose cards are known,
 * can beat none of the steps before the last. Each step is checked against their hands and against
 * wasteful use of bombs and high wings, then the search recurses on the remaining cards. Remaining
 * hands are remembered by a key made from their groups, so that different orders of play leading
 * to the same cards are not explored twice. One version works within a step budget, the other runs
 * until it has an answer.
 */
#include "PlayOut.h"

#include <unordered_set>

#include "Candidates.h"

namespace rules {

namespace {

constexpr int mostSteps = 499;

bool isFourWithTwo(const Play& play) {
    return play.type == enumCardTypeFourWithTwoSingles || play.type == enumCardTypeFourWithTwoPairs;
}

bool isHigh(Card card) { return value(card) > ace; }

bool searchToTheEnd(OpenTable table, int seat, const Cards& play, PlayOut::Care care,
                    std::unordered_set<std::uint64_t>& tried) {
    Cards& hand = table.hands[seat];
    const Cards before = hand;
    // The play that empties the hand is exempt from the check.
    if (play.size() < before.size() && !PlayOut(table, seat, care).VerifyOutCard(play, before)) return false;
    if (!hand.remove(play)) return false;
    if (hand.empty()) return true;
    // What can follow depends only on the cards left, so a hand reached a second time has already
    // failed.
    if (!tried.insert(Groups(hand).key()).second) return false;
    const PlayLists leads = leadsOf(hand);
    for (int type = enumCardTypeSingle; type <= PlayLists::types; ++type)
        for (const Cards& next : leads[type])
            if (searchToTheEnd(table, seat, next, care, tried)) return true;
    return false;
}

}  // namespace

PlayOut::PlayOut(const OpenTable& table, int seat, Care care) : hand_(table.hands[seat]), care_(care) {
    for (int opponent : table.opponentsOf(seat)) {
        opponents_.emplace_back(table.hands[opponent]);
        if (playOf(table.hands[opponent])) opponentNearlyOut_ = true;
    }
}

bool PlayOut::IsLargestCard(const Play& play) const {
    return std::none_of(opponents_.begin(), opponents_.end(),
                        [&](const Groups& hand) { return hasBomb(hand, play) || hasSameType(hand, play); });
}

bool PlayOut::VerifyOutCard(const Cards& cards, const Cards& hand) const {
    const bool everything = cards.size() == hand.size();
    // A cautious player may finish with a play that could be beaten, since no cards remain to be
    // played after it.
    if (everything && care_ == cautious) return true;
    const Play play = playOf(cards);
    if (!IsLargestCard(play)) return false;

    const Cards bombs = allBombs(hand);
    if (!bombs.empty() && !sparesBombs(play, cards, hand, bombs)) return false;
    if (everything) return true;

    const bool hasWings =
        play.type >= enumCardTypeTripleWithSingle && play.type <= enumCardTypeFourWithTwoPairs;
    // Twos and jokers may go as wings only if nothing lower is left in the hand to go instead.
    if (hasWings && care_ == daring && std::any_of(cards.begin() + 3, cards.end(), isHigh)) {
        const Cards rest = hand.without(cards);
        return std::all_of(rest.begin(), rest.end(), isHigh);
    }
    return true;
}

bool PlayOut::sparesBombs(const Play& play, const Cards& cards, const Cards& hand, const Cards& bombs) const {
    if (isFourWithTwo(play)) return false;
    // A bomb may go early if the player is daring or an opponent could finish in one play.
    // Otherwise it must empty the hand, leave a single play other than a four with two, or come
    // from a starting hand made of bombs alone.
    if (play.type >= enumCardTypeBomb) {
        const Play rest = playOf(hand.without(cards));
        const bool ending =
            cards.size() == hand.size() || hand_.size() == bombs.size() || (rest && !isFourWithTwo(rest));
        return ending || care_ == daring || opponentNearlyOut_;
    }
    const bool splitsBomb = (Groups(cards).atLeast(1) & Groups(bombs).atLeast(1)) != 0;
    // Only a straight may take a card out of a bomb.
    return play.type == enumCardTypeStraight || !splitsBomb;
}

bool PlayOut::TestOutAllCard(const Cards& play) {
    if (!VerifyOutCard(play, hand_)) return false;
    // Each opening play gets a fresh budget, while the dead ends stay from earlier calls.
    stepsLeft_ = mostSteps;
    return play.size() == hand_.size() || search(hand_.without(play));
}

bool PlayOut::search(const Cards& hand) {
    const std::uint64_t key = Groups(hand).key();
    if (const auto known = deadEnds_.find(key); known != deadEnds_.end()) {
        stepsLeft_ = std::max(stepsLeft_ - known->second, 0);
        return false;
    }
    const int before = stepsLeft_;
    const PlayLists leads = leadsOf(hand);
    --stepsLeft_;
    for (int type = enumCardTypeSingle; type <= PlayLists::types; ++type)
        for (const Cards& play : leads[type]) {
            if (play.size() == hand.size()) return true;
            if (!VerifyOutCard(play, hand)) continue;
            // Giving up here must not record a dead end, since the hand has not been searched
            // through.
            if (stepsLeft_ == 0) return false;
            if (search(hand.without(play))) return true;
            if (stepsLeft_ == 0) return false;
            --stepsLeft_;
        }
    // The cost covers the whole subtree: a hand whose leads all fail the check costs 1, and one
    // with just two playable leads to such hands costs 1 + 2 * (1 + 1) = 5.
    deadEnds_[key] = before - stepsLeft_;
    return false;
}

bool canPlayOutAtAll(const OpenTable& table, int seat, const Cards& play, PlayOut::Care care) {
    std::unordered_set<std::uint64_t> tried;
    return searchToTheEnd(table, seat, play, care, tried);
}

bool hasUnbeatenGroup(const OpenTable& table, int seat) {
    const PlayLists own = leadsOf(table.hands[seat]);
    const PlayLists next = leadsOf(table.hands[(seat + 1) % 3]), last = leadsOf(table.hands[(seat + 2) % 3]);
    for (int type = enumCardTypePair; type < enumCardTypeBomb; ++type)
        for (const Cards& lead : own[type]) {
            // Comparing within one type is enough, because below the bombs no type beats another.
            // Bombs in the other hands are thus left out of account.
            const auto beatsIt = [&](const Cards& other) { return beats(playOf(other), playOf(lead)); };
            if (std::ranges::none_of(next[type], beatsIt) && std::ranges::none_of(last[type], beatsIt))
                return true;
        }
    return false;
}

}  // namespace rules
