#pragma once

#include <benchmark/benchmark.h>

// What a frame of the running scene takes, and what its triangles take alone.
void measureFrames(benchmark::State& state);
void measureBareFrames(benchmark::State& state);
