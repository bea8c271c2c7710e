#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

// An answer of the game server that the player waits for. While it is under way no
// second request goes out, also from a screen that has opened meanwhile; when it is
// a refusal, or none comes, the player is told and may try again.
class AwaitedAnswer {
public:
    static constexpr double patience = 8;  // seconds

    AwaitedAnswer(engine::Node& screen, int command);  // the answer's

    void begin(std::function<void()> givenUp = {});
    bool isAwaited() const;

    void granted();
    // Tells the player, if he was waiting for it.
    void refused();

private:
    void watch(std::function<void()> givenUp);

    engine::Node& screen_;
    int command_;
    std::string timer_;
};
