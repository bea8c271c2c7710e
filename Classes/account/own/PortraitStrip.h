#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Layer.h"

// The built-in portraits in a ring, of which a window shows a few side by side.
// The one in the middle is the chosen one. The strip follows a finger and always
// comes to rest on a portrait.
class PortraitStrip : public engine::Layer {
public:
    static constexpr int portraits = 6;
    static constexpr int firstIndex = 2;  // the server's number of portrait 0

    struct Look {
        engine::Size view;
        float step = 0;  // from one portrait to the next
        engine::Node* (*makeCell)(const std::string& picture) = nullptr;
        void (*mark)(engine::Node& cell, bool chosen) = nullptr;
    };
    static PortraitStrip* create(const Look& look);
    bool init(const Look& look);

    static std::string pictureOf(int portrait);

    // Portraits count from 0. While the strip moves by itself, the chosen one is
    // the one it is heading for.
    int chosen() const;
    void choose(int portrait);
    // Moves on by so many portraits; to the left for a positive number.
    void turn(int steps);
    std::function<void()> moved;

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch&) override { turn(0); }
    void ccTouchCancelled(const engine::Touch&) override { turn(0); }

private:
    void showAt(float middle);

    Look look_;
    std::vector<engine::Ref<engine::Node>> cells_;
    // In portraits, without wrapping: what is in the middle, and what will be.
    float middle_ = 0, goal_ = 0;
    float finger_ = 0;
};
