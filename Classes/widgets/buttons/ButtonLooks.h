#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "engine/Node.h"

// What a button looks like in each of its states: a picture, and whatever lies
// over it. Only the pictures of the present state are visible.
class ButtonLooks {
public:
    enum State { Normal, Pressed, Disabled, States };

    // The button's own picture; it stands with its anchor at the place.
    engine::Node* setPicture(engine::Node& button, State state, std::string_view picture,
                             engine::Point anchor);
    engine::Node* picture(State state) const { return pictures_[state]; }

    void addOverlay(engine::Node& button, State state, engine::Node* overlay);
    void removeOverlays();

    void show(State state);
    State state() const { return state_; }

private:
    std::array<engine::Ref<engine::Node>, States> pictures_;
    std::array<std::vector<engine::Ref<engine::Node>>, States> overlays_;
    State state_ = Normal;
};
