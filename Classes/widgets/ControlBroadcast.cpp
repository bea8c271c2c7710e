/*
 * Shows one message at a time in a clipped window one text line high, using two labels that swap
 * by sliding. Entering the screen and every broadcast notification both lead to the last record of
 * the stored history, which updateMsg slides in while the text shown before slides out. The
 * background comes after init, because the window is centred on it, and touches are refused until
 * it is there.
 */
#include "ControlBroadcast.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "engine/Action.h"
#include "engine/Menu.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {
constexpr int paidMessage = 1;
}  // namespace

ControlBroadcast* ControlBroadcast::create(const VornText& text) { return make<ControlBroadcast>(text); }

bool ControlBroadcast::init(const VornText& text) {
    if (!Layer::init()) return false;
    // Only the width of the record's box is used; the height is that of a "1" in the same font, so
    // exactly one line shows.
    const float lineHeight = Label::create("1", text.font, text.fontSize)->contentSize().height;
    box_ = ClipNode::create({text.box.width, lineHeight});
    addChild(box_, 20);
    for (auto* label : {&outgoing_, &incoming_}) {
        *label = Label::create("", text.font, text.fontSize);
        (*label)->setAnchor({0, 0});
        box_->addChild(*label);
    }
    incoming_->setText(localized(text.text));
    return true;
}

void ControlBroadcast::setBackground(const std::string& picture) {
    if (background_) {
        background_->setPicture(picture);
    } else {
        background_ = Sprite::create(picture);
        background_->setAnchor({0, 0});
        addChild(background_, 10);
    }
    const Size ground = background_->contentSize(), text = box_->contentSize();
    box_->setPosition({(ground.width - text.width) / 2, (ground.height - text.height) / 2});
}

void ControlBroadcast::onEnter() {
    registerTouch(this, Menu::usualPriority, true);
    Layer::onEnter();
    observe(this, NOTIFICATION_BROADCAST_RESPONSE, [this](const Payload&) { onBroadcastUpdate(); });
    // Shows a message that was stored before this layer began to observe.
    onBroadcastUpdate();
}

void ControlBroadcast::onBroadcastUpdate() {
    const auto& history = store().m_vecXiaolabaHistory;
    if (history.empty()) return;
    updateMsg(history.back().m_strText, history.back().m_nType == paidMessage ? palette::yellow : white);
}

void ControlBroadcast::testMsg() {
    std::string text;
    for (int i = 0; i < 8; ++i) text += "HaAaHahahaha";
    updateMsg(text + std::to_string(chance::number(0, 999)), white);
}

void ControlBroadcast::updateMsg(const std::string& text, Color color) {
    const float height = box_->contentSize().height;
    outgoing_->setText(incoming_->text());
    outgoing_->setColor(incoming_->color());
    outgoing_->setPosition({0, 0});
    incoming_->setText(text);
    incoming_->setColor(color);
    incoming_->setPosition({0, -height});
    // A message that arrives within half a second of the last finds both labels still moving, and
    // those moves would pull against the new ones.
    outgoing_->stopAllActions();
    incoming_->stopAllActions();
    // With a height of 24 the old text rises from 0 to 36 while the new one rises from -24 to 0.
    outgoing_->runAction(moveTo(0.5f, {0, 1.5f * height}));
    incoming_->runAction(moveTo(0.5f, {0, 0}));
}

bool ControlBroadcast::ccTouchBegan(const Touch& touch) {
    if (!enabled_ || !background_ || !isShown() || !background_->worldBox().contains(touch.location))
        return false;
    // The touch is claimed even when no delegate is set.
    if (delegate_) delegate_->onControlBroadcastClicked(this);
    return true;
}
