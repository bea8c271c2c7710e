/*
 * Turns layout records into widgets: each maker creates the widget from the record's pictures,
 * text or size and then lets place set its position and scale. Apart from addGround, the makers
 * leave adding the widget to a parent to the caller. The last two functions compute places from
 * sizes instead of reading them from a record.
 */
#include "Layout.h"

#include <algorithm>

#include "CLanguageManager.h"
#include "engine/Director.h"
#include "engine/EditBox.h"

using namespace engine;

Sprite* makeImage(const VornImage& record) {
    auto* sprite = Sprite::create(record.image);
    place(sprite, record);
    return sprite;
}

PictureItem* makeButton(const VornButton& record, MenuItem::Callback callback) {
    auto* button = PictureItem::create(record.normal, record.selected, record.disabled, std::move(callback));
    place(button, record);
    return button;
}

Label* makeText(const VornText& record, Align align) {
    auto* label = Label::create(localized(record.text), record.font, record.fontSize, record.box, align);
    label->setColor(record.color);
    place(label, record);
    return label;
}

EditBox* makeEdit(const VornEdit& record) {
    auto* box = EditBox::create(record.size, record.image);
    box->setPlaceholder(localized(record.text));
    box->setFontColor(record.color);
    place(box, record);
    return box;
}

Sprite* makeStretched(const VornImage& record, float width) {
    Sprite* sprite = makeImage(record);
    // Replaces the scale that place set: a picture 20 wide drawn to 300 gets 15 across, while the
    // record's scale holds for the height only.
    sprite->setScale(width / sprite->contentSize().width, record.scale);
    return sprite;
}

NineSlice* makeGround(std::string_view picture, const VornControl& record) {
    auto* ground = NineSlice::create(picture, record.size);
    place(ground, record);
    return ground;
}

NineSlice* addGround(Node& parent, std::string_view picture, Rect area) {
    // Records place a widget by its middle, so the area is passed as its size and centre.
    NineSlice* ground = makeGround(picture, {area.size, area.center()});
    parent.addChild(ground);
    return ground;
}

Node* makeArea(const VornControl& record) {
    auto* area = Node::create();
    area->setContentSize(record.size);
    area->setAnchor({0.5f, 0.5f});
    place(area, record);
    return area;
}

void placeAt(Node* node, Point corner, const Node* parent, Point parentCorner, Point distance) {
    const Size size = node->box().size, room = parent->contentSize();
    const Point anchor = node->anchor();
    // The last term moves from the chosen corner to the anchor. A 40 x 20 node with a central
    // anchor, put by {0, 1} at {10, -10} from {0, 1} of a 200 x 100 parent, gets x = 0 + 10 + 20 =
    // 30 and y = 100 - 10 - 10 = 80.
    node->setPosition({room.width * parentCorner.x + distance.x + (anchor.x - corner.x) * size.width,
                       room.height * parentCorner.y + distance.y + (anchor.y - corner.y) * size.height});
}

void fitIntoWindow(Node* screen, Size space) {
    const Size window = Director::shared().windowSize();
    // The smaller ratio keeps the whole space visible: 568 x 320 in a window of 1136 x 700 is
    // scaled by 2, not 2.19, which leaves free strips above and below.
    const float scale = std::min(window.width / space.width, window.height / space.height);
    screen->setContentSize(space);
    screen->setAnchor({0.5f, 0.5f});
    screen->setScale(scale);
    screen->setPosition({window.width / 2, window.height / 2});
}
