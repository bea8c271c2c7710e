#include "engine/Texture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <condition_variable>
#include <filesystem>
#include <fstream>
#include <map>
#include <optional>
#include <sstream>
#include <thread>

#include "Text.h"
#include "engine/Canvas.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

namespace engine {

void FreeSurface::operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }

namespace {

Uint32* row(const Surface& picture, int y) {
    return reinterpret_cast<Uint32*>(static_cast<char*>(picture->pixels) +
                                     std::ptrdiff_t{y} * picture->pitch);
}

// By a quarter, clockwise.
Surface turn(const Surface& picture) {
    Surface turned(SDL_CreateRGBSurfaceWithFormat(0, picture->h, picture->w, 32, SDL_PIXELFORMAT_ARGB8888));
    for (int y = 0; turned && y < picture->h; ++y) {
        const Uint32* pixels = row(picture, y);
        for (int x = 0; x < picture->w; ++x) row(turned, x)[picture->h - 1 - y] = pixels[x];
    }
    return turned;
}

// Makes a picture smaller; each new pixel is the mean of those it covers.
Surface shrink(const Surface& picture, int width, int height) {
    Surface small(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
    if (!small) return nullptr;
    const float stepX = static_cast<float>(picture->w) / static_cast<float>(width);
    const float stepY = static_cast<float>(picture->h) / static_cast<float>(height);
    const auto covered = [](int pixel, float from, float to) {
        return std::min(static_cast<float>(pixel + 1), to) - std::max(static_cast<float>(pixel), from);
    };
    for (int y = 0; y < height; ++y) {
        const float top = static_cast<float>(y) * stepY, bottom = top + stepY;
        for (int x = 0; x < width; ++x) {
            const float left = static_cast<float>(x) * stepX, right = left + stepX;
            // Colours count as much as they are seen.
            float a = 0, r = 0, g = 0, b = 0, area = 0;
            for (int fromY = static_cast<int>(top); fromY < picture->h && static_cast<float>(fromY) < bottom;
                 ++fromY) {
                const Uint32* pixels = row(picture, fromY);
                const float tall = covered(fromY, top, bottom);
                for (int fromX = static_cast<int>(left);
                     fromX < picture->w && static_cast<float>(fromX) < right; ++fromX) {
                    const float share = tall * covered(fromX, left, right);
                    const Uint32 pixel = pixels[fromX];
                    const float seen = share * static_cast<float>(pixel >> 24);
                    area += share;
                    a += seen;
                    r += seen * static_cast<float>(pixel >> 16 & 255);
                    g += seen * static_cast<float>(pixel >> 8 & 255);
                    b += seen * static_cast<float>(pixel & 255);
                }
            }
            const auto byte = [](float value) { return static_cast<Uint32>(value + 0.5f); };
            row(small, y)[x] =
                a <= 0 ? 0 : byte(a / area) << 24 | byte(r / a) << 16 | byte(g / a) << 8 | byte(b / a);
        }
    }
    return small;
}

// The content decides what a file is, whatever its name ends in.
Surface decode(const std::string& file) {
    const Surface picture(IMG_Load_RW(SDL_RWFromFile(file.c_str(), "rb"), 1));
    return Surface(picture ? SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_ARGB8888, 0) : nullptr);
}

// In design units. A PNG tells it in its first bytes; decoding can wait until
// somebody draws it.
std::optional<Size> readSize(const std::string& file) {
    constexpr std::string_view png = "\x89PNG\r\n\x1a\n";
    std::array<char, 24> head{};
    std::ifstream(file, std::ios::binary).read(head.data(), head.size());
    int width = 0, height = 0;
    if (std::string_view(head.data(), png.size()) == png) {
        const auto number = [&](std::size_t at) {
            int value = 0;
            for (std::size_t i = 0; i < 4; ++i)
                value = value * 256 % (1 << 24) + static_cast<unsigned char>(head[at + i]);
            return value;
        };
        width = number(16);
        height = number(20);
    } else if (const Surface picture = decode(file)) {
        width = picture->w;
        height = picture->h;
    }
    if (width <= 0 || height <= 0) return {};
    return Size{static_cast<float>(width) / pictureDensity, static_cast<float>(height) / pictureDensity};
}

// ---- Stand-ins

// The list beside the pictures tells how large a missing one would be.
Size listedSize(std::string_view picture) {
    static std::string read;
    static std::map<std::string, Size, std::less<>> sizes;
    const std::string list = files::find("pictures.tsv").value_or("").string();
    if (std::exchange(read, list) != list) {
        sizes.clear();
        std::istringstream lines(files::read(list).value_or(""));
        for (std::string line; std::getline(lines, line);) {
            const std::size_t end = line.find('\t');
            if (end == std::string::npos) continue;
            std::istringstream numbers(line.substr(end));
            Size size;
            if (numbers >> size.width >> size.height && size.width > 0 && size.height > 0) {
                sizes[line.substr(0, end)] = size;
            }
        }
    }
    const auto found = sizes.find(picture);
    return found == sizes.end() ? Size{100, 100} : found->second;
}

// A plain plate with the picture's name on it.
Surface drawStandIn(const std::string& name, Size size) {
    const int width = std::max(static_cast<int>(size.width * pictureDensity), 1);
    const int height = std::max(static_cast<int>(size.height * pictureDensity), 1);
    Surface plate(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
    if (!plate) return nullptr;
    const auto shade = static_cast<Uint32>(std::hash<std::string>{}(name));
    const Uint32 color = 0xFF505050 + (shade & 0x3F3F3F);
    const SDL_Rect inner{2, 2, std::max(width - 4, 0), std::max(height - 4, 0)};
    SDL_FillRect(plate.get(), nullptr, color + 0x303030);
    SDL_FillRect(plate.get(), &inner, color);

    const std::string label = std::filesystem::path(name).stem().string();
    const TextStyle style{"", std::clamp(size.height / 3, 6.0f, 14.0f)};
    if (const Surface text = drawText(breakText(label, style, size.width), style, Align::Center)) {
        SDL_Rect place{(width - text->w) / 2, (height - text->h) / 2, text->w, text->h};
        SDL_BlitSurface(text.get(), nullptr, plate.get(), &place);
    }
    return plate;
}

// ---- The one copy of each picture

std::map<std::string, Ref<Texture>, std::less<>>& pictures() {
    static auto& cache = *new std::map<std::string, Ref<Texture>, std::less<>>;
    return cache;
}

// A downloaded picture may be replaced under the same name.
std::string keyOf(const std::filesystem::path& file, bool downloaded) {
    std::error_code error;
    const auto written = std::filesystem::last_write_time(file, error).time_since_epoch().count();
    return downloaded ? file.string() + '\n' + std::to_string(written) : file.string();
}

Ref<Texture> existing(std::string_view name) {
    const auto file = files::find(name);
    if (!file) return nullptr;
    const std::string key = keyOf(*file, name.starts_with('/'));
    if (const auto found = pictures().find(key); found != pictures().end()) return found->second;

    const auto size = readSize(file->string());
    if (!size) return nullptr;
    auto draw = [size = *size, path = file->string()] {
        Surface picture = decode(path);
        if (picture) return picture;
        log("Broken picture " + path);
        return drawStandIn(path, size);
    };
    return pictures()[key] = new Texture(*size, std::move(draw));
}

Ref<Texture> standIn(std::string_view name) {
    auto& kept = pictures()[std::string(name)];
    if (kept) return kept;
    if (!name.empty()) log("No picture " + std::string(name));
    const Size size = listedSize(name);
    return kept = new Texture(size, [size, label = std::string(name)] { return drawStandIn(label, size); });
}

}  // namespace

Texture::Texture(Size size, Source source) : size_(size), source_(std::move(source)) {}

// A renderer takes its textures with it.
void Texture::Copy::clear() {
    if (handle && !renderer.expired()) SDL_DestroyTexture(handle);
    handle = nullptr;
}

Ref<Texture> Texture::of(std::string_view picture) {
    if (Ref<Texture> texture = existing(picture)) return texture;
    return standIn(picture);
}

void Texture::prepare(Surface pixels) {
    if (!upright_.handle && !ready_) ready_ = pixels ? std::move(pixels) : source_();
}

void Texture::upload(Copy& copy, const Target& target) {
    copy.clear();
    Surface picture = ready_ ? std::move(ready_) : source_();
    if (picture && (picture->w > target.width || picture->h > target.height)) {
        picture = shrink(picture, std::min(target.width, picture->w), std::min(target.height, picture->h));
    }
    if (picture && &copy == &turned_) picture = turn(picture);
    if (!picture) return;
    if (target.premultiplied) {
        SDL_PremultiplyAlpha(picture->w, picture->h, SDL_PIXELFORMAT_ARGB8888, picture->pixels,
                             picture->pitch, SDL_PIXELFORMAT_ARGB8888, picture->pixels, picture->pitch);
    }
    copy.renderer = target.renderer;
    copy.width = picture->w;
    copy.height = picture->h;
    copy.handle = SDL_CreateTextureFromSurface(target.renderer.get(), picture.get());
    SDL_SetTextureBlendMode(copy.handle, static_cast<SDL_BlendMode>(target.blendMode));
    SDL_SetTextureScaleMode(copy.handle, SDL_ScaleModeLinear);
}

bool pictureExists(std::string_view picture) { return existing(picture); }
Size pictureSize(std::string_view picture) { return Texture::of(picture)->size(); }

void forgetUnusedPictures() {
    std::erase_if(pictures(), [](const auto& entry) { return entry.second->owners() == 1; });
}

// ---- Loading ahead

namespace {

// Decodes files on a thread of its own; what is done with them happens on the
// main thread.
class Loader {
public:
    using Done = void (*)(int request, Surface& pixels);

    static Loader& shared() {
        static Loader loader;
        return loader;
    }
    void load(int request, std::string file) {
        {
            const std::lock_guard lock(mutex_);
            files_.push_back({request, std::move(file)});
        }
        changed_.notify_one();
    }

private:
    struct Job {
        int request;
        std::string file;
    };
    void work(const std::stop_token& stop);

    std::mutex mutex_;
    std::condition_variable_any changed_;
    std::vector<Job> files_;
    std::jthread worker_{[this](const std::stop_token& stop) { work(stop); }};
};

struct Request {
    std::string picture;
    Weak<Object> target;
    std::function<void(const std::string&)> loaded;
};
std::map<int, Request>& requests() {
    static auto& open = *new std::map<int, Request>;
    return open;
}

void finish(int number, Surface pixels) {
    const auto node = requests().extract(number);
    if (node.empty()) return;
    const Request& request = node.mapped();
    if (const Ref<Texture> texture = existing(request.picture); texture && pixels)
        texture->prepare(std::move(pixels));
    if (request.target && request.loaded) request.loaded(request.picture);
}

void Loader::work(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    while (changed_.wait(lock, stop, [this] { return !files_.empty(); })) {
        const Job job = std::move(files_.front());
        files_.erase(files_.begin());
        lock.unlock();
        auto pixels = std::make_shared<Surface>(job.file.empty() ? nullptr : decode(job.file));
        Director::shared().post([number = job.request, pixels] { finish(number, std::move(*pixels)); });
        lock.lock();
    }
}

}  // namespace

void loadPicture(std::string_view picture) {
    if (const Ref<Texture> texture = existing(picture); texture && Canvas::isAnywhere()) texture->prepare();
}

void loadPictures(std::vector<std::string> names, Object* target,
                  std::function<void(const std::string& picture)> loaded) {
    static int last = 0;
    for (auto& name : names) {
        const auto file = Canvas::isAnywhere() ? files::find(name) : std::nullopt;
        requests()[++last] = {std::move(name), target, loaded};
        Loader::shared().load(last, file.value_or("").string());
    }
}

}  // namespace engine
