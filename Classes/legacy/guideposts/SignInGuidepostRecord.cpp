/*
 * Keeps a table of points in memory and carries it to and from a text file of whole numbers.
 * Choosing a map empties the table before reading, so a map whose file can't be read has its
 * points at (0, 0). Reading and writing must go through the table in the same order, post by post
 * and class by class, since the file labels neither.
 */
#include "SignInGuidepostRecord.h"

#include <algorithm>
#include <string_view>

#include "Format.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "leadingNumber.h"

using namespace engine;

namespace {

// A search that finds nothing gives npos, which min() turns into the whole rest of the text.
void skip(std::string_view& text, std::size_t count) { text.remove_prefix(std::min(count, text.size())); }
void skipBlanks(std::string_view& text) { skip(text, text.find_first_not_of(" \t\r\n")); }

// Takes the next value off the text; 0 for one that is no number. A comma ends a
// value, and so does the end of a line, which is written without one.
float takeValue(std::string_view& text) {
    // With "312,480" and a line break, the first call gives 312 and drops the comma; the second
    // gives 480 and drops the break.
    skipBlanks(text);
    const int value = leadingNumber<int>(text);
    skip(text, text.find_first_of(",\n"));
    skipBlanks(text);
    if (text.starts_with(',')) skip(text, 1);
    return static_cast<float>(value);
}

}  // namespace

void SignInGuidepostRecord::reloadByMapType(ESignInMapType map) {
    points_ = {};
    map_ = map;
    loadRecord();
}

std::string SignInGuidepostRecord::getMapName() const {
    const int number = map_ == ESignInMapType::second ? 2 : map_ == ESignInMapType::third ? 3 : 1;
    return format("SignInGuidePostCFG%02d.txt", number);
}

Point SignInGuidepostRecord::getPoint(std::size_t post, std::size_t screenClass) const {
    return post < posts && screenClass < screenClasses ? points_[post][screenClass] : Point{};
}

void SignInGuidepostRecord::modifyPoint(Point point, std::size_t post, std::size_t screenClass) {
    if (post < posts && screenClass < screenClasses) points_[post][screenClass] = point;
}

bool SignInGuidepostRecord::loadRecord() {
    const auto file = files::read(files::writableFolder() + getMapName());
    if (!file) return false;
    std::string_view text = *file;
    for (auto& post : points_) {
        // Braces fix the order, x before y. A text that ends early gives 0 for the rest.
        for (Point& point : post) point = {takeValue(text), takeValue(text)};
    }
    return true;
}

bool SignInGuidepostRecord::saveConfigurationToFile() const {
    std::string text;
    for (const auto& post : points_) {
        // Only the first post finds the text empty, so line breaks stand between posts and not at
        // either end.
        std::string_view separator = text.empty() ? "" : "\n";
        for (const Point& point : post) {
            // Fractions are cut off: 312.7 is written as 312.
            text += format("%s%d,%d", separator, static_cast<long long>(point.x),
                           static_cast<long long>(point.y));
            separator = ", ";
        }
    }
    return files::write(files::writableFolder() + getMapName(), text);
}

bool SignInGuidepostRecord::saveTestDataToFile() {
    const Size window = Director::shared().windowSize();
    const auto below = [](float most) {
        return static_cast<float>(chance::number(0, static_cast<int>(most) - 1));
    };
    // Only this class changes; the points of the other four are written as they stand.
    for (auto& post : points_) post[resType] = {below(window.width), below(window.height)};
    return saveConfigurationToFile();
}
