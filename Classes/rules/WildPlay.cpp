#include "WildPlay.h"

namespace GAME_LOGIC_LAIZIDOUDIZHU {

namespace {

// The type of one reading. Only fours have other names than in the classic rules.
int GetType(EnumDouDiZhuCardType type, int count, int wildCount) {
    if (type != rules::enumCardTypeBomb) return type;
    if (wildCount == 0) return enumCardTypeHardBomb;
    return wildCount == count ? enumCardTypeWildBomb : enumCardTypeSoftBomb;
}

// Gives the open wild cards every choice of faces, in rising order only, since
// the order changes nothing. Ends early when visit(groups, faces) returns true.
template <typename Visit>
bool eachReading(const Groups& groups, Cards& faces, int open, int lowestFace, const Visit& visit) {
    if (open == 0) return visit(groups, faces);
    for (int face = lowestFace; face <= 13; ++face) {
        Groups more = groups;
        more.add(value(standIn(face)));
        Cards given = faces;
        given.add(standIn(face));
        if (eachReading(more, given, open - 1, face, visit)) return true;
    }
    return false;
}

// Calls visit(type, value, cards as read). A play of nothing but wild cards stands for itself; one of more
// than a deck holds is none, and would take its time to find out.
template <typename Visit>
void eachPlay(const Cards& cards, WildFace wild, const Visit& visit) {
    const Cards wildCards = wild.wildAmong(cards);
    if (wildCards.size() > 4) return;
    const bool asTheyAre = wildCards.size() == cards.size();
    const Cards fixed = asTheyAre ? cards : cards.without(wildCards);
    Cards faces;
    eachReading(
        Groups(fixed), faces, cards.size() - fixed.size(), 1, [&](const Groups& groups, const Cards& given) {
            const Play play = playOf(groups, cards.size(), Wings::different);
            return play &&
                   visit(GetType(play.type, cards.size(), wildCards.size()), play.value, fixed, given);
        });
}

}  // namespace

Cards WildFace::wildAmong(const Cards& cards) const {
    Cards result;
    for (Card card : cards)
        if (is(card)) result.add(card);
    return result;
}

WildPlay wildPlayOf(const Cards& cards, WildFace wild) {
    WildPlay play;
    play.count = cards.size();
    if (cards.size() == 2 && startsWithRocket(cards)) {
        play.types = 1 << enumCardTypeRocket;
        return play;
    }
    eachPlay(cards, wild, [&](int type, int value, const Cards&, const Cards&) {
        play.types |= 1 << type;
        play.values[type] = std::max(play.values[type], value);
        return false;
    });
    return play;
}

int comparedType(int types, int otherTypes) {
    const auto shared = static_cast<unsigned>(types & otherTypes);
    return shared == 0 ? 0 : std::countr_zero(shared);
}

bool beats(const WildPlay& next, const WildPlay& first) {
    if (next.types == 0) return false;
    for (int bomb : {enumCardTypeRocket, enumCardTypeWildBomb, enumCardTypeHardBomb, enumCardTypeSoftBomb}) {
        if (next.is(bomb)) return !first.is(bomb) || next.values[bomb] > first.values[bomb];
        if (first.is(bomb)) return false;
    }
    const int type = comparedType(next.types, first.types);
    return next.count == first.count && next.values[type] > first.values[type];
}

Cards readAs(int wanted, const Cards& cards, WildFace wild, int bound) {
    Cards reading;
    eachPlay(cards, wild, [&](int type, int value, const Cards& fixed, const Cards& given) {
        if (type != wanted || value <= bound) return false;
        reading = fixed;
        reading.add(given);
        return true;
    });
    return reading.grouped();
}

}  // namespace GAME_LOGIC_LAIZIDOUDIZHU
