#include <benchmark/benchmark.h>

#include "Frames.h"
#include "TableScene.h"

namespace {

// The player's turn against the computer.
struct Player : TableSceneTest {
    void TestBody() override {}

    void comeToTurn() {
        openOffline(1);
        screen.tap("开始");
        playHand(3, [&] { return isAskedToPlay() && !table->lastPlay().empty(); });
        screen.pass(1);
    }
};

void frameInPlay(benchmark::State& state) {
    Player player;
    player.comeToTurn();
    measurePlay(state, player);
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

BENCHMARK(frameInPlay)->Apply(fifteenSeconds);
BENCHMARK(wholeHand)->Unit(benchmark::kMillisecond);

}  // namespace
