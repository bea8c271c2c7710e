#include "Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstring>
#include <fstream>
#include <utility>
#include <vector>

namespace engine {
namespace {

// Larger ones come from no artist; what claims to be so is not even tried.
constexpr int largest = 8192, mostPixels = 8 << 20;

constexpr std::string_view pngSignature = "\x89PNG\r\n\x1a\n";

Uint32* row(const SDL_Surface& picture, int y) {
    return reinterpret_cast<Uint32*>(static_cast<char*>(picture.pixels) + std::ptrdiff_t{y} * picture.pitch);
}

// How much a pixel along one side of a large picture gives to one of the small.
struct Share {
    std::size_t from, to;
    float part;
};

// In the order of the small picture's pixels.
void shareOut(int large, int small, std::vector<Share>& shares) {
    shares.clear();
    // Measured so that the edges of both kinds of pixel are whole numbers.
    for (int edge = 0; edge < large * small;) {
        const int from = edge / small, to = edge / large;
        const int next = std::min((from + 1) * small, (to + 1) * large);
        shares.push_back({static_cast<std::size_t>(from), static_cast<std::size_t>(to),
                          static_cast<float>(next - edge) / static_cast<float>(large)});
        edge = next;
    }
}

// The four parts of a colour side by side, for the processor to work on at once.
// In memory the opacity is the last of them.
static_assert(std::endian::native == std::endian::little);
using Bytes = std::uint8_t __attribute__((vector_size(4)));
using Whole = std::int32_t __attribute__((vector_size(16)));
using Sum = float __attribute__((vector_size(16)));

// Colours count as much as they are seen.
Sum weighed(Uint32 pixel, float share) {
    const Whole parts = __builtin_convertvector(std::bit_cast<Bytes>(pixel | 0xFF000000), Whole);
    return __builtin_convertvector(parts, Sum) * (share * static_cast<float>(pixel >> 24));
}

Uint32 mean(Sum sum) {
    if (sum[3] <= 0) return 0;
    Sum parts = sum * (255 / sum[3]);
    parts[3] = sum[3] * (1.0f / 255);
    return std::bit_cast<Uint32>(
        __builtin_convertvector(__builtin_convertvector(parts + 0.5f, Whole), Bytes));
}

Sum withRedAndBlueSwapped(Sum sum) { return __builtin_shufflevector(sum, sum, 2, 1, 0, 3); }

bool isSwapped(const SDL_Surface& picture) { return picture.format->format == SDL_PIXELFORMAT_ABGR8888; }

std::uint32_t numberAt(std::string_view bytes, std::size_t at) {
    std::uint32_t value = 0;
    for (const char byte : bytes.substr(at, 4)) value = value << 8 | static_cast<unsigned char>(byte);
    return value;
}

// A PNG tells its size in its first bytes. One that begins with something else has none.
std::optional<std::array<int, 2>> readPngSize(const std::string& file) {
    std::array<char, 24> bytes{};
    std::ifstream(file, std::ios::binary).read(bytes.data(), bytes.size());
    const std::string_view head(bytes.data(), bytes.size());
    if (!head.starts_with(pngSignature)) return {};
    if (head.substr(12, 4) != "IHDR") return {{0, 0}};
    const auto side = [&](std::size_t at) {
        return static_cast<int>(std::min<std::uint32_t>(numberAt(head, at), largest + 1));
    };
    return {{side(16), side(20)}};
}

// The parts of a PNG that its picture is made of. Others, such as texts, may
// unpack to gigabytes.
std::string withoutExtras(std::string_view png) {
    std::string bare(pngSignature);
    for (std::size_t at = bare.size(); at < png.size();) {
        const std::string_view part = png.substr(at, std::size_t{numberAt(png, at)} + 12);
        const std::string_view type = part.substr(std::min<std::size_t>(part.size(), 4), 4);
        if (type == "tRNS" || (!type.empty() && type[0] <= 'Z')) bare += part;
        at += part.size();
    }
    return bare;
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

// The same where all four lie inside, as nearly all do: two pixels at once.
Uint32 sampleInside(const Uint32* upper, const Uint32* lower, Place place) {
    using Pair = std::uint8_t __attribute__((vector_size(8)));
    using Wide = std::uint16_t __attribute__((vector_size(16)));
    using Half = std::uint16_t __attribute__((vector_size(8)));
    const auto load = [](const Uint32* pixels) {
        Pair pair;
        std::memcpy(&pair, pixels, sizeof pair);
        return __builtin_convertvector(pair, Wide);
    };
    const auto across = static_cast<std::uint16_t>(place.x >> 8 & 255),
               down = static_cast<std::uint16_t>(place.y >> 8 & 255);
    const Wide top = load(upper);
    const Wide both = ((top << 8) + (load(lower) - top) * down) >> 8;
    const Half left = __builtin_shufflevector(both, both, 0, 1, 2, 3);
    const Half right = __builtin_shufflevector(both, both, 4, 5, 6, 7);
    return std::bit_cast<Uint32>(
        __builtin_convertvector(((left << 8) + (right - left) * across) >> 8, Bytes));
}

// No part of a premultiplied colour is above its opacity, so none overflows.
Uint32 unmultiplied(Uint32 color) {
    static constexpr auto factors = [] {
        std::array<Uint32, 256> all{};
        for (Uint32 a = 1; a < all.size(); ++a) all[a] = (255 * 256 + a - 1) / a;
        return all;
    }();
    const Uint32 factor = factors[color >> 24];
    return (color & 0xFF000000) | ((color & 0xFF00FF) * factor >> 8 & 0xFF00FF) |
           ((color & 0xFF00) * factor >> 8 & 0xFF00);
}

}  // namespace

Surface newPixels(int width, int height) {
    return Surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
}

Surface readPixels(const std::string& file) {
    std::size_t size = 0;
    const std::unique_ptr<void, decltype(&SDL_free)> bytes(SDL_LoadFile(file.c_str(), &size), &SDL_free);
    if (!bytes) return nullptr;
    std::string content(static_cast<const char*>(bytes.get()), size);
    if (content.starts_with(pngSignature)) content = withoutExtras(content);
    Surface picture(IMG_Load_RW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), 1));
    return picture && isSwapped(*picture) ? std::move(picture) : inUsualOrder(std::move(picture));
}

Surface inUsualOrder(Surface picture) {
    if (!picture || picture->format->format == SDL_PIXELFORMAT_ARGB8888) return picture;
    return Surface(SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_ARGB8888, 0));
}

std::optional<Size> readPictureSize(const std::string& file) {
    auto size = readPngSize(file);
    if (!size) {
        if (const Surface picture = readPixels(file)) size = {picture->w, picture->h};
    }
    if (!size || std::ranges::min(*size) <= 0 || std::ranges::max(*size) > largest) return {};
    const auto [width, height] = *size;
    if (width * height > mostPixels) return {};
    return Size{static_cast<float>(width) / pictureDensity, static_cast<float>(height) / pictureDensity};
}

// First the rows that fall into one are added up, then their columns.
Surface shrink(const SDL_Surface& picture, int width, int height) {
    Surface small = newPixels(width, height);
    if (!small) return nullptr;
    const bool swaps = isSwapped(picture);
    // Kept: frames allocate nothing.
    static thread_local std::vector<Share> down, across;
    static thread_local std::vector<Sum> columns, sums;
    shareOut(picture.h, height, down);
    shareOut(picture.w, width, across);
    auto share = down.begin();
    for (int y = 0; y < height; ++y) {
        columns.assign(static_cast<std::size_t>(picture.w), Sum{});
        for (; share != down.end() && std::cmp_equal(share->to, y); ++share) {
            const Uint32* pixel = row(picture, static_cast<int>(share->from));
            const float part = share->part;
            for (Sum& column : columns) column += weighed(*pixel++, part);
        }
        sums.assign(static_cast<std::size_t>(width), Sum{});
        for (const auto [from, to, part] : across) sums[to] += columns[from] * part;
        Uint32* pixel = row(*small, y);
        for (const Sum sum : sums) *pixel++ = mean(swaps ? withRedAndBlueSwapped(sum) : sum);
    }
    return small;
}

Surface lay(const SDL_Surface& picture, bool turned, bool mirroredX, bool mirroredY) {
    Surface laid = turned ? newPixels(picture.h, picture.w) : newPixels(picture.w, picture.h);
    for (int y = 0; laid && y < picture.h; ++y) {
        const Uint32* pixels = row(picture, y);
        for (int x = 0; x < picture.w; ++x) {
            const int toX = turned ? picture.h - 1 - y : x, toY = turned ? x : y;
            row(*laid, mirroredY ? laid->h - 1 - toY : toY)[mirroredX ? laid->w - 1 - toX : toX] = pixels[x];
        }
    }
    return laid;
}

void tilt(const SDL_Surface& picture, const Transform& toPicture, SDL_Surface& into) {
    const Place step(Point{toPicture.a, toPicture.b});
    const Uint32* first = row(picture, 0);
    const std::ptrdiff_t pitch = row(picture, 1) - first;
    const auto lastColumn = static_cast<std::uint64_t>(picture.w - 1),
               lastRow = static_cast<std::uint64_t>(picture.h - 1);
    for (int y = 0; y < into.h; ++y) {
        // From the middle of one pixel to those of others.
        Place place(toPicture({0.5f, static_cast<float>(y) + 0.5f}) - Point{0.5f, 0.5f});
        Uint32* pixels = row(into, y);
        for (int x = 0, width = into.w; x < width; ++x) {
            const auto left = place.x >> 16, top = place.y >> 16;
            const bool isInside =
                static_cast<std::uint64_t>(left) < lastColumn && static_cast<std::uint64_t>(top) < lastRow;
            const Uint32* upper = isInside ? first + top * pitch + left : nullptr;
            pixels[x] =
                unmultiplied(upper ? sampleInside(upper, upper + pitch, place) : sample(picture, place));
            place.x += step.x;
            place.y += step.y;
        }
    }
}

}  // namespace engine
