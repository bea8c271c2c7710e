/*
 * Measures a frame drawn through scene, director and canvas against plain SDL calls for the same
 * layout, both on a software renderer. The two take their places from pictureAt and labelAt and
 * use the same numbers of pictures and labels. These must stay equal on both sides, or the
 * difference no longer tells what the engine costs.
 */
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <vector>

#include "engine/Action.h"
#include "engine/Canvas.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

// A frame with 100 pictures, 20 labels and 10 running actions, beside the bare
// calls that draw the same triangles. Both without a GPU.
namespace {

using namespace engine;

constexpr int width = 1136, height = 640;
constexpr Size pictureSize{100, 100};  // of a stand-in

// The renderer draws into the surface, so it is declared second and released first.
struct Window {
    Surface surface{SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)};
    std::shared_ptr<SDL_Renderer> renderer{SDL_CreateSoftwareRenderer(surface.get()), SDL_DestroyRenderer};
};

Point pictureAt(int i) {
    // Twenty to a row: picture 23 is the fourth of the second row, at 60 + 3 * 50 = 210 and 80 +
    // 110 = 190.
    return {static_cast<float>(60 + i % 20 * 50), static_cast<float>(80 + i / 20 * 110)};
}
Point labelAt(int i) { return {static_cast<float>(60 + i * 50), 600}; }

void engineFrame(benchmark::State& state) {
    const Window window;
    Canvas canvas(window.renderer);
    auto& director = Director::shared();
    director.setOrientation(Director::Orientation::Landscape);
    Ref<Node> scene = Node::create();
    for (int i = 0; i < 100; ++i) {
        auto* sprite = Sprite::create("card" + std::to_string(i % 5));
        sprite->setPosition(pictureAt(i));
        scene->addChild(sprite, i % 5);  // those of one picture follow each other
        // Up and down again in two seconds, so the pictures stay near their places however long
        // the measuring lasts.
        if (i < 10) sprite->runAction(repeatForever(sequence({moveBy(1, {0, 50}), moveBy(1, {0, -50})})));
    }
    for (int i = 0; i < 20; ++i) {
        auto* label = Label::create("玩家" + std::to_string(i), "Arial", 20);
        label->setPosition(labelAt(i));
        scene->addChild(label, 10);
    }
    director.runScene(scene);
    for (auto _ : state) {
        director.step(1.0f / 60);
        // The canvas would otherwise draw only what has changed, while the bare frame draws
        // everything each time.
        canvas.forget();
        canvas.update(*scene, director.windowSize(), width, height);
        SDL_RenderFlush(window.renderer.get());
    }
    // The director is shared and outlives this function, so it must let go of the scene.
    director.runScene(nullptr);
}

struct Quads {
    SDL_Texture* texture;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;

    void add(Point center, Size size) {
        const int first = static_cast<int>(vertices.size());
        for (const auto& [x, y] : {std::pair(0, 0), {1, 0}, {1, 1}, {0, 1}}) {
            const auto u = static_cast<float>(x), v = static_cast<float>(y);
            // The engine counts y from the bottom and SDL from the top: a center at 80 becomes
            // 560, and a picture 100 high reaches from 510 to 610.
            vertices.push_back(
                {{center.x + (u - 0.5f) * size.width, height - center.y + (v - 0.5f) * size.height},
                 {255, 255, 255, 255},
                 {u, v}});
        }
        // Two triangles share the diagonal from corner 0 to 2. For the second quad first is 4,
        // giving 4, 5, 6 and 4, 6, 7.
        for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    }
};

void bareFrame(benchmark::State& state) {
    const Window window;
    SDL_Renderer* renderer = window.renderer.get();
    // The textures belong to the renderer and are freed along with it.
    const auto texture = [&](Size size, Uint32 color) {
        const Surface pixels(SDL_CreateRGBSurfaceWithFormat(
            0, static_cast<int>(size.width), static_cast<int>(size.height), 32, SDL_PIXELFORMAT_ARGB8888));
        SDL_FillRect(pixels.get(), nullptr, color);
        return SDL_CreateTextureFromSurface(renderer, pixels.get());
    };
    std::vector<Quads> batches;
    for (int picture = 0; picture < 5; ++picture) {
        batches.push_back({texture(pictureSize, 0xFF808080), {}, {}});
        // Collects the 20 places of one picture in a single batch, so that one call draws them
        // all.
        for (int i = picture; i < 100; i += 5) batches.back().add(pictureAt(i), pictureSize);
    }
    for (int i = 0; i < 20; ++i) {
        const Size size = Label::create("玩家" + std::to_string(i), "Arial", 20)->contentSize();
        batches.push_back({texture({size.width, size.height}, 0x40FFFFFF), {}, {}});
        // The texture's size was cut to whole pixels, so the quad is too; otherwise it would be
        // stretched.
        batches.back().add(labelAt(i), {std::floor(size.width), std::floor(size.height)});
    }
    for (auto _ : state) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (const auto& [handle, vertices, indices] : batches) {
            SDL_RenderGeometry(renderer, handle, vertices.data(), static_cast<int>(vertices.size()),
                               indices.data(), static_cast<int>(indices.size()));
        }
        // SDL may only queue the calls, so the flush keeps the real drawing inside the measured
        // time.
        SDL_RenderFlush(renderer);
    }
}

BENCHMARK(engineFrame)->Unit(benchmark::kMicrosecond);
BENCHMARK(bareFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
