#pragma once

#include <functional>

#include "ModalLayer.h"
#include "SuserFullInfo.h"
#include "engine/Label.h"

// Tells the player who kicked him out of the table, and how to be spared next
// time. There is one at most; it stands with its centre at its position.
class CKickTips : public ModalLayer {
public:
    using Callback = std::function<void()>;

    static CKickTips* create(const SuserFullInfo& kicker);
    bool init(const SuserFullInfo& kicker);

    // Called before the notice closes.
    void setBtnVipCallBack(Callback callback) { vip_ = std::move(callback); }
    void setBtnOkCallBack(Callback callback) { ok_ = std::move(callback); }

private:
    void addText(const std::string& text, float size, engine::Point place, engine::Size box,
                 engine::Align align);
    void addButton(const std::string& picture, const std::string& caption, engine::Point place,
                   Callback CKickTips::*callback);

    Callback ok_, vip_;
};
