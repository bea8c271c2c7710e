#include "Flywheel.h"

#include <cmath>

#include "engine/Services.h"

using namespace engine;

namespace {

constexpr float fullTurn = 360;
constexpr float startAcceleration = 150, deceleration = 50;  // degrees a second, each second
constexpr float creepingSpeed = 0.05f;

float withinOneTurn(double angle) {
    return static_cast<float>(angle - fullTurn * std::floor(angle / fullTurn));
}

}  // namespace

Flywheel* Flywheel::create(std::string_view picture) {
    return pictureExists(picture) ? make<Flywheel>(picture) : nullptr;
}

void Flywheel::setParam(float destination, int elasticRange) {
    if (isWheelSpinning()) return;
    setDestination(destination);
    setElasticRange(elasticRange);
}

void Flywheel::setDestination(float angle) {
    destination_ = withinOneTurn(angle) + (angle < 0 ? fullTurn : 0);
    // The speed follows from the way that is left; with none it would hardly move.
    if (!(destination_ > 0)) destination_ = fullTurn;
}

void Flywheel::setElasticRange(int range) { extraLaps_ = range > 0 ? chance::number(0, range - 1) : 0; }

void Flywheel::setAcceleratedVelocityStart() { acceleration_ = startAcceleration; }
void Flywheel::setAcceleratedVelocityDecelerated() { acceleration_ = deceleration; }

float Flywheel::calcDistSpeed() const { return std::sqrt(2 * deceleration * destination_); }

void Flywheel::run(Step step) {
    schedule(motion, 0, [this, step](float seconds) { (this->*step)(seconds); });
}

void Flywheel::move(float seconds) {
    angle_ += seconds * speed_ + seconds * seconds * acceleration_ / 2;
    setRotation(angle_);
}

void Flywheel::clampDistance() { angle_ = withinOneTurn(angle_); }

// ---- The phases, in their order --------------------------------------------

void Flywheel::start() {
    if (isWheelSpinning()) return;
    speed_ = 0;
    laps_ = 0;
    setAcceleratedVelocityStart();
    run(&Flywheel::onAcceleratedStatus);
}

void Flywheel::onAcceleratedStatus(float seconds) {
    speed_ += seconds * acceleration_;
    move(seconds);
    if (speed_ > 0) executeUniform();  // so it speeds up for one frame only
}

void Flywheel::executeUniform() {
    setAcceleratedVelocityDecelerated();
    speed_ = calcDistSpeed();
    run(&Flywheel::onUniformStatus);
}

void Flywheel::onUniformStatus(float seconds) {
    move(seconds);
    if (angle_ <= fullTurn) return;
    clampDistance();
    if (++laps_ > extraLaps_) executeDecelerated();
}

void Flywheel::executeDecelerated() {
    angle_ = 0;
    setAcceleratedVelocityDecelerated();
    speed_ = calcDistSpeed();
    run(&Flywheel::onDeceleratedStatus);
}

void Flywheel::onDeceleratedStatus(float seconds) {
    speed_ -= seconds * acceleration_;
    move(seconds);
    if (speed_ < 0 || angle_ > destination_) executeStop();
}

void Flywheel::executeCorrection() {
    speed_ = creepingSpeed;
    run(&Flywheel::onCorrectionStatus);
}

void Flywheel::executeStop() {
    unschedule(motion);
    speed_ = acceleration_ = 0;
    if (delegate_) delegate_->onFlywheelStopped(this);
}
