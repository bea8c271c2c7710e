/*
 * Follows nodes through the scene tree: entering and leaving, the end of what they started, the
 * order of children and the conversion between coordinate spaces. Tellers write each step of their
 * life into the fixture's event list, and seen() reads and empties it. Entering and leaving are
 * reported only under the running scene, so the tests build a tree first and then hang it in.
 */
#include "engine/Node.h"

#include <cmath>

#include "Stage.h"
#include "engine/Action.h"
#include "engine/Layer.h"
#include "engine/Notifications.h"

namespace {

using namespace engine;

struct Teller : Layer {
    std::string name;
    std::vector<std::string>* events;

    Teller(std::string called, std::vector<std::string>& list) : name(std::move(called)), events(&list) {}
    void tell(const char* what) { events->push_back(name + what); }
    // The base call comes first because it passes the event on to the children; that is why a
    // child reports before its parent.
    void onEnter() override {
        Layer::onEnter();
        tell(" entered");
    }
    void onEnterTransitionDidFinish() override {
        Layer::onEnterTransitionDidFinish();
        tell(" is in");
    }
    void onExit() override {
        Layer::onExit();
        tell(" left");
    }
    // Here the parent reports first and the child after it, the reverse of leaving.
    void removed() override { tell(" removed"); }
};

struct NodeTest : Stage {
    Node* teller(const std::string& name) { return new Teller(name, events); }

    static void expectNear(Point a, Point b) {
        EXPECT_NEAR(a.x, b.x, 0.01f);
        EXPECT_NEAR(a.y, b.y, 0.01f);
    }
};

TEST_F(NodeTest, EntersBeforeAddChildReturnsAndLeavesForGood) {
    // The reference keeps the screen through its removals, so it can be added again below.
    const Ref<Node> screen = teller("screen");
    screen->addChild(teller("child"));
    EXPECT_EQ(seen(), Events{}) << "outside the running scene nothing happens";

    scene->addChild(screen);
    // Two passes: the whole tree enters before any of it is told that the transition is over.
    EXPECT_EQ(seen(), (Events{"child entered", "screen entered", "child is in", "screen is in"}));

    screen->removeFromParent();
    EXPECT_EQ(seen(), (Events{"child left", "screen left", "screen removed", "child removed"}))
        << "at the removal, though somebody still keeps it";
    // There is no parent any more, so this must do nothing.
    screen->removeFromParent();
    EXPECT_EQ(seen(), Events{});

    scene->addChild(screen);
    director.runScene(Node::create());
    EXPECT_EQ(seen().back(), "child removed") << "a scene that is replaced goes in the same way";
}

TEST_F(NodeTest, RemovalEndsAllThatItStarted) {
    auto* outer = Layer::create();
    Ref<Layer> layer = Layer::create();
    outer->addChild(layer);
    scene->addChild(outer);
    // Starts one of each kind: a timer due in every step, an endless action, an observer and the
    // keypad.
    const auto start = [&] {
        layer->schedule("tick", 0, note("timer"));
        layer->runAction(repeatForever(call(note("action"))));
        observe(layer, "news", note("observer"));
        layer->setKeypadEnabled(true);
    };
    const auto happens = [&] {
        director.step(0.1f);
        post("news");
        return seen();
    };
    start();
    EXPECT_EQ(happens(), (Events{"timer", "action", "observer"}));

    // The layer itself stays in its parent; what it started must end all the same. The parent is
    // only let go of, so it is still there to be added again within this frame.
    outer->removeFromParent();
    scene->addChild(outer);
    EXPECT_EQ(happens(), Events{}) << "also for those below";
    EXPECT_FALSE(layer->isKeypadEnabled());
    start();
    EXPECT_EQ(happens(), (Events{"timer", "action", "observer"})) << "a kept node works again";
}

TEST_F(NodeTest, ChildrenMayComeAndGoWhileTheyEnter) {
    struct Opener : Node {
        std::function<void()> entering;
        void onEnter() override {
            Node::onEnter();
            entering();
        }
    };
    const Ref<Node> parent = Node::create();
    auto* opener = new Opener;
    // Runs in the middle of the parent's walk over its children, and changes the very list being
    // walked.
    opener->entering = [&] {
        parent->removeChildByTag(2);
        parent->addChild(teller("new"));
        opener->removeFromParent();
    };
    parent->addChild(opener);
    parent->addChild(teller("gone"), 0, 2);
    parent->addChild(teller("last"));
    scene->addChild(parent);
    // "gone" is removed before its turn and so never enters. "new" enters within addChild, as the
    // parent is already running, and the walk must not enter it a second time.
    EXPECT_EQ(seen(), (Events{"gone removed", "new entered", "new is in", "last entered", "last is in"}));
}

TEST_F(NodeTest, ChildrenStandInOrderOfZThenOfAdding) {
    const auto order = [&] {
        std::string tags;
        for (const auto& child : scene->children()) tags += static_cast<char>(child->tag());
        return tags;
    };
    // Two children share the largest int, so their order has to come from the adding and not from
    // a z above it.
    constexpr int highest = std::numeric_limits<int>::max();
    const std::pair<int, int> added[] = {{'a', 0}, {'b', highest}, {'c', -5}, {'d', 0}, {'e', highest}};
    for (const auto& [tag, z] : added) scene->addChild(Node::create(), z, tag);
    EXPECT_EQ(order(), "cadbe");
    scene->getChildByTag('b')->setZ(0);
    // At the same z, b goes between a and d: the order of first adding counts, not the time of the
    // change.
    EXPECT_EQ(order(), "cabde");
    scene->addChild(scene->getChildByTag('a'), highest);
    EXPECT_EQ(order(), "cbdae") << "adding a child again only moves it";
    scene->addChild(nullptr);
    EXPECT_EQ(scene->getChildByTag('x'), nullptr);
}

TEST_F(NodeTest, StandsOnItsAnchorUnlessItIsALayer) {
    for (const bool used : {true, false}) {
        auto* node = Node::create();
        node->setContentSize({100, 50});
        node->setAnchor({0.5f, 0.5f});
        node->setAnchorUsed(used);
        node->setPosition({200, 200});
        scene->addChild(node);
        // With the anchor used, the middle stands at 200, 200 and the corner at 200 - 50, 200 -
        // 25. Otherwise the corner itself stands there.
        const Point corner = used ? Point{150, 175} : Point{200, 200};
        expectNear(node->toWorld({}), corner);
        node->setScale(2);
        expectNear(node->toWorld({}), corner - Point{50, 25});  // both grow around their middle
        node->setRotation(90);
        // The middle of the left side lies 50 left of the centre, 100 after scaling. The turn puts
        // it 100 above the centre, which is at corner + (50, 25).
        expectNear(node->toWorld({0, 25}), corner + Point{50, 125});  // clockwise: the left side is up
        expectNear(node->toNode(node->toWorld({12, 34})), {12, 34});
        // Measured from the anchor at 50, 25: 12 - 50 = -38 and 34 - 25 = 9.
        expectNear(node->toNodeFromAnchor(node->toWorld({12, 34})), {-38, 9});
        // 100 by 50 is doubled to 200 by 100, and the quarter turn swaps the sides.
        EXPECT_EQ(node->box().size, (Size{100, 200}));
    }
}

TEST_F(NodeTest, SpacesNest) {
    auto* parent = Node::create();
    auto* child = Node::create();
    parent->setPosition({100, 0});
    parent->setScale(2);
    parent->setVisible(false);
    child->setPosition({10, 10});
    child->setContentSize({5, 5});
    parent->addChild(child);
    scene->addChild(parent);
    // The parent's scale applies before its position: 10 * 2 + 100 = 120 across, 10 * 2 = 20 up,
    // and the size 5 becomes 10.
    EXPECT_EQ(child->worldBox(), (Rect{{120, 20}, {10, 10}}));
    EXPECT_TRUE(child->isVisible());
    // The child's own flag is still set; isShown also asks the nodes above it.
    EXPECT_FALSE(child->isShown());
}

}  // namespace
