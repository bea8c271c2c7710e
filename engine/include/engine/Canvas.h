#pragma once

#include <SDL_render.h>

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Texture.h"

namespace engine {

class Node;

// What nodes draw on. They say once a frame what they want, and the canvas finds out
// where that has changed and draws it there: with a GPU and without.
class Canvas {
public:
    explicit Canvas(std::shared_ptr<SDL_Renderer> renderer);

    // Brings the last frame up to date, with the design space stretched over so many
    // pixels. Tells which places in it were drawn anew: without a GPU only where the
    // scene looks different now, else all. None when it looks the same.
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
    void setGlowing(bool glowing) { glowing_ = glowing; }

    // Until popClip() only what lies inside shows; clips inside clips cut further.
    void pushClip(Rect place);
    void popClip() { clips_.pop_back(); }

private:
    using Corners = std::array<SDL_Vertex, 4>;

    // What a node wants. The corners are in pixels, from the lower left one against the
    // clock; a triangle repeats its last.
    struct Item {
        Texture* texture;  // none: a plain colour
        Corners corners;
        bool glows;
        SDL_Rect clip, seen;     // where it may show, and the pixels that it touches there
        std::uint64_t look = 0;  // a fingerprint
        // How its sides lie on the rows of pixels. It matters without a GPU alone.
        enum { Anyhow, Straight, Tilted } lies = Anyhow;
    };
    void want(Texture* texture, const std::array<Corner, 4>& corners, Color color, float opacity);
    SDL_Color shade(Color color, float opacity) const;

    void stretch(Size design, int width, int height);
    void addChange(SDL_Rect place);

    void wipe(const SDL_Rect& place);
    void draw(const Item& item, const SDL_Rect& place);
    void render(SDL_Texture* texture, const Corners& corners, SDL_BlendMode blendMode);
    SDL_Texture* source(const Item& item, Corners& corners);
    const Texture::Copy& use(Texture& texture, Texture::Way way);
    Texture::Target target(const Texture& texture) const;

    static Texture::Way straighten(Corners& corners);
    static bool keepSize(Corners& corners, const Texture::Copy& copy);
    SDL_Texture* own(const Item& item, const Texture::Copy* straight, Corners& corners);
    SDL_Texture* drawScaled(const Texture::Copy& copy, Corners corners, const SDL_Rect& seen);
    SDL_Texture* drawTilted(const Item& item);

    std::shared_ptr<SDL_Renderer> renderer_;
    bool exact_;  // whole pixels only: without a GPU others cost much and leave holes
    // Where the renderer can: scaled pictures then have no dark edges.
    bool premultiplied_;
    SDL_BlendMode blendMode_, light_;  // the usual one, and that of what glows
    int id_;                           // another one when textures must be made anew
    int width_ = 0, height_ = 0;

    Transform toPixels_, transform_;
    std::vector<SDL_Rect> clips_;  // in pixels, the innermost last
    bool glowing_ = false;
    std::vector<Item> items_;  // all of the frame, the lowest first

    // What the frame looks like: a fingerprint for each of its squares, row by row.
    std::vector<std::uint64_t> looks_, lastLooks_;
    std::vector<SDL_Rect> changes_;

    Texture::Drawn drawn_;
    // Items that were drawn by themselves.
    struct Own {
        std::uint64_t look;
        std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)> texture;
    };
    std::vector<Own> own_;
};

}  // namespace engine
