#pragma once

#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "engine/Layer.h"

// What the phone asks and tells about downloads while the lobby is shown.
class LobbyDownloads : public engine::Node, public ConfirmationLayerDelegate {
public:
    static LobbyDownloads* create(engine::Layer& lobby);
    bool init(engine::Layer& lobby);

    // The player is being asked whether the mobile network may be used.
    bool isAsking() const { return static_cast<bool>(question_); }

    void onConfirmationLayerDidOK(void*) override;
    void onConfirmationLayerDidCancel(void*) override;

private:
    void ask(const std::string& question);

    engine::Layer* lobby_ = nullptr;
    PopupSlot<ConfirmationLayer> question_;
};
