/*
 * Measures whole robot hands, single robot answers, hints under both sets of rules, and one
 * comparison. Percentiles times each call by itself, and report() adds the median, the 99th
 * percentile and the maximum to the library's own figures. The hint benchmarks prepare 1000
 * situations ahead of the measured loop and go round them. The robot benchmarks deal inside the
 * loop, but outside the calls that Percentiles times. The seeds are fixed, so that runs can be
 * compared.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <random>
#include <vector>

#include "LaiZiDouDiZhuGameLogic.h"
#include "RobotTable.h"

using Rules = GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;
using WildRules = GAME_LOGIC_LAIZIDOUDIZHU::CLaiZiDouDiZhuGameLogic;

namespace {

// Times single calls, so that the slow ones show.
class Percentiles {
public:
    // The work has to be finished when call returns; the steady clock isn't moved by changes to
    // the system time.
    template <typename Call>
    void time(const Call& call) {
        const auto start = std::chrono::steady_clock::now();
        call();
        micros_.push_back(
            std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
    }

    // Needs at least one sample. Of 2000 sorted samples, it takes those at 1000, 1980 and 1999.
    void report(benchmark::State& state) {
        std::sort(micros_.begin(), micros_.end());
        state.counters["p50_us"] = micros_[micros_.size() / 2];
        state.counters["p99_us"] = micros_[micros_.size() * 99 / 100];
        state.counters["max_us"] = micros_.back();
    }

private:
    std::vector<double> micros_;
};

struct Situation {
    Bytes hand, turn;
};

// Hands of 5 to 20 cards with a play that another player could have made.
std::vector<Situation> situations(int count, signed char wildFace) {
    std::mt19937 chance(1);
    std::vector<Situation> result;
    while (std::ssize(result) < count) {
        Bytes deck(54);
        Rules::RandCardList(deck.data(), 54, 100 * std::ssize(result));
        std::shuffle(deck.begin(), deck.end(), chance);
        // Moves the four cards of the wild face to the front. A hand has at least five cards, so
        // it holds all four; face 0 leaves the deck alone.
        if (wildFace)
            std::stable_partition(deck.begin(), deck.end(),
                                  [&](signed char c) { return (c & 15) == wildFace; });
        // The remainder is 0 to 15, which gives 5 to 20 cards.
        const auto cards = 5 + static_cast<long>(chance() % 16);
        const Bytes hand(deck.begin(), deck.begin() + cards);
        // Places 20 to 53 make two hands of 17. The tested hand ends at place 19 at the latest, so
        // it shares no card with them.
        RobotTable other(
            {Bytes(deck.begin() + 20, deck.begin() + 37), Bytes(deck.begin() + 37, deck.end()), hand});
        // Seat 0 leads here, so the turn is a free choice from its 17 cards.
        result.push_back({hand, other.answer(0)});
    }
    return result;
}

void robotHand(benchmark::State& state) {
    Percentiles times;
    int hands = 0, landlordWins = 0;
    for (int seed = 1; auto _ : state) {
        // Deals in which all pass are skipped before the clock starts, so each sample is a hand
        // played out.
        auto table = RobotTable::deal(seed++);
        while (!table) table = RobotTable::deal(seed++);
        RobotTable::Result result;
        times.time([&] { result = table->play(); });
        if (!result.fault.empty()) return state.SkipWithError(result.fault.c_str());
        landlordWins += result.winner == result.landlord;
        ++hands;
    }
    times.report(state);
    state.counters["landlord_wins_%"] = 100.0 * landlordWins / hands;
}

void robotAnswer(benchmark::State& state) {
    Percentiles times;
    // One iteration is a whole hand and gives a sample for each answer in it; a deal without a
    // landlord gives none.
    for (int seed = 1; auto _ : state)
        if (auto table = RobotTable::deal(seed++))
            table->play([&](const auto& answer) { times.time(answer); });
    times.report(state);
}

void classicHint(benchmark::State& state) {
    const auto all = situations(1000, 0);
    Percentiles times;
    GAME_LOGIC_DOUDIZHU::tagOutCardResult result;
    for (size_t i = 0; auto _ : state) {
        const auto& [hand, turn] = all[i++ % all.size()];
        times.time([&] { Rules::SearchOutCard(hand.data(), size(hand), turn.data(), size(turn), result); });
    }
    times.report(state);
}

void wildHint(benchmark::State& state) {
    const auto all = situations(1000, 7);
    Percentiles times;
    WildRules rules;
    // Has to be the face given to situations(), as that is what puts four wild cards into each
    // hand.
    rules.m_cbLaiZiCard = 7;
    GAME_LOGIC_LAIZIDOUDIZHU::tagOutCardResult result;
    Bytes read(20);
    for (size_t i = 0; auto _ : state) {
        const auto& [hand, turn] = all[i++ % all.size()];
        times.time([&] {
            rules.SearchOutCard(hand.data(), size(hand), turn.data(), size(turn), result, read.data());
        });
    }
    times.report(state);
}

void compare(benchmark::State& state) {
    // Both are two neighbouring triples with two pairs, so type and size agree and the values have
    // to decide.
    const Bytes first = cards("3334445566"), next = cards("7778889966");
    for (auto _ : state)
        benchmark::DoNotOptimize(Rules::CompareCard(first.data(), next.data(), size(first), size(next)));
}

}  // namespace

// Fixed counts let the counters rest on the same seeds in each run. With 1000 situations, the
// classic hint meets each one 20 times and the wild hint 5 times.
BENCHMARK(robotHand)->Iterations(10000)->Unit(benchmark::kMillisecond);
BENCHMARK(robotAnswer)->Iterations(2000)->Unit(benchmark::kMillisecond);
BENCHMARK(classicHint)->Iterations(20000)->Unit(benchmark::kMicrosecond);
BENCHMARK(wildHint)->Iterations(5000)->Unit(benchmark::kMicrosecond);
BENCHMARK(compare);
