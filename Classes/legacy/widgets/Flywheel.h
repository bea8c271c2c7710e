#pragma once

#include <string_view>

#include "engine/Sprite.h"

class Flywheel;

class FlywheelDelegate {
public:
    virtual void onFlywheelStopped(Flywheel* wheel) = 0;
};

// A picture that spins like a prize wheel: it speeds up, makes some whole turns,
// and slows down evenly until it rests on its destination, or one frame's way
// beyond it. Angles are degrees, clockwise.
class Flywheel : public engine::Sprite {
public:
    // Null when there is no such picture.
    static Flywheel* create(std::string_view picture);

    void setDelegate(FlywheelDelegate* delegate) { delegate_ = delegate; }
    // Both of the two below; ignored while it spins.
    void setParam(float destination, int elasticRange);
    // A negative one is reached with a turn more.
    void setDestination(float angle);
    // It makes fewer extra turns than this, by chance.
    void setElasticRange(int range);

    void start();  // ignored while it spins
    bool isWheelSpinning() const { return isScheduled(motion); }

    // The phases choose these by themselves; from outside they last until the next one.
    void setAcceleratedVelocityStart();
    void setAcceleratedVelocityDecelerated();

    // Lets it creep on until executeStop().
    void executeCorrection();
    void executeStop();

private:
    static constexpr std::string_view motion = "motion";
    using Step = void (Flywheel::*)(float seconds);

    void run(Step step);
    void move(float seconds);
    void clampDistance();
    // From this speed it comes to rest after exactly the destination's angle.
    float calcDistSpeed() const;

    void executeUniform();
    void executeDecelerated();
    void onAcceleratedStatus(float seconds);
    void onUniformStatus(float seconds);
    void onDeceleratedStatus(float seconds);
    void onCorrectionStatus(float seconds) { move(seconds); }

    engine::Weak<FlywheelDelegate> delegate_;
    float destination_ = 360;
    int extraLaps_ = 0, laps_ = 0;
    float angle_ = 0, speed_ = 0, acceleration_ = 0;
};
