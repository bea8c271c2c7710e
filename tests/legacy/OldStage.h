#pragma once

#include "Game.h"
#include "RootScene.h"

// The running program with an empty table that lies across, for what no screen opens.
class OldStage : public GameTest {
protected:
    void SetUp() override {
        startOnline();
        table_ = showScreen<engine::Layer>();
        add(engine::Sprite::create("img_GamePlay_Background.jpg"), {568, 320});
    }

    // A screen of its own, in place of the lobby.
    template <class T>
    T* showScreen() {
        auto& scene = RootScene::sharedRootScene();
        scene.show(
            {"", engine::Director::Orientation::Landscape, []() -> engine::Node* { return T::create(); }});
        pass(0.1f);
        return scene.currentAs<T>();
    }

    // Lays something on the table.
    template <class T>
    T* add(T* node, engine::Point at = {}) {
        node->setPosition(at);
        table_->addChild(node);
        return node;
    }

private:
    engine::Weak<engine::Layer> table_;
};
