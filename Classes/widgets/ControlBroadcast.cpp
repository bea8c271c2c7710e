#include "ControlBroadcast.h"

#include "CDataManager.h"
#include "NotificationNames.h"
#include "engine/Action.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {
constexpr Color gold{255, 216, 0};
constexpr int paidMessage = 1;
}  // namespace

ControlBroadcast* ControlBroadcast::create(float textWidth, const std::string& font, float fontSize) {
    return make<ControlBroadcast>(textWidth, font, fontSize);
}

bool ControlBroadcast::init(float textWidth, const std::string& font, float fontSize) {
    if (!Layer::init()) return false;
    const float lineHeight =
        Label::create("set string to get height !", font, fontSize)->contentSize().height;
    box_ = ClipNode::create({textWidth, lineHeight});
    addChild(box_, 20);
    for (auto* label : {&outgoing_, &incoming_}) {
        *label = Label::create("", font, fontSize);
        (*label)->setAnchor({0, 0});
        box_->addChild(*label);
    }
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
    box_->setPosition({0, (background_->contentSize().height - box_->contentSize().height) / 2});
}

void ControlBroadcast::onEnter() {
    registerTouch(this, -128, true);
    Layer::onEnter();
    observe(this, NOTIFICATION_BROADCAST_RESPONSE, [this](const Payload&) { onBroadcastUpdate(); });
    onBroadcastUpdate();
}

void ControlBroadcast::onBroadcastUpdate() {
    const auto& history = CDataManager::sharedDataManager().m_vecXiaolabaHistory;
    if (history.empty()) return;
    updateMsg(history.back().m_strText, history.back().m_nType == paidMessage ? gold : white);
}

void ControlBroadcast::updateMsg(const std::string& text, Color color) {
    const float height = box_->contentSize().height;
    outgoing_->setText(incoming_->text());
    outgoing_->setColor(incoming_->color());
    outgoing_->setPosition({0, 0});
    incoming_->setText(text);
    incoming_->setColor(color);
    incoming_->setPosition({0, -height});
    outgoing_->stopAllActions();
    incoming_->stopAllActions();
    outgoing_->runAction(moveTo(0.5f, {0, 1.5f * height}));
    incoming_->runAction(moveTo(0.5f, {0, 0}));
}

bool ControlBroadcast::ccTouchBegan(const Touch& touch) {
    if (!enabled_ || !background_ || !isShown() || !background_->worldBox().contains(touch.location))
        return false;
    if (delegate_) delegate_->onControlBroadcastClicked(this);
    return true;
}
