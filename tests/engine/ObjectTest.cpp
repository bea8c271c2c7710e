/*
 * Tests how long objects live. An object without an owner stays until the end of the frame, so a
 * callback may remove its own screen and go on using it, while weak references turn null as soon
 * as the last owner lets go. The first suite tries this from each kind of callback; the rest check
 * ownership, weak references to interfaces and a failed init.
 */
#include "Stage.h"
#include "engine/Action.h"
#include "engine/Menu.h"
#include "engine/Notifications.h"

namespace {

using namespace engine;

// A screen that takes itself away in whatever callback comes first, and then
// goes on reading what it owns.
struct Screen : Layer {
    std::string name = "a screen with a name long enough to live on the heap";
    std::vector<std::string>* events = nullptr;

    void leave() {
        removeFromParent();
        events->push_back(name.substr(0, 8));
    }
    bool ccTouchBegan(const Touch&) override { return true; }
    void ccTouchEnded(const Touch&) override { leave(); }
    void keyBackClicked() override { leave(); }
};

struct ScreenLeaves : Stage, testing::WithParamInterface<const char*> {};

TEST_P(ScreenLeaves, InsideItsOwnCallback) {
    const std::string callback = GetParam();
    // Weak, so that the scene is the only owner and the last check can see the screen gone.
    Weak<Screen> screen = make<Screen>();
    screen->events = &events;
    scene->addChild(screen);
    // Takes any arguments and so fits every kind of callback. It holds a plain pointer, since an
    // owning one would keep the screen alive through its own callback.
    const auto leave = [held = screen.get()](auto&&...) { held->leave(); };

    if (callback == "button") {
        auto* item = MenuItem::create(leave);
        item->setContentSize({40, 40});
        screen->addChild(Menu::create({item}));
    }
    if (callback == "timer") screen->schedule("tick", 0, leave);
    if (callback == "delay") screen->scheduleOnce("tick", 0, leave);
    // The second call must not run once the first has removed the screen.
    if (callback == "action") screen->runAction(repeatForever(sequence({call(leave), call(leave)})));
    if (callback == "observer") observe(screen, "news", leave);
    if (callback == "touch") registerTouch(screen, 0, true);
    if (callback == "key") screen->setKeypadEnabled(true);

    // Every round sets off all the triggers; the second shows that nothing still calls the removed
    // screen.
    for (int i = 0; i < 2; ++i) {
        tap({});
        post("news");
        director.backKey();
        director.step(0.1f);
    }
    EXPECT_EQ(events, Events{"a screen"}) << "once, then never again";
    EXPECT_FALSE(screen);
}

INSTANTIATE_TEST_SUITE_P(Every, ScreenLeaves,
                         testing::Values("button", "timer", "delay", "action", "observer", "touch", "key"),
                         [](const auto& each) { return std::string(each.param); });

struct ObjectTest : Stage {};

TEST_F(ObjectTest, LivesToTheEndOfTheFrameUnlessKept) {
    Weak<Node> passing = Node::create(), kept = Node::create();
    Ref<Node> owner = kept.get();
    EXPECT_TRUE(passing);
    director.step(0);
    EXPECT_FALSE(passing);
    EXPECT_TRUE(kept);

    Node* still = owner;
    // The weak reference is null at once, but the memory stays until the frame ends. Taking the
    // node up again before then saves it.
    owner = nullptr;
    EXPECT_FALSE(kept) << "nobody calls back into what was let go";
    still->setTag(7);  // but it is still there
    owner = still;
    director.step(0);
    EXPECT_EQ(owner->tag(), 7) << "and may be taken up again";
}

struct Listener {
    virtual ~Listener() = default;
};
// Listener has no reference count of its own, so a weak reference to it must follow the life of
// the node it is part of.
struct ListeningNode : Node, Listener {};

TEST_F(ObjectTest, BackReferenceToACallbackInterfaceTurnsNull) {
    Weak<Listener> listener = make<ListeningNode>();
    EXPECT_TRUE(listener);
    director.step(0);
    EXPECT_FALSE(listener);
}

struct Broken : Node {
    bool init() override { return false; }
};

TEST_F(ObjectTest, NullWhenInitFails) { EXPECT_EQ(make<Broken>(), nullptr); }

}  // namespace
