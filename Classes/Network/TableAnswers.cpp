/*
 * Follows the player into rooms, to tables and seats and out again, and keeps the store in step
 * with chat, take-in, kicks and the reward pool at the table. addTableAnswers ties the handlers to
 * their commands. The usual path is to check the result, keep the answer or update the store, then
 * post, so that screens find the new state; changeTakeIn also posts once before its change.
 * Answers can arrive after the player has moved on, so the handlers for rooms and for leaving
 * compare them with where he is now.
 */
#include <array>
#include <charconv>

#include "Answers.h"
#include "CLanguageManager.h"
#include "Format.h"
#include "GameType.h"
#include "Hooks.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"

using namespace answers;
using namespace GameServer;

namespace {

// ---- Entering and leaving -------------------------------------------------

void takeRooms(const GameServerEnterGameResponse& answer, const Question* question) {
    // He has chosen a room, or come back to a hand, meanwhile.
    const bool isLate = question && !question->isWanted;
    // Remembered before InitGameInfo runs, because a late answer must not switch the game that the
    // player is in by now.
    const int game = store().m_nGameType;
    if (answer.result() == enumResultSuccess) {
        store().answers->m_EnterGameResponse = answer;
        store().InitGameInfo(answer);
    }
    if (isLate) {
        // The rooms themselves stay stored, as they are still good to have. Only the type of game
        // goes back, and no screen is told, which would lead him away from where he is.
        store().m_nGameType = game;
        return;
    }
    // A refusal too: the lobby tells it, and a table that was left must not stay.
    post(NOTIFICATION_GAMESERVER_ENTERGAME_RESPONSE, NetworkMsgData(answer));
}

// Shared by a quick start and a change of table, so that both leave the same state behind.
void takeSeatAt(const GameServerQuickStartResponse& answer) {
    store().m_llMinScorePlay = answer.minscore();
    store().m_llBaseScore = static_cast<std::int64_t>(answer.basescore());
    store().InitMyTableUserInfo(answer);
}

// Tells the player why he gets no seat. The screens lead on from the notification.
std::string_view refuseSeat(int reason) {
    const auto tell = [](const char* text) { hooks().showTip(localized(text)); };
    // The name is returned and not posted, because the callers differ: takeQuickStart posts it,
    // while takeOtherTable wants only the tip and posts its own failure.
    switch (reason) {
        case enumQuickStartFailReasonGaming:
            tell("UnFinished Game to enter room");
            return NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_GAMING;
        case enumQuickStartFailReasonScoreTooLow:
            tell("Not neough chips to enter room");
            return NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOLOW;
        case enumQuickStartFailReasonScoreTooHigh:  // the offer of another room says it
            return NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOHIGH;
        default:
            tell("Other Exception to enter room");
            return NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_OTHER;
    }
}

// False when the server found no table; the player then hears why.
bool takeQuickStart(const GameServerQuickStartResponse& answer) {
    if (answer.result() == enumResultSuccess) {
        // Kept and booked before the notification, since that one carries no data and its
        // observers have to read the store.
        store().answers->m_QuickStartResponse = answer;
        takeSeatAt(answer);
        post(NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE);
        return true;
    }
    post(refuseSeat(answer.failreason()));
    return false;
}

void takeFirstQuickStart(const GameServerQuickStartResponse& answer) {
    // Only the first quick start goes on to the tournament's notifications; the one registered for
    // QUICK_START_AGAIN ends with takeQuickStart. The order in the condition matters: the seat
    // must be booked and announced before these two follow.
    if (!takeQuickStart(answer) || !isTournament(store().m_nGameType)) return;
    post(NOTIFICATION_TOURNAMENT_FIRSTCHANGERANK);
    post(NOTIFICATION_TOURNAMENT_SHOWDESCRIBEOFROOM);
}

void takeOtherTable(const GameServerQuickStartResponse& answer) {
    if (answer.result() != enumResultSuccess) {
        refuseSeat(answer.failreason());
        return post(NOTIFICATION_GAMESERVER_CHANGETABLE_FAIL);  // whatever the reason
    }
    // Books the seat like a quick start, but doesn't replace the stored m_QuickStartResponse.
    takeSeatAt(answer);
    post(NOTIFICATION_GAMESERVER_CHANGETABLE_RESPONSE);
}

void takeTable(const GameServerEnterTableResponse& answer) {
    // A refusal is passed over in silence: the store keeps its state and no notification is
    // posted. takeSeat does the same.
    if (answer.result() != enumResultSuccess) return;
    store().answers->m_EnterTableResponse = answer;
    store().InitMyTableUserInfo(answer);
    post(NOTIFICATION_GAMESERVER_ENTERTABLE_RESPONSE);
}

void takeSeat(const GameServerEnterSeatResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    store().answers->m_EnterSeatResponse = answer;
    store().UpdateMyTableUserInfo(answer);
    post(NOTIFICATION_GAMESERVER_ENTERSEAT_RESPONSE);
}

void leaveSeat(const GameServerLeaveSeatResponse& answer) {
    // While the flag is set, neither this nor leaveTable changes the store or tells a screen.
    if (store().m_bIgnoreLeaveAnswers || answer.result() != enumResultSuccess) return;
    store().UpdateMyTableUserInfo(answer);
    post(NOTIFICATION_GAMESERVER_LEAVESEAT_RESPONSE, NetworkMsgData(answer));
}

void leaveTable(const GameServerLeaveTableResponse& answer) {
    // He may sit at another one by now.
    const int table = store().m_MyUserInfo.m_nTableID;
    // An answer counts when the player has no table (-1), when it names none, or when it names his
    // own. At table 12, an answer about table 7 is dropped, as it would otherwise take him from
    // the new table.
    const bool isAboutHisTable = table == -1 || !answer.has_tableid() || answer.tableid() == table;
    if (store().m_bIgnoreLeaveAnswers || !isAboutHisTable) return;
    store().UpdateMyTableUserInfo(answer);
    post(NOTIFICATION_GAMESERVER_LEAVETABLE_RESPONSE, NetworkMsgData(answer));
    // A second notification for this reason, after the general one, so the screens have dealt with
    // the leaving first.
    if (answer.reason() == 1) post(NOTIFICATION_GAMESERVER_TELLME_PLAYER_CHIPSDEFICIENCY);
}

// Brings the data store up to date, then tells the screens.
auto updateAndPost(std::string_view name) {
    // The handler holds only a view of the name and runs long after this function has returned, so
    // pass a constant that lasts as long as the program.
    return [name](const auto& message) {
        store().UpdateMyTableUserInfo(message);
        post(name, NetworkMsgData(message));
    };
}

void returnToGame(const ClientGameServerOffline2OnlineResponse& answer) {
    if (isMe(answer.userid())) {
        // Must come before sendUnsent, which sends whatever is still wanted. With a table to
        // return to, rooms and seats asked for earlier would lead him away from his hand.
        if (answer.has_tableinfo()) questions().giveUpPlaces();
        questions().sendUnsent();
    }
    // The questions are dealt with first; the table is then set up and announced.
    store().InitMyTableUserInfo(answer);
    post(NOTIFICATION_GAMESERVER_OFF2ONLINE_RESPONSE, NetworkMsgData(answer));
}

// ---- At the table ---------------------------------------------------------

std::string phrase(const std::string& number) {
    const auto& phrases = store().m_vecQuickChatVoice;
    // Starts out of range, so it can't point at a phrase by accident when nothing is read.
    std::size_t index = phrases.size();
    const char* end = number.data() + number.size();
    const bool isNumber = std::from_chars(number.data(), end, index).ec == std::errc();
    // The bounds are checked because the number comes from another player's message. With 10
    // phrases, "3" gives the fourth, while "10", "-1" and "abc" give an empty text. Only the error
    // code is looked at, so "3x" counts as 3.
    return isNumber && index < phrases.size() ? localized(phrases[index]) : "";
}

void takeChat(const GameServerTableChat& line) {
    std::string text;
    if (line.chattype() == enumChatTypeText) text = line.msg();
    if (line.chattype() == enumChatTypePhrase || line.chattype() == enumChatTypeLatePhrase) {
        text = phrase(line.msg());
    }
    // Other kinds of chat, and phrases that aren't known, leave the text empty: they add no line
    // to the history but are still posted below.
    if (!text.empty()) {
        // The speaker appears as name and number, such as "Nick(42)", which tells apart players of
        // the same name.
        store().appendChatMsg({format("%s(%lld)", line.sendernick(), line.senderuserid()), text});
    }
    post(NOTIFICATION_TEXT_CHAT_UPDATED, NetworkMsgData(line));
}

// Observers of the first name still see what the player had before.
auto changeTakeIn(std::string_view before, std::string_view after) {
    return [before, after](const auto& message) {
        // The order of these three steps is the purpose of the function: moving the first post
        // below the change would show its observers the new score.
        post(before, NetworkMsgData(message));
        store().ModifyUserTakeinScore(message.scoretakein(), message.seatid());
        post(after, NetworkMsgData(message));
    };
}

void changeOwnTakeIn(const GameServerModifyTakeInScoreResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    // Makes the handler and calls it at once, so that the player's own change goes the same way as
    // the broadcast, with a check of the result before it.
    changeTakeIn(NOTIFICATION_GAMESERVER_MODIFYTAKEINSCORE_RESPONSE1,
                 NOTIFICATION_GAMESERVER_MODIFYTAKEINSCORE_RESPONSE)(answer);
}

// One handler for a kick and for the mere attempt; isDone tells them apart, and an attempt costs
// no card.
auto takeKick(std::string_view name, bool isDone) {
    return [name, isDone](const KickUserFromTableResponse& answer) {
        if (answer.result() != enumResultSuccess) return hooks().showTip(localized("Kick out failed"));
        // Only the one who kicks pays with a card, before the notification goes out.
        if (isDone && isMe(answer.useridkick())) store().CheangeMyKickCardCount(-1);
        post(name, NetworkMsgData(answer));
    };
}

void takeRewardPool(const TableRewardPoolInfo& pool) {
    store().m_llRewardPool = pool.score();
    post(NOTIFICATION_UPDATE_REWARDPOOLINFO, NetworkMsgData(pool));
}

void takeTableReward(const TableReward& reward) {
    store().ModifyMyUserInfo(reward);
    post(NOTIFICATION_GET_REWARDPOOLINFO, NetworkMsgData(reward));
}

}  // namespace

void addTableAnswers(NetworkMsgReceiver& receiver) {
    using namespace command;
    receiver.handle<GameServerEnterGameResponse>(answerTo(ENTER_GAME), takeRooms);
    // The same message type comes under three commands, and the command alone decides what the
    // answer leads to.
    receiver.handle<GameServerQuickStartResponse>(answerTo(QUICK_START), takeFirstQuickStart);
    receiver.handle<GameServerQuickStartResponse>(answerTo(QUICK_START_AGAIN), takeQuickStart);
    receiver.handle<GameServerQuickStartResponse>(answerTo(CHANGE_TABLE), takeOtherTable);
    receiver.handle<GameServerGetTableListResponse>(TABLE_LIST_ANSWER, [](const auto& answer) {
        store().answers->m_GetTableListResponse = answer;
        post(NOTIFICATION_GAMESERVER_GETTABLELIST_RESPONSE);
    });
    receiver.handle<GameServerEnterTableResponse>(answerTo(ENTER_TABLE), takeTable);
    receiver.handle<GameServerEnterSeatResponse>(answerTo(ENTER_SEAT), takeSeat);
    receiver.handle<GameServerEnterSeatBC>(ENTER_SEAT_BC,
                                           updateAndPost(NOTIFICATION_GAMESERVER_ENTERSEAT_BC));
    receiver.handle<GameServerLeaveSeatResponse>(answerTo(LEAVE_SEAT), leaveSeat);
    receiver.handle<GameServerLeaveSeatBC>(LEAVE_SEAT_BC,
                                           updateAndPost(NOTIFICATION_GAMESERVER_LEAVESEAT_BC));
    receiver.handle<GameServerLeaveTableResponse>(answerTo(LEAVE_TABLE), leaveTable);
    receiver.handle<ClientGameServerOffline2OnlineResponse>(answerTo(RETURN_TO_GAME), returnToGame);
    // The same command without answerTo is the server's call to come back: it is met with a
    // request, whose answer then reaches returnToGame above.
    receiver.handle(RETURN_TO_GAME, [] { sender().SendOffline2OnlineRequest(); });
    receiver.handle<ClientGameServerUserOfflineNotify>(USER_OFFLINE,
                                                       announce(NOTIFICATION_GAMESERVER_USEROFFLINE));
    receiver.handle<UserActionBlockedNotify>(ACTION_BLOCKED, [](const auto& message) {
        // Blocked actions with another reason are not told.
        if (message.reason() == enumUserActionBlockedReasonGaming) {
            post(NOTIFICATION_GAMESERVER_ACTIONBLOCKED_ISGAMING);
        }
    });

    receiver.handle<GameServerTableChat>(TABLE_CHAT, takeChat);
    receiver.handle<GameServerModifyTakeInScoreResponse>(answerTo(MODIFY_TAKE_IN), changeOwnTakeIn);
    // The broadcast has no result to check, so it is given to changeTakeIn directly, with its own
    // pair of names.
    receiver.handle<GameServerModifyTakeInScoreBC>(
        MODIFY_TAKE_IN_BC, changeTakeIn(NOTIFICATION_GAMESERVER_MODIFYTAKEINSCORE_BC1,
                                        NOTIFICATION_GAMESERVER_MODIFYTAKEINSCORE_BC));
    receiver.handle<KickUserFromTableResponse>(answerTo(KICK_USER),
                                               takeKick(NOTIFICATION_GAMESERVER_KICKUSEROUT_RESPONSE, true));
    receiver.handle<KickUserFromTableResponse>(
        answerTo(TRY_KICK_USER), takeKick(NOTIFICATION_GAMESERVER_TRYKICKUSEROUT_RESPONSE, false));
    receiver.handle<TableRewardPoolInfo>(REWARD_POOL, takeRewardPool);
    receiver.handle<TableReward>(TABLE_REWARD, takeTableReward);
}
