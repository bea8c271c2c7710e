#pragma once

#include <gmock/gmock.h>

#include <optional>

#include "CDataManager.h"
#include "CardPlayer.h"
#include "GamePeer.h"
#include "Nodes.h"
#include "Phone.h"
#include "Program.h"
#include "Screen.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

// The real program without a window, its phone and its servers. It starts when
// the test has said what its settings are.
//
//     class Shop : public GameTest {};
//
//     TEST_F(Shop, OpensFromTheLobby) {
//         startOnline();
//         tap("商城");
//         EXPECT_TRUE(sees("金豆"));
//     }
class Game : public Screen {
public:
    // The folder may be one that the program has used before.
    explicit Game(std::shared_ptr<TempFolder> home = std::make_shared<TempFolder>());

    // Starts it and waits while the first lobby is covered.
    void start(float seconds = 2.5f);
    // With the servers, on which the player is logged in afterwards.
    void startOnline();
    // Tells the program where the servers are: the game server and all web services.
    void useServer();

    // Waits for a caption. A failure tells what is shown instead.
    testing::AssertionResult sees(std::string_view caption, float seconds = 5);

    Phone& host() { return phone_; }
    std::ptrdiff_t requests(int command) const { return std::ranges::count(server.requests(), command); }

    CardPlayer player{*this};
    GamePeer server;

private:
    Phone phone_{folder()};
    std::optional<Program> program_;
};

class GameTest : public testing::Test, public Game {};
