// The whole program against the test server, drawn without a GPU. Times are the
// processor's, for the main thread. The program starts only once in a process,
// so all of these share it, in this order.

#include <benchmark/benchmark.h>
#include <malloc.h>
#include <sys/resource.h>
#include <unistd.h>

#include <fstream>
#include <map>
#include <set>
#include <thread>

#include "Painter.h"
#include "RootScene.h"
#include "Tour.h"
#include "engine/Sprite.h"

namespace {

struct Session {
    Painter painter;
    Game game;
    double firstPicture = 0;

    Session() {
        game.useServer();
        game.start(0);
        painter.show();
        firstPicture = threadSeconds();
        game.pass(tour::secondsToLogIn);
        // The pictures that load while a player looks at his lobby come before this one.
        bool areLoaded = false;
        engine::loadPictures({"wheel/chip.png"}, &RootScene::sharedRootScene(),
                             [&](const auto&) { areLoaded = true; });
        while (!areLoaded) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            engine::Director::shared().step(0);
        }
    }
};

Session& session() {
    static auto* const one = new Session;  // never taken down: the program's own statics go first
    return *one;
}

// From the start of the process. Aim: under a second.
void firstPicture(benchmark::State& state) {
    for (auto _ : state) state.SetIterationTime(session().firstPicture);
}

// ---- The first round, in which every frame is drawn

struct Visit {
    double longestFrame = 0;   // from the tap until the screen is at rest
    double longestReturn = 0;  // the same for the later visits
    Painter::Comparison sum;   // of some frames afterwards
};
constexpr int framesAtRest = 20;

double longestFrameTo(const tour::Stop& stop) {
    Game& game = session().game;
    const auto servers = game.peer;
    double longest = 0, since = threadSeconds();
    game.peer = [&] {
        session().painter.show();
        longest = std::max(longest, threadSeconds() - since);
        servers();
        since = threadSeconds();
    };
    tour::goTo(game, stop);
    game.peer = servers;
    return longest;
}

std::map<std::string_view, Visit> walkFirstRound() {
    std::map<std::string_view, Visit> visits;
    for (const tour::Stop& stop : tour::stops()) {
        session().painter.show();
        Visit visit{longestFrameTo(stop)};
        if (const auto known = visits.find(stop.screen); known != visits.end()) {
            known->second.longestReturn = std::max(known->second.longestReturn, visit.longestFrame);
            continue;
        }
        for (int frame = 0; frame < framesAtRest; ++frame) visit.sum += session().painter.compareFrame();
        visits[stop.screen] = visit;
    }
    return visits;
}

const std::map<std::string_view, Visit>& visits() {
    static const auto all = walkFirstRound();
    return all;
}

// The longest frame that the tap causes. Aim: under 50 ms.
void firstOpening(benchmark::State& state, std::string_view screen) {
    const Visit& visit = visits().at(screen);
    for (auto _ : state) state.SetIterationTime(visit.longestFrame);
    state.counters["again ms"] = visit.longestReturn * 1000;
    state.counters["frame ms"] = visit.sum.frame * 1000 / framesAtRest;
    state.counters["times bare"] = visit.sum.frame / visit.sum.bare;
}

// Aim: 1.3 times the bare drawing of its triangles at most.
void heaviestFrame(benchmark::State& state) {
    const auto& [screen, visit] =
        *std::ranges::max_element(visits(), {}, [](const auto& each) { return each.second.sum.frame; });
    for (auto _ : state) state.SetIterationTime(visit.sum.frame / framesAtRest);
    visit.sum.report(state, framesAtRest);
    state.SetLabel(std::string(screen));
}

// ---- Memory

constexpr double megabyte = 1 << 20;

double residentMegabytes() {
    double all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / megabyte;
}

double heapMegabytes() {
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / megabyte;
}

// Aim: no growth, and under 200 MB. The first rounds still meet new voices and
// cards; what the later ones add is the servers' own lists of requests.
void hundredRounds(benchmark::State& state) {
    visits();
    state.counters["MB after 1"] = residentMegabytes();
    state.counters["heap after 1"] = heapMegabytes();
    int rounds = 1;
    for (auto _ : state) {
        for (const tour::Stop& stop : tour::stops()) {
            tour::goTo(session().game, stop);
            session().painter.show();
        }
        session().game.host().asked.clear();
        if (++rounds != 50) continue;
        state.counters["MB after 50"] = residentMegabytes();
        state.counters["heap after 50"] = heapMegabytes();
    }
    state.counters["MB after 100"] = residentMegabytes();
    state.counters["heap after 100"] = heapMegabytes();
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    state.counters["MB at most"] = static_cast<double>(usage.ru_maxrss) / 1024;
}

// ---- The lucky wheel

// Nearly all of it is tilted anew in every frame, which the bare drawing is spared.
void turningWheel(benchmark::State& state) {
    visits();
    Game& game = session().game;
    for (const char* button : {"转盘", "开始"}) {
        game.tap(button);
        game.pass(1);
    }
    session().painter.compareFrames(state, [] {});
}

void once(benchmark::internal::Benchmark* measure) {
    measure->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);
}

const bool areRegistered = [] {
    once(benchmark::RegisterBenchmark("firstPicture", firstPicture));
    std::set<std::string_view> screens;
    for (const tour::Stop& stop : tour::stops()) {
        if (!screens.insert(stop.screen).second) continue;
        const std::string name = "firstOpening/" + std::string(stop.screen);
        once(benchmark::RegisterBenchmark(name.c_str(), firstOpening, stop.screen));
    }
    once(benchmark::RegisterBenchmark("heaviestFrame", heaviestFrame));
    benchmark::RegisterBenchmark("hundredRounds", hundredRounds)
        ->Iterations(99)
        ->Unit(benchmark::kMillisecond);
    benchmark::RegisterBenchmark("turningWheel", turningWheel)
        ->Iterations(90)
        ->UseManualTime()
        ->Unit(benchmark::kMillisecond);
    return true;
}();

}  // namespace
