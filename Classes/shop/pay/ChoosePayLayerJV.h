#pragma once

#include "PayChooser.h"

class ChoosePayLayerJVDelegate {
public:
    virtual void OnChoosePayLayerJVDidClose() {}
};

// The ways to pay, as a page of the shop.
class ChoosePayLayerJV : public PayChooser {
public:
    static ChoosePayLayerJV* create();
    bool init() override;

    engine::Weak<ChoosePayLayerJVDelegate> delegate;

private:
    void buttonsEndAt(engine::Point lastPlace) override;
    void tellClosed() override;

    engine::Ref<engine::Node> hint_;
};
