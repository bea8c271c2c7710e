#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "CellList.h"

// One line of any leaderboard: the place, the player's name, and his value behind
// the icon of its unit.
class RankRow : public engine::TableCell {
public:
    // Where the columns of a list begin. Name and value run up to what follows them.
    struct Look {
        engine::Size size;
        float placeX, nameLeft, iconX;
        std::string_view separator;
    };
    struct Entry {
        int place;
        std::string name;
        engine::Color nameColor;
        std::string_view icon;
        std::string value;
    };

    // A list of such rows, in its place.
    static CellList* makeList(engine::Rect area, const Look& look, std::function<Entry(int index)> entryAt);

    // A crown for the first three places, else the number.
    static constexpr int crownedPlaces = 3;
    static engine::Node* makePlace(int place);

private:
    void fill(const Look& look, const Entry& entry);
};
