/*
 * Gives out one shared texture for each picture and makes its copies for a renderer. Texture::of
 * looks for the file through findPicture and falls back on standIn; both keep their textures in
 * one cache. A new texture knows only its size and a source that can draw it; the pixels come
 * later, in prepare or upload. upload runs the source unless pixels are at hand, fits them to the
 * target, turns or mirrors them, and hands them to SDL.
 */
#include "engine/Texture.h"

#include <SDL.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <utility>

#include "Pictures.h"
#include "Pixels.h"
#include "StandIn.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {

void FreeSurface::operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }

Texture::Texture(Size size, Source source) : size_(size), source_(std::move(source)) {
    static std::uint64_t textures = 0;
    // Tells upload whose pixels it holds. An address wouldn't do, as a new texture may get that of
    // a freed one.
    serial_ = ++textures;
}

// A renderer takes its textures with it.
void Texture::Copy::clear() {
    if (handle && !renderer.expired()) SDL_DestroyTexture(handle);
    handle = nullptr;
}

void Texture::prepare(Surface pixels) {
    // Fetches the pixels ahead of upload, unless they already wait or the copy for the default way
    // exists.
    if (!copy({}).handle && !ready_) ready_ = pixels ? std::move(pixels) : source_();
}

Surface Texture::draw(const Target& target) {
    // Prepared pixels serve once; after that the source has to draw again.
    Surface picture = ready_ ? std::move(ready_) : source_();
    if (picture && (picture->w > target.width || picture->h > target.height)) {
        // Each side is cut down by itself and never enlarged: 300 by 50 for a target of 200 by 100
        // becomes 200 by 50.
        picture = shrink(*picture, std::min(target.width, picture->w), std::min(target.height, picture->h));
    }
    // Must come before the step below, which reads the pixels as ARGB8888.
    picture = inUsualOrder(std::move(picture));
    if (picture && target.premultiplied) {
        SDL_PremultiplyAlpha(picture->w, picture->h, SDL_PIXELFORMAT_ARGB8888, picture->pixels,
                             picture->pitch, SDL_PIXELFORMAT_ARGB8888, picture->pixels, picture->pitch);
    }
    return picture;
}

void Texture::upload(Way way, const Target& target, Drawn& last) {
    Copy& copy = this->copy(way);
    // A window that turns and turns back needs the same pixels as before.
    const auto size = way.turned ? std::pair(copy.height, copy.width) : std::pair(copy.width, copy.height);
    if (copy.handle && copy.renderer.lock() == target.renderer &&
        size == std::pair(target.width, target.height))
        return;
    copy.clear();
    // Several ways of one texture share a single drawing. Only the serial is compared, so `last`
    // must belong to the same target. A failed drawing is remembered too and not tried again while
    // `last` stays with this texture.
    if (std::exchange(last.serial, serial_) != serial_) last.pixels = draw(target);
    if (!last.pixels) return;
    const bool isUpright = !way.turned && !way.mirroredX && !way.mirroredY;
    // Upright pixels are used as they are; other ways need a rearranged surface, which must live
    // until the texture is made.
    const Surface laid = isUpright ? nullptr : lay(*last.pixels, way.turned, way.mirroredX, way.mirroredY);
    SDL_Surface* picture = isUpright ? last.pixels.get() : laid.get();
    if (!picture) return;
    copy.renderer = target.renderer;
    copy.width = picture->w;
    copy.height = picture->h;
    copy.handle = SDL_CreateTextureFromSurface(target.renderer.get(), picture);
    SDL_SetTextureScaleMode(copy.handle, SDL_ScaleModeLinear);
}

// ---- The one texture of each picture

namespace {

std::map<std::string, Ref<Texture>, std::less<>>& pictures() {
    // Never destroyed, so no texture is released from here while the program shuts down.
    static auto& cache = *new std::map<std::string, Ref<Texture>, std::less<>>;
    return cache;
}

// A download, which has an absolute name, may be replaced under the same one.
std::string keyOf(const std::string& file, std::string_view name) {
    if (!name.starts_with('/')) return file;
    std::error_code error;
    const auto written = std::filesystem::last_write_time(file, error).time_since_epoch().count();
    // A replaced file gets a new key and thus a new texture; whoever holds the old one keeps it.
    return file + '\n' + std::to_string(written);
}

Ref<Texture> standIn(std::string_view name) {
    auto& kept = pictures()[std::string(name)];
    if (kept) return kept;
    if (!name.empty()) reportMissing("picture " + std::string(name));
    const Size size = standInSize(name);
    return kept = new Texture(size, [size, label = std::string(name)] { return drawStandIn(label, size); });
}

}  // namespace

Ref<Texture> findPicture(std::string_view name) {
    const auto found = files::find(name);
    if (!found) return nullptr;
    const std::string file = found->string(), key = keyOf(file, name);
    if (const auto known = pictures().find(key); known != pictures().end()) return known->second;

    const auto size = readPictureSize(file);
    if (!size) return nullptr;
    // Runs much later, so it holds copies of all it needs. If the pixels fail then, the plate
    // still has the size promised here.
    auto draw = [size = *size, file] {
        Surface picture = readPixels(file);
        if (picture) return picture;
        log("Broken picture " + file);
        return drawStandIn(file, size);
    };
    return pictures()[key] = new Texture(*size, std::move(draw));
}

Ref<Texture> Texture::of(std::string_view picture) {
    if (Ref<Texture> texture = findPicture(picture)) return texture;
    return standIn(picture);
}

bool pictureExists(std::string_view picture) { return findPicture(picture); }
Size pictureSize(std::string_view picture) { return Texture::of(picture)->size(); }

void forgetUnusedPictures() {
    // One owner means the cache alone; a picture dropped here is simply looked up anew when next
    // asked for.
    std::erase_if(pictures(), [](const auto& entry) { return entry.second->owners() == 1; });
}

}  // namespace engine
