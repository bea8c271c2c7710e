/*
 * Proves that a settled frame takes nothing from the heap. The global operator new is replaced by
 * one that counts; then a scene of sprites, labels, timers and endless actions is stepped and
 * drawn in software. Two frames come first to fill what is built on first use, and twenty more
 * must leave the count as it was.
 */
#include <SDL.h>

#include <cstdlib>
#include <new>

#include "Stage.h"
#include "engine/Action.h"
#include "engine/Canvas.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

namespace {

// Setup and other tests count too, so only the difference between two readings means anything.
int allocations = 0;

}  // namespace

// Counts what the whole test program allocates. Not inlined, since the compiler
// would take the parts for a mismatch.
[[gnu::noinline]] void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Has to count as well, or allocations made this way would go unnoticed. It returns null where the
// other form throws.
[[gnu::noinline]] void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    ++allocations;
    return std::malloc(size);
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

using namespace engine;

struct IdleTest : Stage {};

TEST_F(IdleTest, FrameAllocatesNothing) {
    for (int i = 0; i < 50; ++i) {
        const Point place{static_cast<float>(i) * 20, 300};
        auto* sprite = Sprite::create("card" + std::to_string(i % 5));
        auto* label = Label::create("玩家" + std::to_string(i), "Arial", 20);
        sprite->setPosition(place);
        label->setPosition(place);
        sprite->addChild(label);
        scene->addChild(sprite);
        // The 22 frames last about 0.37 seconds, so this timer is kept running but does not come
        // due.
        sprite->schedule("blink", 0.5f, [](float) {});
        if (i % 5 == 0) sprite->runAction(repeatForever(sequence({rotateBy(1, 90), rotateBy(1, -90)})));
    }
    const Surface surface(SDL_CreateRGBSurfaceWithFormat(0, 1136, 640, 32, SDL_PIXELFORMAT_ARGB8888));
    Canvas canvas({SDL_CreateSoftwareRenderer(surface.get()), SDL_DestroyRenderer});
    const auto frame = [&] {
        director.step(1.0f / 60);
        canvas.update(*scene, director.windowSize(), 1136, 640);
    };
    frame();
    frame();
    const int before = allocations;
    for (int i = 0; i < 20; ++i) frame();
    EXPECT_EQ(allocations, before);
}

}  // namespace
