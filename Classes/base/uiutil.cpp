/*
 * Turns the screen and builds small nodes and texts that screens share. For a turn, the host
 * answers with its size, which reaches the director only when it fits the wanted orientation.
 * Plain shapes come from one class that draws white pixels for the sprite's colour to tint;
 * rectangles and circles are special cases of rounded corners.
 */
#include "uiutil.h"

#include <SDL_surface.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <iomanip>

#include "DeviceBridge.h"
#include "StrUtils.h"
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/Services.h"
#include "engine/Texture.h"
#include "leadingNumber.h"
#include "localTime.h"

using namespace engine;

namespace {

// Gives 0 for text without a number and for one above 65535, which turn then refuses.
float pixels(const std::string& text) { return leadingNumber<std::uint16_t>(text); }

void turn(const std::string& key, Director::Orientation orientation) {
    const auto sides = StrUtils::SplitStringA(DeviceBridge::sharedDevice().getStringByKey3(key, "", ""), "|");
    Director::shared().setOrientation(orientation);
    // The orientation is set even when the answer doesn't hold two sizes; just the frame size is
    // left alone.
    if (sides.size() != 2) return;
    // The host tells how large it has become, unless it hasn't turned yet.
    const Size frame{pixels(sides[0]), pixels(sides[1])};
    const bool isUpright = orientation == Director::Orientation::Portrait;
    // Named for the wanted orientation: going upright, 1080 by 1920 passes; going across, the same
    // answer is swapped to 1920 and 1080 and fails. Square sizes fail too.
    const auto [shorter, longer] = isUpright ? frame : Size{frame.height, frame.width};
    if (0 < shorter && shorter < longer) Director::shared().setFrameSize(frame);
}

// White, with soft edges where it is round.
class Shape : public Sprite {
public:
    bool init(Size size, std::array<float, 4> radii) {
        const bool isRound = radii != std::array<float, 4>{};
        // Without round corners a single white pixel is enough. The values are captured by copy,
        // as the drawing may run after init.
        texture_ = new Texture(size, [=] { return isRound ? drawRound(size, radii) : whitePixels(1, 1); });
        part_ = {{}, size};
        setContentSize(size);
        setAnchor({0.5f, 0.5f});
        return true;
    }

private:
    static Surface whitePixels(int width, int height) {
        Surface pixels(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
        if (pixels) SDL_FillRect(pixels.get(), nullptr, 0xFFFFFFFF);
        return pixels;
    }

    static Surface drawRound(Size size, std::array<float, 4> radii) {
        Surface pixels = whitePixels(static_cast<int>(size.width * pictureDensity),
                                     static_cast<int>(size.height * pictureDensity));
        if (!pixels) return nullptr;
        for (std::size_t corner = 0; corner < radii.size(); ++corner)
            cutCorner(*pixels, corner % 2, corner / 2, radii[corner] * pictureDensity);
        return pixels;
    }

    static void cutCorner(SDL_Surface& pixels, bool isRight, bool isUpper, float radius) {
        const int reach = static_cast<int>(radius);
        for (int y = 0; y < std::min(reach, pixels.h); ++y) {
            for (int x = 0; x < std::min(reach, pixels.w); ++x) {
                // Measures from the pixel's middle to the circle's centre. With radius 10, the
                // pixel at x 3 and y 2 lies 9.925 away, so 10 - 9.925 + 0.5 gives 0.575 and an
                // opacity of 146.
                const float distance =
                    std::hypot(radius - static_cast<float>(x) - 0.5f, radius - static_cast<float>(y) - 0.5f);
                const auto opacity =
                    static_cast<Uint32>(255 * std::clamp(radius - distance + 0.5f, 0.0f, 1.0f));
                // x and y count inward from the corner, whichever it is, and are mirrored here.
                const SDL_Rect pixel{isRight ? pixels.w - 1 - x : x, isUpper ? y : pixels.h - 1 - y, 1, 1};
                // The fill overwrites instead of blending, so the colour stays white and just the
                // alpha in the top byte falls. Opaque pixels are skipped, as they need no change.
                if (opacity < 255) SDL_FillRect(&pixels, &pixel, opacity << 24 | 0xFFFFFF);
            }
        }
    }
};

}  // namespace

void uiutil::set_H() { turn("LANDSCAPE_to_PORTRAIT", Director::Orientation::Portrait); }
void uiutil::set_HA() { turn("PORTRAIT_to_LANDSCAPE", Director::Orientation::Landscape); }

PictureItem* uiutil::create_menuitem(std::string_view picture, MenuItem::Callback callback) {
    // The button sets the colour of its pictures itself, so the dark one lies in
    // a node of its own.
    auto* dark = Sprite::create(picture);
    dark->setColor({200, 200, 200});
    dark->setScale(0.99f);
    auto* pressed = Node::create();
    pressed->setContentSize(dark->contentSize());
    pressed->addChild(dark);
    pressed->setAnchor({0.5f, 0.5f});
    dark->setPosition({dark->contentSize().width / 2, dark->contentSize().height / 2});
    return PictureItem::create(Sprite::create(picture), pressed, nullptr, std::move(callback));
}

ToggleItem* uiutil::create_checkbox(std::string_view on, std::string_view off, MenuItem::Callback callback) {
    const auto state = [](std::string_view picture) {
        // Normal and pressed show the same picture but get a sprite each; the callback belongs to
        // the toggle.
        return PictureItem::create(Sprite::create(picture), Sprite::create(picture), nullptr, nullptr);
    };
    return ToggleItem::create({state(on), state(off)}, std::move(callback));
}

Sprite* uiutil::spriteWithColor(Color color, float opacity, Size size) {
    return spriteRoundWithColor(color, opacity, size, {});
}

Sprite* uiutil::spriteRoundWithColor(Color color, float opacity, Size size, std::array<float, 4> radii) {
    auto* shape = make<Shape>(size, radii);
    shape->setColor(color);
    shape->setOpacity(opacity);
    return shape;
}

Sprite* uiutil::spriteCircleWithColor(Color color, float opacity, float radius) {
    // Corners of half the side meet and leave a circle.
    return spriteRoundWithColor(color, opacity, {2 * radius, 2 * radius}, {radius, radius, radius, radius});
}

void uiutil::setback(Node* node, std::uint8_t red) {
    // The size is taken now; the veil doesn't follow a node that grows later.
    node->addChild(ColorLayer::create({red, 0, 0}, 128, node->contentSize()), 1);
}

std::string uiutil::getdotstr(std::string_view digits) {
    std::string text(digits);
    // Commas go in from the right, so the places still to come don't shift. "1234567" gets one at
    // 4 and then at 1, where three or fewer digits are left and it stops.
    for (std::size_t at = text.size(); at > 3;) text.insert(at -= 3, 1, ',');
    return text;
}

// Each line ends in LF and CR, in this order, for those who read the file.
void uiutil::appendToLog(std::string_view line) {
    log(line);
    const std::tm time = localTime();
    // The file is closed at the end of this statement, so the line doesn't wait in a buffer.
    // Binary mode keeps the line end as given.
    std::ofstream(files::writableFolder() + "mylog3.txt", std::ios::app | std::ios::binary)
        << std::put_time(&time, "%Y-%m-%d %H:%M:%S  ") << line << "\n\r";
}
