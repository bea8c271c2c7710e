// Plays the servers' side of the game for a client on this machine, and writes
// the settings that lead to it into that client's data folder.

#include <chrono>
#include <filesystem>
#include <iostream>
#include <string_view>
#include <thread>

#include "GamePeer.h"
#include "Shop.h"
#include "engine/Director.h"
#include "engine/Services.h"

namespace {

// Earning enough coupons to try their exchange would take days.
void giveCoupons(Account& player, GameServer::LoginResponse& answer) {
    if (player.logins > 1) return;
    player.coupons = 250;
    *answer.mutable_basicuserinfo() = player.basicInfo();
    *answer.mutable_baggageinfo() = player.baggageInfo();
}

[[noreturn]] void serve(const std::filesystem::path& data) {
    engine::files::setResourceRoot(RESOURCES, "doudizhuJV/", "x3");
    GamePeer server;
    server.greetsFirstLogin = true;
    server.book<SaleAtTheTable>().payCode = "0004";  // the one way to the wide form for a phone card
    server.atLogin.push_back([&server](auto& answer) { giveCoupons(server.player(), answer); });

    auto& settings = engine::Settings::shared();
    settings.load(data / "settings");
    for (const auto& [key, value] : server.settings()) settings.setString(key, value);
    settings.flush();
    std::cout << "The game server is at " << server.address() << ", the web at " << server.web.url()
              << std::endl;

    constexpr std::chrono::duration<float> tick(0.02f);
    for (;;) {
        server.step();
        engine::Director::shared().step(tick.count());
        std::this_thread::sleep_for(tick);
    }
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3 || std::string_view(arguments[1]) != "--data") {
        std::cerr << "Usage: peer --data DIR\n";
        return 2;
    }
    try {
        serve(std::filesystem::absolute(arguments[2]));
    } catch (const std::exception& problem) {
        std::cerr << problem.what() << '\n';
        return 1;
    }
}
