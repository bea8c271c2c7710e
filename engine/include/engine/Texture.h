#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/Geometry.h"
#include "engine/Object.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

namespace engine {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const;
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// Pictures are drawn with this many pixels to a design unit.
inline constexpr float pictureDensity = 2;

// A picture that a canvas can draw. Its pixels are asked for when it is first
// drawn, and again when another window draws it.
class Texture : public Object {
public:
    using Source = std::function<Surface()>;

    Texture(Size size, Source source);

    // The one texture of a picture file, or a labelled stand-in when the file
    // is missing or broken; never null.
    static Ref<Texture> of(std::string_view picture);

    Size size() const { return size_; }  // in design units

    // Makes the pixels ahead of the first drawing, unless somebody has them.
    void prepare(Surface pixels = nullptr);

private:
    friend class Canvas;

    // Who draws it, and how it wants the pixels.
    struct Target {
        std::shared_ptr<SDL_Renderer> renderer;
        int width, height;   // the most pixels that are of use
        bool premultiplied;  // colours hold their share of the opacity already
    };
    // The last picture that was drawn, for others of it that lie another way.
    struct Drawn {
        std::uint64_t serial = 0;
        Surface pixels;
    };
    // How it lies in a copy: turned by a quarter, clockwise, and then mirrored.
    struct Way {
        bool turned = false, mirroredX = false, mirroredY = false;
    };
    // What one renderer holds of it, lying one way.
    struct Copy {
        std::weak_ptr<SDL_Renderer> renderer;
        SDL_Texture* handle = nullptr;
        int canvas = 0;  // which canvas it was made for
        int width = 0, height = 0;

        ~Copy() { clear(); }
        void clear();
    };
    Surface draw(const Target& target);
    Copy& copy(Way way) { return copies_[way.turned][way.mirroredX][way.mirroredY]; }
    void upload(Way way, const Target& target, Drawn& last);

    std::uint64_t serial_;  // unlike its address, no later texture has it
    Size size_;
    Source source_;
    Surface ready_;
    Copy copies_[2][2][2];
    Surface pixels_;  // for a canvas that turns them itself
    int pixelsCanvas_ = 0;
};

}  // namespace engine
