/*
 * Gives each test a running scene: lie sets up the stage and its centre, add puts nodes on it, and
 * screen tells what is shown.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "CLanguageManager.h"
#include "Screen.h"
#include "TestHost.h"
#include "TipLayer.h"
#include "engine/Director.h"
#include "engine/Layer.h"

// An empty screen to put widgets on, with the game's pictures and texts.
class WidgetsTest : public testing::Test {
protected:
    WidgetsTest() {
        CLanguageManager::sharedCLanguageManager().loadLanguageResource("zhcn");
        lie(engine::Director::Orientation::Portrait);
    }
    // This body runs before the members are destroyed, so the tip goes while host and screen still
    // exist.
    ~WidgetsTest() override { TipLayer::destoryTip(); }

    // Turns the window and begins anew.
    void lie(engine::Director::Orientation orientation) {
        // The turn has to come first, as the centre is worked out from the window size that
        // results.
        engine::Director::shared().setOrientation(orientation);
        stage = engine::Layer::create();
        engine::Director::shared().runScene(stage);
        const auto window = engine::Director::shared().windowSize();
        center = {window.width / 2, window.height / 2};
    }

    template <class T>
    T* add(T* node, engine::Point place = {}) {
        node->setPosition(place);
        stage->addChild(node);
        return node;
    }

    Screen screen;
    TestHost host;
    engine::Ref<engine::Layer> stage;
    engine::Point center;
};
