/*
 * Sends touches through the director and checks which item callbacks run. The fixture places one
 * item in a menu in the running scene; callbacks note their names in a shared list, which seen()
 * hands out and empties, so each check sees only what happened since the last. Toggles, button
 * pictures and alignment are tested on the same stage.
 */
#include "engine/Menu.h"

#include <gmock/gmock.h>

#include "Stage.h"
#include "engine/Label.h"

namespace {

using namespace engine;

struct MenuTest : Stage {
    // Must stand before the menu, whose initializer uses it. Plain pointers will do, because the
    // scene holds the menu and the menu holds the item.
    MenuItem* item = MenuItem::create(note("pressed"));
    Menu* menu = Menu::create({item});

    MenuTest() {
        item->setContentSize({100, 40});
        item->setPosition({300, 300});
        scene->addChild(menu);
    }
    int taps(Point place) {
        tap(place);
        return static_cast<int>(seen().size());
    }
};

TEST_F(MenuTest, CallsOnReleaseInside) {
    // The item reaches from 250 to 350 across and from 280 to 320 up, so x = 260 and x = 340 are
    // inside and x = 200 is outside.
    director.touchBegan({260, 290});
    EXPECT_TRUE(item->isSelected());
    director.touchMoved({200, 290});
    EXPECT_FALSE(item->isSelected());
    director.touchMoved({340, 290});
    EXPECT_TRUE(item->isSelected());
    EXPECT_EQ(seen(), Events{});
    director.touchEnded({340, 290});
    EXPECT_EQ(seen(), Events{"pressed"});
    EXPECT_FALSE(item->isSelected());

    // Two presses that must not call: one released outside, one cancelled.
    director.touchBegan({300, 300});
    director.touchEnded({200, 300});
    director.touchBegan({300, 300});
    director.touchCancelled();
    EXPECT_EQ(seen(), Events{});
    EXPECT_FALSE(item->isSelected());
}

TEST_F(MenuTest, TakesOnlyTouchesThatBeginOnAWorkingItem) {
    auto* below = MenuItem::create(note("below"));
    below->setContentSize({1000, 1000});
    auto* lower = Menu::create({below});
    // The first menu is asked before this one, so "below" is heard only when that menu declines
    // the touch.
    lower->setTouchPriority(0);
    scene->addChild(lower);
    const auto hit = [&] {
        tap({300, 300});
        return seen();
    };
    EXPECT_EQ(hit(), Events{"pressed"});
    item->setVisible(false);
    EXPECT_EQ(hit(), Events{"below"});
    item->setVisible(true);
    item->setEnabled(false);
    EXPECT_EQ(hit(), Events{"below"});
    item->setEnabled(true);
    menu->setEnabled(false);
    EXPECT_EQ(hit(), Events{"below"});
    menu->setEnabled(true);

    // Removal has to come last: after it the menu no longer holds the item, and another round
    // would use a pointer nobody keeps alive.
    const std::function<void()> ways[] = {
        [&] { item->setVisible(false); },
        [&] { item->setEnabled(false); },
        [&] { item->removeFromParent(); },
    };
    for (const auto& takeAway : ways) {
        item->setVisible(true);
        item->setEnabled(true);
        director.step(0.5f);
        director.touchBegan({300, 300});
        takeAway();
        director.touchEnded({300, 300});
        EXPECT_EQ(seen(), Events{}) << "taken away under the finger";
    }
}

// The answer to a click may come late, and he clicks on until he has seen it.
TEST_F(MenuTest, OfManyClicksOnlyTheFirstButtonIsMeant) {
    const Point place = item->position();
    for (int answer = 5; answer < 10; ++answer) {
        // Held here because several frames pass before the popup joins the scene, and an unowned
        // node lasts only to the end of its frame.
        const Ref<Layer> popup = Layer::create();
        auto* other = MenuItem::create(note("other"));
        other->setContentSize({100, 40});
        other->setPosition(place);
        popup->addChild(Menu::create({other}));
        tap(place);
        for (int more = 1; more < 20; ++more) {
            director.step(0.15f);
            click(place);
            // With answer 5, the tap and the first five clicks go to the item. Then the popup's
            // button takes its place, and the fourteen clicks that follow must not press it.
            if (more != answer) continue;
            scene->addChild(popup);
            popup->ignoreFirstTouches();
            item->setVisible(false);
        }
        EXPECT_THAT(seen(), testing::Each("pressed")) << answer;
        // Once the burst is over, a tap counts again; the item is hidden, so the one event is the
        // popup's.
        EXPECT_EQ(taps(place), 1);
        popup->removeFromParent();
        item->setVisible(true);
    }
}

TEST_F(MenuTest, ToggleStepsThenCallsBack) {
    // Declared apart from its creation because the callback reads it by reference, long after it
    // has been set.
    ToggleItem* toggle = nullptr;
    toggle =
        ToggleItem::create({LabelItem::create(Label::create("on", "", 20), nullptr),
                            LabelItem::create(Label::create("off", "", 20), nullptr)},
                           [&](MenuItem*) { events.push_back(std::to_string(toggle->selectedIndex())); });
    toggle->setPosition({600, 300});
    menu->add(toggle);
    tap({600, 300});
    tap({600, 300});
    EXPECT_EQ(seen(), (Events{"1", "0"}));
    toggle->setSelectedIndex(1);
    // There are only two items, so index 7 is ignored and 1 stays.
    toggle->setSelectedIndex(7);
    EXPECT_EQ(toggle->selectedIndex(), 1);
    EXPECT_EQ(seen(), Events{}) << "from code it calls nobody";
}

TEST_F(MenuTest, ShowsThePictureOfItsState) {
    Node* normal = Label::create("normal", "", 20);
    Node* pressed = Label::create("pressed", "", 20);
    auto* button = PictureItem::create(normal, pressed, nullptr, nullptr);
    EXPECT_EQ(button->contentSize(), normal->contentSize());
    button->selected();
    EXPECT_TRUE(pressed->isVisible() && !normal->isVisible());
    button->unselected();
    EXPECT_TRUE(normal->isVisible() && !pressed->isVisible());
    button->setEnabled(false);
    EXPECT_EQ(normal->color(), (Color{120, 120, 120})) << "greys without a picture of its own";
    button->setEnabled(true);
    // Enabling must bring back the colour the picture had when it was disabled, not a fixed one.
    normal->setColor({255, 200, 0});
    button->setEnabled(false);
    button->setEnabled(true);
    EXPECT_EQ(normal->color(), (Color{255, 200, 0})) << "and finds its own colour again";
    button->setOpacity(80);
    EXPECT_EQ(normal->opacity(), 80);
}

// Paged grids hand on taps that were no swipes.
TEST_F(MenuTest, CanBeAskedByHand) {
    // Without registration the director sends the menu nothing, so the handlers are called
    // directly. The end may follow only a began that returned true.
    unregisterTouch(menu);
    const Touch touch{{300, 300}, {300, 300}, {300, 300}};
    EXPECT_FALSE(menu->ccTouchBegan({}));
    ASSERT_TRUE(menu->ccTouchBegan(touch));
    menu->ccTouchEnded(touch);
    EXPECT_EQ(seen(), Events{"pressed"});
}

TEST_F(MenuTest, AlignsItsItems) {
    auto* second = MenuItem::create(nullptr);
    second->setContentSize({60, 20});
    menu->add(second);
    // The row is 100 + 10 + 60 = 170 wide and centred on 0, so it starts at -85: the centres lie
    // at -85 + 50 = -35 and 85 - 30 = 55.
    menu->alignInRow(10);
    EXPECT_EQ(item->position(), (Point{-35, 0}));
    EXPECT_EQ(second->position(), (Point{55, 0}));
    // The column is 40 + 10 + 20 = 70 high and runs down from 35: 35 - 20 = 15, then -35 + 10 =
    // -25.
    menu->alignInColumn(10);
    EXPECT_EQ(item->position(), (Point{0, 15}));
    EXPECT_EQ(second->position(), (Point{0, -25}));
}

}  // namespace
