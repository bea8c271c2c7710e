#pragma once

#include <gmock/gmock.h>

#include "CDataManager.h"
#include "GamePeer.h"
#include "Program.h"
#include "Screen.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

// The program, started when the test has said what its settings are. The first
// lobby is covered for two seconds.
class Lobby : public testing::Test, public Screen {
protected:
    void start() {
        engine::Settings::shared().flush();
        program_.emplace(resources(), folder());
        pass(2.5f);
    }
    // With a game server, which the player is logged in on afterwards.
    void startOnline() {
        useServer();
        start();
        ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
    }
    void useServer() {
        engine::Settings::shared().setString(SERVICE_DISPATCH, server.address());
        peer = [this] { server.step(); };
    }

    DesktopHost& host() { return program_->host(); }
    std::ptrdiff_t requests(int command) const { return std::ranges::count(server.requests(), command); }

    GamePeer server;

private:
    std::optional<Program> program_;
};
