#pragma once

#include <functional>

#include "engine/Node.h"

// A request that a screen has sent to the game server. While it is under way the
// screen sends no second one; when it is refused, or no answer comes, the player
// is told and may try again. A screen awaits one answer at a time.
class AwaitedAnswer {
public:
    static constexpr float patience = 8;  // seconds

    explicit AwaitedAnswer(engine::Node& screen) : screen_(screen) {}

    void begin(std::function<void()> givenUp = {});
    bool isAwaited() const;

    void granted();
    // Tells the player, if he was waiting for it.
    void refused();

private:
    engine::Node& screen_;
};
