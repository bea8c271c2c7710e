// Rooms, tables and the hands that are played there.

#include "CLocalDouDiZhuLogicServer.h"
#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "GamePeer.h"
#include "GameType.h"
#include "LogicData.h"
#include "RunningHand.h"
#include "ScriptedHand.h"
#include "Subjects.h"
#include "engine/Director.h"

using namespace GameServer;

struct Tables {
    ~Tables() { closeTable(); }
    void serve(GamePeer& peer);
    void seat(int command, const GameServerQuickStartRequest& request);
    void openTable();
    void closeTable();
    void dealSoon(float seconds);
    TableInfo tableInfo() const;
    void hear(GameServerLogicData event);
    void act(const GameServerLogicData& action);

    GamePeer* server = nullptr;
    int game_ = 0, tableNumber_ = 0;
    std::uint64_t baseScore_ = 0;
    engine::Ref<CLocalDouDiZhuLogicServer> table_;
    RunningHand hand_{CLocalDouDiZhuLogicServer::playerSeat};
};

namespace {

// Adds what only a server knows to a message that is packed already: of two
// values for a field the later one counts.
template <class Message>
void amend(std::string& packed, auto change) {
    Message more;
    change(more);
    packed += more.SerializePartialAsString();
}

template <class Rules>
std::string robbingRules(std::uint64_t baseScore) {
    Rules rules;
    rules.set_basescore(baseScore);
    rules.set_speed(20);
    rules.set_minscoreplay(0);
    rules.set_landscoretimeout(12);
    rules.set_preparetimeout(10);
    rules.set_qiangdizhutimeout(12);
    rules.set_doubletimeout(12);
    rules.set_currenttimes(1);
    return rules.SerializeAsString();
}

}  // namespace

void Tables::openTable() {
    closeTable();
    ++tableNumber_;
    CLocalDouDiZhuLogicServer::Players players{{{2001, "东方", "", 20'000}, {2002, "南宫", "", 30'000}, {}}};
    players[CLocalDouDiZhuLogicServer::playerSeat] = {server->player().id, server->player().nickname,
                                                      server->player().portrait, server->player().chips};
    table_ = CLocalDouDiZhuLogicServer::create(
        players, [this](const GameServerLogicData& event) { hear(event); }, [](int, std::int64_t) {});
    if (engine::Node* scene = engine::Director::shared().scene()) scene->addChild(table_);
    dealSoon(3);
}

// Nobody presses a button for a classic hand online: it begins when all have sat
// down, and in a tournament when the last one is over.
void Tables::dealSoon(float seconds) {
    if (game_ != GAME_DOUDIZHU && game_ != GAME_TOURNAMENT_DOUDIZHU) return;
    table_->scheduleOnce("deal", seconds, [this] {
        constexpr int seat = CLocalDouDiZhuLogicServer::playerSeat;
        DouDiZhu::DouDiZhuClientPrepare ready;
        ready.set_seatid(seat);
        table_->OnUserAction(seat, logicData(DouDiZhu::enumLogicMsgClientPrepare, ready));
    });
}

void Tables::closeTable() {
    if (table_) table_->removeFromParent();
    table_ = nullptr;
    hand_ = RunningHand(CLocalDouDiZhuLogicServer::playerSeat);
}

TableInfo Tables::tableInfo() const {
    TableInfo table;
    table_->GetTableInfo(table);
    for (auto& seated : *table.mutable_tableuserinfo()) {
        if (seated.basicinfo().userid() == server->player().id)
            *seated.mutable_basicinfo() = server->player().basicInfo();
    }
    table.set_gametype(static_cast<EnumGameType>(game_));
    table.set_tableid(tableNumber_);
    if (game_ == GAME_DOUDIZHU || game_ == GAME_TOURNAMENT_DOUDIZHU) {
        amend<DouDiZhu::DouDiZhuTableInfo>(*table.mutable_serialized(),
                                           [this](auto& rules) { rules.set_basescore(baseScore_); });
    } else if (game_ == GAME_ZAVARU || game_ == GAME_TOURNAMENT_ZAVARU) {
        table.set_serialized(robbingRules<ZavaRuDouDiZhu::ZavaRuDouDiZhuTableInfo>(baseScore_));
    } else {
        table.set_serialized(robbingRules<LaiZiDouDiZhu::LaiZiDouDiZhuTableInfo>(baseScore_));
    }
    return table;
}

void Tables::seat(int answerCommand, const GameServerQuickStartRequest& request) {
    GameServerQuickStartResponse answer;
    answer.set_result(enumResultSuccess);
    game_ = request.gametype();
    baseScore_ = request.has_basescore() ? request.basescore() : 10;
    openTable();
    *answer.mutable_tableinfo() = tableInfo();
    answer.set_minscore(static_cast<std::int64_t>(baseScore_) * 20);
    answer.set_basescore(baseScore_);
    server->tell(answerCommand, answer);
}

// The player's seat hears of an event: the servers add the time he has, and
// count in the room's base score.
void Tables::hear(GameServerLogicData event) {
    std::string& body = *event.mutable_serialized();
    const auto setTime = [](auto& message) { message.set_lefttime(20); };
    if (event.cmd() == DouDiZhu::enumLogicMsgServerPlayCard) {
        amend<DouDiZhu::DouDiZhuServerPlayCard>(body, setTime);
    } else if (event.cmd() == DouDiZhu::enumLogicMsgServerPassCard) {
        amend<DouDiZhu::DouDiZhuServerPassCard>(body, setTime);
    } else if (event.cmd() == DouDiZhu::enumLogicMsgServerGameStart) {
        amend<DouDiZhu::DouDiZhuServerGameStart>(body, setTime);
    } else if (event.cmd() == DouDiZhu::enumLogicMsgServerGameStop) {
        auto stop = fromLogicData<DouDiZhu::DouDiZhuServerGameStop>(event).value();
        for (auto& score : *stop.mutable_gamestopscore()) {
            const std::int64_t win = score.scorewin() * static_cast<std::int64_t>(baseScore_);
            score.set_scoreleft(score.scoreleft() - score.scorewin() + win);
            score.set_scorewin(win);
            if (score.seatid() != CLocalDouDiZhuLogicServer::playerSeat) continue;
            server->player().chips += win;
            score.set_scoreleft(server->player().chips);
        }
        stop.SerializeToString(&body);
        if (game_ == GAME_TOURNAMENT_DOUDIZHU) dealSoon(5);
    }
    hand_.hear(event);
    server->tellEvent(event);
}

void Tables::act(const GameServerLogicData& action) {
    constexpr int ready = 4;
    if (!table_) return;
    if (game_ == GAME_DOUDIZHU || game_ == GAME_TOURNAMENT_DOUDIZHU) {
        table_->OnUserAction(CLocalDouDiZhuLogicServer::playerSeat, action);
    } else if (action.cmd() == ready) {
        double at = 0;
        for (const auto& [delay, event] : game_ == GAME_LAIZI ? wildCardHand() : robbingHand())
            server->later(at += static_cast<double>(delay),
                          [this, told = event] { server->tellEvent(told); });
    }
}

void Tables::serve(GamePeer& peer) {
    using namespace command;
    server = &peer;
    server->atLogin.push_back(
        [this](LoginResponse& answer) { answer.set_offline2online(hand_.isRunning()); });
    server->on<GameServerTableChat>(TABLE_CHAT, [this](const auto& line) { server->tell(TABLE_CHAT, line); });
    server->on<GameServerEnterGameRequest>(ENTER_GAME, [this](const auto& request) {
        DouDiZhu::DouDiZhuEnterGameResponse rooms;
        for (const int base : {10, 50, 200, 1000}) {
            auto& room = *rooms.add_supportedbasescores();
            room.set_basescore(base);
            room.set_minscoreplay(base * 20);
            room.set_usercount(static_cast<std::uint32_t>(3000 / base));
        }
        GameServerEnterGameResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_gametype(request.gametype());
        rooms.SerializeToString(answer.mutable_serialized());
        server->tell(answerTo(ENTER_GAME), answer);
    });
    server->on<GameServerQuickStartRequest>(
        QUICK_START, [this](const auto& request) { seat(answerTo(QUICK_START), request); });
    server->on<GameServerQuickStartRequest>(
        QUICK_START_AGAIN, [this](const auto& request) { seat(QUICK_START_AGAIN, request); });
    server->on(CHANGE_TABLE, [this] {
        GameServerQuickStartRequest same;
        same.set_gametype(static_cast<EnumGameType>(game_));
        same.set_basescore(baseScore_);
        seat(answerTo(CHANGE_TABLE), same);
    });
    server->on<GameServerLogicData>(GAME_LOGIC, [this](const auto& action) { act(action); });
    server->on(RETURN_TO_GAME, [this] {
        if (!hand_.isRunning()) return;
        ClientGameServerOffline2OnlineResponse answer;
        answer.set_userid(server->player().id);
        answer.set_gametype(game_);
        *answer.mutable_tableinfo() = tableInfo();
        hand_.scene().SerializeToString(answer.mutable_offline2onlinegamescene());
        server->tell(answerTo(RETURN_TO_GAME), answer);
    });
    server->on<GameServerLeaveSeatRequest>(LEAVE_SEAT, [this](const auto& request) {
        GameServerLeaveSeatResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_userid(request.userid());
        answer.set_tableid(request.tableid());
        answer.set_seatid(request.seatid());
        server->tell(answerTo(LEAVE_SEAT), answer);
    });
    server->on<GameServerLeaveTableRequest>(LEAVE_TABLE, [this](const auto& request) {
        closeTable();
        GameServerLeaveTableResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_userid(request.userid());
        answer.set_tableid(request.tableid());
        server->tell(answerTo(LEAVE_TABLE), answer);
    });
}

void serveTables(GamePeer& server) { server.book<Tables>().serve(server); }
