#pragma once

#include "engine/Menu.h"

// A strip at the left edge of a mahjong table, and the button that slides it in and out.
class MJsideLayer : public engine::Layer {
public:
    static MJsideLayer* create();
    bool init() override;

private:
    void onShowSide();

    engine::Ref<engine::ToggleItem> button_;
    engine::Ref<engine::Node> strip_;
};
