/*
 * Adds to the engine's slider a narrower span that a finger may choose from, and a thumb that
 * shows its state. The limits act while the finger moves.
 */
#include "CControlGamutSlider.h"

#include <algorithm>

using namespace engine;

CControlGamutSlider* CControlGamutSlider::create(std::string_view background, std::string_view progress,
                                                 std::string_view thumb) {
    return make<CControlGamutSlider>(background, progress, thumb);
}

// Also opens the allowed span down to the new end. From 0 to 1, a least value of 5 moves the other
// end to 6.
void CControlGamutSlider::setMinimumValue(float least) {
    least_ = leastAllowed_ = least;
    if (least >= most_) most_ = mostAllowed_ = least + 1;
    applyRange();
}

void CControlGamutSlider::setMaximumValue(float most) {
    most_ = mostAllowed_ = most;
    if (most <= least_) least_ = leastAllowed_ = most - 1;
    applyRange();
}

void CControlGamutSlider::applyRange() {
    // The range goes first, so that the value is set again under the new ends.
    setRange(least_, most_);
    setValue(value());
}

void CControlGamutSlider::setEnabled(bool enabled) {
    enabled_ = enabled;
    thumb()->setOpacity(enabled ? 255 : 128);
}

bool CControlGamutSlider::ccTouchBegan(const Touch& touch) {
    if (!enabled_ || !Slider::ccTouchBegan(touch)) return false;
    thumb()->setColor({166, 166, 166});
    return true;
}

void CControlGamutSlider::ccTouchMoved(const Touch& touch) {
    // With 0.2 to 0.6 allowed, a finger at 0.9 gives 0.6. Should the limits cross, the lower one
    // wins.
    setValue(std::max(leastAllowed_, std::min(valueAt(touch.location), mostAllowed_)));
}

void CControlGamutSlider::ccTouchEnded(const Touch&) { thumb()->setColor(white); }
