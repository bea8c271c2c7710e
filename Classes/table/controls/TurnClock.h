#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"

// Counts down the seconds of a turn at the seat whose turn it is. It only shows
// the time; what happens when it is over is up to the table.
class TurnClock : public engine::Sprite {
public:
    static TurnClock* create();
    bool init();

    void start(engine::Point place, int seconds);
    void stop();

private:
    void tick();

    engine::Ref<engine::Label> digits_;
    int seconds_ = 0;
};
