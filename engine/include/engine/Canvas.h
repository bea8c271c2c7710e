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

    // Brings the last frame up to date and tells which places in it were drawn anew,
    // in pixels: without a GPU only where the scene looks different now, else all.
    // None when it looks the same.
    std::span<SDL_Rect> update(Node& scene, Size design, int width, int height);
    // Tells these places and draws nothing.
    std::span<SDL_Rect> changes(Node& scene, Size design, int width, int height);
    // The next update draws all.
    void forget() { looks_.clear(); }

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

        // Tells how the picture lies. The corners' places in it become those in a copy
        // that lies so.
        Texture::Way straighten(SDL_FPoint (&places)[4]) const;
        void keepSize(const SDL_FPoint (&places)[4], int width, int height);
        Rect around() const;
    };
    void stretch(Size design, int width, int height);
    void startFrame();
    void wipe(SDL_Rect place);
    // Whether nothing is to be drawn there: it is out of sight, or changes are being
    // looked for.
    template <class... Facts>
    bool skips(Rect place, bool isDivisible, const Facts&... facts);
    void addChange(SDL_Rect place);
    Quad place(Rect rect) const;
    void add(const Quad& quad, const SDL_FPoint (&inTexture)[4], Color color, float opacity);
    const Texture::Copy& use(Texture& texture, Texture::Way way);
    void use(SDL_Texture* texture);
    Texture::Target target(const Texture& texture) const;
    void tilted(Texture& texture, const Quad& quad, Rect place, Color color, float opacity);
    SDL_Color shade(Color color, float opacity) const;
    void applyClip();

    std::shared_ptr<SDL_Renderer> renderer_;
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
    bool looking_ = false;  // for changes; nothing is drawn
    // What the frame looks like: a fingerprint for each of its squares, row by row.
    std::vector<std::uint64_t> looks_, lastLooks_;
    int squareSide_ = 0, columns_ = 0;
    std::vector<SDL_Rect> changes_;
    std::vector<SDL_Rect> indivisible_;  // where a part drawn alone would differ by a rounding
    std::vector<SDL_Vertex> vertices_;
    std::vector<int> indices_;
};

}  // namespace engine
