/*
 * Checks that a set clock runs on with the director's steps, and that seeded random numbers can be
 * repeated.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/Director.h"
#include "engine/Services.h"

using namespace engine;

TEST(Clock, MovesOnWithTheFramesOnceItIsSet) {
    EXPECT_GT(clock::wallTime(), 1'600'000'000) << "the real time until then";
    const double before = clock::now();
    clock::setWallTime(1000);
    for (int i = 0; i < 90; ++i) Director::shared().step(1 / 60.0f);
    EXPECT_NEAR(clock::now() - before, 1.5, 1e-4);
    // 1000 plus 1.5 seconds is cut to whole seconds.
    EXPECT_EQ(clock::wallTime(), 1001);
}

TEST(Chance, RepeatsItselfAfterTheSameSeed) {
    const auto draw = [] {
        chance::seed(7);
        std::vector<int> numbers(1000);
        for (int& number : numbers) number = chance::number(1, 6);
        return numbers;
    };
    const auto numbers = draw();
    EXPECT_EQ(draw(), numbers);
    // A thousand draws must reach both ends, 1 and 6, and nothing beyond.
    EXPECT_EQ(std::set(numbers.begin(), numbers.end()), (std::set{1, 2, 3, 4, 5, 6}));
}
