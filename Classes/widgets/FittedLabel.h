#pragma once

#include <string_view>

#include "engine/Label.h"

// A text in a box that is never cut: one that is too long is written smaller.
// It stands in the middle of the box's height.
class FittedLabel : public engine::Label {
public:
    static FittedLabel* create(std::string_view text, float fontSize, engine::Size box,
                               engine::Align align = engine::Align::Center);
    bool init(std::string_view text, float fontSize, engine::Size box, engine::Align align);

    void setText(std::string_view text);

private:
    float fontSize_ = 0;
    engine::Size box_;
    engine::Align align_ = engine::Align::Center;
};
