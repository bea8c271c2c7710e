/*
 * Sorts quick clicks into first ones, second ones and ones that are heard again. A press is judged
 * against what the last touch left behind, so press() must come before hear() and isMeant(), and
 * release() or cancel() must close each touch.
 */
#include "Clicks.h"

#include <cmath>

#include "engine/Director.h"
#include "engine/Services.h"

namespace engine {
namespace {

bool isNear(Point one, Point other) {
    constexpr float reach = 20;
    return std::hypot(one.x - other.x, one.y - other.y) < reach;
}

}  // namespace

void Clicks::press(Point place) {
    isOneOfMany_ = isSecond(place);
    const bool isSoon = clock::now() < heard_ + patience;
    // A window that turns keeps its middle, and the mouse its place.
    const Point turn = Rect{{}, Director::shared().windowSize()}.center() - Rect{{}, heardIn_}.center();
    // After a turn from 640x1136 to 1136x640 the middle moves by (248, -248), so a press at (568,
    // 320) is compared as (320, 568).
    isSlowSecond_ = isSoon && firstButton_ && isNear(place - turn, heardAt_);
    isHeldBack_ = (isSoon && isOneOfMany_) || (isSlowSecond_ && takesNoSlowSecond_);
    from_ = to_ = place;
    window_ = Director::shared().windowSize();
}

bool Clicks::isSecond(Point place) const {
    if (mayRepeat_ || clock::now() >= ended_ + doubleClick) return false;
    // In a window that has just turned nobody can have aimed anew.
    return window_ != Director::shared().windowSize() || (isNear(place, from_) && isNear(place, to_));
}

bool Clicks::isSlideTo(Point place) const { return !isNear(place, from_); }

void Clicks::hear() {
    isHeldBack_ = takesNoSlowSecond_ = false;
    heardAt_ = from_;
    heardIn_ = window_;
    if (!isOneOfMany_) firstButton_.reset();
    mayRepeat_ = !firstButton_;
}

void Clicks::release(Point place) {
    ended_ = clock::now();
    // A held back click doesn't renew this time, or steady clicking would never outlast the
    // patience.
    if (!isHeldBack_) heard_ = ended_;
    cancel(place);
}

void Clicks::cancel(Point place) {
    isHeldBack_ = false;
    to_ = place;
}

bool Clicks::isMeant(Node& button) {
    if (!isOneOfMany_ || !firstButton_) firstButton_ = &button;
    return *firstButton_ == &button;
}

}  // namespace engine
