#pragma once

#include "LobbyActions.h"
#include "engine/Notifications.h"

namespace GameServer {
class LoginResponse;
}

// Logs the player in whenever the game server is there, asks for his account
// when that fails, and then does what he was waiting for.
class LobbyLogin : public engine::Node {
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

    LobbyActions* actions_ = nullptr;
    int triesLeft_ = 0;
};
