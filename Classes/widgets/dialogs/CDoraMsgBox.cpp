#include "CDoraMsgBox.h"

#include <algorithm>
#include <cmath>

#include "CMenuItemCombineButton.h"
#include "engine/Director.h"

using namespace engine;

namespace {

constexpr int aboveScreens = 0x7F7F7F7F;
constexpr Size panelSize{538, 330}, textBox{454, 175};
constexpr Size margin{panelSize.width - textBox.width, panelSize.height - textBox.height};
constexpr float messageY = 44, buttonY = -90, buttonX = 120;  // from the centre
constexpr float fontSize = 28;

}  // namespace

CDoraMsgBox* CDoraMsgBox::create(EDoraMsgBoxType kind) { return make<CDoraMsgBox>(kind); }

CDoraMsgBox* CDoraMsgBox::create(EDoraMsgBoxType kind, const std::string& title, const std::string& text) {
    CDoraMsgBox* box = create(kind);
    box->setTitle(title);
    box->setMsg(text);
    box->setPosition(Rect{{}, Director::shared().windowSize()}.center());
    return box;
}

bool CDoraMsgBox::init(EDoraMsgBoxType kind) {
    if (!ModalLayer::init(firstOfAll)) return false;
    setZ(aboveScreens);

    // The parts stand around the middle of the window; the black covers all of it.
    auto* cover = ColorLayer::create(black, usualDim);
    cover->setPosition(Rect{{}, cover->contentSize()}.center() * -1);
    addChild(cover);

    panel_ = NineSlice::create("img_PopupWindows3_Background.png", panelSize);
    addChild(panel_);
    setPanel(panel_);

    message_ = Label::create("", "Arial Bold", fontSize, textBox, Align::Center, VAlign::Center);
    message_->setAnchor({0, 0});
    auto* page = Node::create();
    page->addChild(message_);
    view_ = ScrollView::create(textBox, page);
    view_->setDirection(ScrollView::Direction::Vertical);
    addChild(view_);

    menu_ = Menu::create();
    addChild(menu_);
    if (kind == MSGBOX_QUIT) {
        addButton("GameEnd/bn_DUVGameEnd_Quit_s01.png", {buttonX, buttonY}, &CDoraMsgBox::ok_);
        addButton("GameEnd/bn_DUVGameEnd_GoOn_s01.png", {-buttonX, buttonY}, &CDoraMsgBox::cancel_);
    } else if (kind == MSGBOX_OK_CANCEL) {
        addButton("bn_Confirmation_OK.png", {-buttonX, buttonY}, &CDoraMsgBox::ok_);
        addButton("bn_Confirmation_Cancel.png", {buttonX, buttonY}, &CDoraMsgBox::cancel_);
    } else {
        addButton("bn_Confirmation_OK.png", {0, buttonY}, &CDoraMsgBox::ok_);
    }
    setRoom(textBox);
    return true;
}

void CDoraMsgBox::addButton(const std::string& picture, Point place, Callback CDoraMsgBox::* callback) {
    auto* button = CMenuItemCombineButton::create(picture, picture, picture, [this, callback](auto*) {
        if (this->*callback) (this->*callback)(this);
        close();
    });
    button->setPosition(place);
    menu_->add(button);
}

void CDoraMsgBox::setOKCallBack(Callback callback) {
    if (callback) ok_ = std::move(callback);
}

void CDoraMsgBox::setCancelCallBack(Callback callback) {
    if (callback) cancel_ = std::move(callback);
}

// A message that doesn't fit into the usual box gets a block of about 5 : 2. What is then taller than the
// window scrolls.
void CDoraMsgBox::setMsg(const std::string& text) {
    message_->setText(text);
    message_->setFont("Arial Bold", fontSize);
    const auto measured = [this](float width) {
        message_->setBox({width, 0}, Align::Left);
        return message_->contentSize();
    };
    const Size oneLine = measured(0);
    const Size window = Director::shared().windowSize();
    Size room = textBox;
    float height = measured(textBox.width).height;
    const bool isLong = height > textBox.height;
    if (isLong) {
        message_->setFont("Arial", fontSize);
        const float widest = std::max(textBox.width, window.width - margin.width);
        room.width = std::clamp(5 * std::sqrt(oneLine.width * oneLine.height / 10), textBox.width, widest);
        height = measured(room.width).height;
        room.height = std::clamp(height, textBox.height, window.height - margin.height);
    }
    message_->setBox({room.width, std::max(height, room.height)}, isLong ? Align::Left : Align::Center,
                     VAlign::Center);
    setRoom(room);
}

// Gives the message this much room; the panel grows with it, and the buttons move outwards.
void CDoraMsgBox::setRoom(Size room) {
    const float wider = (room.width - textBox.width) / 2, taller = (room.height - textBox.height) / 2;
    const Size text = message_->contentSize();
    panel_->setContentSize({room.width + margin.width, room.height + margin.height});
    view_->setViewSize(room);
    view_->setPosition({-room.width / 2, messageY - room.height / 2});
    view_->setScrollSize(text);
    view_->setContentOffset({0, room.height - text.height});
    view_->setScrollEnabled(text.height > room.height);
    for (const auto& button : menu_->children()) {
        const float x = button->position().x;
        button->setPosition({x == 0 ? 0 : std::copysign(buttonX + wider, x), buttonY - taller});
    }
}
