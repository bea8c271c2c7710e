#include <SDL.h>
#include <benchmark/benchmark.h>

#include "TableScene.h"
#include "engine/Canvas.h"

namespace {

struct Player : TableSceneTest {
    void TestBody() override {}
};

// The player's turn against the computer, drawn without a GPU.
void frameInPlay(benchmark::State& state) {
    constexpr int width = 1136, height = 640;
    const engine::Surface surface(
        SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
    const std::shared_ptr<SDL_Renderer> renderer(SDL_CreateSoftwareRenderer(surface.get()),
                                                 SDL_DestroyRenderer);
    engine::Canvas canvas(renderer);
    Player player;
    player.openOffline(1);
    player.screen.tap("开始");
    player.playHand(3, [&] { return player.isAskedToPlay() && !player.table->lastPlay().empty(); });
    player.screen.pass(1);
    for (auto _ : state) {
        engine::Director::shared().step(1.0f / 60);
        canvas.begin({width, height}, width, height);
        player.root->visit(canvas);
        canvas.flush();
        SDL_RenderFlush(renderer.get());
    }
}

// From one "continue" to the next, without drawing; the player follows the hints.
void wholeHand(benchmark::State& state) {
    Player player;
    player.openOffline(1);
    player.screen.tap("开始");
    for (auto _ : state) {
        player.playHand(0);
        player.screen.tap("继续");
    }
}

BENCHMARK(frameInPlay)->Unit(benchmark::kMillisecond);
BENCHMARK(wholeHand)->Unit(benchmark::kMillisecond);

}  // namespace
