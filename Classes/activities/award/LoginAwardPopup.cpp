#include "LoginAwardPopup.h"

#include <algorithm>

#include "Layout.h"
#include "onWindowTurn.h"

using namespace engine;

bool LoginAwardPopup::init(float dim, std::string_view ground, Point button) {
    if (!ModalLayer::init(beforePopups, dim)) return false;
    content_ = Node::create();
    addChild(content_);
    ground_ = Sprite::create(ground);
    content_->addChild(ground_);
    setPanel(ground_);
    setClosesOutside(true);

    auto* take = makeButton({"bn_LoginAward_GetReward_s01.png", "", "", button},
                            [this](auto*) { onClickGetReward(); });
    content_->addChild(Menu::create({take}), 1);
    centerIn(contentSize());
    onWindowTurn(*this, [this](Size window) { centerIn(window); });
    return true;
}

void LoginAwardPopup::centerIn(Size window) {
    setContentSize(window);
    content_->setPosition({window.width / 2, window.height / 2});
    content_->setScale(std::min(1.0f, window.width / ground_->contentSize().width));
}

void LoginAwardPopup::onClickGetReward() {
    if (delegate_) delegate_->onGetReward(amount_);
    removeFromParent();
}

void LoginAwardPopup::close() {
    if (delegate_) delegate_->onLoginRewardLayerClosed(this);
    removeFromParent();
}
