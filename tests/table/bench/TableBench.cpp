#include <SDL.h>
#include <benchmark/benchmark.h>

#include <numeric>
#include <vector>

#include "TableScene.h"
#include "engine/Canvas.h"

// What the program draws goes through here, so that the same triangles can be
// drawn once more without it.
struct Batch {
    SDL_Texture* texture;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
};
static std::vector<Batch>* recorded = nullptr;

extern "C" int __real_SDL_RenderGeometry(SDL_Renderer*, SDL_Texture*, const SDL_Vertex*, int, const int*,
                                         int);
extern "C" int __wrap_SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture,
                                         const SDL_Vertex* vertices, int vertexCount, const int* indices,
                                         int indexCount) {
    if (recorded) {
        recorded->push_back({texture, {vertices, vertices + vertexCount}, {indices, indices + indexCount}});
    }
    return __real_SDL_RenderGeometry(renderer, texture, vertices, vertexCount, indices, indexCount);
}

namespace {

// The player's turn against the computer, drawn without a GPU.
struct Player : TableSceneTest {
    static constexpr int width = 1136, height = 640;
    engine::Surface surface{SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)};
    std::shared_ptr<SDL_Renderer> renderer{SDL_CreateSoftwareRenderer(surface.get()), SDL_DestroyRenderer};
    engine::Canvas canvas{renderer};

    void TestBody() override {}

    void comeToTurn() {
        openOffline(1);
        screen.tap("开始");
        playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
        screen.pass(1);
    }
    void drawFrame() {
        engine::Director::shared().step(1.0f / 60);
        canvas.begin({width, height}, width, height);
        root->visit(canvas);
        canvas.flush();
        SDL_RenderFlush(renderer.get());
    }
};

void frameInPlay(benchmark::State& state) {
    Player player;
    player.comeToTurn();
    for (auto _ : state) player.drawFrame();
}

// The same triangles alone: the frame should take at most 1.3 times as long.
void bareFrame(benchmark::State& state) {
    Player player;
    player.comeToTurn();
    player.drawFrame();
    std::vector<Batch> batches;
    recorded = &batches;
    player.drawFrame();
    recorded = nullptr;
    SDL_Renderer* renderer = player.renderer.get();
    for (auto _ : state) {
        SDL_RenderClear(renderer);
        for (const auto& [texture, vertices, indices] : batches) {
            SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()),
                               indices.data(), static_cast<int>(indices.size()));
        }
        SDL_RenderFlush(renderer);
    }
    state.counters["triangles"] = static_cast<double>(
        std::accumulate(batches.begin(), batches.end(), std::size_t{0},
                        [](std::size_t sum, const Batch& batch) { return sum + batch.indices.size() / 3; }));
    state.counters["batches"] = static_cast<double>(batches.size());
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
BENCHMARK(bareFrame)->Unit(benchmark::kMillisecond);
BENCHMARK(wholeHand)->Unit(benchmark::kMillisecond);

}  // namespace
