/*
 * Finds a size for a picture that can't be shown and draws a plate to put in its place.
 * standInSize answers from a list that it keeps parsed between calls, and drawStandIn takes a
 * colour from the hash of the name and puts the name on top. Sizes stay in design units until
 * drawStandIn multiplies them by pictureDensity.
 */
#include "StandIn.h"

#include <SDL_surface.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <sstream>

#include "Pixels.h"
#include "Text.h"
#include "engine/Services.h"

namespace engine {

Size standInSize(std::string_view picture) {
    static std::string read;
    static std::map<std::string, Size, std::less<>> sizes;
    const std::string list = files::find("pictures.tsv").value_or("").string();
    // Parsed again only when the path changes; an edit under the same path goes unnoticed.
    if (std::exchange(read, list) != list) {
        sizes.clear();
        std::istringstream lines(files::read(list).value_or(""));
        for (std::string line; std::getline(lines, line);) {
            const std::size_t end = line.find('\t');
            if (end == std::string::npos) continue;
            std::istringstream numbers(line.substr(end));
            Size size;
            // Reading numbers skips the tabs as blanks. A line with a missing, zero or negative
            // side is dropped, and of two lines with one name the later wins.
            if (numbers >> size.width >> size.height && size.width > 0 && size.height > 0) {
                sizes[line.substr(0, end)] = size;
            }
        }
    }
    const auto found = sizes.find(picture);
    return found == sizes.end() ? Size{100, 100} : found->second;
}

Surface drawStandIn(const std::string& picture, Size size) {
    const int width = std::max(static_cast<int>(size.width * pictureDensity), 1);
    const int height = std::max(static_cast<int>(size.height * pictureDensity), 1);
    Surface plate = newPixels(width, height);
    if (!plate) return nullptr;
    const auto shade = static_cast<Uint32>(std::hash<std::string>{}(picture));
    // The mask adds at most 0x3F to each 0x50, and the border adds 0x30 more: 0xBF at most, so no
    // channel carries into the next and the alpha stays full.
    const Uint32 color = 0xFF505050 + (shade & 0x3F3F3F);
    const SDL_Rect inner{2, 2, std::max(width - 4, 0), std::max(height - 4, 0)};
    SDL_FillRect(plate.get(), nullptr, color + 0x303030);
    SDL_FillRect(plate.get(), &inner, color);

    const std::string label = std::filesystem::path(picture).stem().string();
    // A third of the height within limits: 30 gives 10, 90 gives 14.
    const TextStyle style{"", std::clamp(size.height / 3, 6.0f, 14.0f)};
    if (const Surface text = drawText(breakText(label, style, size.width), style, Align::Center)) {
        SDL_Rect place{(width - text->w) / 2, (height - text->h) / 2, text->w, text->h};
        SDL_BlitSurface(text.get(), nullptr, plate.get(), &place);
    }
    return plate;
}

}  // namespace engine
