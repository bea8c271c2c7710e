/*
 * Asks robots for single decisions in small fixed situations and lets them play whole hands.
 * answer() seats three text hands with the landlord in seat 0, shows one robot the play on the
 * table and returns its reply as text, where an empty text is a pass. Hands are written in turn
 * order but stored by seat number. The peasant called after moves right behind the landlord, and
 * the one called before moves just ahead of it.
 */
#include <gtest/gtest.h>

#include "RobotTable.h"

using Rules = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;

namespace {

// The turn goes from the landlord to `after`, to `before` and back.
struct Hands {
    const char *landlord, *after, *before;
};

enum Seat { landlord = 0, before = 1, after = 2 };

// Without a turn, the seat leads.
std::string answer(const Hands& hands, Seat seat, const char* turn = "", Seat turnSeat = landlord) {
    // Each hand is read by its own cards() call, which starts at spades again, so one card can lie
    // in two hands. The answers are compared as text, without suits.
    RobotTable table({cards(hands.landlord), cards(hands.before), cards(hands.after)}, landlord);
    const Bytes play = table.answer(seat, cards(turn), turnSeat);
    return text(play.data(), size(play));
}

}  // namespace

TEST(Robots, PlayWholeHandsByTheRules) {
    int hands = 0;
    // Deals in which all three pass don't count, so the seed can run past 300; the message names
    // it so that the deal can be repeated.
    for (int seed = 1; hands < 300; ++seed) {
        auto table = RobotTable::deal(seed);
        if (!table) continue;
        ++hands;
        const auto result = table->play();
        EXPECT_EQ(result.fault, "") << "deal " << seed;
    }
}

TEST(Robots, BidByHighCardsAndStrength) {
    // A bid of 0 is a pass, as for the fourth hand, which doesn't go above a standing 2.
    const struct {
        const char *hand, *bottom;
        int highest, bid;
    } cases[] = {
        {"Xx22AKQJ987755554", "346", 0, 3}, {"2AKQJT99887766443", "335", 0, 0},
        {"22AKQJT9876543345", "678", 0, 2}, {"22AKQJ98765433678", "9TJ", 2, 0},
        {"22AKKQQT998876643", "345", 0, 2},
    };
    for (const auto& [hand, bottom, highest, bid] : cases) {
        Rules robot;
        // Read in one go, so that a bottom card whose face is also in the hand gets the next suit
        // and doesn't repeat a card.
        const Bytes dealt = cards(hand), all = cards(std::string(hand) + bottom);
        robot.SetUserCard(1, dealt.data(), size(dealt));
        robot.SetLandScoreCardData(all.data(), size(all));
        robot.SetLandScoreCardData(dealt.data(), size(dealt));  // too few to judge
        EXPECT_EQ(robot.LandScore(1, static_cast<signed char>(highest)), bid) << hand;
    }
}

TEST(Robots, LeadFourWithTwoToBeLeftWithOneCard) {
    // The four fours take the queen and a three along: six of seven cards go, and one three stays.
    EXPECT_EQ(answer({"2AKKT9875", "JJT9866", "Q444433"}, before), "Q44443");
}

TEST(Robots, OpenAsTheLandlord) {
    const char* many = "QQJJTT9987665433";
    EXPECT_EQ(answer({"Xx85", "T", "2AK99"}, landlord), "8");
    EXPECT_EQ(answer({"QJT983", many, "AKQJT98"}, landlord), "QJT98");
    // Nothing beats both jokers, so the three can go out on the next lead.
    EXPECT_EQ(answer({"Xx3", many, many}, landlord), "Xx");
    EXPECT_EQ(answer({"22964", many, many}, landlord), "4");
}

TEST(Robots, FollowAsTheLandlord) {
    EXPECT_EQ(answer({"JJ7777", "AQ9863", "AKQ543"}, landlord, "99", after), "7777");  // nobody can stop it
    // Here the eights could beat the sevens, so the bomb is held back.
    EXPECT_EQ(answer({"JJ7777", "AQ9863", "AK8888"}, landlord, "99", after), "JJ");
    EXPECT_EQ(answer({"22AKQ98754", "KQJT9765", "2AJT865433"}, landlord, "Q", after), "K");
    EXPECT_EQ(answer({"XAKQ98754", "KQJT9765", "2AJT865433"}, landlord, "A", after), "X");
    // Neither T8 nor AK beats an ace, so the seven can go out next. Played first, the seven would
    // lose to a ten.
    EXPECT_EQ(answer({"A7", "T8", "AK"}, landlord, "3", after), "A");
}

TEST(Robots, OpenAsThePeasantAfterTheLandlord) {
    // The landlord's last card can't answer a pair.
    EXPECT_EQ(answer({"8", "JJ664", "QT9976543"}, after), "66");
    // The partner moves next and can go out with its nine on a five.
    EXPECT_EQ(answer({"AAKKQJ97", "KJ8755", "9"}, after), "5");
    EXPECT_EQ(answer({"AAKKQJ97", "XxK4", "AQ98"}, after), "K");
    EXPECT_EQ(answer({"9", "883", "AQ98"}, after), "88");
}

// The landlord moves next with only a nine, which can't beat the king.
TEST(Robots, OpenAsThePeasantBeforeTheLandlord) { EXPECT_EQ(answer({"9", "AQ98", "KJ83"}, before), "K"); }

TEST(Robots, FollowAsThePeasantAfterTheLandlord) {
    EXPECT_EQ(answer({"AAKKQJ97", "AKQJ99", "88"}, after, "66", before), "");
    EXPECT_EQ(answer({"AAKKQJ97", "KQ99997543", "8"}, after, "4", landlord), "9999");
    EXPECT_EQ(answer({"2AAKKQJ97", "AAJT8643", "KQ987"}, after, "44", before), "");
    // The landlord's 53 can't beat the ten, so the trick is left to the partner.
    EXPECT_EQ(answer({"53", "23", "Q4"}, after, "T", before), "");
    EXPECT_EQ(answer({"6", "KK43", "55"}, after, "77", landlord), "KK");
}

TEST(Robots, FollowAsThePeasantBeforeTheLandlord) {
    EXPECT_EQ(answer({"QQJJ9966", "KQJ98", "999977"}, before, "66", landlord), "77");
    EXPECT_EQ(answer({"KKQQ9JJ6", "2A987", "KT3QQJJ"}, before, "8", landlord), "T");
    EXPECT_EQ(answer({"AKKQQJJ6", "2A987", "2T3QQJJ"}, before, "8", landlord), "T");
    // Above the landlord's best pair, as low as can be when that isn't possible
    EXPECT_EQ(answer({"KKQ3", "QT98765", "AAKKJJ876"}, before, "55", landlord), "KK");
    // This hand has no pair to match the landlord's kings, so 88 is enough, its lowest pair above
    // 55.
    EXPECT_EQ(answer({"KKQ3", "JT98765", "QQ99887643"}, before, "55", landlord), "88");
    // The partner can go out, unless the landlord can as well
    EXPECT_EQ(answer({"TT8", "99", "KKQJT98743"}, before, "88", after), "");
    // JJ on 88 would empty the landlord's hand, while TT in the case before would leave it an
    // eight. So here the peasant steps in with the kings.
    EXPECT_EQ(answer({"JJ", "99", "KKQJT98743"}, before, "88", after), "KK");
}
