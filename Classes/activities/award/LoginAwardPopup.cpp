#include "LoginAwardPopup.h"

using namespace engine;

bool LoginAwardPopup::init(Rect room, float dim, std::string_view ground, Point button) {
    if (!StagedPopup::init(room, dim, beforePopups)) return false;
    setPanel(addImage({ground, {}}));
    setClosesOutside(true);
    addButton({"bn_LoginAward_GetReward_s01.png", "", "", button}, [this] { onClickGetReward(); });
    return true;
}

void LoginAwardPopup::onClickGetReward() {
    if (delegate_) delegate_->onGetReward(amount_);
    removeFromParent();
}

void LoginAwardPopup::close() {
    if (delegate_) delegate_->onLoginRewardLayerClosed(this);
    removeFromParent();
}
