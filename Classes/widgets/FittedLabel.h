#pragma once

#include <string>
#include <string_view>

#include "engine/Label.h"

// A text that stays within its box: one that is too long is written smaller, and
// one that is much too long ends in dots. It stands in the middle of the box's height.
class FittedLabel : public engine::Label {
public:
    static FittedLabel* create(std::string_view text, float fontSize, engine::Size box,
                               engine::Align align = engine::Align::Center,
                               std::string_view font = "Arial Bold");
    bool init(std::string_view text, float fontSize, engine::Size box, engine::Align align,
              std::string_view font);

    void setText(std::string_view text);

private:
    std::string font_;
    float fontSize_ = 0;
    engine::Size box_;
    engine::Align align_ = engine::Align::Center;
};
