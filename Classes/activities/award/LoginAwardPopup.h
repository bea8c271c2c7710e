#pragma once

#include <cstdint>

#include "ModalLayer.h"
#include "engine/Sprite.h"

// Hears one of the two, never both.
class LoginAwardLayerJVDelegate {
public:
    virtual void onLoginRewardLayerClosed(engine::Object* /*popup*/) {}
    virtual void onGetReward(std::int64_t /*amount*/) {}
};
using LoginAwardLayerDelegate = LoginAwardLayerJVDelegate;

// What both pop-ups of the daily login award are: a panel in the middle of the
// window with a button that takes the award. A touch beside it dismisses it.
class LoginAwardPopup : public ModalLayer {
public:
    void setDelegate(LoginAwardLayerJVDelegate* delegate) { delegate_ = delegate; }

    void onClickGetReward();
    void closeLayer() { close(); }
    void close() override;

protected:
    bool init(float dim, std::string_view ground, engine::Point button);
    // Holds all that is shown, around its origin.
    engine::Node& content() const { return *content_; }

    std::int64_t amount_ = 0;

private:
    void centerIn(engine::Size window);

    engine::Ref<engine::Node> content_;
    engine::Ref<engine::Sprite> ground_;
    engine::Weak<LoginAwardLayerJVDelegate> delegate_;
};
