#include "Text.h"

#include <SDL_ttf.h>
#include <fcntl.h>
#include <fontconfig/fontconfig.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/Services.h"

namespace engine {
namespace {

// In font sizes: how high a line is, and where its middle lies above the base
// line. What the font itself asks for is far more, for scripts nobody uses.
constexpr float lineHeight = 1.24f;
constexpr float characterMiddle = 0.36f;

// Far more than any screen shows. Texts come from outside too, and one without
// end must not stop the program.
constexpr std::size_t mostBytes = 8192, mostLines = 400;

struct Face {
    std::string file;
    int index = 0;

    friend auto operator<=>(const Face&, const Face&) = default;
};

struct FreePattern {
    void operator()(FcPattern* pattern) const { FcPatternDestroy(pattern); }
};
using Pattern = std::unique_ptr<FcPattern, FreePattern>;

const FcChar8* fcText(const char* text) { return reinterpret_cast<const FcChar8*>(text); }

Pattern match(const std::string& family, int weight) {
    const Pattern wanted(FcPatternCreate());
    FcPatternAddString(wanted.get(), FC_FAMILY, fcText(family.c_str()));
    FcPatternAddInteger(wanted.get(), FC_WEIGHT, weight);
    FcPatternAddString(wanted.get(), FC_LANG, fcText("zh-cn"));
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result;
    return Pattern(FcFontMatch(nullptr, wanted.get(), &result));
}

bool hasChinese(const Pattern& face) {
    FcCharSet* characters = nullptr;
    return face && FcPatternGetCharSet(face.get(), FC_CHARSET, 0, &characters) == FcResultMatch &&
           FcCharSetHasChar(characters, U'中');
}

// "Arial" is answered with a Latin face even when Chinese is asked for.
Face findFace(const std::string& font) {
    struct Closing {
        ~Closing() { FcFini(); }
    };
    static const Closing atTheEnd;

    constexpr std::string_view bold = " Bold";
    const bool isBold = font.ends_with(bold);
    const std::string family = font.substr(0, font.size() - (isBold ? bold.size() : 0));
    const int weight = isBold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR;
    Pattern found = match(family, weight);
    if (!hasChinese(found)) found = match("sans-serif", weight);
    FcChar8* file = nullptr;
    Face face;
    if (found && FcPatternGetString(found.get(), FC_FILE, 0, &file) == FcResultMatch) {
        face.file = reinterpret_cast<const char*>(file);
        FcPatternGetInteger(found.get(), FC_INDEX, 0, &face.index);
    }
    return face;
}

// A font reads its file in thousands of small pieces, so it gets it as memory,
// where it stays to the end.
SDL_RWops* mapFile(const std::string& name) {
    const int file = open(name.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return nullptr;
    struct stat facts{};
    void* content = MAP_FAILED;
    if (fstat(file, &facts) == 0 && facts.st_size > 0) {
        content = mmap(nullptr, static_cast<std::size_t>(facts.st_size), PROT_READ, MAP_PRIVATE, file, 0);
    }
    close(file);
    return content == MAP_FAILED ? nullptr : SDL_RWFromConstMem(content, static_cast<int>(facts.st_size));
}

int inPixels(float size) { return std::max(static_cast<int>(std::lround(size * pictureDensity)), 1); }

// Every face is opened once and changes its size: a large one takes megabytes.
// Null when the machine has no font at all; texts are then blank.
TTF_Font* openFont(const TextStyle& style) {
    static auto& faces = *new std::map<std::string, Face, std::less<>>;
    static auto& fonts = *new std::map<Face, TTF_Font*>;

    auto face = faces.find(style.font);
    if (face == faces.end()) face = faces.emplace(style.font, findFace(style.font)).first;
    auto font = fonts.find(face->second);
    if (font == fonts.end()) {
        if (!TTF_WasInit()) TTF_Init();
        const auto& [file, index] = face->second;
        font = fonts.emplace(face->second, TTF_OpenFontIndexRW(mapFile(file), 1, inPixels(style.size), index))
                   .first;
        if (!font->second) log("No font for " + style.font + ": " + TTF_GetError());
        if (font->second) TTF_SetFontHinting(font->second, TTF_HINTING_LIGHT);
    }
    if (font->second) TTF_SetFontSize(font->second, inPixels(style.size));
    return font->second;
}

int widthOf(TTF_Font* font, const std::string& line) {
    int width = 0;
    if (font) TTF_SizeUTF8(font, line.c_str(), &width, nullptr);
    return width;
}

bool isLatin(char c) { return static_cast<unsigned char>(c) < 0x80 && c != ' '; }

// Chinese may break after every character, words in Latin letters only between
// them, and no line begins with a mark that closes the one before.
bool mayBreakBefore(std::string_view text, std::size_t at) {
    if (!startsCharacter(text[at])) return false;
    constexpr std::string_view closing[] = {"，", "。", "！", "？", "、", "；", "：", "）", "”", "》", "…"};
    const std::string_view rest = text.substr(at);
    if (std::ranges::any_of(closing, [&](auto mark) { return rest.starts_with(mark); })) return false;
    return !(isLatin(text[at]) && isLatin(text[at - 1])) && text[at] != ' ';
}

std::string_view beginningOf(std::string_view text) {
    if (text.size() <= mostBytes) return text;
    std::size_t end = mostBytes;
    while (end > 0 && !startsCharacter(text[end])) --end;
    return text.substr(0, end);
}

// How many bytes fit into a width; one character always does. The font works
// through all that it is given, so it gets little more than a line.
std::size_t fittingBytes(TTF_Font* font, std::string_view text, int limit) {
    for (std::size_t length = 64;; length *= 2) {
        const std::string piece(text.substr(0, nextCharacter(text, length)));
        int extent = 0, fitting = 0;
        if (!font || TTF_MeasureUTF8(font, piece.c_str(), limit, &extent, &fitting) != 0) return text.size();
        std::size_t end = 0;
        for (int i = 0; i < std::max(fitting, 1); ++i) end = nextCharacter(piece, end);
        if (end < piece.size() || piece.size() == text.size()) return end;
    }
}

// Where the first line of a text ends that must not be wider than the limit.
std::size_t lineEnd(TTF_Font* font, std::string_view text, int limit) {
    const std::size_t end = fittingBytes(font, text, limit);
    if (end >= text.size()) return text.size();
    std::size_t good = end;
    while (good > 0 && !mayBreakBefore(text, good)) --good;
    return good > 0 ? good : end;
}

}  // namespace

std::size_t nextCharacter(std::string_view text, std::size_t at) {
    if (at < text.size()) ++at;
    while (at < text.size() && !startsCharacter(text[at])) ++at;
    return at;
}

float textWidth(std::string_view line, const TextStyle& style) {
    return static_cast<float>(widthOf(openFont(style), std::string(line))) / pictureDensity;
}

TextBlock breakText(std::string_view text, const TextStyle& style, float width) {
    TextBlock block;
    if (text.empty()) return block;
    text = beginningOf(text);
    TTF_Font* font = openFont(style);
    const int limit = static_cast<int>(width * pictureDensity);
    int widest = 0;
    for (std::size_t at = 0; at <= text.size() && block.lines.size() < mostLines;) {
        const std::size_t end = std::min(text.find('\n', at), text.size());
        std::string_view rest = text.substr(at, end - at);
        if (rest.ends_with('\r')) rest.remove_suffix(1);
        do {
            const std::size_t length = limit > 0 ? lineEnd(font, rest, limit) : rest.size();
            block.lines.emplace_back(rest.substr(0, length));
            rest.remove_prefix(length);
            if (rest.starts_with(' ')) rest.remove_prefix(1);
            widest = std::max(widest, widthOf(font, block.lines.back()));
        } while (!rest.empty() && block.lines.size() < mostLines);
        at = end + 1;
    }
    block.size = {static_cast<float>(widest) / pictureDensity,
                  std::ceil(static_cast<float>(block.lines.size()) * lineHeight * style.size)};
    return block;
}

Surface drawText(const TextBlock& block, const TextStyle& style, Align align) {
    TTF_Font* font = openFont(style);
    const int width = static_cast<int>(std::ceil(block.size.width * pictureDensity));
    const int height = static_cast<int>(std::ceil(block.size.height * pictureDensity));
    if (!font || width <= 0 || height <= 0) return nullptr;

    Surface picture(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888));
    if (!picture) return nullptr;
    // Every line fills a strip of its own.
    const float strip = style.size * pictureDensity * lineHeight;
    const int base =
        static_cast<int>(std::lround(style.size * pictureDensity * (lineHeight / 2 + characterMiddle)));
    for (std::size_t i = 0; i < block.lines.size(); ++i) {
        if (block.lines[i].empty()) continue;
        const Surface line(TTF_RenderUTF8_Blended(font, block.lines[i].c_str(), {255, 255, 255, 255}));
        if (!line) continue;
        const int free = width - line->w;
        const SDL_Rect ink{0, TTF_FontAscent(font) - base, line->w, static_cast<int>(std::ceil(strip))};
        SDL_Rect place{align == Align::Left     ? 0
                       : align == Align::Center ? free / 2
                                                : free,
                       static_cast<int>(std::lround(strip * static_cast<float>(i))), 0, 0};
        SDL_SetSurfaceBlendMode(line.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(line.get(), &ink, picture.get(), &place);
    }
    return picture;
}

}  // namespace engine
