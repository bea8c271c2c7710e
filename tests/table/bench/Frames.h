#pragma once

#include <benchmark/benchmark.h>

#include <functional>

#include "CardPlayer.h"

// Fifteen seconds of a hand, in which the player takes his turns within a second.
// A frame should take at most 1.3 times as long as its bare triangles.
void measurePlay(benchmark::State& state, CardPlayer& player, const std::function<void()>& peer = {});
// How a benchmark that does this is run: BENCHMARK(...)->Apply(fifteenSeconds);
void fifteenSeconds(benchmark::internal::Benchmark* measure);
