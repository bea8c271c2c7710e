/*
 * Computes where the three lights stand at a given moment, without drawing anything. The prize is
 * chosen beforehand: the constructor works back from its place on the ring to the step at which
 * braking must begin. advance() then moves the walk through its phases in their declared order,
 * and lights() derives the cells from the present state, so it can be asked at any time.
 */
#include "LightWalk.h"

#include <algorithm>

#include "engine/Services.h"

namespace {

constexpr std::array m_nOrderIndex{0, 1, 2, 5, 8, 7, 6, 3};  // the cells of the ring, clockwise
constexpr int lap = m_nOrderIndex.size();
// The centre is not on the ring: the first light leaps there from one of these places.
constexpr std::array m_nSpeacilOrderIndex{0, 2, 8, 6};

// From 12 down to 1 at 4 a second takes 2.75 seconds at a mean speed of 6.5, about 17.9 steps.
// That is the 18 of two laps and brakingSteps, so these numbers must be changed together.
constexpr double startSpeed = 12, braking = 4, restingSpeed = 1;
// Braking takes two laps and these steps.
constexpr int brakingSteps = 2;
constexpr float secondsToFollow = 0.5f;

// The remainder of a negative number is negative in C++, hence the added lap: place -2 becomes 6.
int onRing(int place) { return (place % lap + lap) % lap; }
int cellAt(int place) { return m_nOrderIndex.at(onRing(place)); }

int referenceFor(int cell) {
    const auto found = std::ranges::find(m_nOrderIndex, cell);
    if (found != m_nOrderIndex.end()) return static_cast<int>(found - m_nOrderIndex.begin());
    return m_nSpeacilOrderIndex.at(engine::chance::number(0, m_nSpeacilOrderIndex.size() - 1));
}

}  // namespace

// Prize cell 8 is place 4, so braking starts at place 2 of a later lap, for instance at step 10;
// 18 steps on is step 28, place 4 again. reference_ must stay declared before brakingFrom_, which
// is computed from it.
LightWalk::LightWalk(int prizeCell)
    : prizeCell_(prizeCell),
      reference_(referenceFor(prizeCell)),
      brakingFrom_(lap * engine::chance::number(1, 3) + onRing(reference_ - brakingSteps)),
      speed_(startSpeed) {}

int LightWalk::head() const { return static_cast<int>(position_); }

void LightWalk::advance(float seconds) {
    position_ += seconds * speed_;
    switch (phase_) {
        case Phase::even:
            if (head() >= brakingFrom_) phase_ = Phase::slowing;  // a slow frame may leap over the place
            break;
        case Phase::slowing:
            slowDown(seconds);
            break;
        case Phase::gathering:
            rested_ += seconds;
            if (rested_ >= 2 * secondsToFollow) phase_ = Phase::ended;
            break;
        case Phase::ended:
            break;
    }
}

void LightWalk::slowDown(float seconds) {
    speed_ -= braking * seconds;
    if (speed_ > restingSpeed) return;
    speed_ = 0;
    phase_ = Phase::gathering;
}

LightWalk::Lights LightWalk::lights() const {
    Lights cells{};
    const int followed = static_cast<int>(rested_ / secondsToFollow);
    for (int light = 0; int& cell : cells) {
        if (phase_ < Phase::gathering) {
            // The lights trail one step apart, and one whose place lies before the start stays
            // unlit: at step 0 only the first shows.
            cell = head() < light ? unlit : cellAt(head() - light);
        } else {
            // Uses the intended cells and not position_, so a small error in the braking distance
            // can't show at the end. At first the others stand one and two places behind; after
            // half a second the second light is on the prize, after a whole one the third.
            cell = light <= followed ? prizeCell_ : cellAt(reference_ - light + followed);
        }
        ++light;
    }
    return cells;
}
