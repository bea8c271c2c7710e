#pragma once

#include <SDL_render.h>

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Texture.h"

namespace engine {

class Node;

// What nodes draw on. Everything becomes textured triangles, collected as long
// as the texture stays the same and drawn in one go: with a GPU and without.
class Canvas {
public:
    explicit Canvas(std::shared_ptr<SDL_Renderer> renderer);

    // A new, black frame: the design space is stretched over so many pixels.
    void begin(Size design, int width, int height);
    void flush();

    // Goes through all that a scene would draw, and draws nothing. As long as the
    // number stays the same, so does the frame.
    std::uint64_t fingerprint(Node& scene);

    // False as long as there was never one to draw on, as in most tests.
    static bool isAnywhere();

    // From the space of what is being drawn to the whole design space.
    const Transform& transform() const { return transform_; }
    void setTransform(const Transform& transform) { transform_ = transform; }

    void picture(Texture& texture, Rect place, Color color = white, float opacity = 255);
    // Only a part of it, measured from its lower left corner.
    void picture(Texture& texture, Rect part, Rect place, Color color = white, float opacity = 255);
    void fill(Rect place, Color color, float opacity = 255);

    // Any shape: three corners for each triangle, with their places in the picture.
    struct Corner {
        Point place, inPicture;
    };
    void triangles(Texture& texture, std::span<const Corner> corners, Color color = white,
                   float opacity = 255);

    // While this is on, pictures add their light to what lies below.
    void setGlowing(bool glowing);

    // Until popClip() only what lies inside shows; clips inside clips cut further.
    void pushClip(Rect place);
    void popClip();

private:
    // Corners in pixels, from the lower left one against the clock.
    struct Quad {
        Point corners[4];
        bool upright, quarterTurned;

        void keepSize(int width, int height);
        Rect around() const;
    };
    // True, and nothing is to be drawn, while a fingerprint is taken.
    template <class... Facts>
    bool notes(const Facts&... facts);
    Quad place(Rect rect) const;
    void add(const Quad& quad, const SDL_FPoint (&inTexture)[4], Color color, float opacity);
    const Texture::Copy& use(Texture& texture, bool turned);
    void use(SDL_Texture* texture);
    Texture::Target target(const Texture& texture) const;
    void tilted(Texture& texture, const Quad& quad, Rect place, Color color, float opacity);
    SDL_Color shade(Color color, float opacity) const;
    void applyClip();

    std::shared_ptr<SDL_Renderer> renderer_;
    std::optional<std::uint64_t> fingerprint_;
    Transform toPixels_;
    Transform transform_;
    bool exact_;  // whole pixels only: without a GPU others cost much and leave holes
    // Where the renderer can: scaled pictures then have no dark edges.
    bool premultiplied_;
    SDL_BlendMode blendMode_;
    bool glowing_ = false;
    int id_ = 0;  // another one when textures must be made anew
    int width_ = 0, height_ = 0;
    std::vector<Rect> clips_;  // in pixels, the innermost last
    SDL_Texture* texture_ = nullptr;
    // What was made for this frame alone. The memory serves the next one again,
    // and so do the pixels where the same is wanted.
    struct Passing {
        std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)> texture{nullptr, SDL_DestroyTexture};
        int width = 0, height = 0;
        std::uint64_t shows = 0;  // a fingerprint
    };
    Passing& nextPassing(int width, int height);
    std::vector<Passing> passing_;
    std::size_t passed_ = 0;
    std::vector<SDL_Vertex> vertices_;
    std::vector<int> indices_;
};

}  // namespace engine
