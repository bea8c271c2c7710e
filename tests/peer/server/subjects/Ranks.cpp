// The leaderboards: the game server's six, and the older lists of the web service.

#include <json/json.h>

#include <array>
#include <chrono>
#include <string>
#include <vector>

#include "GamePeer.h"
#include "Leaderboards.h"
#include "Rewards.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;
namespace chrono = std::chrono;

namespace {

// Makes up leaderboards by rule rather than storing them, and tells them in two shapes. Whichever
// way they are asked for, rowsOf builds the rows, with the player put in at his place from the
// Leaderboards book; boardOf turns them into game messages and listOf into JSON. What changes is
// the player's RankRewards book: payReward moves a board from waiting to claimed, and the status
// in the boards and the count at login are read from there.
constexpr int boards = 6, boardsWithPeriods = 3;
constexpr int paidBoard = 2, wonChipsBoard = 3, chipsBoard = 4;
// What the first place has, for boards 1 to 6.
constexpr std::int64_t bestValues[boards] = {486, 3280, 12'860'000, 98'650'000, 2'457'600, 52'800};

constexpr std::array names = {"东方不败",   "南宫小雪", "王炸在手", "江南牌王", "春天来了",
                              "顺子连连",   "老李头",   "一把好牌", "茶馆常客", "小桥流水",
                              "不抢白不抢", "北方的狼", "月亮姐姐"};
constexpr std::uint64_t firstMadeUpId = 3000;

constexpr Prize rewards[] = {{enumItemTypeMatchTicket, 3}, {enumItemTypeCoupon, 50},
                             {enumItemTypeChips, 20'000},  {enumItemTypeSignCard, 1},
                             {enumItemTypeKingFrame, 2},   {enumItemTypeWealthFrame, 2}};

// Falls with the place, which counts from 1. Board 1 starts at 486 * 8 / 8 = 486, then comes 486 *
// 8 / 9 = 432; place 7 gets 277, rounded down.
std::int64_t valueAt(int board, int place) { return bestValues[board - 1] * 8 / (7 + place); }

std::vector<RankItem> rowsOf(GamePeer& server, int board, int ownPlace) {
    std::vector<RankItem> rows(server.book<Leaderboards>().rows);
    int place = 0;
    for (RankItem& row : rows) {
        // The place is raised first, so the top row is 1. An own place beyond the rows matches
        // none, and the player is then missing from the list.
        const bool isOwn = ++place == ownPlace;
        row.set_userid(isOwn ? server.player().id : firstMadeUpId + place);
        // Each board starts three names further on, so that they don't all show the same leader.
        // With 13 names and 20 rows the names come round again, but the made-up ids don't.
        row.set_nick(isOwn ? server.player().nickname : names[(place + 3 * board) % names.size()]);
        row.set_value(valueAt(board, place));
    }
    return rows;
}

// ---- The game server -------------------------------------------------------

void fill(Date& to, chrono::year_month_day date) {
    to.set_year(int{date.year()});
    to.set_month(static_cast<int>(unsigned{date.month()}));
    to.set_day(static_cast<int>(unsigned{date.day()}));
}

void addRewards(auto& message) {
    for (const Prize& prize : rewards) {
        ItemPair& item = *message.add_rewarditem();
        item.set_itemtype(prize.type);
        item.set_itemcount(prize.count);
    }
}

int rewardStatus(Account& player, int board) {
    const auto& book = player.book<RankRewards>();
    return book.waiting.contains(board) ? 1 : book.claimed.contains(board) ? 2 : 0;
}

// A period is a week from Monday on.
RankInfo boardOf(GamePeer& server, int board, int weeksAgo) {
    const auto& house = server.book<Leaderboards>();
    const int place = weeksAgo ? house.ownLastPlace : house.ownPlace;
    RankInfo info;
    info.set_type(board);
    info.set_session(weeksAgo);
    info.set_ranklimit(house.rows);
    info.set_selfranking(place);
    info.set_selfvalue(valueAt(board, place));
    for (const RankItem& row : rowsOf(server, board, place)) *info.add_rankitem() = row;
    // Boards 4 to 6 have no period, so they get no dates, status or rewards.
    if (board > boardsWithPeriods) return info;

    const chrono::sys_days today = server.book<Today>().date();
    // Days of the week are subtracted modulo 7, so Sunday is six days after Monday and not one
    // before. From Wednesday 15 November 2023 this goes back two days to the 13th; a week ago
    // gives the 6th.
    const auto monday = today - (chrono::weekday(today) - chrono::Monday) - chrono::weeks(weeksAgo);
    fill(*info.mutable_begindate(), monday);
    fill(*info.mutable_enddate(), monday + chrono::days(6));
    if (weeksAgo) info.set_rewardavailablestatus(rewardStatus(server.player(), board));
    if (place <= house.rows) addRewards(info);
    return info;
}

void tellBoards(GamePeer& server, const QueryRankInfoRequest& request) {
    QueryRankInfoResponse answer;
    answer.set_result(0);
    answer.set_userid(request.userid());
    for (int board = 1; board <= boards; ++board) {
        *answer.add_rankinfo() = boardOf(server, board, 0);
        // Boards 1 to 3 appear twice in a row, for this week and the last, so the answer has nine
        // entries.
        if (board <= boardsWithPeriods) *answer.add_rankinfo() = boardOf(server, board, 1);
    }
    server.tell(RANKS, answer);
}

void payReward(GamePeer& server, const GetRankRewardRequest& request) {
    Account& player = server.player();
    auto& book = player.book<RankRewards>();
    // The user is compared first, so a request for somebody else takes nothing out. Erasing gives
    // 1 just once for a waiting board, and a second request is refused.
    const bool isPaid = request.userid() == player.id && book.waiting.erase(request.type());
    GetRankRewardResponse answer;
    answer.set_result(!isPaid);
    answer.set_userid(player.id);
    answer.set_type(request.type());
    if (isPaid) {
        book.claimed.insert(request.type());
        for (const Prize& prize : rewards) player.give(prize.type, prize.count);
        addRewards(answer);
        answer.set_newrewardavailablestatus(rewardStatus(player, request.type()));
        answer.set_newrewardavailablecount(static_cast<int>(book.waiting.size()));
    }
    server.tell(RANK_REWARD, answer);
}

// ---- The web service -------------------------------------------------------

Json::Value listOf(GamePeer& server, int board, const char* idName) {
    // Typed as an array, so that a list without rows is written as [] and not as null.
    Json::Value list(Json::arrayValue);
    for (const RankItem& row : rowsOf(server, board, server.book<Leaderboards>().ownLastPlace)) {
        Json::Value& entry = list.append(Json::objectValue);
        entry[idName] = std::to_string(row.userid());
        entry["nickname"] = row.nick();
        entry["value"] = std::to_string(row.value());
    }
    return list;
}

std::string answerWith(const Json::Value& data) {
    Json::Value answer;
    answer["result"] = 1;
    answer["data"] = data;
    return answer.toStyledString();
}

// Asked for with GET, the list of chips lies one level deeper.
std::string chipsList(GamePeer& server, const WebRequest& request) {
    const Json::Value list = listOf(server, chipsBoard, "id");
    Json::Value wrapped;
    wrapped["data"] = list;
    return answerWith(request.method == "POST" ? list : wrapped);
}

}  // namespace

void serveRanks(GamePeer& server) {
    server.on(RANKS, tellBoards);
    server.on(RANK_REWARD, payReward);
    // Counted at each login, so rewards fetched since the last one are left out.
    server.atLogin.push_back([&server](LoginResponse& answer) {
        answer.set_rankrewardavailablecount(
            static_cast<int>(server.player().book<RankRewards>().waiting.size()));
    });

    server.web.on("/api/rank", [&server](const WebRequest& request) { return chipsList(server, request); });
    server.web.on("/api/scorerank", [&server](const WebRequest&) {
        return answerWith(listOf(server, wonChipsBoard, "userid"));
    });
    server.web.on("/api/payrank",
                  [&server](const WebRequest&) { return answerWith(listOf(server, paidBoard, "userid")); });
}
