// Without a GPU a frame is drawn anew only where it has changed.

#include <SDL.h>

#include "AtTable.h"
#include "GameType.h"
#include "engine/Canvas.h"

namespace {

struct Redrawing : AtTable {
    static constexpr int width = 700, height = 394;  // hardly a picture lands on whole pixels

    // The order of these members matters: the renderer draws into the window's pixels and the
    // canvas uses the renderer, so they are built in this order and destroyed in reverse.
    engine::Surface window{SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)};
    std::shared_ptr<SDL_Renderer> renderer{SDL_CreateSoftwareRenderer(window.get()), SDL_DestroyRenderer};
    engine::Canvas canvas{renderer};
    int steps = 0, partial = 0;

    void update() {
        const auto& director = engine::Director::shared();
        const auto changes = canvas.update(*director.scene(), director.windowSize(), width, height);
        if (!changes.empty() && changes[0].w < width) ++partial;
    }
    std::string pixels() {
        // SDL may hold drawing commands back in a batch, so they are flushed before the surface's
        // memory is read directly.
        SDL_RenderFlush(renderer.get());
        return {static_cast<const char*>(window->pixels), static_cast<std::size_t>(window->pitch * height)};
    }
    // 60 is a multiple of 4, so a comparison follows an update in the same step. The picture built
    // up piecemeal must equal, byte for byte, the one drawn after forget().
    void step() {
        if (++steps % 4 == 0) update();
        if (steps % 60 != 0) return;
        const std::string updated = pixels();
        canvas.forget();
        update();
        EXPECT_TRUE(updated == pixels()) << "after " << steps << " steps";
    }
};

}  // namespace

TEST_F(Redrawing, LooksLikeDrawingAllOfTheFrame) {
    sitDown(GAME_ZAVARU);
    // The old peer is copied into the lambda and runs first; calling the member itself would
    // recurse without end.
    peer = [this, serve = peer] {
        serve();
        step();
    };
    comeToTurn(true);
    const engine::Point chat{347, 605}, counter{435, 605}, settings{697, 605}, leave{788, 607};
    for (const engine::Point button : {chat, counter, settings, leave}) {
        tap(button);
        pass(0.7f);
        pressBack();
        pass(0.4f);
    }
    player.playHand(1);
    pass(2);
    // One step in four updates, so this asks for more than about a quarter of them to be narrow:
    // with 1600 steps, over 100 of 400.
    EXPECT_GT(partial, steps / 16);
}
