#pragma once

#include <SDL.h>
#include <benchmark/benchmark.h>

#include <functional>
#include <memory>

#include "engine/Canvas.h"

// Seconds that the processor has spent on this thread; a busy machine adds little to them.
double threadSeconds();

// Draws the running scene as the window does where there is no GPU, one pixel
// for each design unit.
class Painter {
public:
    // Brings the last frame up to date.
    void show();

    // The seconds of a frame, from the timers to the last pixel, and of
    // handing the very same triangles to SDL. All of the frame is drawn, changed or not.
    struct Comparison {
        double frame = 0, bare = 0, triangles = 0;

        void operator+=(const Comparison& other);
        void report(benchmark::State& state, double frames) const;  // of which it is the sum
    };
    Comparison compareFrame();
    // One frame an iteration; `between` isn't measured. Needs UseManualTime().
    void compareFrames(benchmark::State& state, const std::function<void()>& between);

private:
    engine::Surface surface_{SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888)};
    std::shared_ptr<SDL_Renderer> renderer_{SDL_CreateSoftwareRenderer(surface_.get()), SDL_DestroyRenderer};
    engine::Canvas canvas_{renderer_};
    SDL_Texture *upright_ = nullptr, *across_ = nullptr;  // what it draws on; the renderer owns them
};
