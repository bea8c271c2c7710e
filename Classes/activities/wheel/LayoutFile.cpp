/*
 * Turns the text of a layout into records, and records into widgets on a screen. The constructor
 * strips the comments once; after that the getters cut a record's values out of the text as
 * strings, and the small helpers at the top convert them to numbers and places. A getter writes
 * its record only after the key was found, so a caller can preset defaults. The builders are
 * static and need nothing but a record, whether it was read here or filled by hand.
 */
#include "LayoutFile.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Format.h"
#include "GCButton.h"
#include "engine/Sprite.h"
#include "leadingNumber.h"

using namespace engine;

namespace {

// The pictures of a number's sign are named as if they were these digits.
constexpr int minusSign = 88, plusSign = 99;

// The number that a value begins with, else 0.
template <class Number>
Number leading(std::string_view value) {
    // Dropped here so that "+5" reads as 5, whether or not leadingNumber accepts a plus.
    if (value.starts_with('+')) value.remove_prefix(1);
    const auto number = leadingNumber<Number>(value);
    // An infinite or NaN value would spoil the places computed from it, so it counts as no number.
    return std::isfinite(static_cast<double>(number)) ? number : 0;
}

float whole(std::string_view value) { return static_cast<float>(leading<int>(value)); }
float decimal(std::string_view value) { return leading<float>(value); }
std::uint8_t channel(std::string_view value) { return static_cast<std::uint8_t>(leading<int>(value)); }

// A value may begin on a line of its own.
std::string_view afterLineBreaks(std::string_view value) {
    // For an empty value, or one of line breaks alone, the search gives npos. min() turns that
    // into the size, because substr() throws for a start beyond the end.
    return value.substr(std::min(value.find_first_not_of("\r\n"), value.size()));
}

// Positions lose their leading line breaks here, since valuesAt() drops only blanks and tabs. A
// long list of points can therefore run over several lines.
Point point(std::string_view x, std::string_view y) {
    return {whole(afterLineBreaks(x)), whole(afterLineBreaks(y))};
}

template <class Widget>
Widget* put(Widget* widget, Point position, Node* parent, int z, int tag = Node::keep) {
    // Without a parent the widget is placed but stays loose; z and tag then go unused, and the
    // caller has to add it.
    widget->setPosition(position);
    if (parent) parent->addChild(widget, z, tag);
    return widget;
}

}  // namespace

// ---- Reading ---------------------------------------------------------------

LayoutFile::LayoutFile(std::string_view text) {
    bool isComment = false;
    for (const char character : text) {
        // The order of these three steps makes a comment swallow its own line break: "a#b", a
        // break and "c" are kept as "ac". A break outside a comment stays in the text.
        isComment = isComment || character == '#';
        if (!isComment) text_ += character;
        isComment = isComment && character != '\n';
    }
}

std::optional<LayoutFile::Values> LayoutFile::valuesAt(std::string_view mark, std::size_t count) const {
    // A missing mark gives npos, and a search from npos finds nothing either, so one test covers a
    // missing name and a missing bracket.
    std::size_t at = text_.find('(', text_.find(mark));
    if (at == text_.npos) return {};
    Values values(count);
    for (std::string& value : values) {
        // The text ended within the record. The values not yet reached stay empty, and read as 0
        // where a number is wanted.
        if (at == text_.size()) break;
        // The last value runs to the bracket and may hold commas; the others end at a comma. So
        // count has to match the record: with 2, "(a,b,c)" gives "a" and "b,c".
        const char closer = &value == &values.back() ? ')' : ',';
        // ++at steps over the opening bracket or the previous comma, which would otherwise become
        // part of the value or end it at once.
        const std::size_t end = std::min(text_.find(closer, ++at), text_.size());
        value = text_.substr(at, end - at);
        std::erase_if(value, [](char character) { return character == ' ' || character == '\t'; });
        at = end;
    }
    return values;
}

std::optional<LayoutFile::Values> LayoutFile::valuesOf(std::string_view key, std::size_t count) const {
    // The bracket ties the key to the end of a name, so "g_Sprite_Wheel_Bg" passes over
    // "g_Sprite_Wheel_Bg2(".
    return valuesAt(std::string(key) + '(', count);
}

bool LayoutFile::GetSpriteInfo(std::string_view key, SpriteInfo& record) const {
    const auto found = valuesOf(key, 3);
    if (!found) return false;
    const Values& values = *found;
    record = {values[0], point(values[1], values[2])};
    return true;
}

bool LayoutFile::GetGCButtonInfo(std::string_view key, GCButtonInfo& record) const {
    const auto found = valuesOf(key, 5);
    if (!found) return false;
    const Values& values = *found;
    record = {values[0], values[1], values[2], point(values[3], values[4])};
    return true;
}

bool LayoutFile::GetTextLabelInfo(std::string_view key, TextLabelInfo& record) const {
    const auto found = valuesOf(key, 12);
    if (!found) return false;
    const Values& values = *found;
    const std::string &across = values[5], &upright = values[6];
    // An unknown word for the alignment falls back to left and, upright, to the centre, not to the
    // top that a fresh TextLabelInfo starts with.
    record = {.text = values[0],
              .font = values[1],
              .fontSize = decimal(values[2]),
              .dimensions = {decimal(values[3]), decimal(values[4])},
              .align = across == "center"  ? Align::Center
                       : across == "right" ? Align::Right
                                           : Align::Left,
              .valign = upright == "top"      ? VAlign::Top
                        : upright == "bottom" ? VAlign::Bottom
                                              : VAlign::Center,
              .position = point(values[7], values[8]),
              .color = {channel(values[9]), channel(values[10]), channel(values[11])}};
    return true;
}

bool LayoutFile::GetTableViewInfo(std::string_view key, TableViewInfo& record) const {
    const auto found = valuesOf(key, 5);
    if (!found) return false;
    const Values& values = *found;
    using enum ScrollView::Direction;
    record = {{decimal(values[0]), decimal(values[1])},
              point(values[2], values[3]),
              values[4] == "topbottom" ? Vertical : Horizontal};
    return true;
}

bool LayoutFile::GetOnePoint(std::string_view key, Point& point) const {
    return GetMorePoints(key, {&point, 1});
}

bool LayoutFile::GetMorePoints(std::string_view key, std::span<Point> points) const {
    // Two values make a point, so a span of ten asks for twenty.
    const auto found = valuesOf(key, 2 * points.size());
    if (!found) return false;
    for (std::size_t i = 0; i < points.size(); ++i) points[i] = point((*found)[2 * i], (*found)[2 * i + 1]);
    return true;
}

bool LayoutFile::GetOneRect(std::string_view key, Rect& rect) const {
    const auto found = valuesAt(key, 4);
    if (!found) return false;
    const Values& values = *found;
    rect = {point(values[0], values[1]), {whole(values[2]), whole(values[3])}};
    return true;
}

bool LayoutFile::GetOneSize(std::string_view key, Size& size) const {
    const auto found = valuesAt(key, 2);
    if (!found) return false;
    size = {whole(found->front()), whole(found->back())};
    return true;
}

// ---- Building --------------------------------------------------------------

Node* LayoutFile::createSprite(const SpriteInfo& record, Node* parent, int z, int tag) {
    Node* sprite = record.image.empty() ? Node::create() : Sprite::create(record.image);
    return put(sprite, record.position, parent, z, tag);
}

GCButton* LayoutFile::createGCButton(const GCButtonInfo& record, MenuItem::Callback callback, Node* parent,
                                     bool shrinks, int z) {
    if (record.normal.empty()) return nullptr;
    auto* button = GCButton::CreateWithFile(record.normal, record.selected, record.disabled,
                                            std::move(callback), shrinks);
    return put(button, record.position, parent, z);
}

Label* LayoutFile::createTextLabel(const TextLabelInfo& record, Node* parent,
                                   std::optional<std::string_view> text, int z, int tag) {
    // A given text wins even when it is empty; only a missing one falls back to the record's.
    auto* label = Label::create(text.value_or(record.text), record.font, record.fontSize, record.dimensions,
                                record.align, record.valign);
    label->setColor(record.color);
    return put(label, record.position, parent, z, tag);
}

Label* LayoutFile::createTextLabel(const TextLabelInfo& record, bool isWanted, Node* parent,
                                   std::string_view text) {
    // Works on a copy, since the caller's record is const and keeps its box.
    TextLabelInfo unboxed = record;
    unboxed.dimensions = {};
    return isWanted ? createTextLabel(unboxed, parent, text) : nullptr;
}

TableView* LayoutFile::createTableView(const TableViewInfo& record, TableViewSource* source,
                                       TableViewDelegate* delegate, Node* parent, int z) {
    if (!source || !delegate) return nullptr;
    auto* table = TableView::create(source, record.size);
    table->setDirection(record.direction);
    table->setTableDelegate(delegate);
    return put(table, record.position, parent, z);
}

void LayoutFile::createNum(const SpriteInfo& record, std::int64_t value, Node& parent,
                           const NumberStyle& style) {
    if (record.image.empty()) return;
    // The minus is cut from the string instead of negating the value, as the lowest int64 has no
    // positive counterpart.
    const std::string digits = std::to_string(value).substr(value < 0 ? 1 : 0);
    const std::string zero = format(record.image, 0);
    const Size picture = pictureSize(zero);
    const int cellsInPicture = !style.isStrip ? 1 : style.isSigned ? 12 : 10;
    const int width = static_cast<int>(picture.width) / cellsInPicture;
    const int count = static_cast<int>(digits.size()) + style.isSigned;
    // Half the row's width, gaps included, to the left of the record's place. Three unsigned
    // digits 20 wide with a gap of 2 give -32, and so columns at -22, 0 and 22.
    const int left = -(width * count / 2) - style.gap * (count - 1) / 2;
    const auto add = [&](Sprite* sprite, int x) {
        put(sprite, record.position + Point{static_cast<float>(x), 0}, &parent, style.z, style.tag);
    };

    if (style.isSigned) add(Sprite::create(format(record.image, value < 0 ? minusSign : plusSign)), left);
    int column = style.isSigned;
    for (const char character : digits) {
        const int digit = character - '0';
        // Digit 7 of a strip with cells 20 wide is cut out from x = 140, so the digits must stand
        // in order from 0 and be equally wide.
        const Rect cell{{static_cast<float>(digit * width), 0}, {static_cast<float>(width), picture.height}};
        add(style.isStrip ? Sprite::create(zero, cell) : Sprite::create(format(record.image, digit)),
            left + width / 2 + column++ * (width + style.gap));
    }
}
