/*
 * Stands between lists of cards and logic_, which takes byte arrays with a count. Plays are
 * sorted, wild cards first, before they are judged, compared or read. The wild rank lives in
 * logic_, so setWildCard() decides what every later call answers.
 */
#include "WildRules.h"

#include <algorithm>
#include <array>

#include "Cards.h"

namespace {

using Reading = std::array<signed char, rules::Cards::capacity>;

// Takes the card out of the list, if it is in it.
bool IsCardIn(int card, HandRules::Cards& cards) {
    // Only one copy goes, so equal cards are matched one by one.
    const auto found = std::ranges::find(cards, card);
    if (found == cards.end()) return false;
    cards.erase(found);
    return true;
}

}  // namespace

void WildRules::setWildCard(int card) {
    // Keeps the rank alone: card 43 gives 11. Rank 0 stands for no wild card.
    logic_.m_cbLaiZiCard = static_cast<signed char>(hasSuit(card) ? card % 16 : 0);
}

HandRules::Cards WildRules::sorted(const Cards& cards) const {
    Bytes bytes(cards);
    logic_.SortCardListEx(bytes.all.data(), bytes.count(), GAME_LOGIC_LAIZIDOUDIZHU::enumSortByValue);
    return {bytes.all.begin(), bytes.all.end()};
}

int WildRules::kindsOf(const Cards& cards) const {
    const Bytes play(sorted(cards));
    return logic_.GetCardType(play.data(), play.count());
}

bool WildRules::beats(const Cards& cards, const Cards& toBeat) const {
    const Bytes play(sorted(cards)), last(sorted(toBeat));
    // The play to beat comes first here, the new one second.
    return logic_.CompareCard(last.data(), play.data(), last.count(), play.count());
}

HandRules::Cards WildRules::search(const Cards& hand, const Cards& toBeat) const {
    const Bytes held(hand), last(sorted(toBeat));
    GAME_LOGIC_LAIZIDOUDIZHU::tagOutCardResult found;
    Reading reading{};
    if (!logic_.SearchOutCard(held.data(), held.count(), last.data(), last.count(), found, reading.data()))
        return {};
    return {found.cbResultCard.begin(), found.cbResultCard.begin() + found.cbCardCount};
}

HandRules::Cards WildRules::counted(const Cards& play, const Cards& toBeat) const {
    const Bytes laid(sorted(play)), last(sorted(toBeat));
    Reading reading{};
    if (toBeat.empty()) {
        logic_.ChangeCard(kindsOf(play), laid.data(), laid.count(), reading.data());
    } else {
        logic_.ChangeCard(kindsOf(play), laid.data(), laid.count(), reading.data(), last.data(),
                          last.count());
    }
    // The array starts as zeros, so the first zero ends the reading.
    return {reading.begin(), std::ranges::find(reading, 0)};
}

Faces WildRules::facesOf(const Cards& play, const Cards& counted) const {
    Cards real = play;
    Faces faces;
    // With fives wild, a play of 9 and 5 counted as 9 and 25 leaves 9 plain, as it was really
    // laid, and marks 25.
    for (const int card : counted.size() == play.size() ? counted : play) {
        faces.push_back({card, isWild(card) || !IsCardIn(card, real)});
    }
    return faces;
}
