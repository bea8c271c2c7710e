/*
 * Tests the director's own event loop by filling SDL's queue with made-up events before run()
 * works through them. SDL_IsScreenKeyboardShown is defined here as well, so that the engine, when
 * it asks, is told that a keyboard is shown.
 */
#include <SDL.h>

#include "Stage.h"
#include "engine/Layer.h"
#include "engine/Notifications.h"

// No display has one here.
SDL_bool SDL_IsScreenKeyboardShown(SDL_Window*) { return SDL_TRUE; }

namespace {

using namespace engine;

struct WindowTest : Stage {
    // What happens until the player closes the window.
    void play(std::vector<SDL_Event> events) {
        SDL_InitSubSystem(SDL_INIT_EVENTS);
        // Must come last: it ends run(), and events behind it would not be part of the play.
        events.push_back({.type = SDL_QUIT});
        for (SDL_Event& event : events) SDL_PushEvent(&event);
        director.run();
    }
};

struct Photo : Layer {
    std::vector<float> growths;
    Point middle;

    bool ccTouchBegan(const Touch&) override { return true; }
    void pinched(Point between, float growth) override {
        growths.push_back(growth);
        middle = between;
    }
};

TEST_F(WindowTest, ASecondFingerPinches) {
    const Ref<Photo> photo = make<Photo>();
    scene->addChild(photo);
    registerTouch(photo, 0, true);
    const auto finger = [](Uint32 type, SDL_FingerID id, float x) {
        return SDL_Event{.tfinger = {.type = type, .fingerId = id, .x = x, .y = 0.5f}};
    };
    play({{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 568, .y = 320}},
          finger(SDL_FINGERDOWN, 7, 0.5f),
          finger(SDL_FINGERMOTION, 7, 0.25f),
          finger(SDL_FINGERDOWN, 3, 0.5f),
          finger(SDL_FINGERMOTION, 3, 0.75f),
          finger(SDL_FINGERDOWN, 4, 0.1f),
          finger(SDL_FINGERUP, 4, 0.1f),
          finger(SDL_FINGERUP, 7, 0.25f)});
    EXPECT_EQ(photo->growths, (std::vector<float>{1, 2, 1}));
    // Fingers are placed by fractions of the window. One rests at 0.25 while the other goes from
    // 0.5 to 0.75: the gap doubles, which is the growth of 2, and the middle is 0.5 * 1136 = 568.
    EXPECT_EQ(photo->middle, (Point{568, 320}));
}

TEST_F(WindowTest, TellsOfAKeyboardOnTheScreen) {
    observe(scene, Director::keyboardChanged,
            [this](const Payload& isShown) { events.push_back(isShown.number() ? "opened" : "closed"); });
    play({});
    EXPECT_EQ(seen(), Events{"opened"});
}

}  // namespace
