#pragma once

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
    ~Texture() override;

    // The one texture of a picture file, or a labelled stand-in when the file
    // is missing or broken; never null.
    static Ref<Texture> of(std::string_view picture);

    Size size() const { return size_; }  // in design units

    // Makes the pixels ahead of the first drawing, unless somebody has them.
    void prepare(Surface pixels = nullptr);

private:
    friend class Canvas;
    void upload(const std::shared_ptr<SDL_Renderer>& renderer, int width, int height);

    Size size_;
    Source source_;
    Surface ready_;
    std::weak_ptr<SDL_Renderer> renderer_;
    SDL_Texture* handle_ = nullptr;
    int canvas_ = 0;              // which canvas it was made for
    int width_ = 0, height_ = 0;  // in pixels
};

}  // namespace engine
