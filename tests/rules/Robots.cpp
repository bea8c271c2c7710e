/*
 * Lets three robots play 300 dealt hands to the end and expects no move against the rules.
 */
#include <gtest/gtest.h>

#include "RobotTable.h"

TEST(Robots, PlayWholeHandsByTheRules) {
    int hands = 0;
    for (int seed = 1; hands < 300; ++seed) {
        auto table = RobotTable::deal(seed);
        if (!table) continue;
        ++hands;
        const auto result = table->play();
        EXPECT_EQ(result.fault, "") << "deal " << seed;
    }
}
