#include <SDL.h>
#include <benchmark/benchmark.h>

#include <numeric>
#include <vector>

#include "AtTable.h"
#include "GameType.h"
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

// Draws the running scene without a GPU.
struct Painter {
    static constexpr int width = 1136, height = 640;
    engine::Surface surface{SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)};
    std::shared_ptr<SDL_Renderer> renderer{SDL_CreateSoftwareRenderer(surface.get()), SDL_DestroyRenderer};
    engine::Canvas canvas{renderer};

    void drawFrame() {
        engine::Director::shared().step(1.0f / 60);
        canvas.begin({width, height}, width, height);
        engine::Director::shared().scene()->visit(canvas);
        canvas.flush();
        SDL_RenderFlush(renderer.get());
    }
};

// The player's turn against the computer.
struct Player : TableSceneTest {
    ~Player() override {
        if (table) table->removeFromParent();  // which ends the offline game
    }
    void TestBody() override {}

    void comeToTurn() {
        openOffline(1);
        screen.tap("开始");
        playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
        screen.pass(1);
    }
};

void measureFrames(benchmark::State& state) {
    Painter painter;
    for (auto _ : state) painter.drawFrame();
}

// The same triangles alone: the frame should take at most 1.3 times as long.
void measureBareFrames(benchmark::State& state) {
    Painter painter;
    painter.drawFrame();
    std::vector<Batch> batches;
    recorded = &batches;
    painter.drawFrame();
    recorded = nullptr;
    SDL_Renderer* renderer = painter.renderer.get();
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

void frameInPlay(benchmark::State& state) {
    Player player;
    player.comeToTurn();
    measureFrames(state);
}

void bareFrame(benchmark::State& state) {
    Player player;
    player.comeToTurn();
    measureBareFrames(state);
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

// ---- The other two games, against the test server. The whole program starts only
// once in a process, so these come last and share it.

struct OnlinePlayer : AtTable {
    void TestBody() override {}

    void takeNewTable(int game) {
        server.player().chips = 100'000;
        const engine::Weak<HandFlow> before = store().m_bLoggedIn ? table() : nullptr;
        sitDown(game);
        until([&] { return table() != before.get(); });
    }
};

OnlinePlayer& onlinePlayer() {
    static auto* const player = new OnlinePlayer;  // never taken down: the program's own statics go first
    return *player;
}

// Both opponents show their cards: the most that a table has to draw.
void onlineFrame(benchmark::State& state, int game, void (*measure)(benchmark::State&)) {
    OnlinePlayer& at = onlinePlayer();
    for (auto& seat : at.next.seats) seat.showsAt = 17;
    at.takeNewTable(game);
    at.comeToTurn(true);
    at.pass(1);
    at.dismissReferee();
    at.next = {};
    measure(state);
}

// The player follows the hints and says yes in every other hand. A hand that
// stalls throws; no play may be refused.
void handsByHints(benchmark::State& state, int game) {
    OnlinePlayer& at = onlinePlayer();
    int hands = 0, refusals = 0;
    for (auto _ : state) {
        at.takeNewTable(game);
        at.player.playHand(++hands % 2);
        refusals += at.referee().refusals();
        engine::audio::clearHistory();
    }
    state.counters["refusals"] = refusals;
    if (refusals > 0) state.SkipWithError("the server refused what the hints proposed");
}

constexpr int frames = 300, hands = 1000;
BENCHMARK_CAPTURE(onlineFrame, ZavaRu, GAME_ZAVARU, measureFrames)
    ->Iterations(frames)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(onlineFrame, ZavaRuBare, GAME_ZAVARU, measureBareFrames)
    ->Iterations(frames)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(onlineFrame, LaiZi, GAME_LAIZI, measureFrames)
    ->Iterations(frames)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(onlineFrame, LaiZiBare, GAME_LAIZI, measureBareFrames)
    ->Iterations(frames)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(handsByHints, ZavaRu, GAME_ZAVARU)->Iterations(hands)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(handsByHints, LaiZi, GAME_LAIZI)->Iterations(hands)->Unit(benchmark::kMillisecond);

}  // namespace
