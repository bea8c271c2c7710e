#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "BackpackPage.h"
#include "FittedLabel.h"

// A screen of the safe: on a panel some rows of a caption and a field, and below
// a line the hints.
class SafeBoxPage : public BackpackPage {
public:
    static constexpr engine::Color ink{39, 145, 182};  // of its texts

    bool init(std::string_view stepBack, float panelHeight);

protected:
    // Rows count from 0 at the top. Each of these tells where the row's value goes.
    engine::Point addCaption(int row, std::string_view picture);
    engine::Point addField(int row, std::string_view captionPicture);
    FittedLabel* addAmount(engine::Point place, engine::Color color);

    // A line under so many rows; tells its height.
    float addDivider(int rows);
    void addHints(const std::vector<std::string>& lines, float top);
};
