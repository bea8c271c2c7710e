#pragma once

#include <functional>

#include "StagedPopup.h"
#include "SuserFullInfo.h"

// Tells the player who kicked him out of the table, and how to be spared next
// time. There is one at most; it stands in the middle of the window.
class CKickTips : public StagedPopup {
public:
    using Callback = std::function<void()>;

    static CKickTips* create(const SuserFullInfo& kicker);
    bool init(const SuserFullInfo& kicker);

    // Called before the notice closes.
    void setBtnVipCallBack(Callback callback) { vip_ = std::move(callback); }
    void setBtnOkCallBack(Callback callback) { ok_ = std::move(callback); }

    void setVIPEnable(bool enabled) { vipButton_->setEnabled(enabled); }

private:
    engine::MenuItem* addButton(const char* picture, const char* caption, engine::Point place,
                                Callback CKickTips::* callback);

    Callback ok_, vip_;
    engine::Ref<engine::MenuItem> vipButton_;
};
