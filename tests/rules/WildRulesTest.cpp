/*
 * Checks the rules with wild cards: the sort order, the ways to read a play, which play beats
 * which, what wild cards stand for, and hints. One play can have several types, so GetCardType
 * gives a mask of them, and ChangeCard turns a mask and the cards into the cards that are meant.
 * It writes to a buffer of 20 zero bytes, which untilZero reads up to the first zero. Each test
 * gets a new fixture, so it may change the wild face without touching the others.
 */
#include <gtest/gtest.h>

#include "LaiZiDouDiZhuGameLogic.h"
#include "Notation.h"

using namespace GAME_LOGIC_LAIZIDOUDIZHU;

// The fives are wild, except where a test says otherwise.
class WildRules : public testing::Test {
protected:
    WildRules() { rules.m_cbLaiZiCard = 5; }

    int typesOf(std::string_view play) const {
        return rules.GetCardType(cards(play).data(), size(cards(play)));
    }

    // The arguments are swapped for CompareCard, which takes the play to beat first.
    bool beats(std::string_view next, std::string_view first) const {
        const Bytes a = cards(first), b = cards(next);
        return rules.CompareCard(a.data(), b.data(), size(a), size(b));
    }

    std::string read(std::string_view play, int mask) const {
        Bytes out(20, 0);
        rules.ChangeCard(mask, cards(play).data(), size(cards(play)), out.data());
        return untilZero(out);
    }

    std::string readOn(std::string_view play, std::string_view first) const {
        const Bytes next = cards(play), toBeat = cards(first);
        Bytes out(20, 0);
        // The play to beat helps to choose between several readings of the answer.
        rules.ChangeCard(typesOf(play), next.data(), size(next), out.data(), toBeat.data(), size(toBeat));
        return untilZero(out);
    }

    // The cards, then what they stand for.
    std::string hint(std::string_view hand, std::string_view turn) const {
        const Bytes held = cards(hand), toBeat = cards(turn);
        Bytes out(20, 0);
        tagOutCardResult result;
        const bool found =
            rules.SearchOutCard(held.data(), size(held), toBeat.data(), size(toBeat), result, out.data());
        EXPECT_EQ(found, result.cbCardCount > 0);
        // A pass comes out as a lone space, because both parts are empty.
        return text(result.cbResultCard.data(), result.cbCardCount) + " " + untilZero(out);
    }

    CLaiZiDouDiZhuGameLogic rules;

private:
    static std::string untilZero(const Bytes& bytes) {
        return text(bytes.data(), static_cast<int>(std::find(bytes.begin(), bytes.end(), 0) - bytes.begin()));
    }
};

TEST_F(WildRules, PutWildCardsFirst) {
    Bytes hand{0x03, 0x15, 0x4E, 0x27, 0x05, 0x01, 0x02, 0x33, 0x13, 0x23, 0x4F, 0x35, 0x0D};
    rules.SortCardListEx(hand.data(), size(hand), enumSortByValue);
    // The wild fives come even before the jokers; among cards of one value, the higher suit is
    // first.
    EXPECT_EQ(hand, (Bytes{0x35, 0x15, 0x05, 0x4F, 0x4E, 0x02, 0x01, 0x0D, 0x27, 0x33, 0x23, 0x13, 0x03}));
    rules.SortCardListEx(hand.data(), size(hand), enumSortByCount);
    // The three fives still lead, although there are four threes.
    EXPECT_EQ(text(hand.data(), size(hand)), "5553333Xx2AK7");
}

TEST_F(WildRules, KnowNoWildJokers) {
    // Faces 14 and 15 are those of the jokers, which stay ordinary cards even when their face is
    // set as the wild one.
    for (int face : {0, 5, 14, 15}) {
        rules.m_cbLaiZiCard = static_cast<signed char>(face);
        EXPECT_FALSE(rules.IsLaiZiCard(0x4E) || rules.IsLaiZiCard(0x4F)) << face;
        EXPECT_EQ(rules.IsLaiZiCard(0x25), face == 5);
    }
    // The loop leaves the wild face at 15, so none of these cards is wild, and two kings with a
    // three are no play.
    EXPECT_EQ(typesOf("KK3"), 0);
}

TEST_F(WildRules, ReadAPlayInEveryWay) {
    // Types are bits: 0x2 is a single, 0x4 a pair, 0x80 a triple with a single wing, 0x800 a bomb
    // with wild cards, 0x1000 one without, 0x2000 four wild cards, 0x4000 both jokers. 5333 gives
    // 0x880, as the five can be the wing or the fourth three. 58743 gives 0: it lacks both six and
    // five between seven and four, and one wild card can't fill two places.
    const std::pair<const char*, int> plays[] = {
        {"5", 0x2},       {"53", 0x4},    {"5X", 0},       {"55", 0x4},        {"Xx", 0x4000},
        {"xX", 0},        {"553", 0x8},   {"555", 0x8},    {"5555", 0x2000},   {"5333", 0x880},
        {"5553", 0x880},  {"5334", 0x80}, {"76543", 0x10}, {"58743", 0},       {"55984", 0},
        {"3333", 0x1000}, {"33334", 0},   {"33344466", 0}, {"33344467", 0x80}, {"777888999JQK", 0},
        {"537", 0},
    };
    for (const auto& [play, types] : plays) EXPECT_EQ(typesOf(play), types) << play;
}

TEST_F(WildRules, RankBombsAboveAllElse) {
    // In rising order: an entry has to beat those before it, but neither itself nor those after
    // it. A natural 3333 beats 5444, although fours are higher than threes.
    const char* rising[] = {"A", "5333", "5444", "3333", "4444", "5555", "Xx"};
    for (size_t low = 0; low < std::size(rising); ++low)
        for (size_t high = 0; high < std::size(rising); ++high)
            EXPECT_EQ(beats(rising[high], rising[low]), high > low) << rising[high] << " on " << rising[low];
}

TEST_F(WildRules, CompareTheStrongestReadings) {
    EXPECT_FALSE(beats("5", "7"));  // alone, a wild card is only itself
    EXPECT_TRUE(beats("5", "4"));
    // The wild card makes a pair of eights, above the sevens but below the nines.
    EXPECT_TRUE(beats("58", "77"));
    EXPECT_FALSE(beats("58", "99"));
    EXPECT_TRUE(beats("5446", "3334"));
    // On the table, the wild card counts as a ten, which makes T9876. The same straight can't beat
    // that, but JT987 can.
    EXPECT_FALSE(beats("T9876", "59876"));
    EXPECT_TRUE(beats("JT987", "59876"));
    EXPECT_FALSE(beats("987654", "87643"));
    EXPECT_FALSE(beats("537", "333"));
}

TEST_F(WildRules, ShowWhatWildCardsStandFor) {
    EXPECT_EQ(read("53", 0x4), "33");
    // With both bits set, the bomb is chosen. With the triple's bit alone, the five becomes the
    // wing and is shown as an ace.
    EXPECT_EQ(read("5333", 0x880), "3333");
    EXPECT_EQ(read("5333", 0x80), "333A");
    EXPECT_EQ(read("59876", 0x10), "98765");
    EXPECT_EQ(read("55", 0x4), "55");
    EXPECT_EQ(read("5555", 0x2000), "");
    // A mask without any type gives the cards back as they are.
    EXPECT_EQ(read("987", 0), "987");
}

TEST_F(WildRules, ReadAnAnswerSoThatItBeatsTheTable) {
    rules.m_cbLaiZiCard = 3;
    // Threes are wild here. 3KK44 can be 444KK or KKK44: on QQQ55 only the second wins, while with
    // nothing to beat the first is taken. 39876 becomes T9876 only where 98765 isn't enough.
    const struct {
        const char *play, *first, *read;
    } cases[] = {
        {"3KK44", "QQQ55", "KKK44"},                                  // not three fours
        {"339988", "777666", "999888"},                               // not three pairs
        {"39876", "98765", "T9876"},    {"39876", "87654", "98765"},  // the first reading will do
        {"3KK44", "", "444KK"},         {"3555", "4446", "5555"},     // a bomb stays one
    };
    for (const auto& [play, first, read] : cases)
        EXPECT_EQ(readOn(play, first), read) << play << " on " << first;
}

TEST_F(WildRules, HintWithAsFewWildCardsAsCanBe) {
    // Natural groups go first: to a six, the lone eight is played and the three sevens stay
    // together. Wild cards fill up what is missing: to QQ, K5 is read as KK, and to 999, Q55 as
    // QQQ. In 99988834 the wings differ because equal single wings make no play here, as 33344466
    // shows above.
    const struct {
        const char *hand, *turn, *answer;
    } cases[] = {
        {"55X2AKQ998777643", "6", "8 8"},
        {"55X2AKQ998777643", "K", "A A"},
        {"55X2AKQ998777643", "2", "X X"},
        {"55X2AKQ998777643", "66", "99 99"},
        {"55X2AKQ998777643", "666", "777 777"},
        {"55X2AKQ998777643", "99", "7775 7777"},
        {"55X2AKQ998777643", "X", "7775 7777"},
        {"55X2AKQ9987776433", "", "33 33"},
        {"55X2AKQ998777643", "4444", " "},
        {"55XKQ987643", "QQ", "K5 KK"},
        {"55XKQ987643", "999", "Q55 QQQ"},
        {"55XKQ987643", "KQJT9", " "},
        {"55553", "AAAA", "5555 5555"},
        {"55553", "Xx", " "},
        {"57777", "5333", "7777 7777"},
        {"53333", "5777", "3333 3333"},
        {"9998884433", "77766643", "99988834 99988834"},
        {"55", "", "5 5"},
        {"AAAA2222", "5555", " "},
        {"Xx2222", "5555", "Xx Xx"},
    };
    for (const auto& [hand, turn, answer] : cases)
        EXPECT_EQ(hint(hand, turn), answer) << hand << " to " << turn;
}
