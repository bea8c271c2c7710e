#include "WildHint.h"

#include "Hint.h"

namespace GAME_LOGIC_LAIZIDOUDIZHU {

namespace {

// What to look for: the classic plays that the turn can be read as.
std::vector<Play> readingsToBeat(const WildPlay& turn) {
    if (turn.is(enumCardTypeRocket)) return {};
    if (turn.is(enumCardTypeWildBomb)) return {{rules::enumCardTypeBomb, two, 4}};
    for (int bomb : {enumCardTypeHardBomb, enumCardTypeSoftBomb})
        if (turn.is(bomb)) return {{rules::enumCardTypeBomb, turn.values[bomb], 4}};
    std::vector<Play> readings;
    for (int type = enumCardTypeSingle; type <= enumCardTypeFourWithTwoPairs; ++type)
        if (turn.is(type))
            readings.push_back({static_cast<EnumDouDiZhuCardType>(type), turn.values[type], turn.count});
    return readings;
}

class Search {
public:
    Search(const Cards& hand, const WildPlay& turn, WildFace wild)
        : wild_(wild),
          wildCards_(wild.wildAmong(hand)),
          natural_(hand.without(wildCards_)),
          turn_(turn),
          readings_(readingsToBeat(turn)) {}

    // Tries the hand with this many wild cards more, standing for every choice of faces from the lowest up.
    bool find(int more, int lowestValue = 3, const Cards& standIns = {}) {
        if (more == 0) return findWith(standIns);
        for (int v = lowestValue; v <= two; ++v) {
            Cards given = standIns;
            given.add(standIn(v > 13 ? v - 13 : v));
            if (find(more - 1, v, given)) return true;
        }
        return false;
    }

    const WildHint& found() const { return found_; }

private:
    bool findWith(const Cards& standIns) {
        Cards hand = natural_;
        hand.add(standIns);
        hand = hand.sorted();
        for (const Play& reading : readings_)
            for (const Cards& answer : answersByPrice(hand, reading, Wings::different))
                if (accept(answer, standIns)) return true;
        return false;
    }

    // Puts the real wild cards back. An answer that needs fewer of them was tried before.
    bool accept(const Cards& answer, Cards standIns) {
        Cards real;
        int used = 0;
        for (Card card : answer) real.add(standIns.remove({card}) ? wildCards_[used++] : card);
        if (!standIns.empty() || !beats(wildPlayOf(real, wild_), turn_)) return false;
        found_ = {real, used == real.size() ? real : answer};
        return true;
    }

    WildFace wild_;
    Cards wildCards_, natural_;
    WildPlay turn_;
    std::vector<Play> readings_;
    WildHint found_;
};

WildHint lead(const Cards& hand, const Cards& wildCards) {
    const Cards natural = hand.without(wildCards);
    const Cards cards = natural.empty() ? wildCards.first(1) : lowestGroup(natural);
    return {cards, cards};
}

}  // namespace

WildHint wildHint(const Cards& hand, const Cards& toBeat, WildFace wild) {
    const WildPlay turn = wildPlayOf(toBeat, wild);
    const Cards wildCards = wild.wildAmong(hand);
    if (turn.types == 0) return lead(hand, wildCards);

    const Cards fours = hand.ofEach(Groups(hand).atLeast(4), 4);
    if (turn.is(enumCardTypeSoftBomb) && !fours.empty()) return {fours.first(4), fours.first(4)};

    // Against a hard bomb wild cards only help as a bomb of their own.
    const bool hard = turn.is(enumCardTypeHardBomb) || turn.is(enumCardTypeWildBomb);
    Search search(hand, turn, wild);
    for (int used = 0; used <= (hard ? 0 : std::min(wildCards.size(), 3)); ++used)
        if (search.find(used)) return search.found();

    if (wildCards.size() < 4 || !beats(wildPlayOf(wildCards, wild), turn)) return {};
    Cards read;
    for (Card card : wildCards) read.add(standIn(face(card)));
    return {wildCards, read};
}

}  // namespace GAME_LOGIC_LAIZIDOUDIZHU
