#include <gmock/gmock.h>

#include "Game.h"

TEST(Start, ShowsAPageThatAnswersThePlayer) {
    Game game;
    game.tap("确定");
    EXPECT_THAT(game.captions(), testing::Contains("确定").Times(2))
        << "on the button, and what the button says";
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
