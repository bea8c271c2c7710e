#pragma once

#include "PopupSlot.h"
#include "engine/Label.h"

// How far the tournament has come that a classic table belongs to: its stage
// with the player's place, and the page on which he waits for the other tables.
class TournamentStage : public engine::Node {
public:
    static TournamentStage* create();
    bool init() override;

private:
    void OnNotificationChangePlacing();
    void ShowTrotLayer();

    engine::Ref<engine::Label> description_;
    PopupSlot<ModalLayer> waitingPage_;
};
