#pragma once

#include <functional>

#include "Screen.h"

// Plays hands the way a beginner does: by the buttons on the screen, and
// by the hints.
class CardPlayer {
public:
    explicit CardPlayer(Screen& screen) : screen_(&screen) {}

    bool isAskedForBid() const;
    bool isAskedYesOrNo() const;  // to call, rob or double
    bool isAskedToPlay() const;
    bool isOver() const;

    void bid(int points);
    void answer(bool yes);
    void play();

    // Bids the same each time, or says yes unless that is 0, and plays on until the
    // result, or until something else has happened. Throws when neither comes, and tells what is shown.
    void playHand(int points, const std::function<bool()>& otherwise = [] { return false; });

private:
    Screen* screen_;
};
