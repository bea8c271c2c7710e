/*
 * Starts the program on top of Screen and ties it to the test's servers, whose settings must be
 * stored before start() builds the program.
 */
#include "Game.h"

#include <stdexcept>
#include <utility>

Game::Game(std::shared_ptr<TempFolder> home) : Screen(std::move(home)) {}

void Game::start(float seconds) {
    static bool isUsed = false;
    // Set before the program is built and never reset, so a second start throws even after the
    // first game is gone.
    if (std::exchange(isUsed, true)) {
        throw std::logic_error("A process holds one game: run one test at a time, or ctest, which does so.");
    }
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
    for (const auto& [key, value] : server.settings()) engine::Settings::shared().setString(key, value);
    peer = [this] { server.step(); };
    // Requests that the server keeps waiting don't count, or pass() would wait for them until it
    // throws.
    isBusy = [this] { return engine::busyHttpLines() > server.web.keptWaiting(); };
}

testing::AssertionResult Game::sees(std::string_view caption, float seconds) {
    if (until([&] { return shows(caption); }, seconds)) return testing::AssertionSuccess();
    auto failure = testing::AssertionFailure() << "only";
    for (const std::string& shown : captions()) failure << " \"" << shown << '"';
    return failure;
}
