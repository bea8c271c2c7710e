/*
 * Compares hints with an exhaustive search in random situations. compareHints deals a hand, draws
 * a legal play from the remaining cards with randomPlay and asks the rules for a hint. A hint has
 * to beat the play and come from the hand; when there is none, anyPlay goes through the choices of
 * cards to show that nothing was missed. Classic and Wild offer the same methods, so the templates
 * work with either. The random choices share one generator, so the order of the calls decides what
 * gets tested.
 */
#include <gtest/gtest.h>

#include <random>

#include "DouDiZhuGameLogic.h"
#include "LaiZiDouDiZhuGameLogic.h"
#include "Notation.h"

// Hints against a plain search through every set of cards that a hand could play.

namespace {

// The fixed seed makes a failing situation come up again in the next run.
std::mt19937 chance(7);

// Both ends are included.
int pick(int from, int to) { return std::uniform_int_distribution(from, to)(chance); }

struct Classic {
    bool beats(const Bytes& next, const Bytes& first) const {
        return GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::CompareCard(first.data(), next.data(), size(first),
                                                                    size(next));
    }
    bool legal(const Bytes& play) const {
        return GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::GetCardType(play.data(), size(play)) != 0;
    }
    // An empty result is a pass; the count alone tells it, so the returned flag is not needed.
    Bytes hint(const Bytes& hand, const Bytes& turn) const {
        GAME_LOGIC_DOUDIZHU::tagOutCardResult result;
        GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::SearchOutCard(hand.data(), size(hand), turn.data(),
                                                               size(turn), result);
        return {result.cbResultCard.begin(), result.cbResultCard.begin() + result.cbCardCount};
    }
    bool isWild(signed char) const { return false; }
};

struct Wild {
    GAME_LOGIC_LAIZIDOUDIZHU::CLaiZiDouDiZhuGameLogic rules;

    // Faces 1 to 13, so a joker is not chosen. A new object is made for each hand, and the wild
    // face changes with it.
    Wild() { rules.m_cbLaiZiCard = static_cast<signed char>(pick(1, 13)); }
    bool beats(const Bytes& next, const Bytes& first) const {
        return rules.CompareCard(first.data(), next.data(), size(first), size(next));
    }
    bool legal(const Bytes& play) const { return rules.GetCardType(play.data(), size(play)) != 0; }
    Bytes hint(const Bytes& hand, const Bytes& turn) const {
        GAME_LOGIC_LAIZIDOUDIZHU::tagOutCardResult result;
        // The call also writes how the wild cards are read; only the cards themselves matter here.
        Bytes read(20);
        rules.SearchOutCard(hand.data(), size(hand), turn.data(), size(turn), result, read.data());
        return {result.cbResultCard.begin(), result.cbResultCard.begin() + result.cbCardCount};
    }
    bool isWild(signed char card) const { return rules.IsLaiZiCard(card); }
};

// Moves a card of this value, or now and then a wild card in its place, from the pool to the play.
template <typename Rules>
void take(const Rules& rules, Bytes& pool, int value, Bytes& play) {
    // One try in four asks for a wild card; if the pool has none, a card of the value is taken
    // instead.
    const bool wild = pick(0, 3) == 0;
    auto found =
        std::find_if(pool.begin(), pool.end(), [&](signed char card) { return wild && rules.isWild(card); });
    if (found == pool.end())
        found = std::find_if(pool.begin(), pool.end(),
                             [&](signed char card) { return rules::value(card) == value; });
    // With neither in the pool, the play stays a card short, and legal() in randomPlay decides
    // whether it can still be used.
    if (found == pool.end()) return;
    play.push_back(*found);
    pool.erase(found);
}

// Neighbouring groups with wings from the pool: every type of play comes up.
template <typename Rules>
Bytes randomPlay(const Rules& rules, const Bytes& cards) {
    for (;;) {
        Bytes pool = cards, play;
        const int group = pick(1, 4), length = pick(0, 1) ? 1 : pick(2, 6), wing = pick(0, 2);
        // Values go from 3 to 17, with the ace at 14, the two at 15 and the jokers above. A run
        // ends at the ace at most and can't go below 3: length 6 with top 8 covers 8 down to 3.
        const int top = pick(length + 2, length > 1 ? 14 : 17);
        for (int v = top; v > top - length; --v)
            for (int i = 0; i < group; ++i) take(rules, pool, v, play);
        // One wing for each group of a run, but two for a lone four, as max(1, 4 - 2) is 2.
        for (int i = 0; group >= 3 && i < std::max(length, group - 2); ++i)
            for (int v = pick(3, 15), n = 0; n < wing; ++n) take(rules, pool, v, play);
        // Six groups of four with six paired wings would be 36 cards, so plays above 20 are
        // dropped before the rules see them.
        if (play.size() <= 20) std::sort(play.begin(), play.end(), rules::ranksBefore);
        if (play.size() <= 20 && rules.legal(play)) return play;
    }
}

// Suits don't matter, so it is enough to choose how many cards of each value to play.
template <typename Accept>
bool anyPlay(const Bytes& hand, size_t place, Bytes& play, size_t most, const Accept& accept) {
    if (accept(play)) return true;
    if (play.size() >= most) return false;
    for (size_t next = place; next < hand.size(); ++next) {
        // Equal values lie side by side in the sorted hand, and only the first of them is tried at
        // each level. From 5433, a single three comes up once, and the pair is found one level
        // deeper.
        const bool repeated = next > place && rules::value(hand[next]) == rules::value(hand[next - 1]);
        if (repeated) continue;
        play.push_back(hand[next]);
        const bool found = anyPlay(hand, next + 1, play, most, accept);
        // Undone even after a success, so accept has to copy a play that it wants to keep.
        play.pop_back();
        if (found) return true;
    }
    return false;
}

template <typename Rules>
void compareHints(int hands, int smallest, int largest) {
    int passes = 0;
    for (int i = 0; i < hands; ++i) {
        const Rules rules;
        Bytes deck(54);
        GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::RandCardList(deck.data(), 54, 1000 * i);
        std::shuffle(deck.begin(), deck.end(), chance);
        const int count = pick(smallest, largest);
        Bytes hand(deck.begin(), deck.begin() + count);
        // anyPlay relies on equal values lying together.
        std::sort(hand.begin(), hand.end(), rules::ranksBefore);
        // Drawn from the cards outside the hand, so the two share no card.
        const Bytes turn = randomPlay(rules, Bytes(deck.begin() + count, deck.end()));

        const Bytes answer = rules.hint(hand, turn);
        const std::string situation = text(hand.data(), count) + " to " + text(turn.data(), size(turn));
        if (!answer.empty()) {
            Bytes rest = hand;
            EXPECT_TRUE(rules.beats(answer, turn)) << situation << ": " << text(answer.data(), size(answer));
            EXPECT_TRUE(GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic::RemoveCard(answer.data(), size(answer),
                                                                            rest.data(), size(rest)));
            continue;
        }
        ++passes;
        Bytes missed;
        const auto accept = [&](const Bytes& play) {
            // Besides plays of the same size, only four alike or the two jokers can win, so other
            // sizes need no comparison.
            const bool rightSize = play.size() == turn.size() || play.size() == 4 || play.size() == 2;
            // Keeps the winning play for the message; the copy isn't empty, so the last condition
            // holds and doesn't change the outcome.
            return rightSize && rules.beats(play, turn) && !(missed = play).empty();
        };
        Bytes play;
        // The limit is at least four, so that bombs are tried against a single card too.
        EXPECT_FALSE(anyPlay(hand, 0, play, std::max<size_t>(turn.size(), 4), accept))
            << situation << ": " << text(missed.data(), size(missed));
    }
    // Both outcomes have to come up often enough to be tested: of 2000 hands, more than 100 but
    // not all must be passes.
    EXPECT_GT(passes, hands / 20);
    EXPECT_LT(passes, hands);
}

}  // namespace

TEST(Hints, AreLegalAndMissNothing) { compareHints<Classic>(2000, 1, 20); }

TEST(WildHints, AreLegalAndMissNothing) { compareHints<Wild>(800, 1, 14); }
