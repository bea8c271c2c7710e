/*
 * Turns the server's news into records in the store and notifications for the rest of the game.
 * Lists that were asked for and changes that the server broadcasts go through the same two
 * converters, so a notice looks the same whichever way it came. A broadcast wraps a second,
 * serialized message whose type is told by its event code, and it is unpacked before a handler
 * sees it. Loudspeaker lines and events all end in one function that stores the text and announces
 * it. Handlers change the store first and post afterwards, so listeners find the new state.
 */
#include <algorithm>

#include "Answers.h"
#include "CLanguageManager.h"
#include "ServerAnswers.h"
#include "Utility.h"
#include "engine/Services.h"
#include "localTime.h"

using namespace answers;
using namespace GameServer;

namespace {

// ---- Notices and activities -----------------------------------------------

std::string now() {
    // Writes local time with every part after the year padded to two digits, so that comparing two
    // such texts compares the times. The tm fields count years from 1900 and months from 0: 124
    // and 2 become 2024-03.
    const std::time_t seconds = engine::clock::wallTime();
    const std::tm local = localTime(seconds);
    return format("%d-%02d-%02d %02d:%02d:%02d", local.tm_year + 1900, local.tm_mon + 1, local.tm_mday,
                  local.tm_hour, local.tm_min, local.tm_sec);
}

// The state comes from the player's own read marks in the store, not from the server: 1 if the
// notice was read, 2 if not. The type is set only for important notices; others keep the default
// of the struct.
SSysNoticeMsg notice(const SingleNotification& from) {
    SSysNoticeMsg to;
    to.m_ullNoticeID = from.notificationid();
    to.m_strTitle = from.notificationtitle();
    to.m_strSummary = from.notificationsummary();
    to.m_strContent = from.notificationcontent();
    to.m_strTimeAdded = from.notificationaddtime();
    to.m_strForcePopTime = from.notificationforcepoptime();
    to.m_nState = store().isNoticeReaded(from.notificationid()) ? 1 : 2;
    if (from.notificationtype() == PB::enumSysNotificationTypeImportant) to.m_nType = IMPORTANT_MESSAGE;
    return to;
}

// Activities use states 3 and 4, apart from the 1 and 2 of notices. The server's flag alone
// decides that one is over; the expiry time is only copied.
SActivityMsg activity(const SingleActivity& from) {
    SActivityMsg to;
    to.m_nActivityID = static_cast<std::int64_t>(from.activityid());
    to.m_strTitle = from.activitytitle();
    to.m_strSummary = from.activitysummary();
    to.m_strContent = from.activitycontent();
    to.m_strExpiredTime = from.activityexpiredtime();
    to.m_strPicUrl = from.activitypicurl();
    to.m_nState = from.activityexpired() == PB::enumSysActivityExpiredTypeOver ? 4 : 3;
    if (from.activitytype() == PB::enumSysActivityTypeImportant) to.m_nType = IMPORTANT_MESSAGE;
    return to;
}

// A list may come in several answers. The read marks of what is gone are only
// known to be useless after the last one.
bool isLast(const auto& answer) { return !answer.has_end() || answer.end(); }

// A failed answer changes nothing and posts nothing, so the notices already held stay as they are.
void takeNotices(const GetNotificationResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    for (const auto& each : answer.notifications()) {
        SSysNoticeMsg added = notice(each);
        // This is a comparison of texts, so it follows time only while the server writes the
        // layout of now(). At "2024-05-01 09:30:00" a notice due at "2024-05-01 10:00:00" loses
        // its important type, while one due at 09:00:00 keeps it.
        if (added.m_strForcePopTime >= now()) added.m_nType = 0;  // its time is still to come
        store().addSystemNoticeMsg(added);
    }
    // An answer without the end field counts as the last, so a list that comes whole is cleaned at
    // once.
    if (isLast(answer)) store().cleanNonexistentSystemNoticeRecord();
    // Looks at all the important notices in the store, not just those of this answer, so ones that
    // came earlier also raise the signal. addNotices, by contrast, counts only what has just
    // arrived.
    if (!store().m_Notices.important.empty()) post(NOTIFICATION_SYSTEMNOTICE_IMPORTENT);
    post(NOTIFICATION_NOTICE_UPDATE);
}

// Works like takeNotices, except that no time is compared: an important activity keeps its type.
void takeActivities(const GetActivityResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    for (const auto& each : answer.activities()) store().addActivityMsg(activity(each));
    if (isLast(answer)) store().cleanNonexistentActivityRecord();
    if (!store().m_Activities.important.empty()) post(NOTIFICATION_GOTACTIVITY_IMPORTENT);
    post(NOTIFICATION_ACTIVITY_UPDATE);
}

// ---- What the server tells everybody --------------------------------------

void addNotices(const AddNotificationNotify& message) {
    // The flag gathers over the whole message, so several important notices raise one signal, not
    // one each.
    bool isImportant = false;
    for (const auto& each : message.notification()) {
        const SSysNoticeMsg added = notice(each);
        isImportant |= added.m_nType == IMPORTANT_MESSAGE;
        store().addSystemNoticeMsg(added);
    }
    if (isImportant) post(NOTIFICATION_SYSTEMNOTICE_IMPORTENT);
    post(NOTIFICATION_NOTICE_UPDATE);
}

// One update follows after all removals, and it is posted even if the message names no notice.
void deleteNotices(const DeleteNotificationNotify& message) {
    for (const auto id : message.notificationid()) store().deleteSystemNoticeMsg(id);
    post(NOTIFICATION_NOTICE_UPDATE);
}

void addActivities(const AddActivityNotify& message) {
    bool isImportant = false;
    for (const auto& each : message.activity()) {
        const SActivityMsg added = activity(each);
        isImportant |= added.m_nType == IMPORTANT_MESSAGE;
        store().addActivityMsg(added);
    }
    if (isImportant) post(NOTIFICATION_GOTACTIVITY_IMPORTENT);
    post(NOTIFICATION_ACTIVITY_UPDATE);
}

void deleteActivities(const DeleteActivityNotify& message) {
    for (const auto id : message.activityid()) store().deleteActivityMsg(id);
    post(NOTIFICATION_ACTIVITY_UPDATE);
}

void openExchange(bool isOpen) {
    // Has to be stored before the post, or a listener that reads the flag would still see the old
    // value.
    store().m_bExchangeOpen = isOpen;
    post(isOpen ? NOTIFICATION_EXCHANGEDIDODA_OPEN : NOTIFICATION_EXCHANGEDIDODA_CLOSE);
}

template <class Message>
void read(const std::string& body, auto action) {
    // A body that can't be read as Message is dropped here, and the action never runs.
    if (const auto message = readAs<Message>(body)) action(*message);
}

// The event type is the only hint at what the body holds, so each case must name the message that
// belongs to it. The exchange events need no body and leave it unread. Types without a case are
// ignored.
void takeBroadcast(const ServerClientBroadcastData& message) {
    const std::string& body = message.serialized();
    switch (message.broadcasteventtype()) {
        case enumBroadcastEventTypeAddNotification:
            return read<AddNotificationNotify>(body, addNotices);
        case enumBroadcastEventTypeDeleteNotification:
            return read<DeleteNotificationNotify>(body, deleteNotices);
        case enumBroadcastEventTypeAddActivity:
            return read<AddActivityNotify>(body, addActivities);
        case enumBroadcastEventTypeDeleteActivity:
            return read<DeleteActivityNotify>(body, deleteActivities);
        case enumBroadcastEventTypeForcePopNotification:
            return read<ForcePopNotificationNotify>(body, announce(NOTIFICATION_SYSTEMNOTICE_POPUP));
        case enumBroadcastEventTypeForcePopActivity:
            return read<ForcePopActivityNotify>(body, announce(NOTIFICATION_ACTIVITY_POPUP));
        case enumBroadcastEventTypeExchangeOpen:
            return openExchange(true);
        case enumBroadcastEventTypeExchangeClose:
            return openExchange(false);
        case enumBroadcastEventTypeTryLuckWinner:
            return read<TryLuckNotify>(body, announce(NOTIFICATION_TAKECHANCE_ADDWINNER));
        default:
            return;
    }
}

// ---- The loudspeaker ------------------------------------------------------

void say(int kind, const std::string& text) {
    // Empty text means that there is nothing to say; lineAbout relies on this to keep an event
    // quiet.
    if (text.empty()) return;
    store().appendNewRecievedXiaolaba({kind, text});
    post(NOTIFICATION_BROADCAST_RESPONSE);
}

std::string gameName(int code) { return Utility::getGameName(static_cast<SUPPORT_GAME_TYPE>(code)); }

void takeLoudspeaker(const GameServerSetBroadcast& line) {
    switch (line.broadcasttype()) {
        case 100:
            // Only this case touches the speaker count. Its line is also the only one shown as
            // kind 0, with name and id in front: "Ann", 42 and "hi" give "Ann(42):hi".
            store().DeleteMyspeakerCount(line);
            return say(0, format("%s(%lld):%s", line.username(), line.userid(), line.content()));
        case 101:
            return say(1, localized("Win Last Jackpot %s %s %lld", line.username(), gameName(line.gamecode()),
                                    line.score()));
        default:
            return say(1, localized("System msg") + " : " + line.content());
    }
}

// The level serves directly as an index into the four names, so it has to lie between 0 and 3;
// level 2 gives "Intermediate area". A new level needs a new name here.
std::string area(std::uint64_t baseScore) {
    constexpr std::string_view names[] = {"Newbie area", "Primary area", "Intermediate area", "Rich area"};
    return localized(names[static_cast<std::size_t>(store().getGameLevelWithBaseScore(baseScore))]);
}

// Returns an empty text for events that should stay unsaid. Recharges and roulette wins are told
// whatever the game, while hands and table wins are told only if they happened in the game being
// played.
std::string lineAbout(const XiaoLaBaNotify& event) {
    const std::string& name = event.nickname();
    const bool isThisGame = event.gamecode() == Utility::getGameType();
    // Each of the lines below starts from a player's name, so an event without one can't be told.
    if (!event.has_nickname()) return "";
    switch (event.type()) {
        case PB::enumXiaoLaBaNotifyTypeRecharge:
            return localized("%s recharged %d RMB", name, event.value());
        case PB::enumXiaoLaBaNotifyTypeCardType:  // no game tells names for its hands
            return isThisGame ? localized("%s in the %s acquisition %s", name, area(event.basescore()), "")
                              : "";
        case PB::enumXiaoLaBaNotifyTypeWin:
            return isThisGame ? localized("%s in the %s %s win %d chips", name, gameName(event.gamecode()),
                                          area(event.basescore()), event.value())
                              : "";
        case PB::enumXiaoLaBaNotifyTypeRoulette:
            return localized("Good luck, %s win %d chips in the Roulette", name, event.value());
    }
    // Reached by event types that have no case above; they stay silent.
    return "";
}

}  // namespace

void addNewsAnswers(NetworkMsgReceiver& receiver) {
    using namespace command;
    receiver.handle<GetNotificationResponse>(answerTo(NOTICES), takeNotices);
    receiver.handle<GetActivityResponse>(answerTo(ACTIVITIES), takeActivities);
    receiver.handle<ServerClientBroadcastData>(BROADCAST, takeBroadcast);
    receiver.handle<GameServerSetBroadcast>(LOUDSPEAKER, takeLoudspeaker);
    receiver.handle<XiaoLaBaNotify>(LOUDSPEAKER_EVENT, [](const auto& event) { say(1, lineAbout(event)); });
}
