/*
 * Shows the portraits as an endless ring behind a clipping window. middle_ is where the ring
 * stands and goal_ where it will rest; both may run past the ring's ends and are wrapped only when
 * a portrait is picked or placed. Dragging, turning and choosing all end in showAt, which places
 * and marks the cells and then calls moved.
 */
#include "PortraitStrip.h"

#include <algorithm>
#include <cmath>

#include "engine/Menu.h"

using namespace engine;

namespace {

constexpr float secondsToTurn = 0.1f;

int inRing(float place) {
    constexpr int size = PortraitStrip::portraits;
    // The remainder of a negative number is negative in C++, hence the added size: -1 becomes 5,
    // and 7 becomes 1.
    return static_cast<int>((std::lround(place) % size + size) % size);
}

}  // namespace

PortraitStrip* PortraitStrip::create(const Look& look) { return make<PortraitStrip>(look); }

bool PortraitStrip::init(const Look& look) {
    if (!Layer::init()) return false;
    look_ = look;
    setContentSize(look.view);
    auto* window = ClipNode::create(look.view);
    window->setAnchorUsed(false);
    addChild(window);
    for (int portrait = 0; portrait < portraits; ++portrait) {
        window->addChild(cells_.emplace_back(look.makeCell(pictureOf(portrait))));
    }
    return true;
}

std::string PortraitStrip::pictureOf(int portrait) {
    return "img_Personal_portrait_" + std::to_string(portrait) + ".png";
}

int PortraitStrip::chosen() const { return inRing(goal_); }

void PortraitStrip::choose(int portrait) {
    goal_ = static_cast<float>(portrait);
    showAt(goal_);
}

void PortraitStrip::turn(int steps) {
    // Counts from the goal, not from the middle, so quick taps add up. Rounding drops what a drag
    // left over: at 2.4 a turn by 0 goes back to 2.
    goal_ = std::round(goal_) + static_cast<float>(steps);
    unschedule("turn");
    schedule("turn", 0, [this, from = middle_, passed = 0.0f](float seconds) mutable {
        // The cap makes the last fraction exactly 1, so the strip lands on the goal and the
        // comparison below holds.
        passed = std::min(passed + seconds, secondsToTurn);
        showAt(std::lerp(from, goal_, passed / secondsToTurn));
        if (passed == secondsToTurn) unschedule("turn");
    });
}

void PortraitStrip::showAt(float middle) {
    middle_ = middle;
    for (int portrait = 0; Node * cell : cells_) {
        // The short way round the ring.
        const float away = std::remainder(static_cast<float>(portrait) - middle, float{portraits});
        // With portrait 0 in the middle, portrait 5 is -1 away and stands one step to the left.
        cell->setPosition({look_.view.width / 2 + away * look_.step, look_.view.height / 2});
        look_.mark(*cell, portrait++ == inRing(middle));
    }
    if (moved) moved();
}

// ---- Under the finger ------------------------------------------------------

void PortraitStrip::onEnter() {
    registerTouch(this, Menu::usualPriority, true);
    Layer::onEnter();
}

bool PortraitStrip::ccTouchBegan(const Touch& touch) {
    const Point place = toNode(touch.location);
    if (!Rect{{}, look_.view}.contains(place)) return false;
    unschedule("turn");
    finger_ = place.x;
    return true;
}

void PortraitStrip::ccTouchMoved(const Touch& touch) {
    const float now = toNode(touch.location).x;
    // A finger moving right lowers the middle: 73 points at a step of 146 are half a portrait.
    goal_ = middle_ - (now - finger_) / look_.step;
    finger_ = now;
    showAt(goal_);
}
