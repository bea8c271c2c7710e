#pragma once

#include <array>
#include <cstddef>
#include <string>

#include "engine/Geometry.h"

enum class ESignInMapType { first = 0, second = 1, third = 2, none = 3 };

// Where the hundred guideposts of a sign-in map stand, for each of the five
// classes of screen. Its file, in the writable folder, has a line for each post:
//
//     0,0, 0,0, 0,0, 0,0, 312,480
class SignInGuidepostRecord {
public:
    static constexpr std::size_t screenClasses = 5;
    static constexpr std::size_t resType = 4;  // the class of this edition's screen
    static constexpr std::size_t pointCount() { return posts; }

    explicit SignInGuidepostRecord(ESignInMapType map) { reloadByMapType(map); }
    void reloadByMapType(ESignInMapType map);
    std::string getMapName() const;

    // Outside the table there is only (0, 0), and nothing to change.
    engine::Point getPoint(std::size_t post, std::size_t screenClass) const;
    void modifyPoint(engine::Point point, std::size_t post, std::size_t screenClass);

    // False when the file can't be read, or written; the old one then stays whole.
    bool loadRecord();
    bool saveConfigurationToFile() const;
    // Scatters the posts over the window first.
    bool saveTestDataToFile();

private:
    static constexpr std::size_t posts = 100;

    ESignInMapType map_ = ESignInMapType::none;
    std::array<std::array<engine::Point, screenClasses>, posts> points_{};
};
