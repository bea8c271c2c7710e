/*
 * Checks CLevel::GetLevel on both sides of its thresholds: 24 points are still level 1, 25 start
 * level 2 with nothing gathered, and from level 30 on both progress numbers are 0.
 */
#include "CLevel.h"

TEST(Level, RisesWithExperience) {
    const struct {
        int experience, level, gathered, needed;
    } cases[] = {
        {-5, 1, -5, 25},     {0, 1, 0, 25},         {24, 1, 24, 25},
        {25, 2, 0, 86},      {111, 3, 0, 200},      {886'240, 29, 122'899, 122'900},
        {886'241, 30, 0, 0}, {INT32_MAX, 30, 0, 0},
    };
    for (const auto& [experience, level, gathered, needed] : cases) {
        const auto info = CLevel::GetLevel(experience);
        EXPECT_EQ(info.level, level) << experience;
        EXPECT_EQ(info.experience, gathered) << experience;
        EXPECT_EQ(info.needed, needed) << experience;
    }
}
