/*
 * Answers the questions of a hand by handing them to the static functions of the card logic. Each
 * call copies its lists into Bytes, because the logic takes pointers to signed bytes with a count,
 * and nothing is kept between calls.
 */
#include "ClassicRules.h"

#include <algorithm>
#include <array>
#include <limits>

#include "Cards.h"
#include "DouDiZhuGameLogic.h"

using Logic = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;

signed char ClassicRules::Bytes::count() const {
    // Without the cap a list of 200 cards would turn into a count of -56; so it stays at 127.
    return static_cast<signed char>(
        std::min<std::size_t>(all.size(), std::numeric_limits<signed char>::max()));
}

int ClassicRules::valueOf(int card) const { return Logic::GetCardLogicValue(static_cast<signed char>(card)); }

bool ClassicRules::isPlay(const Cards& cards) const {
    const Bytes play(cards);
    return Logic::GetCardType(play.data(), play.count()) != rules::enumCardTypeInvalid;
}

bool ClassicRules::beats(const Cards& cards, const Cards& toBeat) const {
    const Bytes play(cards), last(toBeat);
    // The logic takes the play to beat first, the reverse of this method's order.
    return Logic::CompareCard(last.data(), play.data(), last.count(), play.count());
}

HandRules::Cards ClassicRules::search(const Cards& hand, const Cards& toBeat) const {
    const Bytes held(hand), last(toBeat);
    GAME_LOGIC_DOUDIZHU::tagOutCardResult found;
    if (!Logic::SearchOutCard(held.data(), held.count(), last.data(), last.count(), found)) return {};
    // Only the first cbCardCount entries belong to the play found.
    return {found.cbResultCard.begin(), found.cbResultCard.begin() + found.cbCardCount};
}

HandRules::Cards ClassicRules::straights(const Cards& cards) const {
    const Bytes marked(cards);
    std::array<signed char, rules::Cards::capacity> lines{};
    signed char count = 0;
    Logic::GetAllLineCard(marked.data(), marked.count(), lines.data(), count);
    return {lines.begin(), lines.begin() + count};
}
