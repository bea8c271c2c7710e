#pragma once

#include "ShopPopup.h"
#include "engine/Director.h"

// A shop, which fills the window and closes on the back key. It turns the window
// the way that its pages need, and back again when it leaves.
class ShopScreen : public ShopPopup {
public:
    void onEnter() override;
    void removed() override;

    // Another screen has come below it and has turned the window its own way.
    void turnWindow();

protected:
    bool init(engine::Director::Orientation orientation);

private:
    engine::Director::Orientation own_{}, below_{};
};
