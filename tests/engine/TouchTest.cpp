/*
 * Tests who gets a touch or a press of the back key, and in which order. Hands note in the list of
 * the stage whatever reaches them; a test registers them with a priority, tells them whether to
 * claim and swallow, sends touches through the director and compares the list. Lower priority
 * numbers are asked first, and only those who claimed a touch hear of its moves and its end.
 */
#include "engine/Touch.h"

#include "Stage.h"
#include "engine/Menu.h"

namespace {

using namespace engine;

struct Hand : Layer {
    std::string name;
    std::vector<std::string>* events;
    bool claims;
    std::function<void()> touched;
    bool isQuick = false;

    bool ccTouchBegan(const Touch&) override {
        // Noted before touched runs, so the list shows that the touch arrived even if touched then
        // changes who is registered.
        events->push_back(name);
        if (touched) touched();
        return claims;
    }
    void ccTouchMoved(const Touch&) override { events->push_back(name + " moved"); }
    void ccTouchEnded(const Touch&) override { events->push_back(name + " ended"); }
    void ccTouchCancelled(const Touch&) override { events->push_back(name + " cancelled"); }
    bool takesQuickTaps() const override { return isQuick; }
};

struct TouchTest : Stage {
    Hand* hand(const std::string& name, int priority, bool claims, bool swallows) {
        auto* each = new Hand;
        // The name, the list and the claim have no defaults, so they are set before the layer is
        // registered and can be touched.
        each->name = name;
        each->events = &events;
        each->claims = claims;
        scene->addChild(each);
        registerTouch(each, priority, swallows);
        return each;
    }
};

TEST_F(TouchTest, GoesByPriorityThenToTheLastRegistered) {
    auto* first = hand("first", 0, false, false);
    hand("second", 0, false, false);
    hand("urgent", -1, false, false);
    hand("patient", 1, false, false);
    tap({});
    EXPECT_EQ(seen(), (Events{"urgent", "second", "first", "patient"}));

    registerTouch(first, 0, false);
    tap({});
    EXPECT_EQ(seen(), (Events{"urgent", "first", "second", "patient"})) << "to the front, never twice";
    unregisterTouch(first);
    unregisterTouch(first);
    tap({});
    EXPECT_EQ(seen(), (Events{"urgent", "second", "patient"}));
}

TEST_F(TouchTest, FollowsThoseWhoClaimedIt) {
    // From the last line up: watcher doesn't claim, so its swallowing has no effect; sharer claims
    // but lets the touch pass; swallower does both, so hidden is never asked.
    hand("hidden", 3, true, true);
    hand("swallower", 2, true, true);
    hand("sharer", 1, true, false);
    hand("watcher", 0, false, true);
    director.touchBegan({1, 1});
    director.touchMoved({2, 2});
    director.touchMoved({3, 3});
    director.touchEnded({3, 3});
    EXPECT_EQ(seen(), (Events{"watcher", "sharer", "swallower", "sharer moved", "swallower moved",
                              "sharer moved", "swallower moved", "sharer ended", "swallower ended"}));
    // Keeps the next press from being taken for the second half of a double click.
    director.step(1);
    director.touchBegan({1, 1});
    seen();
    director.enterBackground();
    EXPECT_EQ(seen(), (Events{"sharer cancelled", "swallower cancelled"}));
    director.enterForeground();
}

TEST_F(TouchTest, BearsChangesWhileItIsDelivered) {
    auto* last = hand("last", 0, true, false);
    auto* gone = hand("gone", 0, true, false);
    auto* first = hand("first", 0, true, false);
    // Runs while the touch is being handed round: gone is removed before its turn and a new hand
    // joins, and neither may get this touch.
    first->touched = [&] {
        gone->removeFromParent();
        hand("new", 0, true, false);
        // Destroys the function that is running, so nothing that uses its captures may follow.
        first->touched = nullptr;
    };
    director.touchBegan({});
    // Last has claimed the touch, yet must not be told of its end once it has left the scene.
    last->removeFromParent();
    director.touchEnded({});
    EXPECT_EQ(seen(), (Events{"first", "last", "first ended"}));
}

// What nearly every pop-up does.
TEST_F(TouchTest, PopUpSwallowsAllButItsOwnControls) {
    const auto button = [&](Node* parent, const std::string& name) {
        auto* item = MenuItem::create(note(name));
        // Gives the item, which has no picture, an area that the tap at the origin can hit.
        item->setContentSize({40, 40});
        auto* menu = Menu::create({item});
        parent->addChild(menu);
        return menu;
    };
    button(scene, "below");
    auto* cover = hand("cover", Menu::usualPriority, true, true);
    auto* own = button(cover, "own");
    // Registering anew puts the cover before its own button at the same priority, so it swallows
    // the tap. Setting the priority of the menu afterwards turns that round, and the button gets
    // the next one.
    registerTouch(cover, Menu::usualPriority, true);
    tap({});
    EXPECT_EQ(seen(), (Events{"cover", "cover ended"}));
    own->setTouchPriority(Menu::usualPriority);
    tap({});
    EXPECT_EQ(seen(), Events{"own"});
}

TEST_F(TouchTest, ReachesPlainLayersUnderAHiddenParent) {
    hand("layer", 0, true, true);
    auto* item = MenuItem::create(note("button"));
    item->setContentSize({40, 40});
    scene->addChild(Menu::create({item}));
    scene->setVisible(false);
    tap({});
    EXPECT_EQ(seen(), (Events{"layer", "layer ended"}));
}

TEST_F(TouchTest, OfADoubleClickOnlyTheFirstClickCounts) {
    auto* button = hand("click", 0, true, true);
    const Point place{300, 300};
    // Each case is a tap, a pause and a second click. A click that counts leaves two events, its
    // start and its end, hence 2 * clicks. After 0.3 seconds and 10 units to each side the second
    // is dropped; after 0.4 seconds, 30 units away, or on a layer that takes quick taps it counts.
    const struct {
        const char* what;
        float pause;
        Point second;
        bool isQuick;
        std::size_t clicks;
    } cases[] = {{"double", 0.3f, {310, 290}, false, 1},
                 {"one by one", 0.4f, place, false, 2},
                 {"elsewhere", 0.1f, {330, 300}, false, 2},
                 {"on a plus", 0.1f, place, true, 2}};
    for (const auto& [what, pause, second, isQuick, clicks] : cases) {
        button->isQuick = isQuick;
        tap(place);
        director.step(pause);
        click(second);
        EXPECT_EQ(seen().size(), 2 * clicks) << what;
    }

    button->isQuick = false;
    director.step(1);
    director.touchBegan(place);
    director.step(1);  // what it brings comes when it ends
    director.touchEnded(place);
    // These come 0.2, 0.4 and 0.6 seconds after the release and are all dropped, though a lone
    // click after 0.4 would count. The one after 0.8 is heard, so steady clicking isn't shut out
    // for good.
    for (int more = 0; more < 3; ++more) {
        director.step(0.2f);
        click(place);
    }
    EXPECT_EQ(seen(), (Events{"click", "click ended"}));
    director.step(0.2f);
    click(place);
    EXPECT_EQ(seen().size(), 2) << "he clicks on and on";
}

TEST_F(TouchTest, ASecondPressMayBecomeASlide) {
    hand("list", 0, true, true);
    tap({300, 300});
    seen();
    director.touchBegan({300, 300});
    // The second press is held back at first. Moving 5 units doesn't settle it, but 25 do, and
    // only then does the layer get the start of the touch, followed by the move.
    director.touchMoved({305, 300});
    EXPECT_EQ(seen(), Events{});
    director.touchMoved({325, 300});
    director.touchEnded({400, 300});
    EXPECT_EQ(seen(), (Events{"list", "list moved", "list ended"}));
    click({400, 300});
    EXPECT_EQ(seen().size(), 2) << "stops what the slide has set going";

    director.touchBegan({400, 300});
    // The press was still held back, so after the cancelling no move may bring it to the layer.
    director.touchCancelled();
    director.touchMoved({500, 300});
    EXPECT_EQ(seen(), Events{});

    tap({300, 300});
    click({300, 300});
    seen();
    director.touchMoved({500, 300});
    EXPECT_EQ(seen(), Events{}) << "this one was pressed beside the picture";
}

TEST_F(TouchTest, AWindowThatTurnsTakesNoSecondClickAnywhere) {
    hand("table", 0, true, true);
    tap({300, 300});
    director.setOrientation(Director::Orientation::Portrait);
    seen();
    click({20, 900});
    EXPECT_EQ(seen(), Events{});
    tap({20, 900});
    EXPECT_EQ(seen().size(), 2);
}

struct KeyLayer : Layer {
    std::function<void()> pressed;
    void keyBackClicked() override { pressed(); }
};

TEST_F(TouchTest, BackKeyReachesTheTopmostAlone) {
    KeyLayer* layers[4];
    for (int i = 0; i < 4; ++i) {
        layers[i] = make<KeyLayer>();
        layers[i]->pressed = note(std::to_string(i));
        scene->addChild(layers[i]);
    }
    layers[1]->setZ(5);
    // Layer 3 was added last but isn't enabled, so it never answers. Layer 1 comes first by its z
    // of 5; once it is gone, 0 and 2 are equal in z and the later one wins.
    for (const int i : {1, 0, 2}) layers[i]->setKeypadEnabled(true);
    director.backKey();
    EXPECT_EQ(seen(), Events{"1"});

    layers[1]->pressed = [&] { layers[1]->removeFromParent(); };
    director.backKey();
    EXPECT_EQ(seen(), Events{}) << "one press does one thing";
    director.backKey();
    EXPECT_EQ(seen(), Events{"2"}) << "of equals the one added last";

    auto* inner = make<KeyLayer>();
    inner->pressed = note("inner");
    inner->setKeypadEnabled(true);
    // A negative z puts the child beneath its parent, which then answers first; at 0 the child
    // lies above it.
    layers[2]->addChild(inner, -1);
    director.backKey();
    inner->setZ(0);
    director.backKey();
    EXPECT_EQ(seen(), (Events{"2", "inner"}));
}

}  // namespace
