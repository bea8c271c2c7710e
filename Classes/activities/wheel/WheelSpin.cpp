/*
 * Computes a spin tick by tick so that it ends by a chosen angle. advance() cuts frame time into
 * fixed ticks, and each tick takes one step from the phase at hand. When the braking is done,
 * planApproach() measures the way left and fits in the even ticks that must come before a roll-out
 * of fixed length.
 */
#include "WheelSpin.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float tickSeconds = 0.06f;
constexpr float fullTurn = 360;

constexpr int gentleTicks = 10, acceleratingTicks = 19;
constexpr float brakingLoss = 0.2f, rollingLoss = 0.1f;  // of speed, in a tick
constexpr float evenSpeed = 6;
constexpr float rollOut = 183;  // the way from the even speed to rest: 6.0 + 5.9 + ... + 0.1

constexpr float widestSwing = -20;
constexpr float calmSpeed = 5, calmSwing = 2.5f;

}  // namespace

WheelSpin::WheelSpin(float from, float target, float secondsUntilBraking)
    : target_(target), secondsUntilBraking_(secondsUntilBraking), angle_(std::fmod(from, fullTurn)) {}

void WheelSpin::advance(float seconds) {
    // A frame of 0.15 seconds makes two ticks and leaves 0.03 for the next call.
    for (sinceTick_ += seconds; sinceTick_ >= tickSeconds && !hasStopped(); sinceTick_ -= tickSeconds) tick();
}

float WheelSpin::angle() const {
    return hasStopped() ? angle_ : angle_ - lastStep_ * (1 - sinceTick_ / tickSeconds);
}

void WheelSpin::tick() {
    if (phase_ == Phase::accelerating &&
        static_cast<float>(ticks_ + 1) * tickSeconds > secondsUntilBraking_) {
        phase_ = Phase::braking;
        remaining_ = target_ + fullTurn - angle_;
    }
    lastStep_ = phase_ == Phase::accelerating ? accelerate()
                : phase_ == Phase::braking    ? brake()
                                              : approach();
    angle_ = std::fmod(angle_ + lastStep_, fullTurn);
    swingPointer();
}

float WheelSpin::accelerate() {
    // The count runs on past the last speed-up, because tick() uses it as the clock that starts
    // the braking.
    if (++ticks_ <= acceleratingTicks) {
        speed_ += speed_ * (ticks_ <= gentleTicks ? 0.05f : 0.15f) + static_cast<float>(ticks_) * 0.04f;
    }
    return speed_;
}

float WheelSpin::brake() {
    // Kept in step because planApproach() may overwrite speed_ in this same tick.
    const float step = speed_ -= brakingLoss;
    remaining_ -= step;
    if (remaining_ <= 0) remaining_ += fullTurn;
    if (speed_ <= evenSpeed + brakingLoss) planApproach();
    return step;
}

void WheelSpin::planApproach() {
    phase_ = Phase::approaching;
    speed_ = evenSpeed;
    if (remaining_ <= rollOut) remaining_ += fullTurn;
    const float evenWay = remaining_ - rollOut;
    // With 200 degrees left, evenWay is 17: two even ticks and a remainder of 5.
    evenTicks_ = static_cast<int>(evenWay / evenSpeed);
    remainder_ = evenWay - static_cast<float>(evenTicks_) * evenSpeed;
}

float WheelSpin::approach() {
    // Counting through zero makes one even tick more than planned. It is the 6.0 that rollOut
    // starts with, so the slowing begins at 5.9.
    if (evenTicks_ >= 0) {
        --evenTicks_;
        return speed_;
    }
    const float before = speed_;
    speed_ -= rollingLoss;
    if (speed_ <= 0) phase_ = Phase::stopped;
    return speed_ < remainder_ && remainder_ < before ? remainder_ : std::max(speed_, 0.0f);
}

void WheelSpin::swingPointer() {
    swing_ = std::clamp(swing_ + (swingsDown_ ? -speed_ : speed_), widestSwing, 0.0f);
    if (swing_ == widestSwing) swingsDown_ = false;
    if (swing_ == 0) swingsDown_ = true;
    // Not while accelerating, as the slow start would hold the tip at rest.
    if (phase_ != Phase::accelerating && speed_ <= calmSpeed && std::abs(swing_) <= calmSwing) swing_ = 0;
}
