// Requests about rooms and tables, and the actions of a hand.

#include "CDataManager.h"
#include "ClientGameServer/DouDiZhu.pb.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Commands.h"
#include "Envelope.h"
#include "LogicData.h"
#include "NetworkMsgSender.h"
#include "Questions.h"
#include "engine/Services.h"

using namespace GameServer;

namespace {

// A web service may name a game that the servers' schema does not have; such a
// request can't be sent.
template <class Request>
bool setGame(Request& request, int gameType) {
    // The generated check accepts only the numbers that the schema's enum lists. It has to pass
    // before the cast, which itself would take any int.
    if (!EnumGameType_IsValid(gameType)) {
        engine::log("No request can name game " + std::to_string(gameType));
        return false;
    }
    request.set_gametype(static_cast<EnumGameType>(gameType));
    return true;
}

}  // namespace

// ---- Rooms and tables -----------------------------------------------------

void NetworkMsgSender::EnterGame(int gameType) {
    // If setGame refuses the game, ask never runs: the log line is the only trace, and the caller
    // gets no result to test. The other requests that name a game end the same way.
    GameServerEnterGameRequest request;
    if (setGame(request, gameType)) ask(envelope(command::ENTER_GAME, request));
}

// The places are given up before the game is checked, so they count as unwanted even when the
// request itself can't be sent. Their questions stay in the list, only marked, so an answer that
// still comes finds its question.
void NetworkMsgSender::LeaveGame(int gameType) {
    questions().giveUpPlaces();  // in the lobby he waits for none of them
    GameServerLeaveGameRequest request;
    if (setGame(request, gameType)) send(command::LEAVE_GAME, request);
}

void NetworkMsgSender::QuickStart(int gameType) {
    GameServerQuickStartRequest request;
    request.set_supportoffline2online(true);
    if (setGame(request, gameType)) ask(envelope(command::QUICK_START, request));
}

void NetworkMsgSender::QuickStart(int gameType, std::uint64_t baseScore) {
    GameServerQuickStartRequest request;
    // With 0 the field stays unset, and the request equals that of the overload without a base
    // score; with 500 it carries 500.
    if (baseScore > 0) request.set_basescore(baseScore);  // else the server hasn't told it
    request.set_supportoffline2online(true);
    if (setGame(request, gameType)) ask(envelope(command::QUICK_START, request));
}

// Uses the same message as QuickStart, but under a command of its own and with the offline flag
// turned off.
void NetworkMsgSender::PoChangStart(int gameType) {
    GameServerQuickStartRequest request;
    request.set_supportoffline2online(false);
    if (setGame(request, gameType)) ask(envelope(command::QUICK_START_AGAIN, request));
}

void NetworkMsgSender::ChangeTable() { ask(envelope(command::CHANGE_TABLE)); }

// The table is filled in before the game is checked. That does no harm, as a refused request is a
// local object that is simply dropped.
void NetworkMsgSender::EnterTable(int gameType, int table) {
    GameServerEnterTableRequest request;
    request.set_tableid(table);
    if (setGame(request, gameType)) send(command::ENTER_TABLE, request);
}

void NetworkMsgSender::EnterSeat(int seat, std::int64_t takeIn) {
    GameServerEnterSeatRequest request;
    request.set_seatid(seat);
    request.set_scoretakein(takeIn);
    send(command::ENTER_SEAT, request);
}

void NetworkMsgSender::ModifyTakeInScore(int seat, std::int64_t takeIn) {
    GameServerModifyTakeInScoreRequest request;
    request.set_seatid(seat);
    request.set_scoretakein(takeIn);
    send(command::MODIFY_TAKE_IN, request);
}

void NetworkMsgSender::LeaveSeat(std::uint64_t user, int table, int seat) {
    GameServerLeaveSeatRequest request;
    request.set_userid(user);
    request.set_tableid(table);
    request.set_seatid(seat);
    send(command::LEAVE_SEAT, request);
}

// Unlike LeaveSeat this goes through ask. Questions::isOverdue has a special case for the answer
// to this command, so changing the command here means looking there too.
void NetworkMsgSender::LeaveTable(std::uint64_t user, int table) {
    GameServerLeaveTableRequest request;
    request.set_userid(user);
    request.set_tableid(table);
    ask(envelope(command::LEAVE_TABLE, request));
}

namespace {

// Fills what both kick requests share. The game is left to the callers because setGame can fail,
// and then nothing may be sent.
KickUserFromTableRequest kick(std::uint64_t user, int table) {
    KickUserFromTableRequest request;
    request.set_useridkicked(user);
    request.set_tableid(table);
    return request;
}

}  // namespace

// Differs from KickUserOut only in the command; the message is the same.
void NetworkMsgSender::TryKickUserOut(std::uint64_t user, int gameType, int table) {
    KickUserFromTableRequest request = kick(user, table);
    if (setGame(request, gameType)) send(command::TRY_KICK_USER, request);
}

void NetworkMsgSender::KickUserOut(std::uint64_t user, int gameType, int table) {
    KickUserFromTableRequest request = kick(user, table);
    if (setGame(request, gameType)) send(command::KICK_USER, request);
}

void NetworkMsgSender::TableChat(int table, std::uint64_t user, int seat, int kind, const std::string& text,
                                 const std::string& name) {
    // A kind outside the enum drops the whole line, without the log entry that setGame makes for
    // an unknown game.
    if (!EnumChatType_IsValid(kind)) return;
    GameServerTableChat line;
    line.set_tableid(table);
    line.set_senderuserid(user);
    line.set_senderseatid(seat);
    line.set_chattype(static_cast<EnumChatType>(kind));
    line.set_msg(text);
    line.set_sendernick(name);
    send(command::TABLE_CHAT, line);
}

void NetworkMsgSender::SendOffline2OnlineRequest() { send(command::RETURN_TO_GAME); }

// ---- A hand ---------------------------------------------------------------

template <class Action>
void NetworkMsgSender::act(int code, int seat, Action action) {
    // The action comes by value, so the seat can be written into this copy and the callers fill in
    // only the rest. It is then wrapped twice: logicData joins it with its code, and the result
    // travels as GAME_LOGIC. The games' namespaces repeat the same names for their codes, so code
    // and action must come from the same namespace.
    action.set_seatid(seat);
    send(command::GAME_LOGIC, logicData(code, action));
}

namespace {

// An action with the one thing that it says besides the seat.
template <class Action, class Value>
Action with(void (Action::*set)(Value), Value value) {
    // Value is deduced from both the setter and the argument, so the two types must agree exactly:
    // set_times takes an int and gets an int, while a 64-bit argument would not compile.
    Action action;
    (action.*set)(value);
    return action;
}

// Action appears only in the result and can't be deduced, so the caller has to name it. The cards
// are copied in the order given, duplicates included, and an empty vector gives an empty list.
template <class Action>
Action withCards(const std::vector<int>& cards) {
    Action action;
    action.mutable_cards()->Add(cards.begin(), cards.end());
    return action;
}

}  // namespace

void NetworkMsgSender::Prepare(int seat) {
    act(DouDiZhu::enumLogicMsgClientPrepare, seat, DouDiZhu::DouDiZhuClientPrepare());
}

// The bid is a number here; the other two games send a yes or no under the same code name.
void NetworkMsgSender::LandScore_DouDiZhu(int seat, int times) {
    act(DouDiZhu::enumLogicMsgClientLandScore, seat,
        with(&DouDiZhu::DouDiZhuClientLandScore::set_times, times));
}

void NetworkMsgSender::PlayCard_DouDiZhu(int seat, const std::vector<int>& cards) {
    act(DouDiZhu::enumLogicMsgClientPlayCard, seat, withCards<DouDiZhu::DouDiZhuClientPlayCard>(cards));
}

// Passing is a message of its own, not a play with an empty list of cards.
void NetworkMsgSender::PassCard_DouDiZhu(int seat) {
    act(DouDiZhu::enumLogicMsgClientPassCard, seat, DouDiZhu::DouDiZhuClientPassCard());
}

void NetworkMsgSender::IsTrusteeship(int seat, bool start) {
    // A seat of -1 sends nothing. Only this method and IsTrusteeshipHLDDZ look for it; the other
    // actions send whatever seat they are given.
    if (seat == -1) return;
    act(DouDiZhu::enumLogicMsgClientTrusteeship, seat,
        with(&DouDiZhu::DouDiZhuClientTrusteeship::set_starttrusteeship, start));
}

// From here on the ZavaRuDouDiZhu and LaiZiDouDiZhu methods mirror each other, apart from the
// namespace and the second list in PlayCard_LaiZiDouDiZhu.
void NetworkMsgSender::Prepare_ZavaRuDouDiZhu(int seat, bool visibleCard) {
    act(ZavaRuDouDiZhu::enumLogicMsgClientPrepare, seat,
        with(&ZavaRuDouDiZhu::ZavaRuDouDiZhuClientPrepare::set_visiblecard, visibleCard));
}

void NetworkMsgSender::LandScore_ZavaRuDouDiZhu(int seat, bool land) {
    act(ZavaRuDouDiZhu::enumLogicMsgClientLandScore, seat,
        with(&ZavaRuDouDiZhu::ZavaRuDouDiZhuClientLandScore::set_land, land));
}

void NetworkMsgSender::QiangDiZhu_ZavaRuDouDiZhu(int seat, bool qiang) {
    act(ZavaRuDouDiZhu::enumLogicMsgClientQiangDiZhu, seat,
        with(&ZavaRuDouDiZhu::ZavaRuDouDiZhuClientQiangDiZhu::set_qiang, qiang));
}

void NetworkMsgSender::Double_ZavaRuDouDiZhu(int seat, bool doubled) {
    // The setter ends in an underscore because the field is called double, a C++ keyword, and
    // protobuf renames such accessors.
    act(ZavaRuDouDiZhu::enumLogicMsgClientDouble, seat,
        with(&ZavaRuDouDiZhu::ZavaRuDouDiZhuClientDouble::set_double_, doubled));
}

void NetworkMsgSender::SetVisibleCard_ZavaRuDouDiZhu(int seat, int cardCount) {
    act(ZavaRuDouDiZhu::enumLogicMsgClientSetVisibleCard, seat,
        with(&ZavaRuDouDiZhu::ZavaRuDouDiZhuClientSetVisibleCard::set_cardcount, cardCount));
}

void NetworkMsgSender::PlayCard_ZavaRuDouDiZhu(int seat, const std::vector<int>& cards) {
    act(ZavaRuDouDiZhu::enumLogicMsgClientPlayCard, seat,
        withCards<ZavaRuDouDiZhu::ZavaRuDouDiZhuClientPlayCard>(cards));
}

void NetworkMsgSender::PassCard_ZavaRuDouDiZhu(int seat) {
    act(ZavaRuDouDiZhu::enumLogicMsgClientPassCard, seat, ZavaRuDouDiZhu::ZavaRuDouDiZhuClientPassCard());
}

// Does the same as IsTrusteeship, but with the code and message of ZavaRuDouDiZhu; the two can't
// stand in for each other.
void NetworkMsgSender::IsTrusteeshipHLDDZ(int seat, bool start) {
    if (seat == -1) return;
    act(ZavaRuDouDiZhu::enumLogicMsgClientTrusteeship, seat,
        with(&ZavaRuDouDiZhu::ZavaRuDouDiZhuClientTrusteeship::set_starttrusteeship, start));
}

void NetworkMsgSender::Prepare_LaiZiDouDiZhu(int seat, bool visibleCard) {
    act(LaiZiDouDiZhu::enumLogicMsgClientPrepare, seat,
        with(&LaiZiDouDiZhu::LaiZiDouDiZhuClientPrepare::set_visiblecard, visibleCard));
}

void NetworkMsgSender::LandScore_LaiZiDouDiZhu(int seat, bool land) {
    act(LaiZiDouDiZhu::enumLogicMsgClientLandScore, seat,
        with(&LaiZiDouDiZhu::LaiZiDouDiZhuClientLandScore::set_land, land));
}

void NetworkMsgSender::QiangDiZhu_LaiZiDouDiZhu(int seat, bool qiang) {
    act(LaiZiDouDiZhu::enumLogicMsgClientQiangDiZhu, seat,
        with(&LaiZiDouDiZhu::LaiZiDouDiZhuClientQiangDiZhu::set_qiang, qiang));
}

void NetworkMsgSender::Double_LaiZiDouDiZhu(int seat, bool doubled) {
    act(LaiZiDouDiZhu::enumLogicMsgClientDouble, seat,
        with(&LaiZiDouDiZhu::LaiZiDouDiZhuClientDouble::set_double_, doubled));
}

void NetworkMsgSender::SetVisibleCard_LaiZiDouDiZhu(int seat, int cardCount) {
    act(LaiZiDouDiZhu::enumLogicMsgClientSetVisibleCard, seat,
        with(&LaiZiDouDiZhu::LaiZiDouDiZhuClientSetVisibleCard::set_cardcount, cardCount));
}

void NetworkMsgSender::PlayCard_LaiZiDouDiZhu(int seat, const std::vector<int>& cards,
                                              const std::vector<int>& changeCards) {
    // Not const, since the second list is still to be added. The two lists are filled
    // independently, and their lengths are not compared here.
    auto play = withCards<LaiZiDouDiZhu::LaiZiDouDiZhuClientPlayCard>(cards);
    play.mutable_changecards()->Add(changeCards.begin(), changeCards.end());
    act(LaiZiDouDiZhu::enumLogicMsgClientPlayCard, seat, play);
}

void NetworkMsgSender::PassCard_LaiZiDouDiZhu(int seat) {
    act(LaiZiDouDiZhu::enumLogicMsgClientPassCard, seat, LaiZiDouDiZhu::LaiZiDouDiZhuClientPassCard());
}
