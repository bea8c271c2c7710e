#pragma once

#include <cstdint>

#include "StagedPopup.h"

// Hears one of the two, never both.
class LoginAwardLayerJVDelegate {
public:
    virtual void onLoginRewardLayerClosed(engine::Object* /*popup*/) {}
    virtual void onGetReward(std::int64_t /*amount*/) {}
};
using LoginAwardLayerDelegate = LoginAwardLayerJVDelegate;

// What both pop-ups of the daily login award are: a panel in the middle of the
// window with a button that takes the award. A touch beside it dismisses it.
class LoginAwardPopup : public StagedPopup {
public:
    void setDelegate(LoginAwardLayerJVDelegate* delegate) { delegate_ = delegate; }

    void onClickGetReward();
    void closeLayer() { close(); }
    void close() override;

protected:
    // The stage has its origin in the middle of the panel.
    bool init(engine::Rect room, float dim, std::string_view ground, engine::Point button);

    std::int64_t amount_ = 0;

private:
    engine::Weak<LoginAwardLayerJVDelegate> delegate_;
};
