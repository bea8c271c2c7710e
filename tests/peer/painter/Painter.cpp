/*
 * Compares the cost of an engine frame with that of its bare triangles. While `recorded` points to
 * a list, the wrapper around SDL_RenderGeometry copies each call before passing it on;
 * compareFrame() times a step with its drawing and then has drawBare() replay the copies. The
 * __real_ and __wrap_ names belong to the linker's --wrap option and must stay as they are.
 */
#include "Painter.h"

#include <ctime>
#include <optional>
#include <vector>

#include "engine/Director.h"

using engine::Director;

namespace {

struct Batch {
    SDL_Texture* texture;
    SDL_BlendMode blending;
    std::optional<SDL_Rect> clip;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
};

// Set only during a measured frame, when it points to a local list of compareFrame().
std::vector<Batch>* recorded = nullptr;

void drawBare(SDL_Renderer* renderer, const std::vector<Batch>& batches) {
    SDL_RenderClear(renderer);
    for (const auto& [texture, blending, clip, vertices, indices] : batches) {
        SDL_RenderSetClipRect(renderer, clip ? &*clip : nullptr);
        // The blend mode belongs to the texture, not to the call, so it is set anew for each batch
        // and put back to ordinary blending afterwards.
        if (texture) SDL_SetTextureBlendMode(texture, blending);
        SDL_RenderGeometry(renderer, texture, vertices.data(), static_cast<int>(vertices.size()),
                           indices.data(), static_cast<int>(indices.size()));
        if (texture) SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    }
    SDL_RenderSetClipRect(renderer, nullptr);
    // SDL may queue its commands; without the flush, drawing could fall outside the time measured.
    SDL_RenderFlush(renderer);
}

}  // namespace

// All that the program draws goes through here.
extern "C" decltype(SDL_RenderGeometry) __real_SDL_RenderGeometry;
extern "C" int __wrap_SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture,
                                         const SDL_Vertex* vertices, int vertexCount, const int* indices,
                                         int indexCount) {
    if (recorded) {
        // The arrays are copied because the caller may reuse them before the replay.
        Batch batch{texture, {}, {}, {vertices, vertices + vertexCount}, {indices, indices + indexCount}};
        if (texture) SDL_GetTextureBlendMode(texture, &batch.blending);
        if (SDL_RenderIsClipEnabled(renderer)) SDL_RenderGetClipRect(renderer, &batch.clip.emplace());
        recorded->push_back(std::move(batch));
    }
    return __real_SDL_RenderGeometry(renderer, texture, vertices, vertexCount, indices, indexCount);
}

double threadSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void Painter::show() {
    const engine::Size size = Director::shared().windowSize();
    const int width = static_cast<int>(size.width), height = static_cast<int>(size.height);
    // A reference, so that a new texture is stored in the member: 1280 x 720 uses `across_`, 720 x
    // 1280 `upright_`.
    SDL_Texture*& window = width > height ? across_ : upright_;
    if (!window)
        window = SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, width,
                                   height);
    SDL_SetRenderTarget(renderer_.get(), window);
    canvas_.update(*Director::shared().scene(), size, width, height);
    SDL_RenderFlush(renderer_.get());
}

// Writing the triangles down counts against the frame; it takes some microseconds.
Painter::Comparison Painter::compareFrame() {
    std::vector<Batch> batches;
    const double start = threadSeconds();
    recorded = &batches;
    Director::shared().step(1.0f / 60);
    canvas_.forget();
    show();
    // Must be null before drawBare(), whose calls go through the same wrapper and would append to
    // the list it is walking.
    recorded = nullptr;
    const double middle = threadSeconds();
    drawBare(renderer_.get(), batches);
    Comparison both{middle - start, threadSeconds() - middle};
    // Three indices make a triangle, so a batch of 600 adds 200.
    for (const Batch& batch : batches) both.triangles += static_cast<double>(batch.indices.size()) / 3;
    return both;
}

void Painter::compareFrames(benchmark::State& state, const std::function<void()>& between) {
    show();  // the pictures that are there already belong to the screen's opening
    Comparison sum;
    for (auto _ : state) {
        between();
        const Comparison one = compareFrame();
        state.SetIterationTime(one.frame);
        sum += one;
    }
    sum.report(state, static_cast<double>(state.iterations()));
}

void Painter::Comparison::operator+=(const Comparison& other) {
    *this = {frame + other.frame, bare + other.bare, triangles + other.triangles};
}

void Painter::Comparison::report(benchmark::State& state, double frames) const {
    // For two frames with sums of 0.024 s and 0.008 s bare, this gives 4 ms bare per frame and 3
    // times bare; the ratio needs no division by frames.
    state.counters["bare ms"] = bare * 1000 / frames;
    state.counters["times bare"] = frame / bare;
    state.counters["triangles"] = triangles / frames;
}
