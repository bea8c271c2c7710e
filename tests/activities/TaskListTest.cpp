/*
 * Opens the task list from the lobby and collects awards, comparing captions, their heights and
 * the client's store with the server's account. Tasks are finished on the server before the list
 * opens, and the answers to claims are delayed or refused to see what the client books.
 */
#include "CMainMenuJV.h"
#include "Game.h"
#include "RootScene.h"
#include "Tasks.h"
#include "uiutil.h"

using namespace GameServer;

namespace {

class TaskList : public GameTest {
protected:
    void open() {
        pass(0.5f);
        // Calls the lobby's handler directly, so the main menu must be the current scene.
        RootScene::sharedRootScene().currentAs<CMainMenuJV>()->social().onShowTask();
        pass(0.1f);
    }
    float heightOf(std::string_view caption) const { return find(caption)->worldBox().center().y; }
    // The buttons have no caption of their own to search for by task: each lies at x 542, 64 below
    // its task's caption.
    engine::Point buttonOf(std::string_view task) const { return {542, heightOf(task) - 64}; }
};

TEST_F(TaskList, TellsTheAwardsAndCollectsOne) {
    startOnline();
    finishTask(server, enumMissionTypeDaily, 1);
    finishTask(server, enumMissionTypeDaily, 2);
    open();
    EXPECT_TRUE(shows("亮个相"));
    EXPECT_FALSE(shows("领取"));
    tap("每日任务");
    for (const char* award : {"奖励：500金豆+2兑换券", "奖励：3兑换券", "有机会获得奖励：2000金豆"}) {
        EXPECT_THAT(captions(), testing::Contains(award));
    }

    // The second tap meets the same task, which the server pays once.
    server.delay(command::MISSION_REWARD, 1);
    tap(buttonOf("小试身手"));
    tap(buttonOf("小试身手"));
    pass(2);
    // 50,000 and the award of 500, paid once for two taps; the coupons go from 12 to 14.
    EXPECT_EQ(server.player().chips, 50'500);
    EXPECT_EQ(server.player().coupons, 14);
    EXPECT_EQ(store().m_MyUserInfo.m_llScore, 50'500);
    EXPECT_THAT(captions(), testing::Contains("14"));
    EXPECT_EQ(store().m_nFinishTaskCount, 1);
    // Heights grow upwards, so the collected task has moved below the other one.
    EXPECT_LT(heightOf("小试身手"), heightOf("连战连胜"));
    EXPECT_NEAR(heightOf("已完成"), heightOf("小试身手"), 5);
    show("activities-tasks");

    pressBack();
    EXPECT_FALSE(shows("每日任务"));
    uiutil::set_HA();
    open();
    show("activities-tasks-across");
}

TEST_F(TaskList, ARefusedAwardStillWaitsAndALateOneIsBooked) {
    startOnline();
    finishTask(server, enumMissionTypeSystem, 2);
    open();
    auto& held = *server.player().book<Tasks>().all.mutable_systemmissions(1);
    // Only the server takes the task back. The client still shows the button, and the refusal must
    // leave the task waiting and counted.
    held.set_status(enumMissionStatusOpen);
    tap("领取");
    pass(0.5f);
    EXPECT_FALSE(shows("已完成"));
    EXPECT_EQ(store().m_nFinishTaskCount, 1);

    held.set_status(enumMissionStatusFinished);
    server.delay(command::MISSION_REWARD, 1);
    tap("领取");
    // The list is closed before the answer comes after 1 second, so the booking can't depend on
    // the open list.
    tap("返回");
    pass(2);
    open();
    EXPECT_TRUE(shows("已完成"));
    EXPECT_FALSE(shows("领取"));
    EXPECT_EQ(store().m_nFinishTaskCount, 0);
}

}  // namespace
