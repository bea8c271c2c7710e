/*
 * Plays the table's big animations and checks them at chosen moments: whether they hold the game,
 * where they are and what they leave behind. The fixture opens a table at once, so each test can
 * start effects directly and then let time pass in steps.
 */
#include "NotificationNames.h"
#include "TestTable.h"
#include "engine/Notifications.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct EffectsTest : TableTest {
    EffectsTest() { open(); }
};

// The game waits until a bomb has struck, and until rocket and airplane are gone.
TEST_F(EffectsTest, HoldTheGameWhileTheyMatter) {
    // Each effect comes with the seconds it holds the game. It is checked a tenth before and a
    // tenth after, so the bomb must hold at 0.2 and be over at 0.4. A count of 1 also shows that
    // it locks only once.
    const std::pair<std::function<void()>, float> cases[] = {
        {[&] { table->effects->playDUVBomb(); }, 0.3f},
        {[&] { table->effects->playDUVRocket(); }, 1.5f},
        {[&] { table->effects->playDUVAirplane(); }, 1.5f}};
    int held = 0;
    engine::observe(table, NOTIFICATION_GAMEMESSAGE_LOCK, [&](auto&) { ++held; });
    engine::observe(table, NOTIFICATION_GAMEMESSAGE_UNLOCK, [&](auto&) { --held; });
    for (const auto& [play, seconds] : cases) {
        play();
        screen.pass(seconds - 0.1f);
        EXPECT_EQ(held, 1);
        screen.pass(0.2f);
        EXPECT_EQ(held, 0);
    }
}

TEST_F(EffectsTest, TheAirplaneFliesEitherWayAndAReverseSpringEndsUpright) {
    for (const bool toTheLeft : {true, false}) {
        table->effects->playDUVAirplane(toTheLeft);
        const auto airplane = table->effects->children().front()->children().front();
        screen.pass(1.2f);
        EXPECT_EQ(airplane->position().x < 568, toTheLeft);
        // Clears the first flight, so that front() finds the new airplane in the next round.
        table->effects->stopAction();
    }
    table->effects->playDUVSprite(true);
    screen.pass(0.4f);
    const engine::Node* word = screen.find("春");
    ASSERT_TRUE(word);
    // Still turning halfway through, so the upright word at 0.8 seconds is the end of a movement.
    EXPECT_NE(word->rotation(), 0);
    screen.pass(0.4f);
    EXPECT_FLOAT_EQ(word->rotation(), 0);
}

TEST_F(EffectsTest, GoByThemselvesOrAllAtOnce) {
    int kicked = 0;
    const auto playAll = [&] {
        table->effects->playDUVSendCard();
        table->effects->playDUVSprite();
        table->effects->playKickOut({88, 509}, {1046, 509}, {568, 320}, [&] { ++kicked; });
    };
    playAll();
    // The callback comes between 1.4 and 1.9 seconds, once.
    screen.pass(1.4f);
    EXPECT_EQ(kicked, 0);
    screen.pass(0.5f);
    EXPECT_EQ(kicked, 1);
    EXPECT_THAT(table->effects->children(), IsEmpty());

    playAll();
    screen.pass(0.7f);
    screen.show("table-effects");
    // Stopping early also drops the callback, so the count stays at 1 from the first round.
    table->effects->stopAction();
    screen.pass(2);
    EXPECT_EQ(kicked, 1);
}
