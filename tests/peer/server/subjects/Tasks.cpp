// Daily and system tasks, and their awards.

#include "Tasks.h"

#include "Subjects.h"

using namespace GameServer;
using namespace command;

namespace {

// One row of the tables below. Both lists number their tasks from 1, so an id means something only
// together with its list.
struct Offer {
    int id, kind;
    const char *name, *description;
    std::int64_t chips;
    int coupons, probability;
};
constexpr Offer daily[] = {
    {1, 0, "小试身手", "完成 5 局游戏", 500, 2, 100},
    {2, 1, "四处转转", "到中级场玩一局", 0, 3, 100},
    {3, 2, "连战连胜", "连续赢 3 局", 2000, 0, 50},
};
constexpr Offer lasting[] = {
    {1, 0, "亮个相", "上传一张自己的头像", 1000, 0, 100},
    {2, 1, "第一桶金", "在商城购买任意商品", 5000, 10, 100},
    {3, 3, "身经百战", "累计完成 100 局游戏", 10000, 0, 100},
    {4, 4, "有来有往", "用兑换券换一件奖品", 0, 5, 100},
};

// Daily and system missions are different message types with the same setters, hence the template.
// The cast takes the enum type from the mission's own getter.
void describe(auto& mission, const Offer& offer) {
    mission.set_missiontype(static_cast<decltype(mission.missiontype())>(offer.kind));
    mission.set_missionname(offer.name);
    mission.set_missiondescription(offer.description);
    mission.set_chipnum(offer.chips);
    mission.set_couponnum(offer.coupons);
    mission.set_usergetprobability(offer.probability);
}

// Calls `use` with the record of that task and its mission, if there is one.
void withTask(Account& player, EnumMissionType list, int id, auto use) {
    // The record handed to `use` is the one in the player's book, so changes to it last. The two
    // record types differ, and `use` has to accept both. Any list other than the daily one is
    // taken for the system list, and an unknown id calls nothing.
    QueryMissionRsp& all = player.book<Tasks>().all;
    if (list == enumMissionTypeDaily) {
        for (auto& record : *all.mutable_dailymissions()) {
            if (record.dailymission().dailymissionid() == id) use(record, record.dailymission());
        }
    } else {
        for (auto& record : *all.mutable_systemmissions()) {
            if (record.systemmission().systemmissionid() == id) use(record, record.systemmission());
        }
    }
}

// The result starts as 1 and becomes 0 when the award is really paid, so an unknown task and one
// that isn't finished get the same refusal.
void payAward(GamePeer& server, const ClientGameServerGetMissoinRewardRequest& request) {
    Account& player = server.player();
    ClientGameServerGetMissoinRewardResponse answer;
    answer.set_result(1);
    answer.set_missiontype(request.missiontype());
    answer.set_missionid(request.missionid());
    withTask(player, request.missiontype(), request.missionid(), [&](auto& record, const auto& mission) {
        // The change of status makes an award payable once: the second system task brings 5000
        // chips and 10 coupons, and a repeated request finds it rewarded and changes nothing.
        if (record.status() != enumMissionStatusFinished) return;
        record.set_status(enumMissionStatusRewarded);
        player.chips += mission.chipnum();
        player.coupons += mission.couponnum();
        answer.set_result(0);
    });
    server.tell(answerTo(MISSION_REWARD), answer);
}

}  // namespace

// Fills both lists from the tables above, in their order.
Tasks::Tasks() {
    all.set_returncode(0);
    for (const Offer& offer : daily) {
        auto& record = *all.add_dailymissions();
        record.set_status(enumMissionStatusOpen);
        auto& mission = *record.mutable_dailymission();
        mission.set_dailymissionid(offer.id);
        // Every daily mission carries these two numbers, whatever its kind. The descriptions of
        // the first and third task quote them, so they should change together.
        mission.set_gameturnsum(5);
        mission.set_continuouswintime(3);
        describe(mission, offer);
    }
    for (const Offer& offer : lasting) {
        auto& record = *all.add_systemmissions();
        record.set_status(enumMissionStatusOpen);
        record.mutable_systemmission()->set_systemmissionid(offer.id);
        describe(*record.mutable_systemmission(), offer);
    }
}

// Sets the status whatever it was before, so a task that was already rewarded can be paid again
// after this. The news goes out even if the list has no such task.
void finishTask(GamePeer& server, EnumMissionType list, int id) {
    withTask(server.player(), list, id,
             [](auto& record, const auto&) { record.set_status(enumMissionStatusFinished); });
    ClientGameServerMissionComplete news;
    news.set_missiontype(list);
    news.set_missionid(id);
    server.tell(MISSION_COMPLETE, news);
}

void serveTasks(GamePeer& server) {
    // Sends the book as it stands, with the statuses that finishTask() and payAward() have set.
    server.on(MISSIONS, [&server] { server.tell(answerTo(MISSIONS), server.player().book<Tasks>().all); });
    server.on(MISSION_REWARD, payAward);
}
