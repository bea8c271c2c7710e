#pragma once

#include <functional>
#include <string_view>

#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

namespace engine {
class EditBox;
}

// Screens keep their places, pictures and texts in tables of these records and
// build their widgets from them. Places are design units from the lower left
// corner of whatever the widget is added to.

// The design space. It stays upright and this large also while the window lies
// across; ask the director for the window itself.
inline constexpr engine::Size winSize{640, 1136};
// That of the hall and the table. What they make by themselves goes by this and
// not by the window, which stands upright while the shop lies over them.
inline constexpr engine::Size wideSize{1136, 640};

struct VornControl {
    engine::Size size;
    engine::Point position;
    float scale = 1;
};

struct VornImage {
    std::string_view image;
    engine::Point position;
    float scale = 1;
};

struct VornButton {
    std::string_view normal, selected, disabled;  // empty: the normal one in another shade
    engine::Point position;
    float scale = 1;
};

struct VornText {
    std::string_view text;  // a key; empty for texts that come later
    engine::Color color;
    std::string_view font;
    float fontSize = 0;
    engine::Size box;  // a side of 0 is free
    engine::Point position;
    float scale = 1;
};

struct VornEdit {
    engine::Color color;
    std::string_view text;  // shown while the box is empty
    std::string_view image;
    engine::Size size;
    engine::Point position;
    float scale = 1;
};

// Puts a widget where its record says.
void place(engine::Node* node, const auto& record) {
    node->setPosition(record.position);
    node->setScale(record.scale);
}

// The same record, so much further on: for rows that differ only in their place.
auto shifted(auto record, engine::Point by) {
    record.position = record.position + by;
    return record;
}

// Widgets made and placed by their records, ready to be added.
engine::Sprite* makeImage(const VornImage& record);
engine::PictureItem* makeButton(const VornButton& record, engine::MenuItem::Callback callback);
engine::Label* makeText(const VornText& record, engine::Align align = engine::Align::Center);
engine::EditBox* makeEdit(const VornEdit& record);
// A line or a bar, drawn out to a width.
engine::Sprite* makeStretched(const VornImage& record, float width);
// A picture whose middle is stretched to the size; its corners stay as they are.
engine::NineSlice* makeGround(std::string_view picture, const VornControl& record);
engine::NineSlice* addGround(engine::Node& parent, std::string_view picture, engine::Rect area);
// Nothing to see: a rectangle around the record's place, to tell touches in it from those beside it.
engine::Node* makeArea(const VornControl& record);

// Puts a corner of a node at a distance from a corner of its parent. Corners are
// shares of the size: {0, 1} is the upper left one.
void placeAt(engine::Node* node, engine::Point corner, const engine::Node* parent, engine::Point parentCorner,
             engine::Point distance);

// Older screens stand in a space of another size, such as 568 x 320. Fits the plain
// node that holds such a screen into the middle of the window.
void fitIntoWindow(engine::Node* screen, engine::Size space);
