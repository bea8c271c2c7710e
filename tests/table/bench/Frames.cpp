#include "Frames.h"

#include <SDL.h>

#include <memory>
#include <numeric>
#include <vector>

#include "engine/Canvas.h"
#include "engine/Director.h"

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

}  // namespace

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
