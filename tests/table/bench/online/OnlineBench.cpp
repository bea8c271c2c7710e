// ZavaRu and the wild-card game, against the test server.

#include <benchmark/benchmark.h>

#include "AtTable.h"
#include "Frames.h"
#include "GameType.h"

namespace {

struct OnlinePlayer : AtTable {
    void TestBody() override {}

    void takeNewTable(int game) {
        server.player().chips = 100'000;
        const engine::Weak<HandFlow> before = store().m_bLoggedIn ? table() : nullptr;
        sitDown(game);
        until([&] { return table() != before.get(); });
    }
};

// The whole program starts only once in a process.
OnlinePlayer& onlinePlayer() {
    static auto* const player = new OnlinePlayer;  // never taken down: the program's own statics go first
    return *player;
}

// Both opponents show their cards: the most that a table has to draw.
void onlineFrame(benchmark::State& state, int game) {
    OnlinePlayer& at = onlinePlayer();
    for (auto& seat : at.next.seats) seat.showsAt = 17;
    at.takeNewTable(game);
    at.comeToTurn(true);
    measurePlay(state, at.player, at.peer);
    at.dismissReferee();
    at.next = {};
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

constexpr int hands = 1000;
BENCHMARK_CAPTURE(onlineFrame, ZavaRu, GAME_ZAVARU)->Apply(fifteenSeconds);
BENCHMARK_CAPTURE(onlineFrame, LaiZi, GAME_LAIZI)->Apply(fifteenSeconds);
BENCHMARK_CAPTURE(handsByHints, ZavaRu, GAME_ZAVARU)->Iterations(hands)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(handsByHints, LaiZi, GAME_LAIZI)->Iterations(hands)->Unit(benchmark::kMillisecond);

}  // namespace
