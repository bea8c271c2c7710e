#include "CLevel.h"

#include <array>

namespace {

// What each level from 1 on takes to reach the next one.
constexpr std::array steps = {25,    86,    200,   380,   650,   1030,  1550,  2230,   3100,  4200,
                              5600,  7250,  9100,  11500, 15100, 17300, 20900, 25060,  29830, 35230,
                              41330, 48180, 55860, 64410, 73920, 84450, 96070, 108800, 122900};

}  // namespace

CLevel::LevelInfo CLevel::GetLevel(int experience) {
    int level = 1;
    for (const int step : steps) {
        if (experience < step) return {level, experience, step};
        experience -= step;
        ++level;
    }
    return {level, 0, 0};
}
