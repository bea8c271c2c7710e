/*
 * Holds a picture in memory as an ARGB8888 surface, either computed pixel by pixel or loaded from
 * a file and converted, so that tests can draw into it, save it and look at its pixels. Both
 * constructors end with the same 32-bit format, which is what lets at() hand out a pixel as a
 * Uint32.
 */
#pragma once

#include <SDL_image.h>

#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>

#include "engine/Texture.h"

// The pixels of a picture file, as 0xAARRGGBB from the upper left corner.
class Picture {
public:
    Picture(int width, int height, const std::function<Uint32(int x, int y)>& pixel)
        : surface_(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888)) {
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) at(x, y) = pixel(x, y);
        }
    }
    explicit Picture(const std::filesystem::path& file) {
        const engine::Surface loaded(IMG_Load(file.c_str()));
        if (!loaded) throw std::runtime_error(IMG_GetError());
        surface_.reset(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_ARGB8888, 0));
    }

    void save(const std::filesystem::path& file) const { IMG_SavePNG(surface_.get(), file.c_str()); }
    SDL_Surface* surface() const { return surface_.get(); }
    int width() const { return surface_->w; }
    int height() const { return surface_->h; }
    Uint32& at(int x, int y) const {
        if (x < 0 || y < 0 || x >= width() || y >= height()) throw std::out_of_range("pixel");
        // A row takes pitch bytes, which may be more than width * 4, so the offset is summed in
        // bytes before the cast.
        return *reinterpret_cast<Uint32*>(static_cast<char*>(surface_->pixels) + y * surface_->pitch + x * 4);
    }
    // How many pixels inside a part are of a kind.
    int count(SDL_Rect part, const std::function<bool(Uint32)>& kind) const {
        int found = 0;
        for (int y = part.y; y < part.y + part.h; ++y) {
            for (int x = part.x; x < part.x + part.w; ++x) found += kind(at(x, y)) ? 1 : 0;
        }
        return found;
    }

private:
    engine::Surface surface_;
};
