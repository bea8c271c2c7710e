#pragma once

#include "engine/Layer.h"

// Covers the first lobby of the program for two seconds, while it settles.
class Loading : public engine::Layer {
public:
    // Over the first lobby only; does nothing for those after it.
    static void coverFirstLobby();

    static Loading* create();
    bool init() override;
    void onEnter() override;
    bool ccTouchBegan(const engine::Touch&) override { return true; }
    void keyBackClicked() override;

    // ---- Legacy ---------------------------------------------------------------

    // Has the host start the carrier's billing ahead of a payment, once in a run.
    // Else the first payment does.
    static void Time2InitMM();
};
