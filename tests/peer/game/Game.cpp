#include "Game.h"

Game::Game(std::shared_ptr<TempFolder> home) : Screen(std::move(home)) {}

void Game::start(float seconds) {
    engine::Settings::shared().flush();
    program_.emplace(resources(), folder(), phone_);
    pass(seconds);
}

void Game::startOnline() {
    useServer();
    start();
    ASSERT_TRUE(until([] { return store().m_bLoggedIn; }));
}

void Game::useServer() {
    engine::Settings::shared().setString(SERVICE_DISPATCH, server.address());
    peer = [this] { server.step(); };
}
