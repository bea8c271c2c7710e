/*
 * Draws pictures through the canvas: whole or in part, as nine slices, or as a bar or pie that
 * fills with a percentage. setPicture() fetches the texture, makes the whole of it the part shown
 * and takes over its size, so another part or size must be set afterwards. Each draw() works out
 * which area of the picture goes to which place in the node.
 */
#include "engine/Sprite.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/Canvas.h"

namespace engine {

Sprite::Sprite() = default;
Sprite::~Sprite() = default;

Sprite* Sprite::create(std::string_view picture) { return make<Sprite>(picture); }
Sprite* Sprite::create(std::string_view picture, Rect part) { return make<Sprite>(picture, part); }

bool Sprite::init(std::string_view picture) {
    setAnchor({0.5f, 0.5f});
    setPicture(picture);
    return true;
}

bool Sprite::init(std::string_view picture, Rect part) {
    // Must come first, for it resets the part and the size.
    init(picture);
    part_ = part;
    setContentSize(part.size);
    return true;
}

void Sprite::setPicture(std::string_view picture) {
    texture_ = Texture::of(picture);
    part_ = {{}, texture_->size()};
    name_ = picture;
    setContentSize(part_.size);
}

void Sprite::fitInto(Size frame) {
    const Size size = contentSize();
    // Each side is scaled on its own, so 100 by 50 in a frame of 200 by 200 gets 2 and 4. A
    // picture without area is left alone, as it would divide by zero.
    if (size.width > 0 && size.height > 0) setScale(frame.width / size.width, frame.height / size.height);
}

void Sprite::draw(Canvas& canvas) { canvas.picture(*texture_, part_, {{}, part_.size}, color(), opacity()); }

// ---- Nine slices

NineSlice* NineSlice::create(std::string_view picture, Size size) { return create(picture, size, {}); }

NineSlice* NineSlice::create(std::string_view picture, Size size, Rect middle) {
    return make<NineSlice>(picture, size, middle);
}

bool NineSlice::init(std::string_view picture, Size size, Rect middle) {
    Sprite::init(picture);
    setContentSize(size);
    middle_ = middle;
    return true;
}

void NineSlice::setPicture(std::string_view picture) {
    // Kept across the change, since the base class takes the size of the new picture.
    const Size size = contentSize();
    Sprite::setPicture(picture);
    setContentSize(size);
}

namespace {

// Where the cuts lie along one side, in the picture and in the place it fills.
struct Cuts {
    std::array<float, 4> picture, place;
};

Cuts cut(float picture, float place, float middle, float middleLength) {
    // A picture 30 long with a middle of 10 starting at 10 has ends of 10. Over 100 the cuts lie
    // at 0, 10, 90 and 100: the ends keep their size and the middle stretches. Over 10 the ends
    // shrink by half, to 0, 5, 5 and 10, so that they don't overlap.
    const float low = middle, high = std::max(picture - middle - middleLength, 0.0f);
    const float shrink = std::min(1.0f, place / std::max(low + high, 0.001f));
    return {{0, low, picture - high, picture}, {0, low * shrink, place - high * shrink, place}};
}

}  // namespace

void NineSlice::draw(Canvas& canvas) {
    const Size picture = part_.size, size = contentSize();
    const bool given = middle_.size.width > 0 && middle_.size.height > 0;
    const Rect thirds{{picture.width / 3, picture.height / 3}, {picture.width / 3, picture.height / 3}};
    const Rect middle = given ? middle_ : thirds;
    const Cuts x = cut(picture.width, size.width, middle.left(), middle.size.width);
    const Cuts y = cut(picture.height, size.height, middle.bottom(), middle.size.height);
    const auto slice = [](const auto& along, const auto& up, std::size_t i, std::size_t j) {
        return Rect{{along[i], up[j]}, {along[i + 1] - along[i], up[j + 1] - up[j]}};
    };
    for (std::size_t j = 0; j < 3; ++j) {
        for (std::size_t i = 0; i < 3; ++i) {
            canvas.picture(*texture_, slice(x.picture, y.picture, i, j), slice(x.place, y.place, i, j),
                           color(), opacity());
        }
    }
}

// ---- Progress

ProgressBar* ProgressBar::create(std::string_view picture, Kind kind) {
    auto* bar = make<ProgressBar>(picture);
    bar->kind_ = kind;
    return bar;
}

void ProgressBar::setPercentage(float percentage) { percentage_ = std::clamp(percentage, 0.0f, 100.0f); }

void ProgressBar::draw(Canvas& canvas) {
    const Size size = part_.size;
    if (kind_ == Kind::Bar) {
        // The same area serves as source and place, so the picture is uncovered from the left and
        // not squeezed.
        const Rect filled{{}, {size.width * percentage_ / 100, size.height}};
        if (percentage_ > 0) canvas.picture(*texture_, filled, filled, color(), opacity());
        return;
    }
    // A fan around the centre: from the top over the corners that are passed to
    // the edge where the hand points.
    const Point middle{size.width / 2, size.height / 2};
    const float full = 2 * std::numbers::pi_v<float>;
    const float end = percentage_ / 100 * full;
    // The angle from the top to the first corner, clockwise: 45 degrees for a square.
    const float corner = std::atan2(middle.x, middle.y);
    const float half = full / 2;
    const auto edge = [&](float angle) {
        const Point way{std::sin(angle), std::cos(angle)};
        // The nearer side stops the ray; the small floor avoids dividing by zero when it runs
        // along an axis.
        const float reach = std::min(middle.x / std::max(std::fabs(way.x), 1e-6f),
                                     middle.y / std::max(std::fabs(way.y), 1e-6f));
        return middle + way * reach;
    };
    std::vector<Canvas::Corner> fan;
    float from = 0;
    for (const float stop : {corner, half - corner, half + corner, full - corner, full}) {
        if (from >= end) break;
        // One triangle for each stretch between corners, as a straight edge across a corner would
        // cut it off. At 50% a square takes three: 0 to 45, 45 to 135 and 135 to 180 degrees.
        for (const Point point : {middle, edge(from), edge(std::min(stop, end))})
            fan.push_back({point, point});
        from = stop;
    }
    canvas.triangles(*texture_, fan, color(), opacity());
}

}  // namespace engine
