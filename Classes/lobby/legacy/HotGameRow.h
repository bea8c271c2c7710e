#pragma once

#include <functional>
#include <span>

#include "Venues.h"
#include "engine/Menu.h"

// The store's hot games, each of which starts with one tap. A second after a tap they
// rest for a while, so that an impatient player doesn't ask again and again.
class HotGameRow : public engine::Node {
public:
    // Told just before a game starts.
    using Touched = std::function<void(const GamePlaceItemInfo& place, engine::Point at)>;

    // Shows as many as there are slots, which must outlive it.
    static HotGameRow* create(std::span<const engine::Point> slots, float scale, Touched touched);
    bool init(std::span<const engine::Point> slots, float scale, Touched touched);

    // Shows what the store has now.
    void showGames();

private:
    void onGameVenueTouchHot(const GamePlaceItemInfo& place, engine::Point at);

    std::span<const engine::Point> slots_;
    float buttonScale_ = 1;
    Touched touched_;
    engine::Ref<engine::Menu> menu_;
    bool isResting_ = false;
};
