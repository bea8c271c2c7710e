#pragma once

#include "AccountForm.h"
#include "LobbyActions.h"
#include "RegistrationForm.h"
#include "SettingsLayer.h"
#include "engine/Notifications.h"

namespace GameServer {
class LoginResponse;
}

// Logs the player in whenever the game server is there, asks for his account
// when that fails, and then does what he was waiting for. The account forms open
// over its parent.
class LobbyLogin : public engine::Node, public RegisterLayerDelegate, public SettingsLayerDelegate {
public:
    static LobbyLogin* create(LobbyActions& actions);
    bool init(LobbyActions& actions);

    // Logs out, so that the player can log in as somebody else.
    void onChangeAccountQD();

private:
    void onServerConnectedStateChange();
    void newLogin();
    void dealGameServerLoginResponse(const GameServer::LoginResponse& answer);
    void finishLogin(const GameServer::LoginResponse& answer);
    void refuse(const GameServer::LoginResponse& answer);

    void onShowNewLogin();
    void onShowNewRegister();
    void onLogOut();
    void onRegisterLayerDidClose(bool left) override;
    void onSettingsLayerWillLogout() override { onLogOut(); }
    bool isFormOpen() const { return accountForm_ || registration_; }

    LobbyActions* actions_ = nullptr;
    int triesLeft_ = 0;
    PopupSlot<AccountForm> accountForm_;
    PopupSlot<RegistrationForm> registration_;

public:
    // ---- Legacy ---------------------------------------------------------------

    // A guest who has paid much is asked to register; his OK logs out and shows the
    // registration as a screen.
    void onPaySucceed();
    void onShowRemindRegistered();
    void onRemindRegisteredOK();
};
