#include "GamePeer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>

#include "ClientGameServer/LaiZiDouDiZhu.pb.h"
#include "ClientGameServer/ZavaRuDouDiZhu.pb.h"
#include "ClientLoginServer/clientloginserver.pb.h"
#include "Commands.h"
#include "GameType.h"
#include "LogicData.h"
#include "engine/Director.h"
#include "engine/Services.h"

using namespace GameServer;

// ---- Connections ----------------------------------------------------------

GamePeer::GamePeer(int port) : listener_(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    const int on = 1;
    setsockopt(listener_, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    place.sin_port = htons(static_cast<std::uint16_t>(port));
    if (bind(listener_, reinterpret_cast<const sockaddr*>(&place), sizeof place) != 0 ||
        listen(listener_, 8) != 0) {
        close(listener_);
        throw std::runtime_error("port " + std::to_string(port) + " is taken");
    }
    player.set_userid(1001);
    player.set_usernick("小明");
    player.set_usergender(enumGenderMale);
    player.set_avatarindex(2);  // the face that the lobby shows for a man
    player.set_userscore(50'000);
    player.set_coupon(12);
    player.set_userexperience(300);
    addAnswers();
    addSmallAnswers();
}

GamePeer::~GamePeer() {
    closeTable();
    close(listener_);
}

std::string GamePeer::address() const {
    sockaddr_in place{};
    socklen_t size = sizeof place;
    getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size);
    return "127.0.0.1:" + std::to_string(ntohs(place.sin_port));
}

void GamePeer::step() {
    for (int socket = 0; (socket = accept(listener_, nullptr, nullptr)) != -1;) {
        if (takesConnections) {
            wires_.emplace_back(socket);
        } else {
            close(socket);
        }
    }
    for (Wire& wire : wires_) {
        while (const auto packet = wire.next()) take(wire, *packet);
        if (!wire.isOpen() && &wire == player_) player_ = nullptr;
    }
    wires_.remove_if([](const Wire& wire) { return !wire.isOpen(); });

    while (!script_.empty() && engine::clock::now() >= nextEventAt_) {
        tellEvent(script_.front().event);
        script_.pop_front();
        if (!script_.empty()) nextEventAt_ += static_cast<double>(script_.front().delay);
    }
}

void GamePeer::take(Wire& from, const PB::Packet& packet) {
    requests_.push_back(packet.command());
    if (packet.command() == command::GET_GAME_SERVER) {
        const std::string own = address();
        PB::ClientLoginServerResponseGameServer answer;
        answer.add_gametypes(6);
        answer.add_gameserverips(own.substr(0, own.find(':')));
        answer.add_gameserverports(static_cast<std::uint32_t>(std::stoi(own.substr(own.find(':') + 1))));
        return from.send(envelope(command::answerTo(command::GET_GAME_SERVER), answer));
    }
    if (packet.command() == command::LOGIN) {
        if (player_ && player_ != &from) player_->send(envelope(command::KICKED_BY_OTHER_LOGIN));
        player_ = &from;
    }
    const auto answer = answers_.find(packet.command());
    if (answer != answers_.end() && player_ == &from) answer->second(packet.serialized());
}

void GamePeer::tell(int command, const google::protobuf::MessageLite& message) {
    if (player_) player_->send(envelope(command, message));
}

void GamePeer::tellEvent(const GameServerLogicData& event) { tell(command::GAME_LOGIC, event); }

void GamePeer::tellBytes(std::string_view bytes) {
    if (player_) player_->sendBytes(bytes);
}

void GamePeer::play(const std::vector<ScriptedEvent>& hand) {
    script_.assign(hand.begin(), hand.end());
    nextEventAt_ = engine::clock::now() + static_cast<double>(script_.empty() ? 0 : script_.front().delay);
}

void GamePeer::hangUp() {
    player_ = nullptr;
    wires_.clear();
}

// ---- The table ------------------------------------------------------------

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

void GamePeer::openTable() {
    closeTable();
    ++tableNumber_;
    CLocalDouDiZhuLogicServer::Players players{{{2001, "东方", "", 20'000}, {2002, "南宫", "", 30'000}, {}}};
    players[CLocalDouDiZhuLogicServer::playerSeat] = {player.userid(), player.usernick(), player.useravatar(),
                                                      player.userscore()};
    table_ = CLocalDouDiZhuLogicServer::create(
        players, [this](const GameServerLogicData& event) { hear(event); }, [](int, std::int64_t) {});
    if (engine::Node* scene = engine::Director::shared().scene()) scene->addChild(table_);
    dealSoon(3);
}

// Nobody presses a button for a classic hand online: it begins when all have sat
// down, and in a tournament when the last one is over.
void GamePeer::dealSoon(float seconds) {
    if (game_ != GAME_DOUDIZHU && game_ != GAME_TOURNAMENT_DOUDIZHU) return;
    table_->scheduleOnce("deal", seconds, [this] {
        constexpr int seat = CLocalDouDiZhuLogicServer::playerSeat;
        DouDiZhu::DouDiZhuClientPrepare ready;
        ready.set_seatid(seat);
        table_->OnUserAction(seat, logicData(DouDiZhu::enumLogicMsgClientPrepare, ready));
    });
}

void GamePeer::closeTable() {
    if (table_) table_->removeFromParent();
    table_ = nullptr;
    hand_ = RunningHand(CLocalDouDiZhuLogicServer::playerSeat);
    script_.clear();
}

TableInfo GamePeer::tableInfo() const {
    TableInfo table;
    table_->GetTableInfo(table);
    for (auto& seated : *table.mutable_tableuserinfo()) {
        if (seated.basicinfo().userid() == player.userid()) *seated.mutable_basicinfo() = player;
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

void GamePeer::seat(int answerCommand, const GameServerQuickStartRequest& request) {
    GameServerQuickStartResponse answer;
    answer.set_result(enumResultSuccess);
    game_ = request.gametype();
    baseScore_ = request.has_basescore() ? request.basescore() : 10;
    openTable();
    *answer.mutable_tableinfo() = tableInfo();
    answer.set_minscore(static_cast<std::int64_t>(baseScore_) * 20);
    answer.set_basescore(baseScore_);
    tell(answerCommand, answer);
}

// The player's seat hears of an event: the servers add the time he has, and
// count in the room's base score.
void GamePeer::hear(GameServerLogicData event) {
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
            player.set_userscore(player.userscore() + win);
            score.set_scoreleft(player.userscore());
        }
        stop.SerializeToString(&body);
        if (game_ == GAME_TOURNAMENT_DOUDIZHU) dealSoon(5);
    }
    hand_.hear(event);
    tellEvent(event);
}

void GamePeer::act(const GameServerLogicData& action) {
    constexpr int ready = 4;
    if (!table_) return;
    if (game_ == GAME_DOUDIZHU || game_ == GAME_TOURNAMENT_DOUDIZHU) {
        table_->OnUserAction(CLocalDouDiZhuLogicServer::playerSeat, action);
    } else if (action.cmd() == ready) {
        play(game_ == GAME_LAIZI ? wildCardHand() : robbingHand());
    }
}

// ---- Answers --------------------------------------------------------------

void GamePeer::addAnswers() {
    using namespace command;
    on<LoginRequest>(LOGIN, [this](const auto&) {
        LoginResponse answer;
        answer.set_result(0);
        *answer.mutable_basicuserinfo() = player;
        answer.set_offline2online(hand_.isRunning());
        tell(answerTo(LOGIN), answer);
    });
    on<GameServerEnterGameRequest>(ENTER_GAME, [this](const auto& request) {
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
        tell(answerTo(ENTER_GAME), answer);
    });
    on<GameServerQuickStartRequest>(QUICK_START,
                                    [this](const auto& request) { seat(answerTo(QUICK_START), request); });
    on<GameServerQuickStartRequest>(QUICK_START_AGAIN,
                                    [this](const auto& request) { seat(QUICK_START_AGAIN, request); });
    answers_[CHANGE_TABLE] = [this](const std::string&) {
        GameServerQuickStartRequest same;
        same.set_gametype(static_cast<EnumGameType>(game_));
        same.set_basescore(baseScore_);
        seat(answerTo(CHANGE_TABLE), same);
    };
    on<GameServerLogicData>(GAME_LOGIC, [this](const auto& action) { act(action); });
    answers_[RETURN_TO_GAME] = [this](const std::string&) {
        if (!hand_.isRunning()) return;
        ClientGameServerOffline2OnlineResponse answer;
        answer.set_userid(player.userid());
        answer.set_gametype(game_);
        *answer.mutable_tableinfo() = tableInfo();
        hand_.scene().SerializeToString(answer.mutable_offline2onlinegamescene());
        tell(answerTo(RETURN_TO_GAME), answer);
    };
    on<GameServerLeaveSeatRequest>(LEAVE_SEAT, [this](const auto& request) {
        GameServerLeaveSeatResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_userid(request.userid());
        answer.set_tableid(request.tableid());
        answer.set_seatid(request.seatid());
        tell(answerTo(LEAVE_SEAT), answer);
    });
    on<GameServerLeaveTableRequest>(LEAVE_TABLE, [this](const auto& request) {
        closeTable();
        GameServerLeaveTableResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_userid(request.userid());
        answer.set_tableid(request.tableid());
        tell(answerTo(LEAVE_TABLE), answer);
    });
}

void GamePeer::addSmallAnswers() {
    using namespace command;
    on<GameServerQueryUserInfoRequest>(QUERY_USER, [this](const auto& request) {
        GameServerQueryUserInfoResponse answer;
        answer.set_result(enumResultSuccess);
        auto& info = *answer.mutable_basicuserinfo();
        if (request.userid() == player.userid()) {
            info = player;
        } else {
            info.set_userid(request.userid());
            info.set_usernick(request.userid() == 2001 ? "东方" : "南宫");
            info.set_userscore(20'000);
        }
        answer.mutable_detailuserinfo()->set_wincount(7);
        answer.mutable_detailuserinfo()->set_lostcount(5);
        answer.mutable_detailuserinfo()->set_speakercount(3);
        tell(answerTo(QUERY_USER), answer);
    });
    on<GameServerModifyUserInfoRequest>(MODIFY_USER, [this](const auto& request) {
        GameServerModifyUserInfoResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_userid(request.userid());
        *answer.mutable_kv() = request.kv();
        tell(answerTo(MODIFY_USER), answer);
    });
    // What one says comes back to all, oneself included.
    on<GameServerTableChat>(TABLE_CHAT, [this](const auto& line) { tell(TABLE_CHAT, line); });
    on<GameServerSetBroadcast>(LOUDSPEAKER, [this](const auto& line) { tell(LOUDSPEAKER, line); });
    on<QueryUserBaggageInfoRequest>(BAGGAGE, [this](const auto& request) {
        QueryUserBaggageInfoResponse answer;
        answer.set_result(0);
        auto& backpack = *answer.mutable_baggageinfo();
        backpack.set_userid(request.userid());
        backpack.set_couponcount(player.coupon());
        backpack.set_signcardcount(2);
        backpack.set_cofferchips(3000);
        tell(answerTo(BAGGAGE), answer);
    });
    on<QuerySignInStatusRequest>(SIGN_IN_STATUS, [this](const auto& request) {
        QuerySignInStatusResponse answer;
        answer.set_result(0);
        auto& status = *answer.mutable_signinstatus();
        status.set_userid(request.userid());
        status.set_signinrecord(0b101);
        status.set_rewardavailablestatus(0);
        status.set_additionalsignintimes(0);
        status.set_maxadditionalsignintimes(3);
        status.set_currentyear(2026);
        status.set_currentmonth(5);
        status.set_currentday(4);
        answer.set_signcardcount(2);
        tell(answerTo(SIGN_IN_STATUS), answer);
    });
}
