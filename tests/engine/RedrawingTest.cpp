// Without a GPU a frame is drawn anew only where it has changed.

#include <algorithm>
#include <cmath>
#include <functional>
#include <random>
#include <span>

#include "Picture.h"
#include "Stage.h"
#include "TempFolder.h"
#include "engine/Canvas.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

namespace {

using namespace engine;

// A window in memory with its own renderer and canvas. The order of the members matters: the
// renderer draws into the surface of window, so window has to be built before it and destroyed
// after it.
struct Easel {
    static constexpr int width = 350, height = 197;  // hardly a picture lands on whole pixels

    Picture window{width, height, [](int, int) { return 0u; }};
    std::shared_ptr<SDL_Renderer> renderer{SDL_CreateSoftwareRenderer(window.surface()), SDL_DestroyRenderer};
    Canvas canvas{renderer};

    // Tells whether a part was enough.
    bool update(Node& scene, int smaller) {
        // The height shrinks by half as much as the width: with 50 less, 300 x 172 is drawn.
        const int wide = width - smaller, high = height - smaller / 2;
        const auto changes = canvas.update(scene, Director::shared().windowSize(), wide, high);
        SDL_RenderFlush(renderer.get());
        // False both when nothing changed and when the first changed part is as wide as the drawn
        // area.
        return !changes.empty() && changes[0].w < wide;
    }
    // Takes all rows as one run, which holds only while a row has no padding after its 350 * 4
    // bytes.
    std::span<const Uint32> pixels() const { return {&window.at(0, 0), width * height}; }
};

// A scene of all that can be drawn, where anything changes.
struct RedrawingTest : Stage {
    TempFolder folder;
    std::string picture = folder / "picture.png";
    // The fixed seed repeats the same numbers on each run, so a failure at some step can be found
    // again.
    std::mt19937 dice{11};
    std::vector<Node*> nodes;

    std::size_t below(std::size_t count) { return dice() % count; }
    float number(float low, float high) {
        // The upper end is never reached: number(0, 4) gives at most 3.996, so its floor is 0 to
        // 3.
        return low + (high - low) * static_cast<float>(below(1000)) / 1000;
    }
    Point place() { return {number(-50, 1186), number(-50, 690)}; }

    RedrawingTest() {
        Picture(80, 60, [&](int, int) { return dice(); }).save(picture);
        for (int i = 0; i < 4; ++i) {
            add(Sprite::create(picture));
            add(Sprite::create(picture));
            add(Sprite::create(picture, {{5, 5}, {number(5, 30), number(5, 20)}}));
            add(NineSlice::create(picture, {number(40, 400), number(30, 300)}));
            auto* ring = ProgressBar::create(picture, ProgressBar::Kind::Radial);
            ring->setPercentage(number(0, 100));
            add(ring);
            add(Label::create("斗地主", "Arial", number(10, 60)));
            add(ColorLayer::create({10, 200, 90}, 100, {number(1, 200), number(1, 200)}));
        }
        for (int i = 0; i < 100; ++i) changeAnything();
    }
    void add(Node* node) {
        // Each node gets a parent of its own, since the changes below also move and reorder
        // parents. About one in four of them clips.
        Node* parent = below(4) == 0 ? ClipNode::create({200, 150}) : Node::create();
        parent->setPosition(place());
        parent->addChild(node);
        scene->addChild(parent);
        nodes.push_back(node);
    }
    void changeAnything() {
        Node& node = *nodes[below(nodes.size())];
        const std::function<void()> changes[] = {
            [&] { node.setPosition({number(-100, 100), number(-100, 100)}); },
            [&] { node.parent()->setPosition(place()); },
            [&] { node.setScale(number(0, 3), number(0, 3)); },
            [&] { node.setScale(1); },
            [&] { node.setRotation(number(0, 360)); },
            [&] { node.setRotation(90 * std::floor(number(0, 4))); },
            [&] { node.setFlipped(below(2), below(2)); },
            [&] { node.setOpacity(number(0, 255)); },
            [&] { node.setVisible(below(3)); },
            [&] { node.parent()->setZ(static_cast<int>(below(3))); },
        };
        changes[below(std::size(changes))]();
    }
};

TEST_F(RedrawingTest, PartsLookLikeTheWhole) {
    Easel easel;
    int partial = 0;
    for (int step = 1; step <= 200; ++step) {
        // Changes every 20 steps: full size up to step 19, 50 less from 20 to 39, full again from
        // 40.
        const int smaller = step / 20 % 2 * 50;
        changeAnything();
        partial += easel.update(*scene, smaller);
        if (step % 4 != 0) continue;
        // A new canvas has no earlier frame to build on, so its picture is the measure. All of the
        // window is compared, including what lies outside the smaller size.
        Easel whole;
        whole.update(*scene, smaller);
        ASSERT_TRUE(std::ranges::equal(easel.pixels(), whole.pixels())) << "after " << step << " steps";
    }
    // A canvas that always drew everything would pass the comparison too, so enough of the 200
    // updates must have been partial.
    EXPECT_GT(partial, 50);
}

}  // namespace
