// The way of a player through the whole program.

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>

#include "Game.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

namespace {

constexpr engine::Point settingsButton{697, 604}, musicSlider{628, 390}, besideTheSettings{100, 500};

// The figures at the foot of the table: score, how often he wins, and his title.
std::string figures(const Game& game) {
    std::string all;
    const auto shown = game.captions();
    // Takes the caption found and everything after it, so the order of the captions counts. If it
    // isn't shown, the result is empty.
    for (auto word = std::ranges::find(shown, "积分"); word != shown.end(); ++word) all += *word + " ";
    return all;
}

// From the first start to the end of the program.
void playTheFirstEvening(const std::shared_ptr<TempFolder>& folder) {
    Game game(folder);
    game.start(0);
    game.pass(1);
    game.show("road-01-start");
    game.pass(1.5f);
    game.show("road-02-lobby");
    game.tap("单机斗地主");
    game.pass(0.5f);
    game.show("road-03-table");
    game.tap(settingsButton);
    game.drag(musicSlider, musicSlider - engine::Point{60, 0});
    game.show("road-03-settings");
    game.tap(besideTheSettings);
    game.tap("开始");
    for (int hand = 1; hand <= 3; ++hand) {
        // He bids 3 in the first hand and 0 in the other two, and stops when it is his turn to
        // play a card. The second call then plays the hand out.
        game.player.playHand(hand == 1 ? 3 : 0, [&] { return game.player.isAskedToPlay(); });
        game.pass(1);
        game.show("road-04-play-" + std::to_string(hand));
        game.player.playHand(0);
        game.pass(1);
        game.show("road-05-result-" + std::to_string(hand));
        // After the third hand he stays at the result, where the figures are read.
        if (hand < 3) game.tap("继续");
    }
    // The unnamed stream closes at the end of this statement, so the file is complete before
    // _Exit, which flushes nothing.
    std::ofstream(*folder / "figures") << figures(game);
    game.pressBack();
    game.pass(0.2f);
    game.show("road-06-leave");
    game.tap("确定");
    game.pass(0.5f);
    game.show("road-07-lobby");
    game.pressBack();
    game.pass(0.2f);
    game.show("road-08-quit");
    game.tap("确定");
    // A failed expectation in this process would not reach the test, but an abort spoils the exit
    // code that it waits for.
    if (!engine::Director::shared().isQuitting()) std::abort();
}

}  // namespace

TEST(Road, LeadsFromTheFirstStartToTheNextOne) {
    const auto folder = std::make_shared<TempFolder>();
    // The first evening has a process of its own, so only the folder's files reach the second.
    // _Exit runs no destructors there, which leaves the folder in place.
    EXPECT_EXIT(
        {
            playTheFirstEvening(folder);
            std::_Exit(0);
        },
        testing::ExitedWithCode(0), "");
    Game game(folder);
    game.start(0);
    game.pass(2.5f);
    game.tap("单机斗地主");
    game.pass(0.5f);
    game.show("road-09-next-day");
    EXPECT_EQ(figures(game), engine::files::read((*folder / "figures").string()));
    // The slider was dragged 60 to the left; both the stored value and the volume in use must
    // still show it.
    EXPECT_LT(engine::Settings::shared().getFloat(BACKGROUND_MUSIC_VOLUME, 0.5f), 0.5f);
    EXPECT_LT(engine::audio::musicVolume(), 0.5f);
}
