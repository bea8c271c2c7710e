/*
 * Books the server's answers about missions, the online reward, daily sign-in and leaderboards in
 * the data store, and tells the screens by notification. addRewardAnswers ties each handler to its
 * command, and the receiver calls the handler when such a message comes. A handler first drops or
 * refuses what failed or concerns another user, then writes to store() or me(), and posts only
 * after that, because observers read the store. The mission lists and the count of finished
 * missions belong together: a full list sets the count anew, and single messages move it by one.
 */
#include <algorithm>
#include <optional>
#include <utility>

#include "Answers.h"
#include "CLanguageManager.h"
#include "Hooks.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"

using namespace answers;
using namespace GameServer;

namespace {

// ---- Tasks and the online reward ------------------------------------------

// Tasks whose reward was collected come last. Answers how many wait for that.
template <class Status>
int fileMissions(const google::protobuf::RepeatedPtrField<Status>& from, std::vector<Status>& to) {
    // Replaces what was held, so a second answer doesn't pile up on the first.
    to.assign(from.begin(), from.end());
    // Stable, so the server's order survives within both groups: rewarded A, finished B, going C
    // becomes B, C, A.
    std::ranges::stable_partition(
        to, [](const auto& mission) { return mission.status() != enumMissionStatusRewarded; });
    // Only finished missions count, as a rewarded one has nothing left to collect. In the example
    // above the result is 1.
    return static_cast<int>(std::ranges::count(to, enumMissionStatusFinished, &Status::status));
}

// A failed answer leaves the old lists and the old count as they are, and no screen is told.
void takeMissions(const QueryMissionRsp& answer) {
    if (answer.returncode() != 0) return;
    auto& held = *store().answers;
    // Set from both lists together and not added to, which also corrects any drift from
    // finishMission and takeMissionReward, since they change this number by one at a time.
    store().m_nFinishTaskCount = fileMissions(answer.dailymissions(), held.m_vecDailyMissionStatus) +
                                 fileMissions(answer.systemmissions(), held.m_vecSystemMissionStatus);
    post(NOTIFICATION_NUMOFFINISHTASK);
}

// Answers the status that the task had; nothing for one that isn't held.
std::optional<EnumMissionStatus> setMissionStatus(EnumMissionType list, int id, EnumMissionStatus status) {
    // Generic because the two lists hold different message types, and each reaches its id by
    // another path; idOf is that path.
    const auto set = [&](auto& missions, auto idOf) -> std::optional<EnumMissionStatus> {
        const auto found = std::ranges::find(missions, id, idOf);
        if (found == missions.end()) return std::nullopt;
        // Must be read before the line below overwrites it: the callers compare it to decide
        // whether the count changes.
        const EnumMissionStatus before = found->status();
        found->set_status(status);
        return before;
    };
    auto& held = *store().answers;
    if (list == enumMissionTypeDaily) {
        return set(held.m_vecDailyMissionStatus,
                   [](const auto& each) { return each.dailymission().dailymissionid(); });
    }
    // Whatever isn't daily is looked up among the system missions.
    return set(held.m_vecSystemMissionStatus,
               [](const auto& each) { return each.systemmission().systemmissionid(); });
}

// A mission that was already finished doesn't count again when the server repeats itself. One that
// isn't held gives nullopt, which differs from every status, so it does raise the count. Nothing
// is posted here.
void finishMission(const ClientGameServerMissionComplete& message) {
    const auto before =
        setMissionStatus(message.missiontype(), message.missionid(), enumMissionStatusFinished);
    if (before != enumMissionStatusFinished) ++store().m_nFinishTaskCount;
}

// Booked here and not by the list of tasks, which may be closed by now.
void takeMissionReward(const ClientGameServerGetMissoinRewardResponse& answer) {
    // The status is changed inside the condition, and only after the result was found to be 0, so
    // a refusal leaves the mission as it was. When the same answer comes twice, the second finds
    // the mission rewarded already, not finished, and the count isn't lowered again.
    if (answer.result() == 0 && setMissionStatus(answer.missiontype(), answer.missionid(),
                                                 enumMissionStatusRewarded) == enumMissionStatusFinished) {
        --store().m_nFinishTaskCount;
        post(NOTIFICATION_NUMOFFINISHTASK);
        // The reward isn't added to the player's own figures here; they are asked for anew.
        sender().QueryUseInfo(myId());
    }
    // Outside the condition, so the screens hear of refusals and repeated answers too.
    post(NOTIFICATION_MISSIONREWARDRESPONSE, NetworkMsgData(answer));
}

void takeOnlineReward(const OnlineRewardResponse& answer) {
    if (answer.result() != enumResultSuccess || !isMe(answer.userid())) return;
    store().ModifyMyUserInfo(answer);
    post(NOTIFICATION_ONLINE_REWARD_RESPONSE, NetworkMsgData(answer));
}

// ---- Signing in every day -------------------------------------------------

void takeSignedDays(const SignInStatus& status) {
    // Shared by the calendar and by the answer to a sign-in. The records of days and boxes are
    // replaced as a whole, while the date changes only in the parts that the message carries, so a
    // status without a date keeps the known one.
    SignInState& state = store().m_SignIn;
    state.signedDays = status.signinrecord();
    state.availableBoxes = status.rewardavailablestatus();
    state.collectedBoxes = status.rewardgivenstatus();
    state.makeUpsUsed = status.additionalsignintimes();
    state.makeUpsAllowed = status.maxadditionalsignintimes();
    if (status.has_currentyear()) state.year = status.currentyear();
    if (status.has_currentmonth()) state.month = status.currentmonth();
    if (status.has_currentday()) state.day = status.currentday();
}

void takeCalendar(const QuerySignInStatusResponse& answer) {
    const SignInStatus& status = answer.signinstatus();
    if (answer.result() != 0 || !isMe(status.userid())) return;
    SignInState& state = store().m_SignIn;
    state.userId = status.userid();
    takeSignedDays(status);
    state.dailyRewards.assign(answer.dailysigninreward().begin(), answer.dailysigninreward().end());
    me().m_nSignCardCount = answer.signcardcount();
    // Emptied first, because the loop below only appends and a second calendar would double the
    // boxes.
    state.boxes = {};
    for (const auto& box : answer.signinrewardinfo()) {
        // Types 1 to 4 go to the slots 0 to 3, so type 3 lands in slot 2. Any other type is
        // skipped, since it would index outside the array.
        if (box.rewardtype() < 1 || box.rewardtype() > 4) continue;
        SiginshowgiftBagInfo bag{{}, box.rewardtype()};
        for (const auto& item : box.rewarditem()) bag.items.push_back({item.itemtype(), item.itemcount()});
        state.boxes[static_cast<std::size_t>(box.rewardtype() - 1)].push_back(bag);
    }
    post(NOTIFICATION_SIGIN_CALENDAR);
    // exchange reads the flag and clears it in one step, so later calendars don't announce the
    // first login again. It comes after the calendar's own notification, when days and boxes are
    // in place.
    if (std::exchange(state.isFirstLoginToday, false)) post(NOTIFICATION_SIGIN_FIRSTSIGIN);
}

void takeSignIn(const SignInResponse& answer, const Question* question) {
    if (!question || !isMe(answer.userid())) return;  // one that is told twice counts once
    if (answer.result() != 0) return refuse(question);
    SignInState& state = store().m_SignIn;
    // Whether today or a missed day was signed is read from the request that the question has
    // kept.
    const bool isMakeUp = readAs<SignInRequest>(question->request)->signintype() == signInForMissedDay;
    // Added here first, so that there is a right sum even when the server's can't be used. With
    // 3,000,000,000 chips after the reward, the sum exceeds 2,147,483,647 and the local one stays;
    // with 5,000 the server's replaces it.
    increase(me().m_llScore, answer.rewardchips());
    // The server's own sum has no more than 32 bits.
    if (answer.has_finalchips() && std::in_range<std::int32_t>(me().m_llScore)) {
        me().m_llScore = answer.finalchips();
    }
    state.lastReward = answer.rewardchips();
    if (answer.has_signinstatus()) {
        takeSignedDays(answer.signinstatus());
    } else if (!isMakeUp && state.day >= 1 && state.day <= 31) {
        // Without a new status the day is marked here: bit 0 is the first of the month, so day 5
        // sets bit 4, which is 16. The range check keeps the shift between 0 and 30. A make-up is
        // left out, because it signs another day than today.
        state.signedDays |= 1 << (state.day - 1);
    }
    if (isMakeUp) decrease(me().m_nSignCardCount, 1);
    if (answer.rewardchips() > 0) {
        hooks().showTip(localized("congratulation you get chips", answer.rewardchips()));
    }
    post(NOTIFICATION_SIGIN_SUCCUEED_UPDATA);
}

// Needs no question to guard against a repeated answer, unlike takeSignIn: everything below is
// assigned, not added, so booking it twice gives the same result.
void takeBox(const GetSignInRewardResponse& answer, const Question* question) {
    if (!isMe(answer.userid())) return;
    if (answer.result() != 0) return refuse(question);
    SignInState& state = store().m_SignIn;
    state.lastBox.clear();
    for (const auto& item : answer.rewarditem()) {
        state.lastBox.push_back({item.itemtype(), item.itemcount()});
        const int count = static_cast<int>(item.itemcount());
        // The counts of these items are taken as the new totals, not as what the box adds.
        if (item.itemtype() == enumItemTypeChips) me().m_llScore = item.itemcount();
        if (item.itemtype() == enumItemTypeSpeaker) me().m_nSpeakerCount = count;
        if (item.itemtype() == enumItemTypeCoupon) me().m_nCoupon = count;
    }
    // The tip can't use the item counts, as they are totals, so the amount follows from the box:
    // type 2 tells 1888, and whatever isn't 1, 2 or 3 tells 6888.
    const int chips = answer.rewardtype() == 1   ? 888
                      : answer.rewardtype() == 2 ? 1888
                      : answer.rewardtype() == 3 ? 3888
                                                 : 6888;
    hooks().showTip({localized("Congratulations to you to get " + std::to_string(chips) + " chips"), 4});
    if (answer.has_newrewardavailablestatus()) state.availableBoxes = answer.newrewardavailablestatus();
    if (answer.has_newrewardgivenstatus()) state.collectedBoxes = answer.newrewardgivenstatus();
    post(NOTIFICATION_SIGIN_REWARD_UPDATA);
}

// ---- Leaderboards ---------------------------------------------------------

void fileBoard(const RankInfo& from, int boardsInAnswer) {
    // Boards of the types 4 to 6 are filed under session 0 whatever the server says, so type 5
    // with session 1 goes to {5, 0}, but type 2 with session 1 to {2, 1}. Whoever looks a board up
    // must build the key the same way.
    const bool hasOnePeriod = from.type() >= 4 && from.type() <= 6;
    RankListInfo& to = store().m_mapRankListInfo[{from.type(), hasOnePeriod ? 0 : from.session()}];
    to.responseCount = boardsInAnswer;
    to.selfValue = from.selfvalue();
    to.selfRanking = from.selfranking();
    to.beginYear = from.begindate().year();
    to.beginMonth = from.begindate().month();
    to.beginDay = from.begindate().day();
    to.endYear = from.enddate().year();
    to.endMonth = from.enddate().month();
    to.endDay = from.enddate().day();
    to.rewardStatus = from.rewardavailablestatus();
    to.rankLimit = from.ranklimit();
    to.items.clear();
    for (const auto& row : from.rankitem()) to.items.push_back({row.userid(), row.nick(), row.value()});
    to.rewardAmount = {};
    for (const auto& reward : from.rewarditem()) {
        // A negative type turns into a huge unsigned number, so the one comparison below keeps out
        // both ends.
        const auto type = static_cast<std::size_t>(reward.itemtype());
        if (type < to.rewardAmount.size()) to.rewardAmount[type] = reward.itemcount();
    }
}

void takeRanks(const QueryRankInfoResponse& answer, const Question* question) {
    if (answer.result() != 0) return refuse(question);
    // All boards are filed before the single notification, and each is told how many came with it.
    for (const auto& board : answer.rankinfo()) fileBoard(board, answer.rankinfo_size());
    post(NOTIFICATION_RANK_GET_UPDATA);
}

void takeRankReward(const GetRankRewardResponse& answer, const Question* question) {
    if (!isMe(answer.userid())) return;
    if (answer.result() == 0) {
        RankListInfo& board = store().m_mapRankListInfo[{answer.type(), 1}];
        board.rewardStatus = answer.newrewardavailablestatus();
        store().m_nRankRewardCount = answer.newrewardavailablecount();
        for (const auto& item : answer.rewarditem()) {
            board.awards.push_back({item.itemtype(), item.itemcount()});
            // For the two frames the count is a level; the other items are only listed among the
            // awards.
            const int level = static_cast<int>(item.itemcount());
            if (item.itemtype() == enumItemTypeKingFrame) me().m_nKingFrameLevel = level;
            if (item.itemtype() == enumItemTypeWealthFrame) me().m_nWealthFrameLevel = level;
        }
        sender().QueryUseInfo(myId());
        sender().QueryUserBaggageInfoRequest(myId());
    } else {
        refuse(question);
    }
    post(NOTIFICATION_RANK_AWARD_SUCCESS, NetworkMsgData(answer));  // refused or not
}

}  // namespace

// Handlers with a second parameter also get the question that the answer belongs to, or null when
// there is none.
void addRewardAnswers(NetworkMsgReceiver& receiver) {
    using namespace command;
    receiver.handle<TaskToDoNotify>(TASK_TO_DO, announce(NOTIFICATION_TASKTODONOTIFY));
    receiver.handle<TaskFinishNotify>(TASK_FINISHED, announce(NOTIFICATION_TASKFINISHNOTIFY));
    receiver.handle<QueryMissionRsp>(answerTo(MISSIONS), takeMissions);
    receiver.handle<ClientGameServerMissionComplete>(MISSION_COMPLETE, finishMission);
    receiver.handle<ClientGameServerGetMissoinRewardResponse>(answerTo(MISSION_REWARD), takeMissionReward);
    receiver.handle<ClientGameServerMissionIng>(MISSION_GOING_ON, announce(NOTIFICATION_MISSIONING));
    receiver.handle<ClientGameServerMissionProgress>(MISSION_PROGRESS,
                                                     announce(NOTIFICATION_MISSIONPROGRESS));
    receiver.handle<OnlineRewardDefine>(ONLINE_REWARD_DEFINE, [](const auto& next) {
        // Only kept for whoever reads it later; no notification is posted.
        store().m_nOnlineRewardState = next.time();
        store().m_llOnlineReward = next.reward();
    });
    receiver.handle<OnlineRewardResponse>(answerTo(ONLINE_REWARD), takeOnlineReward);
    receiver.handle<QuerySignInStatusResponse>(answerTo(SIGN_IN_STATUS), takeCalendar);
    receiver.handle<SignInResponse>(answerTo(SIGN_IN), takeSignIn);
    receiver.handle<GetSignInRewardResponse>(answerTo(SIGN_IN_BOX), takeBox);
    receiver.handle<QueryRankInfoResponse>(answerTo(RANKS), takeRanks);
    receiver.handle<GetRankRewardResponse>(answerTo(RANK_REWARD), takeRankReward);
}
