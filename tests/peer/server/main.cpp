// Plays the servers' side of the game for a client on this machine, whose
// setting "service.dispatch" names it.

#include <chrono>
#include <cstdlib>
#include <iostream>
#include <string_view>
#include <thread>

#include "GamePeer.h"
#include "engine/Director.h"

int main(int count, char** arguments) {
    int port = 8991;
    if (count == 3 && std::string_view(arguments[1]) == "--port") {
        port = std::atoi(arguments[2]);
    } else if (count != 1) {
        std::cerr << "usage: peer [--port 8991]\n";
        return 2;
    }
    auto& director = engine::Director::shared();
    director.runScene(engine::Node::create());  // the table's timers run in it
    try {
        GamePeer server(port);
        std::cout << "Set service.dispatch to " << server.address() << std::endl;
        for (;;) {
            server.step();
            director.step(0.02f);
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
        }
    } catch (const std::exception& problem) {
        std::cerr << problem.what() << '\n';
        return 1;
    }
}
