#pragma once

#include "engine/Controls.h"

// A slider whose finger can be held to a part of its range. The thumb is grey
// under the finger, and faint while the slider is disabled.
class CControlGamutSlider : public engine::Slider {
public:
    static CControlGamutSlider* create(std::string_view background, std::string_view progress,
                                       std::string_view thumb);

    // The range, 0 to 1 at first. An end that reaches the other one pushes it on by 1.
    void setMinimumValue(float least);
    void setMaximumValue(float most);
    float getMinimumValue() const { return least_; }
    float getMaximumValue() const { return most_; }

    // What a finger may choose; setting an end of the range allows all up to it.
    void setMinimumAllowedValue(float least) { leastAllowed_ = least; }
    void setMaximumAllowedValue(float most) { mostAllowed_ = most; }
    float getMinimumAllowedValue() const { return leastAllowed_; }
    float getMaximumAllowedValue() const { return mostAllowed_; }

    void setEnabled(bool enabled);

    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;

private:
    void applyRange();

    float least_ = 0, most_ = 1;
    float leastAllowed_ = 0, mostAllowed_ = 1;
    bool enabled_ = true;
};
