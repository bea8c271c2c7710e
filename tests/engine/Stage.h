#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/Director.h"

// A running, empty scene, a window across, and a list of what happened.
struct Stage : testing::Test {
    using Events = std::vector<std::string>;

    engine::Director& director = engine::Director::shared();
    engine::Ref<engine::Node> scene = engine::Node::create();
    Events events;

    Stage() {
        director.setOrientation(engine::Director::Orientation::Landscape);
        director.runScene(scene);
        director.step(1);  // since the taps of the test before
    }
    ~Stage() override {
        director.runScene(nullptr);
        scene = nullptr;
        engine::Object::endFrame();
    }

    void frames(int count) {
        for (int i = 0; i < count; ++i) director.step(1.0f / 60);
    }
    void tap(engine::Point place) {
        director.step(0.5f);  // after a tap at the same place it would be a double click
        click(place);
    }
    void click(engine::Point place) {
        director.touchBegan(place);
        director.touchEnded(place);
    }
    // What happened since the last look.
    Events seen() { return std::exchange(events, {}); }
    auto note(const std::string& event) {
        return [this, event](auto&&...) { events.push_back(event); };
    }
};
