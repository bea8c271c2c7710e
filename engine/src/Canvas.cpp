#include "engine/Canvas.h"

#include <algorithm>
#include <bit>
#include <cmath>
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

// The pixels of a part of a picture of this size. They stay the picture's own.
SDL_Surface viewOf(const SDL_Surface& picture, Size size, Rect part) {
    const auto pixel = [](float share, int all) {
        return static_cast<int>(whole(share * static_cast<float>(all)));
    };
    const SDL_FPoint first = inTexture({part.left(), part.top()}, size);
    const SDL_FPoint last = inTexture({part.right(), part.bottom()}, size);
    const std::ptrdiff_t left = pixel(first.x, picture.w), top = pixel(first.y, picture.h);
    SDL_Surface view = picture;
    view.pixels =
        static_cast<Uint8*>(picture.pixels) + top * picture.pitch + left * picture.format->BytesPerPixel;
    view.w = pixel(last.x, picture.w) - static_cast<int>(left);
    view.h = pixel(last.y, picture.h) - static_cast<int>(top);
    return view;
}

Rect common(const Rect& a, const Rect& b) {
    const Point low{std::max(a.left(), b.left()), std::max(a.bottom(), b.bottom())};
    return {low,
            {std::max(std::min(a.right(), b.right()) - low.x, 0.0f),
             std::max(std::min(a.top(), b.top()) - low.y, 0.0f)}};
}

// For values that have no gaps between their fields.
template <class Value>
void mix(std::uint64_t& hash, const Value& value) {
    const std::string_view bytes(reinterpret_cast<const char*>(&value), sizeof value);
    hash = (std::rotl(hash, 23) ^ std::hash<std::string_view>()(bytes)) * 0x9E3779B97F4A7C15;
}

}  // namespace

Canvas::Canvas(std::shared_ptr<SDL_Renderer> renderer)
    : renderer_(std::move(renderer)),
      exact_(isSoftware(renderer_.get())),
      blendMode_(SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                            SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                            SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD)) {
    ++canvases;  // the first screen asks for pictures before the first frame is drawn
    premultiplied_ = !exact_ && SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_) == 0;
    if (premultiplied_) return;
    blendMode_ = SDL_BLENDMODE_BLEND;
    SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_);
}

bool Canvas::isAnywhere() { return canvases > 0; }

void Canvas::begin(Size design, int width, int height) {
    const bool resized = width_ != width || height_ != height;
    width_ = width;
    height_ = height;
    if (id_ == 0 || (exact_ && resized)) id_ = ++canvases;

    const float pixelsX = static_cast<float>(width), pixelsY = static_cast<float>(height);
    toPixels_ = {pixelsX / design.width, 0, 0, -pixelsY / design.height, 0, pixelsY};
    transform_ = {};
    if (std::exchange(passed_, 0) == 0) passing_.clear();  // the last frame had no use for them
    clips_.assign(1, {{}, {pixelsX, pixelsY}});
    SDL_SetRenderDrawColor(renderer_.get(), 0, 0, 0, 255);
    SDL_RenderClear(renderer_.get());
}

// ---- Whether anything has changed

std::uint64_t Canvas::fingerprint(Node& scene) {
    fingerprint_ = 0;
    transform_ = {};
    scene.visit(*this);
    return *std::exchange(fingerprint_, std::nullopt);
}

template <class... Facts>
bool Canvas::notes(const Facts&... facts) {
    if (!fingerprint_) return false;
    mix(*fingerprint_, transform_);
    (mix(*fingerprint_, facts), ...);
    return true;
}

// ---- What is drawn

void Canvas::picture(Texture& texture, Rect place, Color color, float opacity) {
    picture(texture, {{}, texture.size()}, place, color, opacity);
}

void Canvas::picture(Texture& texture, Rect part, Rect where, Color color, float opacity) {
    if (opacity < 0.5f || notes(texture.serial_, part, where, color, opacity)) return;
    Quad quad = place(where);
    if (!quad.around().overlaps(clips_.back())) return;
    if (exact_ && !quad.upright && !quad.quarterTurned) return tilted(texture, quad, part, color, opacity);
    // Without a GPU only upright pictures are copied fast, so that quarter turns
    // have a copy of their own.
    const bool turned = exact_ && quad.quarterTurned;
    const Texture::Copy& copy = use(texture, turned);
    if (!copy.handle) return;
    const Size size = texture.size();
    if (exact_ && quad.upright && part.size == size) quad.keepSize(copy.width, copy.height);
    SDL_FPoint places[] = {inTexture(part.origin, size), inTexture({part.right(), part.bottom()}, size),
                           inTexture({part.right(), part.top()}, size),
                           inTexture({part.left(), part.top()}, size)};
    if (turned) {
        for (SDL_FPoint& place : places) place = {1 - place.y, place.x};
    }
    add(quad, places, color, opacity);
}

void Canvas::fill(Rect where, Color color, float opacity) {
    if (opacity < 0.5f || notes(where, color, opacity)) return;
    const Quad quad = place(where);
    if (!quad.around().overlaps(clips_.back())) return;
    use(nullptr);
    add(quad, {}, color, opacity);
}

void Canvas::triangles(Texture& texture, std::span<const Corner> corners, Color color, float opacity) {
    if (notes(texture.serial_, color, opacity)) {
        for (const Corner& corner : corners) notes(corner);
        return;
    }
    if (!use(texture, false).handle) return;
    const Transform to = toPixels_ * transform_;
    for (const auto& corner : corners) {
        const Point at = to(corner.place);
        indices_.push_back(static_cast<int>(vertices_.size()));
        vertices_.push_back(
            {{at.x, at.y}, shade(color, opacity), inTexture(corner.inPicture, texture.size())});
    }
}

// ---- Triangles

SDL_Color Canvas::shade(Color color, float opacity) const {
    const float seen = std::clamp(opacity, 0.0f, 255.0f);
    const auto part = [&](float value) {
        return static_cast<Uint8>((premultiplied_ ? value * seen / 255 : value) + 0.5f);
    };
    return {part(color.r), part(color.g), part(color.b), static_cast<Uint8>(seen + 0.5f)};
}

Canvas::Quad Canvas::place(Rect rect) const {
    const Transform to = toPixels_ * transform_;
    Quad quad{{to(rect.origin), to({rect.right(), rect.bottom()}), to({rect.right(), rect.top()}),
               to({rect.left(), rect.top()})},
              to.b == 0 && to.c == 0,
              to.a == 0 && to.d == 0};
    if (exact_ && (quad.upright || quad.quarterTurned)) {
        for (Point& corner : quad.corners) corner = {whole(corner.x), whole(corner.y)};
    }
    return quad;
}

// A picture that lands within a pixel of its own size gets it: copying is faster
// than scaling, and sharper.
void Canvas::Quad::keepSize(int width, int height) {
    auto& [lowerLeft, lowerRight, upperRight, upperLeft] = corners;
    const auto wide = static_cast<float>(width), high = static_cast<float>(height);
    if (std::fabs(lowerRight.x - lowerLeft.x - wide) <= 1) lowerRight.x = upperRight.x = lowerLeft.x + wide;
    if (std::fabs(lowerLeft.y - upperLeft.y - high) <= 1) lowerLeft.y = lowerRight.y = upperLeft.y + high;
}

// The whole pixels that it touches.
Rect Canvas::Quad::around() const {
    const auto [left, right] = std::ranges::minmax(corners, {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(corners, {}, &Point::y);
    const Point low{std::floor(left.x), std::floor(top.y)};
    return {low, {std::ceil(right.x) - low.x, std::ceil(bottom.y) - low.y}};
}

void Canvas::add(const Quad& quad, const SDL_FPoint (&inTexture)[4], Color color, float opacity) {
    const int first = static_cast<int>(vertices_.size());
    const SDL_Color shaded = shade(color, opacity);
    for (int i = 0; i < 4; ++i) {
        vertices_.push_back({{quad.corners[i].x, quad.corners[i].y}, shaded, inTexture[i]});
    }
    // Cut from the upper left to the lower right: only so SDL sees that two
    // triangles are a rectangle, and copies it when there is no GPU.
    const Point diagonal = quad.corners[2] - quad.corners[0];
    const int start = diagonal.x * diagonal.y > 0 ? 0 : 1;
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + (start + corner) % 4);
}

void Canvas::use(SDL_Texture* texture) {
    if (texture == texture_) return;
    flush();
    texture_ = texture;
}

void Canvas::setGlowing(bool glowing) {
    flush();
    glowing_ = glowing;
}

void Canvas::flush() {
    if (!indices_.empty()) {
        const bool adds = glowing_ && texture_;
        if (adds) SDL_SetTextureBlendMode(texture_, SDL_BLENDMODE_ADD);
        SDL_RenderGeometry(renderer_.get(), texture_, vertices_.data(), static_cast<int>(vertices_.size()),
                           indices_.data(), static_cast<int>(indices_.size()));
        if (adds) SDL_SetTextureBlendMode(texture_, blendMode_);
    }
    vertices_.clear();
    indices_.clear();
}

// Without a GPU pictures are shrunk once to the canvas' own pixels, so that
// drawing them is copying.
Texture::Target Canvas::target(const Texture& texture) const {
    const auto most = [this](float pixels) {
        return exact_ ? std::max(static_cast<int>(whole(pixels)), 1) : std::numeric_limits<int>::max();
    };
    const auto [width, height] = texture.size();
    return {renderer_, most(width * toPixels_.a), most(height * -toPixels_.d), premultiplied_, blendMode_};
}

const Texture::Copy& Canvas::use(Texture& texture, bool turned) {
    Texture::Copy& copy = turned ? texture.turned_ : texture.upright_;
    if (std::exchange(copy.canvas, id_) != id_) texture.upload(copy, target(texture));
    use(copy.handle);
    return copy;
}

// SDL's own triangles are rough without a GPU: a tilted picture is made smooth
// for as long as it lies so, and then copied.
void Canvas::tilted(Texture& texture, const Quad& quad, Rect part, Color color, float opacity) {
    if (std::exchange(texture.pixelsCanvas_, id_) != id_) {
        auto wanted = target(texture);
        wanted.premultiplied = true;
        texture.pixels_ = texture.draw(wanted);
    }
    if (!texture.pixels_) return;
    const SDL_Surface picture = viewOf(*texture.pixels_, texture.size(), part);
    if (picture.w <= 0 || picture.h <= 0) return;

    const Rect seen = common(clips_.back(), quad.around());
    const SDL_Rect area{0, 0, static_cast<int>(seen.size.width), static_cast<int>(seen.size.height)};
    const auto& [lowerLeft, lowerRight, upperRight, upperLeft] = quad.corners;
    const Point across = (upperRight - upperLeft) * (1 / static_cast<float>(picture.w));
    const Point down = (lowerLeft - upperLeft) * (1 / static_cast<float>(picture.h));
    const Point start = upperLeft - seen.origin;
    const Transform toPicture = Transform{across.x, across.y, down.x, down.y, start.x, start.y}.inverse();

    Passing& passing = nextPassing(area.w, area.h);
    std::uint64_t wanted = texture.serial_;
    mix(wanted, part);
    mix(wanted, toPicture);
    mix(wanted, area);
    if (std::exchange(passing.shows, wanted) != wanted) {
        SDL_Surface* pixels = nullptr;
        if (SDL_LockTextureToSurface(passing.texture.get(), &area, &pixels) != 0) return;
        tilt(picture, toPicture, *pixels);
        SDL_UnlockTexture(passing.texture.get());
    }

    use(passing.texture.get());
    const Quad upright{
        {seen.origin, {seen.right(), seen.bottom()}, {seen.right(), seen.top()}, {seen.left(), seen.top()}},
        true,
        false};
    const float right = seen.size.width / static_cast<float>(passing.width);
    const float bottom = seen.size.height / static_cast<float>(passing.height);
    add(upright, {{0, 0}, {right, 0}, {right, bottom}, {0, bottom}}, color, opacity);
}

Canvas::Passing& Canvas::nextPassing(int width, int height) {
    if (passed_ == passing_.size()) passing_.emplace_back();
    Passing& next = passing_[passed_++];
    if (width > next.width || height > next.height) {
        // With room to turn.
        next.width = std::max(width + width / 4, next.width);
        next.height = std::max(height + height / 4, next.height);
        next.texture.reset(SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_ARGB8888,
                                             SDL_TEXTUREACCESS_STREAMING, next.width, next.height));
        SDL_SetTextureBlendMode(next.texture.get(), SDL_BLENDMODE_BLEND);
    }
    return next;
}

// ---- Clips

void Canvas::pushClip(Rect where) {
    if (notes(where)) return;
    flush();
    const Rect clip = (toPixels_ * transform_).around(where);
    const Point low{whole(clip.left()), whole(clip.bottom())}, high{whole(clip.right()), whole(clip.top())};
    clips_.push_back(common(clips_.back(), {low, {high.x - low.x, high.y - low.y}}));
    applyClip();
}

void Canvas::popClip() {
    if (notes()) return;
    flush();
    clips_.pop_back();
    applyClip();
}

void Canvas::applyClip() {
    const Rect& clip = clips_.back();
    const SDL_Rect pixels{static_cast<int>(clip.left()), static_cast<int>(clip.bottom()),
                          static_cast<int>(clip.size.width), static_cast<int>(clip.size.height)};
    SDL_RenderSetClipRect(renderer_.get(), clips_.size() > 1 ? &pixels : nullptr);
}

}  // namespace engine
