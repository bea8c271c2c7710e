/*
 * Draws a box with a text and a button, and opens a list of choices under it. The box owns the
 * items and hands a copy to the list, which lives in the scene and not in the box. A tapped row
 * closes the list, and its text goes to the label before the owner's callback runs. Changed items
 * are passed on to a list that is open.
 */
#include "ComboBox.h"

#include <algorithm>

#include "Format.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

constexpr float gap = 3, leastRowFont = 20, rowMargin = 15;

// Keeps a border of fixed width and stretches the rest: a picture of 30 by 30 with border 8 has a
// middle of 14 by 14. The border must be less than half the picture.
NineSlice* stretched(const std::string& picture, Size size, float border) {
    const Size own = pictureSize(picture);
    auto* ground = NineSlice::create(picture, size,
                                     {{border, border}, {own.width - 2 * border, own.height - 2 * border}});
    ground->setPosition(Rect{{}, size}.center());
    return ground;
}

}  // namespace

ComboBox* ComboBox::create(std::string_view text, Look look, Chosen chosen) {
    return make<ComboBox>(text, std::move(look), std::move(chosen));
}

bool ComboBox::init(std::string_view text, Look look, Chosen chosen) {
    look_ = std::move(look);
    chosen_ = std::move(chosen);
    label_ = Label::create(text, look_.font, look_.fontSize);
    // The first text sets all the measures. At 80 by 20 the button is a square of 20 with its
    // middle at x = 80 + 3 + 10 = 93, and the box is 103 wide.
    const auto [width, height] = label_->contentSize();
    label_->setPosition({width / 2, height / 2});

    const Size square{height, height};
    auto* button = PictureItem::create(stretched(look_.button, square, look_.borderPix),
                                       stretched(look_.buttonPressed, square, look_.borderPix), nullptr,
                                       [this](auto*) { touchUpInside(); });
    button->setPosition({width + gap + height / 2, height / 2});

    // Must come before the background is made, which is stretched to this size.
    setContentSize({width + gap + height, height});
    setAnchor({0.5f, 0.5f});
    addChild(stretched(look_.background, contentSize(), look_.borderPix));
    addChild(label_);
    addChild(Menu::create({button}));
    return true;
}

void ComboBox::setComboBoxDataList(std::vector<std::string> items) {
    items_ = std::move(items);
    updateOpenList();
}

// Appends to the items, where setComboBoxDataList replaces them. 1 to 10 by 4 gives 1, 5 and 9; a
// step of 0 or less adds nothing.
void ComboBox::setComboBoxDataFromContinuousInt(int from, int to, int step) {
    // Counted in 64 bits, so a step past the largest int ends the loop and doesn't overflow.
    for (std::int64_t value = from; step > 0 && value <= to; value += step) {
        items_.push_back(std::to_string(value));
    }
    updateOpenList();
}

void ComboBox::setComboBoxDataFromContinuousFloat(float from, float to, float step) {
    // The first test ends the loop when a step no longer raises the value: one of 0 or less, or
    // one too small for a float, as 1 is at 16777216.
    for (float value = from; value + step > value && value <= to; value += step) {
        items_.push_back(format("%f", value));
    }
    updateOpenList();
}

// Nothing could close a list without rows.
void ComboBox::updateOpenList() {
    if (items_.empty()) list_.close();
    if (list_) list_->reloadDataList(items_);
}

void ComboBox::touchUpInside() {
    if (items_.empty()) return;
    Node* scene = Director::shared().scene();
    // The list gets the box in world coordinates, since it is placed in the scene.
    auto* list = ComboBoxTableViewLayer::create(worldBox(), items_, look_, [this](const std::string& item) {
        setLabel(item);
        if (chosen_) chosen_(this);
    });
    // The order grows with the number of the scene's children: with 4 of them it is 19.
    list_.show(list, scene, static_cast<int>(scene->children().size()) + 15);
}

void ComboBox::onExit() {
    // The scene would keep the list after the box has left, and the list's callback points to this
    // box.
    list_.close();
    Node::onExit();
}

// ---- The list --------------------------------------------------------------

ComboBoxTableViewLayer* ComboBoxTableViewLayer::create(Rect box, std::vector<std::string> items,
                                                       const ComboBox::Look& look, Chosen chosen) {
    return make<ComboBoxTableViewLayer>(box, std::move(items), look, std::move(chosen));
}

bool ComboBoxTableViewLayer::init(Rect box, std::vector<std::string> items, const ComboBox::Look& look,
                                  Chosen chosen) {
    if (!ModalLayer::init(beforeMenus)) return false;
    box_ = box;
    chosen_ = std::move(chosen);
    look_ = look;
    // Half the box's font but at least 20: 56 gives 28 and a row of 28 + 15 = 43, while 30 gives
    // 20 and a row of 35.
    look_.fontSize = std::max(look.fontSize / 2, leastRowFont);
    row_ = {box.size.width, look_.fontSize + rowMargin};
    // Uses the box, the look and the row size, so it comes after them.
    reloadDataList(std::move(items));
    return true;
}

// A list that would reach out of the window scrolls.
void ComboBoxTableViewLayer::reloadDataList(std::vector<std::string> items) {
    items_ = std::move(items);
    const float whole = row_.height * static_cast<float>(items_.size());
    // Takes the room below the box, but never less than a row. With the box's bottom at 300 and
    // rows of 43, 3 rows are 129 high and start at y = 171, while 10 rows are cut from 430 to 300.
    // With the bottom at 20, one row is left, standing at y = 0 and reaching over the box.
    const float height = std::min(whole, std::max(box_.bottom(), row_.height));
    // A new table is made for each set of items, as its size depends on their number; the old one
    // has to leave first or both would show.
    removeChild(table_);
    table_ = TableView::create(this, {row_.width, height});
    table_->setTableDelegate(this);
    table_->setPosition({box_.left(), std::max(box_.bottom() - height, 0.0f)});
    addChild(table_);
}

TableCell* ComboBoxTableViewLayer::tableCellAtIndex(TableView*, int row) {
    auto* cell = TableCell::create();
    cell->addChild(stretched(look_.cellBackground, row_, look_.borderPix));
    auto* label = Label::create(items_.at(static_cast<std::size_t>(row)), look_.font, look_.fontSize);
    label->setAnchor({0, 0.5f});
    // Starts the text where the border of the row's picture ends.
    label->setPosition({look_.borderPix, row_.height / 2});
    cell->addChild(label);
    return cell;
}

void ComboBoxTableViewLayer::tableCellTouched(TableView*, TableCell* cell) {
    close();
    // The cell's index is the row, and so the place in items_; at() throws if it is out of range.
    chosen_(items_.at(static_cast<std::size_t>(cell->index())));
}
