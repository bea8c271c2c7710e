/*
 * Lists the first daily tasks with their progress and keeps each line up to date. init() builds
 * the lines from the store and files each progress label under its task's id in open_; messages
 * from the server then change the label or swap it for a done mark. A task is in open_ only while
 * unfinished, which is how later messages for a finished one are passed over.
 */
#include "TasksInRoom.h"

#include <algorithm>
#include <span>

#include "CDataManager.h"
#include "Format.h"
#include "Layout.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "Palette.h"
#include "ServerAnswers.h"
#include "addFitted.h"

using namespace engine;
using namespace GameServer;

namespace {

constexpr int mostShown = 3;
constexpr VornImage ground{"img_GamePlay_TaskInRoom.png", {1000, 266}};
constexpr VornText name{"", palette::cream, "Arial", 20, {164, 28}, {968, 299}};
constexpr VornText progress{"", palette::gold, "Arial Bold", 20, {64, 28}, {1086, 299}};
constexpr std::string_view done = "img_GamePlay_TaskDone.png";
constexpr Point nextLine{0, -33};

std::span<const DailyMissionStatus> firstTasks() {
    // The bound is needed, as first() must not ask for more than the list holds.
    const std::span all(store().answers->m_vecDailyMissionStatus);
    return all.first(std::min<std::size_t>(all.size(), mostShown));
}

struct Count {
    // A goal of -1 marks a type of task that is not counted here.
    int reached = 0, goal = -1;
};

Count countOf(const DailyMission& task) {
    const SuserFullInfo& me = store().m_MyUserInfo;
    switch (task.missiontype()) {
        case enumDailyMissionTypeGameTurns:
            return {me.m_nGameTurnSum, task.gameturnsum()};
        case enumDailyMissionTypeContinuousWins:
            return {me.m_nContinuousWinTime, task.continuouswintime()};
        default:
            return {};
    }
}

}  // namespace

TasksInRoom* TasksInRoom::create() { return make<TasksInRoom>(); }

bool TasksInRoom::init() {
    addChild(makeImage(ground));
    Point down;
    for (const auto& record : firstTasks()) {
        const DailyMission& task = record.dailymission();
        const Count count = countOf(task);
        if (count.goal == -1) break;
        addFitted(*this, shifted(name, down), task.missionname(), Align::Left);
        FittedLabel* state = addFitted(*this, shifted(progress, down));
        // Lines step down by 33: names stand at 299, 266 and 233.
        down = down + nextLine;

        const int id = task.dailymissionid();
        // Must come before the next line, since both methods look the label up with at(), which
        // throws for an unknown id.
        open_[id] = state;
        record.status() == enumMissionStatusOpen ? showProgress(id, count.reached) : showDone(id);
    }
    listen<ClientGameServerMissionProgress>(this, NOTIFICATION_MISSIONPROGRESS,
                                            [this](const auto& news) { onResetTaskInRoom(news); });
    return true;
}

int TasksInRoom::getSumWithMssionId(int id) {
    for (const auto& record : firstTasks()) {
        if (record.dailymission().dailymissionid() == id) return countOf(record.dailymission()).goal;
    }
    return -1;
}

void TasksInRoom::showProgress(int id, int count) {
    const int goal = getSumWithMssionId(id);
    if (goal != -1) open_.at(id)->setText(format("%d/%d", count, goal));
}

void TasksInRoom::showDone(int id) {
    // The mark takes over the label's place, so the position is read before the label leaves the
    // map.
    addChild(makeImage({done, open_.at(id)->position()}));
    open_.extract(id).mapped()->removeFromParent();
}

void TasksInRoom::onResetTaskInRoom(const ClientGameServerMissionProgress& news) {
    for (int i = 0; i < std::min(news.missionprogress_size(), mostShown); ++i) {
        const auto& task = news.missionprogress(i);
        const int id = task.missionid();
        // Also keeps at() from throwing when a message names a task without an open label.
        if (!open_.contains(id)) continue;
        task.missionstatus() != 0 ? showDone(id) : showProgress(id, task.currentcount());
    }
}
