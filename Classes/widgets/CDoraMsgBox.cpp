/*
 * Shows a message with one or two buttons over everything else, and closes at a tap on either. The
 * panel starts at a fixed size; setMsg first measures the text, widens and heightens panel, text
 * box and button places if it is too long, and then sets the text. What doesn't fit in the window
 * even so is moved into a scrolling view.
 */
#include "CDoraMsgBox.h"

#include <algorithm>
#include <cmath>

#include "CMenuItemCombineButton.h"
#include "engine/Director.h"

using namespace engine;

namespace {

constexpr int aboveScreens = 0x7F7F7F7F;
constexpr Size panelSize{538, 330}, textBox{454, 175};
constexpr Point messageAt{0, 44}, okAlone{0, -100}, okAt{120, -100}, cancelAt{-120, -100};
constexpr float fontSize = 28;

}  // namespace

CDoraMsgBox* CDoraMsgBox::create(EDoraMsgBoxType kind) { return make<CDoraMsgBox>(kind); }

bool CDoraMsgBox::init(EDoraMsgBoxType kind) {
    if (!ModalLayer::init(-228)) return false;
    setZ(aboveScreens);

    panel_ = NineSlice::create("img_PopupWindows3_Background.png", panelSize);
    addChild(panel_);
    setPanel(panel_);
    message_ = Label::create("", "Arial", fontSize, textBox, Align::Center, VAlign::Center);
    message_->setPosition(messageAt);
    addChild(message_);

    menu_ = Menu::create();
    addChild(menu_);
    const bool both = kind == MSGBOX_OK_CANCEL;
    addButton("GameEnd/bn_DUVGameEnd_Quit_s01.png", both ? okAt : okAlone, &CDoraMsgBox::ok_);
    if (both) addButton("GameEnd/bn_DUVGameEnd_GoOn_s01.png", cancelAt, &CDoraMsgBox::cancel_);
    return true;
}

MenuItem* CDoraMsgBox::addButton(const std::string& picture, Point place, Callback CDoraMsgBox::*callback) {
    // Holds a pointer to the member, not the callback itself: it is looked up at the tap, so
    // callbacks set after create still count. An unset one just closes the box.
    auto* button = CMenuItemCombineButton::create(picture, picture, picture, [this, callback](auto*) {
        if (this->*callback) (this->*callback)(this);
        // Comes after the callback, which still gets an open box as its argument.
        close();
    });
    button->setPosition(place);
    menu_->add(button);
    return button;
}

void CDoraMsgBox::setOKCallBack(Callback callback) {
    // An empty callback is ignored and leaves the earlier one in place.
    if (callback) ok_ = std::move(callback);
}

void CDoraMsgBox::setCancelCallBack(Callback callback) {
    if (callback) cancel_ = std::move(callback);
}

void CDoraMsgBox::setMsg(const std::string& text) {
    adjustSizeWithMsg(text);
    message_->setText(text);
}

// A long message gets a block of about 5 : 2, in whole lines.
void CDoraMsgBox::adjustSizeWithMsg(const std::string& text) {
    const Size oneLine = Label::create(text, "Arial", fontSize)->contentSize();
    const float lineHeight =
        Label::create("Set string for test size !", "Arial", fontSize)->contentSize().height;
    const float area = oneLine.width * oneLine.height;
    // Compares areas only: up to 454 * 175 = 79450 the standard box is kept.
    if (area < textBox.width * textBox.height) return;

    const Size window = Director::shared().windowSize();
    const Size margin{panelSize.width - textBox.width, panelSize.height - textBox.height};
    // With sides 5u and 2u the area is 10u², so u is the root of area / 10. An area of 100000
    // gives u = 100 and a width of 500, if the window allows. The inner max keeps the upper limit
    // from falling below the lower one, which std::clamp doesn't permit.
    const float width = std::clamp(5 * std::sqrt(area / 10), textBox.width,
                                   std::max(textBox.width, window.width - margin.width));
    // Rounded up to whole lines: 100000 / 500 = 200, and with lines of 32 that makes 7 lines, or
    // 224.
    const float height = std::ceil(area / width / lineHeight) * lineHeight;
    const float visible = std::min(height, window.height - margin.height);

    message_->setBox({width, height}, Align::Left, VAlign::Center);
    panel_->setContentSize({width + margin.width, visible + margin.height});
    // The panel grows to both sides of its middle, so the buttons move by half the growth. From
    // 454 x 175 to 500 x 224 that is 23 outward and 24.5 down: OK goes from (120, -100) to (143,
    // -124.5).
    const float wider = (width - textBox.width) / 2, taller = (visible - textBox.height) / 2;
    for (const auto& button : menu_->children()) {
        // A lone button stays in the middle; copysign would take its 0 for positive and push it to
        // the right.
        const float outward = button->position().x == 0 ? 0 : std::copysign(wider, button->position().x);
        button->setPosition(button->position() + Point{outward, -taller});
    }
    if (visible < height) scrollMessage({width, height}, visible);
}

void CDoraMsgBox::scrollMessage(Size text, float visibleHeight) {
    auto* container = Node::create();
    container->setContentSize(text);
    // The label has to leave the box before it can become a child of the container. Its anchor and
    // position then go to the corner, as it fills the container exactly.
    message_->removeFromParent();
    message_->setAnchor({0, 0});
    message_->setPosition({0, 0});
    container->addChild(message_);

    auto* view = ScrollView::create({text.width, visibleHeight}, container);
    view->setDirection(ScrollView::Direction::Vertical);
    view->setPosition({-text.width / 2, messageAt.y - visibleHeight / 2});
    // Starts at the top of the text: with a height of 600 and 400 visible, the container hangs 200
    // below the view's lower edge.
    view->setContentOffset({0, visibleHeight - text.height});
    addChild(view);
}
