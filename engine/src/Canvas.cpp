#include "engine/Canvas.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <limits>

#include "Pixels.h"
#include "engine/Node.h"

namespace engine {
namespace {

int canvases = 0;

bool isSoftware(SDL_Renderer* renderer) {
    SDL_RendererInfo info{};
    return SDL_GetRendererInfo(renderer, &info) != 0 || (info.flags & SDL_RENDERER_SOFTWARE);
}

float whole(float pixels) { return std::floor(pixels + 0.5f); }

// From a place in a picture to SDL's, which must not lie outside by a hair.
SDL_FPoint inTexture(Point place, Size size) {
    return {std::clamp(place.x / size.width, 0.0f, 1.0f), std::clamp(1 - place.y / size.height, 0.0f, 1.0f)};
}

// The pixels from one corner of a part to the other. They stay the picture's own.
SDL_Surface viewOf(const SDL_Surface& picture, SDL_FPoint upperLeft, SDL_FPoint lowerRight) {
    const auto pixel = [](float share, int all) {
        return static_cast<int>(whole(share * static_cast<float>(all)));
    };
    const std::ptrdiff_t left = pixel(upperLeft.x, picture.w), top = pixel(upperLeft.y, picture.h);
    SDL_Surface view = picture;
    view.pixels =
        static_cast<Uint8*>(picture.pixels) + top * picture.pitch + left * picture.format->BytesPerPixel;
    view.w = pixel(lowerRight.x, picture.w) - static_cast<int>(left);
    view.h = pixel(lowerRight.y, picture.h) - static_cast<int>(top);
    return view;
}

// The part of an area, told by two of its corners, that lies inside a clip.
SDL_Rect inside(const SDL_Rect& clip, Point low, Point high) {
    const auto along = [](float place, int from, int length) {
        const auto first = static_cast<float>(from), last = static_cast<float>(from + length);
        return static_cast<int>(std::min(std::max(first, place), last));
    };
    const int left = along(low.x, clip.x, clip.w), top = along(low.y, clip.y, clip.h);
    return {left, top, along(high.x, clip.x, clip.w) - left, along(high.y, clip.y, clip.h) - top};
}

// The least and the greatest pixel that four corners reach.
std::pair<Point, Point> reach(const std::array<SDL_Vertex, 4>& corners) {
    Point low{corners[0].position.x, corners[0].position.y}, high = low;
    for (const SDL_Vertex& corner : corners) {
        low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
        high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
    }
    return {low, high};
}

// With the places in a picture that its corners show.
std::array<Canvas::Corner, 4> rectangle(Rect place, Rect part) {
    return {{{place.origin, part.origin},
             {{place.right(), place.bottom()}, {part.right(), part.bottom()}},
             {{place.right(), place.top()}, {part.right(), part.top()}},
             {{place.left(), place.top()}, {part.left(), part.top()}}}};
}

// SDL shows plain white in place of less than a pixel of a picture: that gets the whole pixel.
void takeAPixel(std::array<SDL_Vertex, 4>& corners, float SDL_FPoint::* axis, int pixels) {
    const auto size = static_cast<float>(pixels);
    const auto [from, to] = std::minmax({corners[0].tex_coord.*axis, corners[2].tex_coord.*axis});
    if ((to - from) * size > 1.001f) return;
    const float pixel = std::min(std::floor(from * size), size - 1);
    for (SDL_Vertex& corner : corners) {
        float& place = corner.tex_coord.*axis;
        place = std::min((pixel + (place == from ? 0.1f : 1.1f)) / size, 1.0f);
    }
}

void mix(std::uint64_t& hash, std::uint64_t number) {
    hash = (std::rotl(hash, 23) ^ number) * 0x9E3779B97F4A7C15;
}

// For values that have no gaps between their fields.
template <class Value>
void mix(std::uint64_t& hash, const Value& value) {
    const std::string_view bytes(reinterpret_cast<const char*>(&value), sizeof value);
    mix(hash, std::uint64_t{std::hash<std::string_view>()(bytes)});
}

}  // namespace

Canvas::Canvas(std::shared_ptr<SDL_Renderer> renderer)
    : renderer_(std::move(renderer)),
      exact_(isSoftware(renderer_.get())),
      blendMode_(SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                            SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                            SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD)),
      light_(SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD,
                                        SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD)),
      id_(++canvases) {
    premultiplied_ = !exact_ && SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_) == 0;
    if (premultiplied_) return;
    blendMode_ = SDL_BLENDMODE_BLEND;
    light_ = SDL_BLENDMODE_ADD;
    SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_);
}

bool Canvas::isAnywhere() { return canvases > 0; }

void Canvas::stretch(Size design, int width, int height) {
    if (width_ != width || height_ != height) {
        width_ = width;
        height_ = height;
        forget();
        if (exact_) id_ = ++canvases;
        own_.clear();
    }
    const float pixelsX = static_cast<float>(width), pixelsY = static_cast<float>(height);
    toPixels_ = {pixelsX / design.width, 0, 0, -pixelsY / design.height, 0, pixelsY};
    transform_ = {};
    clips_.assign(1, {0, 0, width, height});
}

// ---- What the nodes want

void Canvas::picture(Texture& texture, Rect place, Color color, float opacity) {
    picture(texture, {{}, texture.size()}, place, color, opacity);
}

void Canvas::picture(Texture& texture, Rect part, Rect place, Color color, float opacity) {
    want(&texture, rectangle(place, part), color, opacity);
}

void Canvas::fill(Rect place, Color color, float opacity) {
    want(nullptr, rectangle(place, {}), color, opacity);
}

void Canvas::triangles(Texture& texture, std::span<const Corner> corners, Color color, float opacity) {
    for (std::size_t i = 2; i < corners.size(); i += 3)
        want(&texture, {corners[i - 2], corners[i - 1], corners[i], corners[i]}, color, opacity);
}

void Canvas::want(Texture* texture, const std::array<Corner, 4>& corners, Color color, float opacity) {
    if (opacity < 0.5f) return;
    const Transform to = toPixels_ * transform_;
    const bool isTriangle = corners[2].place == corners[3].place;
    const bool isStraight = (to.b == 0 && to.c == 0) || (to.a == 0 && to.d == 0);
    Item item{texture, {}, glowing_, clips_.back()};
    if (exact_ && !isTriangle) item.lies = isStraight ? Item::Straight : Item::Tilted;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        Point pixel = to(corners[i].place);
        if (item.lies == Item::Straight) pixel = {whole(pixel.x), whole(pixel.y)};
        item.corners[i] = {{pixel.x, pixel.y}, shade(color, opacity), {}};
        if (texture) item.corners[i].tex_coord = inTexture(corners[i].inPicture, texture->size());
    }
    const auto [low, high] = reach(item.corners);
    // A copied picture may get a pixel more than its place has.
    const float more = item.lies == Item::Straight ? 1 : 0;
    item.seen = inside(item.clip, {std::floor(low.x), std::floor(low.y)},
                       {std::ceil(high.x) + more, std::ceil(high.y) + more});
    if (SDL_RectEmpty(&item.seen)) return;
    item.look = texture ? texture->serial_ : 0;
    mix(item.look, item.glows);
    mix(item.look, item.corners);
    mix(item.look, item.seen);
    items_.push_back(item);
}

SDL_Color Canvas::shade(Color color, float opacity) const {
    const float seen = std::clamp(opacity, 0.0f, 255.0f);
    const auto part = [&](float value) {
        return static_cast<Uint8>((premultiplied_ ? value * seen / 255 : value) + 0.5f);
    };
    return {part(color.r), part(color.g), part(color.b), static_cast<Uint8>(seen + 0.5f)};
}

void Canvas::pushClip(Rect place) {
    const Rect clip = (toPixels_ * transform_).around(place);
    clips_.push_back(inside(clips_.back(), {whole(clip.left()), whole(clip.bottom())},
                            {whole(clip.right()), whole(clip.top())}));
}

// ---- What has changed

std::span<SDL_Rect> Canvas::changes(Node& scene, Size design, int width, int height) {
    stretch(design, width, height);
    items_.clear();
    scene.visit(*this);

    const int side = exact_ ? 32 : std::max(width, height);
    const int columns = (width - 1) / side + 1, rows = (height - 1) / side + 1;
    looks_.swap(lastLooks_);
    looks_.assign(static_cast<std::size_t>(columns * rows), 0);
    for (const Item& item : items_) {
        const auto& [left, top, wide, high] = item.seen;
        for (int y = top / side; y * side < top + high; ++y) {
            for (int x = left / side; x * side < left + wide; ++x)
                mix(looks_[static_cast<std::size_t>(y * columns + x)], item.look);
        }
    }

    const SDL_Rect all{0, 0, width, height};
    changes_.clear();
    if (lastLooks_.empty()) addChange(all);
    for (std::size_t i = 0; i < lastLooks_.size(); ++i) {
        if (looks_[i] == lastLooks_[i]) continue;
        const int square = static_cast<int>(i);
        // A pixel larger, so that neighbours touch.
        addChange({square % columns * side, square / columns * side, side + 1, side + 1});
    }
    for (SDL_Rect& place : changes_) SDL_IntersectRect(&place, &all, &place);
    return changes_;
}

// Takes in all the other changes that it touches.
void Canvas::addChange(SDL_Rect place) {
    const auto takeIn = [&](const SDL_Rect& other) {
        if (!SDL_HasIntersection(&place, &other)) return false;
        SDL_UnionRect(&place, &other, &place);
        return true;
    };
    while (std::erase_if(changes_, takeIn) > 0) {
    }
    changes_.push_back(place);
}

// ---- Drawing

std::span<SDL_Rect> Canvas::update(Node& scene, Size design, int width, int height) {
    const std::size_t known = own_.size();
    for (const SDL_Rect& place : changes(scene, design, width, height)) {
        wipe(place);
        for (const Item& item : items_) {
            if (SDL_HasIntersection(&item.seen, &place)) draw(item, place);
        }
    }
    drawn_ = {};
    const auto isGone = [this](const Own& own) {
        return std::ranges::find(items_, own.look, &Item::look) == items_.end();
    };
    if (own_.size() > known) std::erase_if(own_, isGone);  // the old make room for the new
    return changes_;
}

void Canvas::wipe(const SDL_Rect& place) {
    SDL_SetRenderDrawColor(renderer_.get(), 0, 0, 0, 255);
    if (place.w == width_ && place.h == height_) {
        SDL_RenderClear(renderer_.get());  // with all around the frame
        return;
    }
    SDL_RenderSetClipRect(renderer_.get(), nullptr);
    SDL_SetRenderDrawBlendMode(renderer_.get(), SDL_BLENDMODE_NONE);
    SDL_RenderFillRect(renderer_.get(), &place);
    SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_);
}

void Canvas::draw(const Item& item, const SDL_Rect& place) {
    SDL_Rect clip;
    SDL_IntersectRect(&item.clip, &place, &clip);
    Corners corners = item.corners;
    SDL_Texture* texture = item.texture ? source(item, corners) : nullptr;
    if (item.texture && !texture) return;
    SDL_RenderSetClipRect(renderer_.get(), &clip);
    render(texture, corners, item.glows ? light_ : blendMode_);
}

void Canvas::render(SDL_Texture* texture, const Corners& corners, SDL_BlendMode blendMode) {
    if (texture) SDL_SetTextureBlendMode(texture, blendMode);
    // Cut from the upper left to the lower right: only so SDL sees that two triangles are
    // a rectangle, and copies it when there is no GPU. With a flat second one it would take
    // a triangle for a rectangle too.
    constexpr int down[] = {0, 1, 2, 0, 2, 3}, up[] = {3, 0, 1, 3, 1, 2};
    const SDL_FPoint from = corners[0].position, to = corners[2].position;
    const int* cut = (to.x - from.x) * (to.y - from.y) > 0 ? down : up;
    const bool isTriangle = std::memcmp(&corners[2], &corners[3], sizeof corners[2]) == 0;
    SDL_RenderGeometry(renderer_.get(), texture, corners.data(), 4, cut, isTriangle ? 3 : 6);
}

// The texture that shows an item. Without a GPU the corners move to where it is copied.
SDL_Texture* Canvas::source(const Item& item, Corners& corners) {
    if (item.lies == Item::Anyhow) return use(*item.texture, {}).handle;
    if (item.lies == Item::Tilted) return own(item, nullptr, corners);
    const Texture::Copy& copy = use(*item.texture, straighten(corners));
    if (!copy.handle || keepSize(corners, copy)) return copy.handle;
    return own(item, &copy, corners);
}

const Texture::Copy& Canvas::use(Texture& texture, Texture::Way way) {
    Texture::Copy& copy = texture.copy(way);
    if (std::exchange(copy.canvas, id_) != id_) texture.upload(way, target(texture), drawn_);
    return copy;
}

// Without a GPU pictures are shrunk once to the canvas' own pixels, so that
// drawing them is copying.
Texture::Target Canvas::target(const Texture& texture) const {
    const auto most = [this](float pixels) {
        return exact_ ? std::max(static_cast<int>(whole(pixels)), 1) : std::numeric_limits<int>::max();
    };
    const auto [width, height] = texture.size();
    return {renderer_, most(width * toPixels_.a), most(height * -toPixels_.d), premultiplied_};
}

// ---- Without a GPU

// Only what lies as it does in the texture is copied fast, so that quarter turns and
// mirrored pictures have copies of their own. Tells which, and finds the corners there.
Texture::Way Canvas::straighten(Corners& corners) {
    Texture::Way way;
    way.turned = corners[0].position.y != corners[1].position.y;
    if (way.turned) {
        for (SDL_Vertex& corner : corners) corner.tex_coord = {1 - corner.tex_coord.y, corner.tex_coord.x};
    }
    const SDL_Vertex &from = corners[0], &to = corners[2];
    way.mirroredX = (to.position.x - from.position.x) * (to.tex_coord.x - from.tex_coord.x) < 0;
    way.mirroredY = (to.position.y - from.position.y) * (to.tex_coord.y - from.tex_coord.y) < 0;
    for (auto& [position, color, share] : corners)
        share = {way.mirroredX ? 1 - share.x : share.x, way.mirroredY ? 1 - share.y : share.y};
    return way;
}

// A whole picture that lands within a pixel of its own size gets it: copying is faster
// than scaling, and sharper. Tells whether all of it is then copied.
bool Canvas::keepSize(Corners& corners, const Texture::Copy& copy) {
    const SDL_FPoint from = corners[0].tex_coord, to = corners[2].tex_coord;
    if (std::fabs(to.x - from.x) < 1 || std::fabs(to.y - from.y) < 1) return false;
    const auto [low, high] = reach(corners);
    const auto width = static_cast<float>(copy.width), height = static_cast<float>(copy.height);
    const bool isWide = std::fabs(high.x - low.x - width) <= 1,
               isHigh = std::fabs(high.y - low.y - height) <= 1;
    for (auto& [position, color, share] : corners) {
        if (isWide) position.x = low.x + share.x * width;
        if (isHigh) position.y = low.y + share.y * height;
    }
    return isWide && isHigh;
}

// What can't be copied as it is gets drawn by itself, once for as long as it looks so,
// and is copied from there.
SDL_Texture* Canvas::own(const Item& item, const Texture::Copy* straight, Corners& corners) {
    auto own = std::ranges::find(own_, item.look, &Own::look);
    if (own == own_.end()) {
        SDL_Texture* drawn = straight ? drawScaled(*straight, corners, item.seen) : drawTilted(item);
        own = own_.insert(own, {item.look, {drawn, SDL_DestroyTexture}});
    }
    const auto& [left, top, width, height] = item.seen;
    constexpr SDL_FPoint all[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}};
    for (std::size_t i = 0; i < corners.size(); ++i) {
        corners[i].position = {left + all[i].x * width, top + all[i].y * height};
        corners[i].tex_coord = all[i];
    }
    return own->texture.get();
}

// All of it, since SDL rounds where it cuts a picture that it scales.
SDL_Texture* Canvas::drawScaled(const Texture::Copy& copy, Corners corners, const SDL_Rect& seen) {
    SDL_Texture* drawn = SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_ARGB8888,
                                           SDL_TEXTUREACCESS_TARGET, seen.w, seen.h);
    if (!drawn) return nullptr;
    takeAPixel(corners, &SDL_FPoint::x, copy.width);
    takeAPixel(corners, &SDL_FPoint::y, copy.height);
    for (SDL_Vertex& corner : corners) {
        corner.position = {corner.position.x - seen.x, corner.position.y - seen.y};
        corner.color = {255, 255, 255, 255};
    }
    SDL_Texture* window = SDL_GetRenderTarget(renderer_.get());
    SDL_SetRenderTarget(renderer_.get(), drawn);
    SDL_SetRenderDrawColor(renderer_.get(), 0, 0, 0, 0);
    SDL_RenderClear(renderer_.get());
    render(copy.handle, corners, SDL_BLENDMODE_NONE);
    SDL_SetRenderTarget(renderer_.get(), window);
    return drawn;
}

// Smoother than SDL's own triangles.
SDL_Texture* Canvas::drawTilted(const Item& item) {
    Texture& texture = *item.texture;
    if (std::exchange(texture.pixelsCanvas_, id_) != id_) {
        Texture::Target wanted = target(texture);
        wanted.premultiplied = true;
        texture.pixels_ = texture.draw(wanted);
    }
    if (!texture.pixels_) return nullptr;
    const auto& [lowerLeft, lowerRight, upperRight, upperLeft] = item.corners;
    const SDL_Surface picture = viewOf(*texture.pixels_, upperLeft.tex_coord, lowerRight.tex_coord);
    if (picture.w <= 0 || picture.h <= 0) return nullptr;

    const SDL_FPoint start = upperLeft.position;
    const auto step = [&](SDL_FPoint end, int pixels) {
        return Point{end.x - start.x, end.y - start.y} * (1 / static_cast<float>(pixels));
    };
    const Point across = step(upperRight.position, picture.w), down = step(lowerLeft.position, picture.h);
    const Transform fromPicture{
        across.x, across.y, down.x, down.y, start.x - item.seen.x, start.y - item.seen.y};

    SDL_Texture* drawn = SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_ARGB8888,
                                           SDL_TEXTUREACCESS_STREAMING, item.seen.w, item.seen.h);
    SDL_Surface* pixels = nullptr;
    if (SDL_LockTextureToSurface(drawn, nullptr, &pixels) != 0) return drawn;
    tilt(picture, fromPicture.inverse(), *pixels);
    SDL_UnlockTexture(drawn);
    return drawn;
}

}  // namespace engine
