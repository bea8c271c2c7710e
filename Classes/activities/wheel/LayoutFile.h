#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/TableView.h"

class GCButton;

struct SpriteInfo {
    std::string image;  // for a number: a strip of digits, or a name with a "%d"
    engine::Point position;
};

struct GCButtonInfo {
    std::string normal, selected, disabled;  // empty: none
    engine::Point position;
};

struct TextLabelInfo {
    std::string text, font;
    float fontSize = 0;
    engine::Size dimensions;  // 0 x 0: as large as the text
    engine::Align align = engine::Align::Left;
    engine::VAlign valign = engine::VAlign::Top;
    engine::Point position;
    engine::Color color = engine::black;
};

struct TableViewInfo {
    engine::Size size;
    engine::Point position;
    engine::ScrollView::Direction direction = engine::ScrollView::Direction::Horizontal;
};

// How createNum() draws a number.
struct NumberStyle {
    int gap = 0;
    bool isStrip = true;  // all digits in one picture; else a picture for each
    bool isSigned = false;
    int z = 0;
    int tag = engine::Node::keep;
};

// A text of records that place a screen, and the widgets made from them:
//
//     g_Sprite_Logo(logo.png, 320, 900)   # image, x, y
//
// Blanks inside values are dropped, and nothing can be quoted. The first record
// whose name ends with the key is the one that is read.
class LayoutFile {
public:
    explicit LayoutFile(std::string_view text = {});
    bool IsFileOpen() const { return !text_.empty(); }

    // False, and the record as it was, when the key is missing. A value that is
    // no number reads as 0.
    bool GetSpriteInfo(std::string_view key, SpriteInfo& record) const;
    bool GetGCButtonInfo(std::string_view key, GCButtonInfo& record) const;
    bool GetTextLabelInfo(std::string_view key, TextLabelInfo& record) const;
    bool GetTableViewInfo(std::string_view key, TableViewInfo& record) const;
    bool GetOnePoint(std::string_view key, engine::Point& point) const;
    bool GetMorePoints(std::string_view key, std::span<engine::Point> points) const;
    // These two also stop at a name that only begins with the key.
    bool GetOneRect(std::string_view key, engine::Rect& rect) const;
    bool GetOneSize(std::string_view key, engine::Size& size) const;

    // Widgets at their records' places, added to the parent if there is one. A
    // record without an image gives an empty node, and no button.
    static engine::Node* createSprite(const SpriteInfo& record, engine::Node* parent, int z = 0,
                                      int tag = engine::Node::keep);
    static GCButton* createGCButton(const GCButtonInfo& record, engine::MenuItem::Callback callback,
                                    engine::Node* parent, bool shrinks, int z = 0);
    static engine::Label* createTextLabel(const TextLabelInfo& record, engine::Node* parent,
                                          std::optional<std::string_view> text = {}, int z = 0,
                                          int tag = engine::Node::keep);
    // As large as its text, whatever box the record names; null unless it is wanted.
    static engine::Label* createTextLabel(const TextLabelInfo& record, bool isWanted, engine::Node* parent,
                                          std::string_view text);
    // Null without a source or a delegate.
    static engine::TableView* createTableView(const TableViewInfo& record, engine::TableViewSource* source,
                                              engine::TableViewDelegate* delegate, engine::Node* parent,
                                              int z = 0);
    // A row of digit sprites, centred on the record's place.
    static void createNum(const SpriteInfo& record, std::int64_t value, engine::Node& parent,
                          const NumberStyle& style = {});

private:
    using Values = std::vector<std::string>;
    // So many values from the first "(" at or after the first `mark`.
    std::optional<Values> valuesAt(std::string_view mark, std::size_t count) const;
    std::optional<Values> valuesOf(std::string_view key, std::size_t count) const;

    std::string text_;  // without its comments
};
