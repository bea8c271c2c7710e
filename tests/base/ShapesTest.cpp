#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/Canvas.h"
#include "uiutil.h"

using namespace engine;

namespace {

// A shape on a black square of 40 pixels: the red of its middle and of its lower
// left, lower right, upper left and upper right corner.
std::vector<int> redOf(Sprite* shape) {
    const Surface square(SDL_CreateRGBSurfaceWithFormat(0, 40, 40, 32, SDL_PIXELFORMAT_ARGB8888));
    const std::shared_ptr<SDL_Renderer> renderer(SDL_CreateSoftwareRenderer(square.get()),
                                                 SDL_DestroyRenderer);
    Canvas canvas(renderer);
    shape->setPosition({20, 20});
    canvas.update(*shape, {40, 40}, 40, 40);
    SDL_RenderFlush(renderer.get());
    std::vector<int> reds;
    for (const auto& [x, y] : {std::pair(20, 20), {1, 38}, {38, 38}, {1, 1}, {38, 1}}) {
        reds.push_back(static_cast<const Uint32*>(square->pixels)[y * 40 + x] >> 16 & 0xFF);
    }
    Object::endFrame();
    return reds;
}

}  // namespace

TEST(Shapes, FillTheirSizeButForTheRoundCorners) {
    constexpr Color red{255, 0, 0};
    EXPECT_EQ(redOf(uiutil::spriteWithColor(red, 255, {40, 40})), std::vector({255, 255, 255, 255, 255}));
    EXPECT_EQ(redOf(uiutil::spriteRoundWithColor(red, 255, {40, 40}, {0, 12, 0, 0})),
              std::vector({255, 255, 0, 255, 255}));
    EXPECT_EQ(redOf(uiutil::spriteCircleWithColor(red, 255, 20)), std::vector({255, 0, 0, 0, 0}));
}
