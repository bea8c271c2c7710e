/*
 * Draws text in two ways. A Label breaks its text into lines whenever text, font or box change,
 * but gets the picture of them when it is first drawn, from a cache that labels of the same look
 * share. An AtlasLabel has no such picture: it copies one cell of a strip for each character.
 */
#include "engine/Label.h"

#include <algorithm>
#include <map>
#include <tuple>

#include "Text.h"
#include "engine/Canvas.h"

namespace engine {
namespace {

// Texts that were drawn lately: lists show the same ones again and again.
class TextCache {
public:
    Ref<Texture> find(const TextBlock& block, const TextStyle& style, Align align) {
        Key key{block.lines, style, align};
        const auto [entry, isNew] = texts_.try_emplace(std::move(key));
        // Each use gets a higher number, so the lowest one marks the text that was unused for
        // longest.
        entry->second.used = ++uses_;
        if (isNew) {
            // The function gets copies of block and style, as it may run after the label that
            // asked has changed or gone.
            entry->second.texture = new Texture(block.size, [=] { return drawText(block, style, align); });
            // The new entry has the highest number and so isn't the one dropped; its iterator
            // stays valid. A dropped texture lives on while a label holds it.
            if (texts_.size() > most) forgetOldest();
        }
        return entry->second.texture;
    }

private:
    using Key = std::tuple<std::vector<std::string>, TextStyle, Align>;
    struct Entry {
        Ref<Texture> texture;
        std::uint64_t used = 0;
    };
    static constexpr std::size_t most = 300;

    void forgetOldest() {
        texts_.erase(
            std::ranges::min_element(texts_, {}, [](const auto& entry) { return entry.second.used; }));
    }

    std::map<Key, Entry> texts_;
    std::uint64_t uses_ = 0;
};

TextCache& cache() {
    // Deliberately not destroyed, so no texture is freed while the program's statics are torn
    // down.
    static auto& texts = *new TextCache;
    return texts;
}

// Where something lies in a free space: 0 at its start, 1 in the middle, 2 at
// its end.
float offset(float free, int step) { return free * static_cast<float>(step) / 2; }

}  // namespace

struct Label::Text {
    std::string text;
    TextStyle style;
    Size box;
    Align align = Align::Center;
    VAlign valign = VAlign::Top;
    TextBlock block;
    Ref<Texture> texture;  // null until it is drawn
};

Label::Label() : text_(std::make_unique<Text>()) {}
// Stands here because the unique_ptr needs the whole Text to delete it.
Label::~Label() = default;

Label* Label::create(std::string_view text, std::string_view font, float size, Size box, Align align,
                     VAlign valign) {
    return make<Label>(text, font, size, box, align, valign);
}

bool Label::init(std::string_view text, std::string_view font, float size, Size box, Align align,
                 VAlign valign) {
    setAnchor({0.5f, 0.5f});
    *text_ = {std::string(text), {std::string(font), size}, box, align, valign};
    layOut();
    return true;
}

void Label::setText(std::string_view text) {
    if (text == text_->text) return;
    text_->text = text;
    layOut();
}

const std::string& Label::text() const { return text_->text; }

void Label::setFont(std::string_view font, float size) {
    text_->style = {std::string(font), size};
    layOut();
}

void Label::setBox(Size box, Align align, VAlign valign) {
    text_->box = box;
    text_->align = align;
    text_->valign = valign;
    layOut();
}

void Label::layOut() {
    Text& text = *text_;
    text.block = breakText(text.text, text.style, text.box.width);
    // The old picture no longer fits; draw() gets another one.
    text.texture = nullptr;
    // A side of the box that is 0 follows the text: a box of 200 by 0 around a block of 150 by 48
    // gives 200 by 48.
    setContentSize({text.box.width > 0 ? text.box.width : text.block.size.width,
                    text.box.height > 0 ? text.box.height : text.block.size.height});
}

void Label::draw(Canvas& canvas) {
    Text& text = *text_;
    const Size block = text.block.size, size = contentSize();
    // Nothing to show, so no texture is made and no place in the cache taken.
    if (block.width <= 0) return;
    if (!text.texture) text.texture = cache().find(text.block, text.style, text.align);
    // The vertical step is turned round: a valign of 0 puts the whole free height below the
    // block's origin, 2 puts none there.
    const Point corner{offset(size.width - block.width, static_cast<int>(text.align)),
                       offset(size.height - block.height, 2 - static_cast<int>(text.valign))};
    canvas.picture(*text.texture, {corner, block}, color(), opacity());
}

// ---- Characters from a strip

AtlasLabel* AtlasLabel::create(std::string_view text, std::string_view strip, float cellWidth,
                               float cellHeight, char first) {
    return make<AtlasLabel>(text, strip, cellWidth, cellHeight, first);
}

bool AtlasLabel::init(std::string_view text, std::string_view strip, float cellWidth, float cellHeight,
                      char first) {
    setAnchor({0.5f, 0.5f});
    strip_ = Texture::of(strip);
    cell_ = {cellWidth, cellHeight};
    first_ = first;
    // Needs the cell size, so it comes after that.
    setText(text);
    return true;
}

void AtlasLabel::setText(std::string_view text) {
    text_ = text;
    setContentSize({cell_.width * static_cast<float>(text.size()), cell_.height});
}

void AtlasLabel::draw(Canvas& canvas) {
    Rect place{{}, cell_};
    for (const char character : text_) {
        // With cells 12 wide and '0' as the first, '3' starts at 36. The half unit allows for a
        // strip whose width isn't quite a whole number of cells.
        const Rect part{{cell_.width * static_cast<float>(character - first_), 0}, cell_};
        const bool isInStrip = character >= first_ && part.right() <= strip_->size().width + 0.5f;
        if (isInStrip) canvas.picture(*strip_, part, place, color(), opacity());
        // A character that the strip lacks still takes its place, as a gap.
        place.origin.x += cell_.width;
    }
}

}  // namespace engine
