#pragma once

#include <array>

// The way of the lottery's three lights: some laps clockwise around the eight
// outer cells, then slower and slower until the first one rests on the prize, and
// the other two follow it there. Cells count row by row from the top left, 0 to 8.
class LightWalk {
public:
    static constexpr int unlit = -1;
    using Lights = std::array<int, 3>;  // the cell of each, the first one first

    explicit LightWalk(int prizeCell);

    void advance(float seconds);
    Lights lights() const;
    bool hasEnded() const { return phase_ == Phase::ended; }

private:
    enum class Phase { even, slowing, gathering, ended };

    int head() const;
    void slowDown(float seconds);

    int prizeCell_;
    int reference_;    // the place on the ring at which the walk ends
    int brakingFrom_;  // in steps
    Phase phase_ = Phase::even;
    double position_ = 0;  // in steps
    double speed_;         // steps a second
    float rested_ = 0;     // seconds since the first light stopped
};
