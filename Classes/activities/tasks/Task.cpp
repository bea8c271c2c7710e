/*
 * Turns the server's mission records into the tasks that the player reads, and claims their
 * awards. Both jobs go through withRecords(), which picks the daily or the system records from the
 * data store and hands them to a generic function. The overloads of missionOf() and idOf() hide
 * the different names in the two record types, so that one body serves both lists.
 */
#include "Task.h"

#include <algorithm>
#include <span>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"
#include "TypedLine.h"

using namespace GameServer;

namespace {

// By the kind of the task.
constexpr std::string_view dailyIcons[] = {"img_KindOfTask_GameTurnSum.png", "img_KindOfTask_enterroom.png",
                                           "img_KindOfTask_ContinuousWinTime.png"};
// The position in the array is the mission type, so the order matters.
constexpr std::string_view systemIcons[] = {"img_KindOfTask_UploadPic.png", "img_KindOfTask_buy.png",
                                            "img_KindOfTask_Competition.png",
                                            "img_KindOfTask_GameTurnSum.png", "img_KingOfTask_Exchange.png"};

// The records of the two lists are alike but for these names.
const DailyMission& missionOf(const DailyMissionStatus& record) { return record.dailymission(); }
const SystemMission& missionOf(const SystemMissionStatus& record) { return record.systemmission(); }
int idOf(const DailyMissionStatus& record) { return record.dailymission().dailymissionid(); }
int idOf(const SystemMissionStatus& record) { return record.systemmission().systemmissionid(); }

// The function is compiled for both vectors, whichever list is asked for, and must return the same
// type for both. It gets the stored records themselves, so it can reorder them.
auto withRecords(TaskName list, auto use) {
    ServerAnswers& held = *store().answers;
    return list == DAILY_TASKS ? use(held.m_vecDailyMissionStatus) : use(held.m_vecSystemMissionStatus);
}

std::string_view iconOf(TaskName list, int kind) {
    using Icons = std::span<const std::string_view>;
    const Icons icons = list == DAILY_TASKS ? Icons(dailyIcons) : Icons(systemIcons);
    // A kind outside the array has no icon: 3 is the fourth system icon, but gives an empty name
    // for a daily task, which has icons for 0 to 2.
    return kind >= 0 && kind < std::ssize(icons) ? icons[static_cast<std::size_t>(kind)] : "";
}

Task::State stateOf(EnumMissionStatus status) {
    if (status == enumMissionStatusRewarded) return Task::State::Collected;
    // A status other than rewarded or finished counts as under way.
    return status == enumMissionStatusFinished ? Task::State::Finished : Task::State::UnderWay;
}

std::string awardOf(const auto& mission) {
    constexpr int certain = 100;  // per cent
    // An award that is less than certain, say 50 per cent, gets the word for "possible" in front.
    return (mission.usergetprobability() < certain ? localized("possible") : "") + localized("award:") +
           awardText(mission.chipnum(), mission.couponnum());
}

}  // namespace

std::vector<Task> tasksOf(TaskName list) {
    return withRecords(list, [list](const auto& records) {
        std::vector<Task> tasks;
        for (const auto& record : records) {
            const auto& mission = missionOf(record);
            tasks.push_back({list, idOf(record), stateOf(record.status()),
                             iconOf(list, mission.missiontype()), oneLine(mission.missionname()),
                             oneLine(mission.missiondescription()), awardOf(mission)});
        }
        return tasks;
    });
}

std::string awardText(std::int64_t chips, int vouchers) {
    std::string text;
    if (chips != 0) text += format("%lld%s", chips, localized("Chips"));
    // The plus sign joins the two parts, so it needs both: 500 chips and 2 vouchers give "500",
    // the word for chips, "+", "2" and the word for vouchers.
    if (chips != 0 && vouchers != 0) text += '+';
    if (vouchers != 0) text += format("%d%s", vouchers, localized("numvoucher"));
    return text;
}

void claimAward(TaskName list, int id) {
    withRecords(list, [id](auto& records) {
        // The others keep their order: with the ids 1, 2, 3, a claim for 2 leaves 1, 3, 2. The
        // status stays as it is here.
        std::ranges::stable_partition(records, [id](const auto& record) { return idOf(record) != id; });
    });
    ClientGameServerGetMissoinRewardRequest request;
    request.set_missiontype(list == DAILY_TASKS ? enumMissionTypeDaily : enumMissionTypeSystem);
    request.set_missionid(id);
    sender().GetMissoinRewardRequest(request);
}
