#pragma once

#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "loginlistlayer.h"

// A whole screen for the ways into the game: as a guest, with an account, by
// registering, or offline against the computer.
class LoginLayer : public engine::Layer, public ConfirmationLayerDelegate {
public:
    static LoginLayer* create();
    bool init() override;

    void onEnterTransitionDidFinish() override;
    // The player is asked whether he wants to leave the game.
    void keyBackClicked() override;
    void onConfirmationLayerDidOK(void*) override;

    void onLoginAsGuest();
    void onLogin();
    void onNewAccount();
    void onDanJi();

private:
    void build();
    void onGameServerLoginResponse(int result);

    engine::Ref<loginlistlayer> form_;
    PopupSlot<ConfirmationLayer> exit_;

public:
    // ---- Legacy ---------------------------------------------------------------

    void onLoginAsFacebook();
    void onLoginAsSina() { onLoginAsFacebook(); }
    void setDelayFunc(float delay, void (LoginLayer::*operation)());
};
