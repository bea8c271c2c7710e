#pragma once

#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "TileStrip.h"
#include "WaitingTip.h"

// The page of the player's own props; a tap sells one, after a question. It is as
// large as the window and shows them where the panel of its pop-up is (LargePanel.h).
class MyPropertyLayer : public engine::Layer, public ConfirmationLayerDelegate {
public:
    static MyPropertyLayer* create();
    bool init() override;
    void onEnter() override;

    void requestMyProperty() { strip_->request(); }
    void onConfirmationLayerDidOK(void* userData) override;

private:
    void onReloadMyProperty();
    void onMyPropertyResponse();
    void askToSell(const GameServer::PropertyInfo& property);

    engine::Ref<PropertyStrip> strip_;
    PopupSlot<ConfirmationLayer> confirmation_;
    WaitingTip waiting_;
    int propertyToSell_ = 0;
};
