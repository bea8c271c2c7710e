#pragma once

#include <functional>

#include "FittedLabel.h"
#include "engine/Menu.h"

// A number between a minus and a plus, which grey at the ends of its range. It
// stands with its centre at its position.
class Stepper : public engine::Node {
public:
    // Counts from one step up to as many as `most` holds; the first step is there
    // even when `most` is less.
    static Stepper* create(int step, int most);
    bool init(int step, int most);

    int value() const { return value_; }
    std::function<void()> changed;

private:
    void setValue(int value);

    int step_ = 1, most_ = 1, value_ = 1;
    engine::Ref<FittedLabel> number_;
    engine::Ref<engine::MenuItem> minus_, plus_;
};
