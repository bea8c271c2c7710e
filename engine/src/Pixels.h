#pragma once

#include <optional>
#include <string>

#include "engine/Geometry.h"
#include "engine/Texture.h"

// Picture files and their pixels, as 0xAARRGGBB.
namespace engine {

// Null when the file is no picture. Its content decides what it is, whatever
// its name ends in. Red and blue may have changed places, as in a PNG: shrink()
// mends that on its way, which saves a copy of a large picture.
Surface readPixels(const std::string& file);
Surface inUsualOrder(Surface picture);

// The size in design units, without decoding the whole file where possible.
std::optional<Size> readPictureSize(const std::string& file);

Surface newPixels(int width, int height);
Surface shrink(const SDL_Surface& picture, int width, int height);
// Turns it by a quarter, clockwise, and then mirrors it.
Surface lay(const SDL_Surface& picture, bool turned, bool mirroredX, bool mirroredY);

// Fills a surface from a premultiplied picture: the transform tells where each
// of its places lies there. Edges are soft.
void tilt(const SDL_Surface& picture, const Transform& toPicture, SDL_Surface& into);

}  // namespace engine
