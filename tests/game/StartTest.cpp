#include <gtest/gtest.h>

#include "Game.h"

TEST(Start, ShowsAPageThatAnswersThePlayer) {
    Game game;
    game.tap("文字按钮");
    game.tap("请输入昵称");
    game.type("小明");
    EXPECT_TRUE(game.shows("小明"));
    game.drag({300, 100}, {300, 330});
    EXPECT_TRUE(game.until([&] { return !game.shows("第 1 行"); }));
    game.pass(2);
    game.tap("第 12 行");
    game.show("widgets");
    EXPECT_THROW(game.tap("第 99 行"), std::runtime_error);
}
