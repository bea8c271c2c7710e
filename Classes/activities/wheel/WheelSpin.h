#pragma once

// One spin of the lucky wheel as numbers: it speeds up, brakes, runs evenly for
// as long as its target needs, and rolls out. It counts in ticks of its own, so it
// ends in the same place whatever the frame rate. Angles are degrees, clockwise.
class WheelSpin {
public:
    // It comes to rest on the target or less than six degrees before it.
    WheelSpin(float from, float target, float secondsUntilBraking);

    void advance(float seconds);
    bool hasStopped() const { return phase_ == Phase::stopped; }

    float angle() const;  // of the disc; it moves smoothly between the ticks
    float swing() const { return hasStopped() ? 0 : swing_; }  // of the pointer's tip

private:
    enum class Phase { accelerating, braking, approaching, stopped };

    void tick();
    // Each answers how far the disc turns in this tick.
    float accelerate();
    float brake();
    float approach();
    void planApproach();
    void swingPointer();

    Phase phase_ = Phase::accelerating;
    float target_, secondsUntilBraking_;
    float angle_, lastStep_ = 0;
    float speed_ = 0;      // degrees a tick
    float sinceTick_ = 0;  // seconds
    int ticks_ = 0;        // of the acceleration
    float remaining_ = 0;  // to the target, while braking
    int evenTicks_ = 0;    // left before it rolls out
    float remainder_ = 0;  // of the way, which the even ticks don't cover
    float swing_ = 0;
    bool swingsDown_ = true;
};
