#include "Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>

namespace engine {
namespace {

// Larger ones come from no artist; what claims to be so is not even tried.
constexpr int largest = 8192;

Uint32* row(const SDL_Surface& picture, int y) {
    return reinterpret_cast<Uint32*>(static_cast<char*>(picture.pixels) + std::ptrdiff_t{y} * picture.pitch);
}

// A stretch of a picture's side that doesn't end between pixels.
struct Stretch {
    float from, to;

    int first() const { return static_cast<int>(from); }
    float covers(int pixel) const {
        return std::min(static_cast<float>(pixel + 1), to) - std::max(static_cast<float>(pixel), from);
    }
};

// The mean of a part of a picture; colours count as much as they are seen.
Uint32 mean(const SDL_Surface& picture, Stretch across, Stretch down) {
    float a = 0, r = 0, g = 0, b = 0, area = 0;
    for (int y = down.first(); y < picture.h && down.covers(y) > 0; ++y) {
        const Uint32* pixels = row(picture, y);
        const float tall = down.covers(y);
        for (int x = across.first(); x < picture.w && across.covers(x) > 0; ++x) {
            const float share = tall * across.covers(x);
            const float seen = share * static_cast<float>(pixels[x] >> 24);
            area += share;
            a += seen;
            r += seen * static_cast<float>(pixels[x] >> 16 & 255);
            g += seen * static_cast<float>(pixels[x] >> 8 & 255);
            b += seen * static_cast<float>(pixels[x] & 255);
        }
    }
    if (a <= 0) return 0;
    const auto byte = [](float value) { return static_cast<Uint32>(value + 0.5f); };
    return byte(a / area) << 24 | byte(r / a) << 16 | byte(g / a) << 8 | byte(b / a);
}

// A PNG tells its size in its first bytes.
std::optional<std::array<int, 2>> readPngSize(const std::string& file) {
    constexpr std::string_view signature = "\x89PNG\r\n\x1a\n";
    std::array<char, 24> head{};
    std::ifstream(file, std::ios::binary).read(head.data(), head.size());
    if (!std::string_view(head.data(), head.size()).starts_with(signature)) return {};
    const auto number = [&](std::size_t at) {
        std::uint32_t value = 0;
        for (std::size_t i = at; i < at + 4; ++i) value = value << 8 | static_cast<unsigned char>(head[i]);
        return static_cast<int>(std::min<std::uint32_t>(value, largest + 1));
    };
    return {{number(16), number(20)}};
}

// Two premultiplied colours; the second one's share is told in 256ths.
Uint32 mix(Uint32 a, Uint32 b, Uint32 share) {
    constexpr Uint32 pair = 0x00FF00FF;
    const Uint32 low = (a & pair) * (256 - share) + (b & pair) * share;
    const Uint32 high = (a >> 8 & pair) * (256 - share) + (b >> 8 & pair) * share;
    return (low >> 8 & pair) | (high & ~pair);
}

// A place in a picture in 65536ths of a pixel, which are faster to walk than
// numbers with a point.
struct Place {
    std::int64_t x, y;

    explicit Place(Point place) : x(std::llround(place.x * 65536)), y(std::llround(place.y * 65536)) {}
};

// The colour between four pixels; outside the picture is nothing.
Uint32 sample(const SDL_Surface& picture, Place place) {
    const auto x = place.x >> 16, y = place.y >> 16;
    if (x < -1 || y < -1 || x >= picture.w || y >= picture.h) return 0;
    const auto across = static_cast<Uint32>(place.x >> 8 & 255),
               down = static_cast<Uint32>(place.y >> 8 & 255);
    const auto between = [&](const Uint32* upper, const Uint32* lower) {
        const bool left = x >= 0, right = x + 1 < picture.w;
        const auto pair = [&](const Uint32* pixels) {
            return pixels ? mix(left ? pixels[x] : 0, right ? pixels[x + 1] : 0, across) : 0;
        };
        return mix(pair(upper), pair(lower), down);
    };
    const int top = static_cast<int>(y);
    return between(top >= 0 ? row(picture, top) : nullptr,
                   top + 1 < picture.h ? row(picture, top + 1) : nullptr);
}

Uint32 unmultiplied(Uint32 color) {
    const Uint32 a = color >> 24;
    if (a == 0 || a == 255) return color;
    const auto part = [&](int shift) { return std::min((color >> shift & 255) * 255 / a, 255u) << shift; };
    return a << 24 | part(16) | part(8) | part(0);
}

}  // namespace

Surface newPixels(int width, int height) {
    return Surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
}

Surface readPixels(const std::string& file) {
    const Surface picture(IMG_Load_RW(SDL_RWFromFile(file.c_str(), "rb"), 1));
    return Surface(picture ? SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_ARGB8888, 0) : nullptr);
}

std::optional<Size> readPictureSize(const std::string& file) {
    auto size = readPngSize(file);
    if (!size) {
        if (const Surface picture = readPixels(file)) size = {picture->w, picture->h};
    }
    if (!size || std::ranges::min(*size) <= 0 || std::ranges::max(*size) > largest) return {};
    const auto [width, height] = *size;
    return Size{static_cast<float>(width) / pictureDensity, static_cast<float>(height) / pictureDensity};
}

Surface shrink(const SDL_Surface& picture, int width, int height) {
    Surface small = newPixels(width, height);
    if (!small) return nullptr;
    const float stepX = static_cast<float>(picture.w) / static_cast<float>(width);
    const float stepY = static_cast<float>(picture.h) / static_cast<float>(height);
    const auto stretch = [](int pixel, float step) {
        return Stretch{static_cast<float>(pixel) * step, static_cast<float>(pixel + 1) * step};
    };
    for (int y = 0; y < height; ++y) {
        Uint32* pixels = row(*small, y);
        for (int x = 0; x < width; ++x) pixels[x] = mean(picture, stretch(x, stepX), stretch(y, stepY));
    }
    return small;
}

Surface turnByQuarter(const SDL_Surface& picture) {
    Surface turned = newPixels(picture.h, picture.w);
    for (int y = 0; turned && y < picture.h; ++y) {
        const Uint32* pixels = row(picture, y);
        for (int x = 0; x < picture.w; ++x) row(*turned, x)[picture.h - 1 - y] = pixels[x];
    }
    return turned;
}

void tilt(const SDL_Surface& picture, const Transform& toPicture, SDL_Surface& into) {
    const Place step(Point{toPicture.a, toPicture.b});
    for (int y = 0; y < into.h; ++y) {
        // From the middle of one pixel to those of others.
        Place place(toPicture({0.5f, static_cast<float>(y) + 0.5f}) - Point{0.5f, 0.5f});
        Uint32* pixels = row(into, y);
        for (int x = 0; x < into.w; ++x) {
            pixels[x] = unmultiplied(sample(picture, place));
            place.x += step.x;
            place.y += step.y;
        }
    }
}

}  // namespace engine
