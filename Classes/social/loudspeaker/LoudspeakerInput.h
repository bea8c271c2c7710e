#pragma once

#include <functional>

#include "LineInput.h"

// Where the player writes a line for everybody, which costs him one loudspeaker.
// What he hasn't sent is there again the next time.
class LoudspeakerInput : public LineInput {
public:
    static LoudspeakerInput* create(float width, std::function<void()> sent);
    bool init(float width, std::function<void()> sent);

    // Locks it while he has no loudspeaker left.
    void onXiaolabaNoUpdated();

    void onExit() override;
};
