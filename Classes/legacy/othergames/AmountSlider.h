#pragma once

#include <cstdint>
#include <functional>

#include "CControlGamutSlider.h"

// A slider over an amount of chips. The amount is exact, however large; only a finger is rough.
class AmountSlider : public CControlGamutSlider {
public:
    // The pictures are the prefix and "Track.png", "Progress.png", "Thumb.png".
    static AmountSlider* create(const std::string& pictures);

    // A finger chooses multiples of the step, or an end; a step of 0 allows
    // everything. Where the ends cross, the least one holds.
    void setSpan(std::int64_t least, std::int64_t most, std::int64_t step = 0);
    void setAmount(std::int64_t amount);
    std::int64_t amount() const { return amount_; }
    // Chooses as a finger at this share of the way would.
    void slideTo(float share);

    std::function<void(std::int64_t amount)> changed;

    void ccTouchMoved(const engine::Touch& touch) override { slideTo(valueAt(touch.location)); }

private:
    std::int64_t least_ = 0, most_ = 0, step_ = 0, amount_ = 0;
};
