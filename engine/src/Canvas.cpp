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

// Only moved, mirrored or turned by a quarter.
bool keepsSizes(const Transform& to) {
    return std::fabs(to.a) + std::fabs(to.b) == 1 && std::fabs(to.c) + std::fabs(to.d) == 1;
}

SDL_Rect wholePixels(const Rect& rect) {
    return {static_cast<int>(rect.left()), static_cast<int>(rect.bottom()), static_cast<int>(rect.size.width),
            static_cast<int>(rect.size.height)};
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
                                            SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD)) {
    ++canvases;  // the first screen asks for pictures before the first frame is drawn
    premultiplied_ = !exact_ && SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_) == 0;
    if (premultiplied_) return;
    blendMode_ = SDL_BLENDMODE_BLEND;
    SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_);
}

bool Canvas::isAnywhere() { return canvases > 0; }

void Canvas::begin(Size design, int width, int height) {
    stretch(design, width, height);
    forget();
    startFrame();
    wipe({0, 0, width, height});
}

void Canvas::stretch(Size design, int width, int height) {
    const bool resized = width_ != width || height_ != height;
    width_ = width;
    height_ = height;
    if (resized) forget();
    if (id_ == 0 || (exact_ && resized)) id_ = ++canvases;

    const float pixelsX = static_cast<float>(width), pixelsY = static_cast<float>(height);
    toPixels_ = {pixelsX / design.width, 0, 0, -pixelsY / design.height, 0, pixelsY};
    transform_ = {};
    clips_.assign(1, {{}, {pixelsX, pixelsY}});
}

void Canvas::startFrame() {
    if (std::exchange(passed_, 0) == 0) passing_.clear();  // the last frame had no use for them
}

// Makes a place black; until the next one nothing is drawn beside it.
void Canvas::wipe(SDL_Rect place) {
    clips_.assign(1, {{static_cast<float>(place.x), static_cast<float>(place.y)},
                      {static_cast<float>(place.w), static_cast<float>(place.h)}});
    applyClip();
    SDL_SetRenderDrawColor(renderer_.get(), 0, 0, 0, 255);
    if (place.w == width_ && place.h == height_) {
        SDL_RenderClear(renderer_.get());  // with all around the frame
    } else {
        SDL_SetRenderDrawBlendMode(renderer_.get(), SDL_BLENDMODE_NONE);
        SDL_RenderFillRect(renderer_.get(), &place);
        SDL_SetRenderDrawBlendMode(renderer_.get(), blendMode_);
    }
}

// ---- What has changed

std::span<SDL_Rect> Canvas::update(Node& scene, Size design, int width, int height) {
    if (changes(scene, design, width, height).empty()) return {};
    startFrame();
    for (const SDL_Rect& place : changes_) {
        wipe(place);
        scene.visit(*this);
        flush();
    }
    return changes_;
}

std::span<SDL_Rect> Canvas::changes(Node& scene, Size design, int width, int height) {
    stretch(design, width, height);
    squareSide_ = exact_ ? 32 : std::max(width, height);
    columns_ = (width - 1) / squareSide_ + 1;
    const int rows = (height - 1) / squareSide_ + 1;
    looks_.swap(lastLooks_);
    looks_.assign(static_cast<std::size_t>(columns_ * rows), 0);
    indivisible_.clear();
    looking_ = true;
    scene.visit(*this);
    looking_ = false;

    const SDL_Rect all{0, 0, width, height};
    changes_.clear();
    if (lastLooks_.empty()) addChange(all);
    for (std::size_t i = 0; i < lastLooks_.size(); ++i) {
        if (looks_[i] == lastLooks_[i]) continue;
        const int square = static_cast<int>(i), side = squareSide_;
        // A pixel larger, so that neighbours touch.
        addChange({square % columns_ * side, square / columns_ * side, side + 1, side + 1});
    }
    for (SDL_Rect& place : changes_) SDL_IntersectRect(&place, &all, &place);
    return changes_;
}

// Takes in all that it touches of the other changes and of what must be drawn whole.
void Canvas::addChange(SDL_Rect place) {
    const auto takeIn = [&](const SDL_Rect& other) {
        if (!SDL_HasIntersection(&place, &other)) return false;
        SDL_UnionRect(&place, &other, &place);
        return true;
    };
    while (std::erase_if(changes_, takeIn) + std::erase_if(indivisible_, takeIn) > 0) {
    }
    changes_.push_back(place);
}

template <class... Facts>
bool Canvas::skips(Rect place, bool isDivisible, const Facts&... facts) {
    // A picture may get a pixel more than its place has.
    place.size = {place.size.width + 1, place.size.height + 1};
    const Rect seen = place.overlaps(clips_.back()) ? common(clips_.back(), place) : Rect{};
    if (seen.size.width <= 0 || seen.size.height <= 0) return true;
    if (!looking_) return false;
    std::uint64_t look = 0;
    mix(look, seen);
    (mix(look, facts), ...);
    const SDL_Rect pixels = wholePixels(seen);
    if (!isDivisible) indivisible_.push_back(pixels);
    for (int y = pixels.y / squareSide_; y * squareSide_ < pixels.y + pixels.h; ++y) {
        for (int x = pixels.x / squareSide_; x * squareSide_ < pixels.x + pixels.w; ++x)
            mix(looks_[static_cast<std::size_t>(y * columns_ + x)], look);
    }
    return true;
}

// ---- What is drawn

void Canvas::picture(Texture& texture, Rect place, Color color, float opacity) {
    picture(texture, {{}, texture.size()}, place, color, opacity);
}

void Canvas::picture(Texture& texture, Rect part, Rect where, Color color, float opacity) {
    if (opacity < 0.5f) return;
    Quad quad = place(where);
    const Size size = texture.size();
    SDL_FPoint places[] = {inTexture(part.origin, size), inTexture({part.right(), part.bottom()}, size),
                           inTexture({part.right(), part.top()}, size),
                           inTexture({part.left(), part.top()}, size)};
    // Without a GPU only what lies as it does in the texture is copied fast, so
    // that quarter turns and mirrored pictures have copies of their own.
    const bool isStraight = exact_ && (quad.upright || quad.quarterTurned);
    const Texture::Way way = isStraight ? quad.straighten(places) : Texture::Way{};
    const bool isWhole = isStraight && part.size == size;
    // Only a picture that is copied pixel by pixel looks the same when it is cut.
    const bool isCopied = isWhole && where.size == size && keepsSizes(transform_) &&
                          std::max(toPixels_.a, -toPixels_.d) <= pictureDensity;
    if (skips(quad.around(), isCopied, quad.corners, texture.serial_, part, shade(color, opacity))) return;
    if (exact_ && !isStraight) return tilted(texture, quad, part, color, opacity);
    const Texture::Copy& copy = use(texture, way);
    if (!copy.handle) return;
    if (isWhole) quad.keepSize(places, copy.width, copy.height);
    add(quad, places, color, opacity);
}

void Canvas::fill(Rect where, Color color, float opacity) {
    if (opacity < 0.5f) return;
    const Quad quad = place(where);
    if (skips(quad.around(), quad.upright, quad.corners, shade(color, opacity))) return;
    use(nullptr);
    add(quad, {}, color, opacity);
}

void Canvas::triangles(Texture& texture, std::span<const Corner> corners, Color color, float opacity) {
    const Transform to = toPixels_ * transform_;
    if (looking_) {
        for (std::size_t i = 2; i < corners.size(); i += 3) {
            const Corner &a = corners[i - 2], &b = corners[i - 1], &c = corners[i];
            const Quad triangle{{to(a.place), to(b.place), to(c.place), to(c.place)}, false, false};
            skips(triangle.around(), false, triangle.corners, a, b, c, texture.serial_,
                  shade(color, opacity));
        }
        return;
    }
    if (!use(texture, {}).handle) return;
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

Texture::Way Canvas::Quad::straighten(SDL_FPoint (&places)[4]) const {
    Texture::Way way{quarterTurned && !upright, false, false};
    if (way.turned) {
        for (SDL_FPoint& place : places) place = {1 - place.y, place.x};
    }
    const Point across = corners[2] - corners[0];
    way.mirroredX = across.x * (places[2].x - places[0].x) < 0;
    way.mirroredY = across.y * (places[2].y - places[0].y) < 0;
    for (SDL_FPoint& place : places) {
        place = {way.mirroredX ? 1 - place.x : place.x, way.mirroredY ? 1 - place.y : place.y};
    }
    return way;
}

// A picture that lands within a pixel of its own size gets it: copying is faster
// than scaling, and sharper.
void Canvas::Quad::keepSize(const SDL_FPoint (&places)[4], int width, int height) {
    const Rect now = around();
    const auto wide = static_cast<float>(width), high = static_cast<float>(height);
    for (int i = 0; i < 4; ++i) {
        if (std::fabs(now.size.width - wide) <= 1) corners[i].x = now.left() + places[i].x * wide;
        if (std::fabs(now.size.height - high) <= 1) corners[i].y = now.bottom() + places[i].y * high;
    }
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

const Texture::Copy& Canvas::use(Texture& texture, Texture::Way way) {
    Texture::Copy& copy = texture.copy(way);
    if (std::exchange(copy.canvas, id_) != id_) texture.upload(way, target(texture));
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
    mix(wanted, id_);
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
    const float right = std::min((seen.size.width + 0.5f) / static_cast<float>(passing.width), 1.0f);
    const float bottom = std::min((seen.size.height + 0.5f) / static_cast<float>(passing.height), 1.0f);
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
    flush();
    const Rect clip = (toPixels_ * transform_).around(where);
    const Point low{whole(clip.left()), whole(clip.bottom())}, high{whole(clip.right()), whole(clip.top())};
    clips_.push_back(common(clips_.back(), {low, {high.x - low.x, high.y - low.y}}));
    applyClip();
}

void Canvas::popClip() {
    flush();
    clips_.pop_back();
    applyClip();
}

void Canvas::applyClip() {
    if (looking_) return;
    const SDL_Rect pixels = wholePixels(clips_.back());
    SDL_RenderSetClipRect(renderer_.get(), &pixels);
}

}  // namespace engine
