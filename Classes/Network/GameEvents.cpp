/*
 * Turns the coded events of a hand into notifications, by way of one table for each game. add()
 * looks the code up, lets the event's arrived function, if it has one, update the data store at
 * once, and queues the body as it came. postNext() later takes one event off the front, and its
 * post function parses the body and posts it. Most of those functions are instances of a few
 * templates, so that a line of a table ties together a code, a message type and a notification
 * name.
 */
#include "GameEvents.h"

#include <algorithm>

#include "CDataManager.h"
#include "Envelope.h"
#include "GameType.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"

// A code that this game's table lacks is dropped. With code 112, settle() updates the store here
// and now, while the notification of the game's end waits its turn behind the events before it.
void GameEvents::add(int code, const std::string& body) {
    const auto kind = std::ranges::find(kinds_, code, &Kind::code);
    if (kind == kinds_.end()) return;
    if (kind->arrived) kind->arrived(body);
    // The pointer stays good because the tables are static arrays; a Kind in a shorter-lived
    // container would leave it dangling.
    waiting_.push_back({&*kind, body});
}

void GameEvents::postNext() {
    if (waiting_.empty()) return;
    const Event event = std::move(waiting_.front());
    waiting_.pop_front();  // first: an observer may clear the others
    event.kind->post(event.kind->name, event.body);
}

// ---- What the events do ---------------------------------------------------

namespace {

using namespace DouDiZhu;
using namespace ZavaRuDouDiZhu;
using namespace LaiZiDouDiZhu;

// Parses the body when its turn has come. One that can't be read posts nothing, yet postNext() has
// used it up, and the next event needs another call.
template <class Message>
void tell(std::string_view name, const std::string& body) {
    if (const auto message = readAs<Message>(body)) engine::post(name, NetworkMsgData(*message));
}

// The store is marked before the post, so that observers already find the game started. As this
// runs from postNext(), the flag follows the table's pace and not the arrival of the message.
template <class Message>
void tellStart(std::string_view name, const std::string& body) {
    const auto message = readAs<Message>(body);
    if (!message) return;
    store().m_bGameStarted = true;
    engine::post(name, NetworkMsgData(*message));
}

// The summary of a tournament's last hand stands until the next deal.
void tellClassicDeal(std::string_view name, const std::string& body) {
    // The closing notification goes out first, so that the summary is dealt with before the new
    // cards. Both carry the deal, each parsed from the body for itself.
    if (isTournament(store().m_nGameType)) {
        tell<DouDiZhuServerSendCard>(NOTIFICATION_TOURNAMENT_CLOSEENDSUMMAYRLAYER, body);
    }
    tell<DouDiZhuServerSendCard>(name, body);
}

// Serves as a Kind's arrived function, so it takes no name. The same body is parsed again when
// tell() posts it; a body that can't be read leaves the store alone.
template <class Message>
void settle(const std::string& body) {
    if (const auto message = readAs<Message>(body)) {
        store().UpdateMyTableUserInfo(*message);
    }
}

// ---- The three games ------------------------------------------------------

// clang-format off: one event a line
constexpr GameEvents::Kind classicKinds[] = {
    {100, tell<DouDiZhuServerLandScore>, NOTIFICATION_GAMESERVER_DOUDIZHU_LANDSCORE},
    {101, tell<DouDiZhuServerPlayCard>, NOTIFICATION_GAMESERVER_DOUDIZHU_PLAYCARD},
    {102, tell<DouDiZhuServerPassCard>, NOTIFICATION_GAMESERVER_DOUDIZHU_PASSCARD},
    {103, tell<DouDiZhuServerPrepare>, NOTIFICATION_GAMESERVER_DOUDIZHU_PREPARE},
    {104, tell<DouDiZhuServerTrusteeship>, NOTIFICATION_GAMESERVER_DOUDIZHU_TRUSTEESHIP},
    {110, tellClassicDeal, NOTIFICATION_GAMESERVER_DOUDIZHU_SENDCARD},
    {111, tellStart<DouDiZhuServerGameStart>, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTART},
    {112, tell<DouDiZhuServerGameStop>, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTOP,
     settle<DouDiZhuServerGameStop>},
    {114, tell<DouDiZhuServerTimesChanged>, NOTIFICATION_GAMESERVER_GAMETIMES_CHANGE},
    {115, tell<GameServer::UserGetATaskNotify>, NOTIFICATION_GAMESERVER_DOUDIZHU_GETATASKNOTIFY},
};

// Codes have a meaning only within their own table: 104 is QiangDiZhu here but Trusteeship in the
// classic game, where 107 doesn't occur.
constexpr GameEvents::Kind robbingKinds[] = {
    {100, tell<ZavaRuDouDiZhuServerLandScore>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_LANDSCORE},
    {101, tell<ZavaRuDouDiZhuServerPlayCard>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PLAYCARD},
    {102, tell<ZavaRuDouDiZhuServerPassCard>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PASSCARD},
    {103, tell<ZavaRuDouDiZhuServerPrepare>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_PREPARE},
    {104, tell<ZavaRuDouDiZhuServerQiangDiZhu>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_QIANGDIZHU},
    {105, tell<ZavaRuDouDiZhuServerDouble>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_DOUBLE},
    {106, tell<ZavaRuDouDiZhuServerSetVisibleCard>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SETVISIBLECARD},
    {107, tell<ZavaRuDouDiZhuServerTrusteeship>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_TRUSTEESHIP},
    {110, tell<ZavaRuDouDiZhuServerSendCard>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDCARD},
    {111, tellStart<ZavaRuDouDiZhuServerGameStart>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GAMESTART},
    {112, tell<ZavaRuDouDiZhuServerGameStop>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GAMESTOP,
     settle<ZavaRuDouDiZhuServerGameStop>},
    {114, tell<ZavaRuDouDiZhuServerTimesChanged>, NOTIFICATION_GAMESERVER_ZAVARU_GAMETIMES_CHANGE},
    {115, tell<ZavaRuDouDiZhuServerSendVisibleCard>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDVISIBLECARD},
    {116, tell<ZavaRuDouDiZhuSendDiZhuCards>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_SENDDIZHUCARD},
    {117, tell<GameServer::UserGetATaskNotify>, NOTIFICATION_GAMESERVER_ZAVARUDOUDIZHU_GETATASKNOTIFY},
};

// The same codes as in the table above, with this game's own message types; only 117 shares its
// type, UserGetATaskNotify.
constexpr GameEvents::Kind wildCardKinds[] = {
    {100, tell<LaiZiDouDiZhuServerLandScore>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_LANDSCORE},
    {101, tell<LaiZiDouDiZhuServerPlayCard>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PLAYCARD},
    {102, tell<LaiZiDouDiZhuServerPassCard>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PASSCARD},
    {103, tell<LaiZiDouDiZhuServerPrepare>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_PREPARE},
    {104, tell<LaiZiDouDiZhuServerQiangDiZhu>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_QIANGDIZHU},
    {105, tell<LaiZiDouDiZhuServerDouble>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_DOUBLE},
    {106, tell<LaiZiDouDiZhuServerSetVisibleCard>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SETVISIBLECARD},
    {107, tell<LaiZiDouDiZhuServerTrusteeship>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_TRUSTEESHIP},
    {110, tell<LaiZiDouDiZhuServerSendCard>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDCARD},
    {111, tellStart<LaiZiDouDiZhuServerGameStart>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GAMESTART},
    {112, tell<LaiZiDouDiZhuServerGameStop>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GAMESTOP,
     settle<LaiZiDouDiZhuServerGameStop>},
    {114, tell<LaiZiDouDiZhuServerTimesChanged>, NOTIFICATION_GAMESERVER_LAIZI_GAMETIMES_CHANGE},
    {115, tell<LaiZiDouDiZhuServerSendVisibleCard>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDVISIBLECARD},
    {116, tell<LaiZiDouDiZhuSendDiZhuCards>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_SENDDIZHUCARD},
    {117, tell<GameServer::UserGetATaskNotify>, NOTIFICATION_GAMESERVER_LAIZIDOUDIZHU_GETATASKNOTIFY},
};
// clang-format on

}  // namespace

const std::span<const GameEvents::Kind> classicEvents = classicKinds, robbingEvents = robbingKinds,
                                        wildCardEvents = wildCardKinds;
