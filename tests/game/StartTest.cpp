#include <gtest/gtest.h>

#include "Game.h"

// Without any server the lobby stands, and a hand is two taps away.
TEST(Start, LeadsToATableWithoutAServer) {
    Game game;
    game.pass(3);
    game.show("lobby");
    game.tap("单机斗地主");
    game.tap("开始");
    EXPECT_TRUE(game.until([&] { return game.shows("不叫") || game.shows("农"); }));
    game.show("table");
}
