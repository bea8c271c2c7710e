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
    using Play = void (CGameActionController::*)();
    const std::pair<Play, float> cases[] = {{&CGameActionController::playDUVBomb, 0.3f},
                                            {&CGameActionController::playDUVRocket, 1.5f},
                                            {&CGameActionController::playDUVAirplane, 1.5f}};
    int held = 0;
    engine::observe(table, NOTIFICATION_GAMEMESSAGE_LOCK, [&](auto&) { ++held; });
    engine::observe(table, NOTIFICATION_GAMEMESSAGE_UNLOCK, [&](auto&) { --held; });
    for (const auto& [play, seconds] : cases) {
        (*table->effects.*play)();
        screen.pass(seconds - 0.1f);
        EXPECT_EQ(held, 1);
        screen.pass(0.2f);
        EXPECT_EQ(held, 0);
    }
}

TEST_F(EffectsTest, GoByThemselvesOrAllAtOnce) {
    int kicked = 0;
    const auto playAll = [&] {
        table->effects->playDUVSendCard();
        table->effects->playDUVSprite();
        table->effects->playKickOut({88, 509}, {1046, 509}, {568, 320}, [&] { ++kicked; });
    };
    playAll();
    screen.pass(1.4f);
    EXPECT_EQ(kicked, 0);
    screen.pass(0.5f);
    EXPECT_EQ(kicked, 1);
    EXPECT_THAT(table->effects->children(), IsEmpty());

    playAll();
    screen.pass(0.7f);
    table->effects->stopAction();
    screen.pass(2);
    EXPECT_EQ(kicked, 1);
}
