/*
 * Keeps an exact 64-bit amount beside the slider's float position. A finger's share passes through
 * slideTo, which rounds it, to setAmount, which clamps it, moves the thumb and reports it.
 */
#include "AmountSlider.h"

#include <algorithm>
#include <cmath>

using namespace engine;

AmountSlider* AmountSlider::create(const std::string& pictures) {
    return make<AmountSlider>(pictures + "Track.png", pictures + "Progress.png", pictures + "Thumb.png");
}

// The present amount isn't clamped to the new ends until the next setAmount.
void AmountSlider::setSpan(std::int64_t least, std::int64_t most, std::int64_t step) {
    least_ = least;
    most_ = std::max(least, most);
    step_ = step;
}

void AmountSlider::setAmount(std::int64_t amount) {
    amount_ = std::clamp(amount, least_, most_);
    // With least as a long double the subtraction can't overflow, even for ends far apart.
    const long double least = least_, span = most_ - least;
    setValue(span > 0 ? static_cast<float>((amount_ - least) / span) : 0);
    // Called even when the amount is the same as before.
    if (changed) changed(amount_);
}

void AmountSlider::slideTo(float share) {
    const long double least = least_, most = most_;
    long double amount = std::trunc(least + share * (most - least));
    // Multiples count from zero, not from the least amount, and round up. From 10 to 95 with a
    // step of 20, half the way is 52 and gives 60; the far end gives 100 and is held to 95.
    if (step_ > 0) amount = std::ceil(amount / step_) * step_;
    setAmount(amount >= most ? most_ : static_cast<std::int64_t>(amount));
}
