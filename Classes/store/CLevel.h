#pragma once

// Players rise by experience, up to level 30.
namespace CLevel {

struct LevelInfo {
    int level = 1;
    int experience = 0;  // gathered within the level
    int needed = 0;      // for the whole step; 0 at the last level
};

LevelInfo GetLevel(int experience);

}  // namespace CLevel
