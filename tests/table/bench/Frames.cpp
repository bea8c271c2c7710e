/*
 * Sets a benchmark to 15 × 60 = 900 manually timed iterations; frames step the peer first, and
 * every sixtieth lets a player whose turn it is play.
 */
#include "Frames.h"

#include "Painter.h"

constexpr int framesInASecond = 60;

void measurePlay(benchmark::State& state, CardPlayer& player, const std::function<void()>& peer) {
    int frame = 0;
    Painter().compareFrames(state, [&] {
        if (peer) peer();
        if (++frame % framesInASecond == 0 && player.isAskedToPlay()) player.play();
    });
}

void fifteenSeconds(benchmark::internal::Benchmark* measure) {
    measure->Iterations(15 * framesInASecond)->UseManualTime()->Unit(benchmark::kMillisecond);
}
