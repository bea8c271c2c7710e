// Rooms and tables. The hands that are played there are the referees' matter.

#include "Tables.h"

#include <algorithm>
#include <utility>

#include "BiddingReferee.h"
#include "ClientGameServer/DouDiZhu.pb.h"
#include "GameType.h"
#include "RobbingReferee.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

namespace {

constexpr double secondsToSitDown = 3;  // a new table forgets the events that came before it stood
constexpr double secondsToKick = 2;     // the foot is on its way
// The computer players wear faces 2 to 7. Faces are compared modulo 6 in company(), so 1 and 7
// would count as the same one.
constexpr int firstFace = 2, faces = 6;

// ---- Rooms ----------------------------------------------------------------

DouDiZhu::DouDiZhuEnterGameResponse roomList(const Tables& tables) {
    DouDiZhu::DouDiZhuEnterGameResponse list;
    for (const Room& room : tables.rooms) {
        auto& cell = *list.add_supportedbasescores();
        cell.set_basescore(room.baseScore);
        cell.set_minscoreplay(room.leastChips);
        cell.set_scorelimitwinlose(room.cap);
        cell.set_usercount(room.players);
        cell.set_available(room.isOpen);
        cell.set_fortest(room.isForTest);
    }
    return list;
}

// The room list travels as serialized bytes inside the general answer, beside the game type that
// was asked for.
void showRooms(GamePeer& server, const GameServerEnterGameRequest& request) {
    GameServerEnterGameResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_gametype(request.gametype());
    answer.set_serialized(roomList(server.book<Tables>()).SerializeAsString());
    server.tell(answerTo(ENTER_GAME), answer);
}

// Without a base score: the dearest room that he can pay, or else the cheapest.
const Room* roomFor(const Tables& tables, const Account& player, const GameServerQuickStartRequest& request) {
    // The last room that suits wins, so the rooms have to stand from cheap to dear. A player with
    // 4500 chips passes the rooms for 200, 1000 and 4000 and gets the third.
    const Room* found = nullptr;
    for (const Room& room : tables.rooms) {
        // The test for an empty `found` lets the first open room through even for a player who
        // can't pay it, so that objectionTo() can tell him his chips are too low instead of that
        // there is no room.
        const bool suits = request.has_basescore() ? std::cmp_equal(room.baseScore, request.basescore())
                                                   : !found || player.chips >= room.leastChips;
        if (room.isOpen && suits) found = &room;
    }
    return found;
}

// The missing room has to be ruled out first, since the later checks read it. Both limits are
// inclusive: with a least of 200, a player with 200 chips may sit down and one with 199 may not.
std::optional<int> objectionTo(const Account& player, int game, const Room* room) {
    if (!room || !(hasRooms(game) || isTournament(game))) return enumQuickStartFailReason1;
    if (player.chips < room->leastChips) return enumQuickStartFailReasonScoreTooLow;
    if (player.chips > room->mostChips) return enumQuickStartFailReasonScoreTooHigh;
    return std::nullopt;
}

// ---- The table ------------------------------------------------------------

// The computer players bring enough chips, and a face that nobody else has there.
std::array<Account*, 3> company(GamePeer& server, const Room& room, int playerSeat) {
    // The player starts in the last place, so that the final swap can bring him to his seat, which
    // must be 0 to 2. For seat 0 the order becomes player, 2002, 2001.
    std::array seated{server.account(2001), server.account(2002), &server.player()};
    // A computer player's chips are raised to the room's least where needed and never lowered. The
    // player's own face stays as it is; the others give way.
    for (Account* computer : {seated[0], seated[1]}) {
        computer->chips = std::max(computer->chips, room.leastChips);
        const auto looksAlike = [&](const Account* other) {
            return other != computer && (other->face - computer->face) % faces == 0;
        };
        // The next face after 7 is 2 again: 2 + (7 - 2 + 1) % 6. Two others can block at most two
        // of the six faces, so the loop ends.
        while (std::ranges::any_of(seated, looksAlike))
            computer->face = firstFace + (computer->face - firstFace + 1) % faces;
    }
    std::swap(seated.back(), seated[playerSeat]);
    return seated;
}

// After a hand he may move on. Any other seat he has to give back.
void openTable(GamePeer& server, int game, const Room& room) {
    // A table whose hand is over gives up its seat here, while `number` still means the old table.
    // One that is left in the middle of a hand stays among the seats until leaveTable() is called
    // for it.
    Tables& tables = server.book<Tables>();
    if (tables.referee && tables.referee->isOver()) tables.seats.erase(tables.number);
    const Manners& manners = tables.manners;
    const auto accounts = company(server, room, manners.playerSeat);
    const Referee::Seating seating{server, game, room, accounts, tables.next, manners};
    if (game == GAME_DOUDIZHU || game == GAME_TOURNAMENT_DOUDIZHU) {
        tables.referee = std::make_shared<BiddingReferee>(seating);
    } else {
        tables.referee = std::make_shared<RobbingReferee>(seating);
    }
    // Every new table gets a number of its own, the first being 1. This lets leaveTable() tell the
    // current table from an earlier one.
    tables.seats.insert(++tables.number);
    tables.hurries = 0;
    // The deal comes last, when the book already holds the new referee, its number and a fresh
    // count of hurries.
    tables.referee->dealIn(manners.isHasty ? 0 : secondsToSitDown);
}

// Needs a referee in the book, as it reads the seating through it without a check.
TableInfo tableInfo(const Tables& tables) {
    const Referee::Seating& seating = tables.referee->seating();
    TableInfo table;
    table.set_gametype(static_cast<EnumGameType>(seating.game));
    table.set_tableid(tables.number);
    table.set_seatcount(3);
    table.set_serialized(tables.referee->tableRules());
    for (int seat = 0; seat < 3; ++seat) {
        auto& seated = *table.add_tableuserinfo();
        seated.set_seatid(seat);
        seated.set_takeinscore(seating.accounts[seat]->chips);
        *seated.mutable_basicinfo() = seating.accounts[seat]->basicInfo();
    }
    return table;
}

// Serves a quick start, another one and a change of table alike; they differ in the command of the
// answer. A refusal leaves the book untouched, so he keeps the table he had.
void seatPlayer(GamePeer& server, const GameServerQuickStartRequest& request, int answerCommand) {
    // This is a reference to the same book that openTable() changes, so the table info below
    // describes the new table.
    const Tables& tables = server.book<Tables>();
    const Room* room = roomFor(tables, server.player(), request);
    const auto objection = objectionTo(server.player(), request.gametype(), room);
    GameServerQuickStartResponse answer;
    answer.set_result(objection ? enumResultFailure : enumResultSuccess);
    if (objection) {
        answer.set_failreason(*objection);
    } else {
        openTable(server, request.gametype(), *room);
        *answer.mutable_tableinfo() = tableInfo(tables);
        answer.set_minscore(room->leastChips);
        answer.set_basescore(static_cast<std::uint64_t>(room->baseScore));
    }
    server.tell(answerCommand, answer);
}

// Asks for the same game and base score again, so his chips are checked anew: if he has fallen
// below the room's least, he is refused.
void changeTable(GamePeer& server) {
    GameServerQuickStartRequest same;  // of no game, and so refused, when he sits nowhere
    if (const auto& referee = server.book<Tables>().referee) {
        same.set_gametype(static_cast<EnumGameType>(referee->seating().game));
        same.set_basescore(static_cast<std::uint64_t>(referee->seating().room.baseScore));
    }
    seatPlayer(server, same, answerTo(CHANGE_TABLE));
}

// Just echoes the request. The book of seats changes in leaveTable().
void leaveSeat(GamePeer& server, const GameServerLeaveSeatRequest& request) {
    GameServerLeaveSeatResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_userid(request.userid());
    answer.set_tableid(request.tableid());
    answer.set_seatid(request.seatid());
    server.tell(answerTo(LEAVE_SEAT), answer);
}

// A hand that he leaves doesn't count.
void leaveTable(GamePeer& server, int table) {
    constexpr int forLackOfChips = 1;
    Tables& tables = server.book<Tables>();
    // Erasing a number that isn't there does nothing, so leaving the same table twice is harmless
    // to the book.
    tables.seats.erase(table);
    // The referee is taken out of the book but held until the end of this function, because the
    // room's least is still needed for the reason. If he leaves an earlier table, the current one
    // stays.
    const auto referee = table == tables.number ? std::exchange(tables.referee, nullptr) : nullptr;
    GameServerLeaveTableResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_userid(server.player().id);
    answer.set_tableid(table);
    if (referee && server.player().chips < referee->seating().room.leastChips)
        answer.set_reason(forLackOfChips);
    server.tell(answerTo(LEAVE_TABLE), answer);
}

// ---- Manners --------------------------------------------------------------

void kickPlayerOut(GamePeer& server) {
    // Needs a referee in the book; hearChat() checks that before it calls.
    const auto& referee = server.book<Tables>().referee;
    KickUserFromTableResponse kick;
    kick.set_result(enumResultSuccess);
    kick.set_gametype(static_cast<EnumGameType>(referee->seating().game));
    kick.set_tableid(server.book<Tables>().number);
    kick.set_useridkick(server.account(2001)->id);
    kick.set_useridkicked(server.player().id);
    server.tell(answerTo(TRY_KICK_USER), kick);
    // The weak pointer doesn't keep the table alive: once its referee is gone, because he left or
    // changed in these two seconds, there is nobody to kick. The message is copied, since the
    // local one is gone by then.
    server.later(secondsToKick, [&server, kick, table = std::weak_ptr(referee)] {
        if (table.expired()) return;
        // He hears of the kick before he gets the answer about leaving.
        server.tell(answerTo(KICK_USER), kick);
        leaveTable(server, kick.tableid());
    });
}

// What one says comes back to all, oneself included. The computer players let
// themselves be hurried once.
void hearChat(GamePeer& server, const GameServerTableChat& line) {
    server.tell(TABLE_CHAT, line);
    Tables& tables = server.book<Tables>();
    const bool isHurrying = line.chattype() == enumChatTypePhrase && line.msg() == "4";
    // The count comes last in the condition, so other lines, or hurrying without a table, don't
    // add to it. It must equal 2 exactly: a third hurry starts no second kick.
    if (tables.referee && isHurrying && ++tables.hurries == 2) kickPlayerOut(server);
}

// ---- Coming back ----------------------------------------------------------

void greet(GamePeer& server, LoginResponse& answer) {
    // Adds the rooms to the login answer, the same list for each of the three games, and decides
    // whether a hand is still waiting for him.
    Tables& tables = server.book<Tables>();
    const auto rooms = roomList(tables);
    for (const int game : {GAME_DOUDIZHU, GAME_ZAVARU, GAME_LAIZI}) {
        auto& config = *answer.add_roomconfig();
        config.set_gametype(game);
        for (const auto& room : rooms.supportedbasescores()) config.add_serialized(room.SerializeAsString());
    }
    auto& referee = tables.referee;
    tables.seats.clear();
    // A table survives a new login if its hand is running and this very account sits there. The
    // accounts are compared by address, so another player who logs in doesn't inherit the hand.
    if (!referee || !referee->isRunning() ||
        std::ranges::count(referee->seating().accounts, &server.player()) == 0) {
        referee = nullptr;
        return;
    }
    tables.seats.insert(tables.number);
    // He counts as away from the login until returnToHand() clears this.
    referee->isPlayerAway = true;
    answer.set_offline2online(true);
}

// It may have ended since he was told of it.
void returnToHand(GamePeer& server) {
    // An answer goes out in either case. Without table info and scene it tells the client that
    // there is nothing to return to, and the book then forgets the table and all seats.
    Tables& tables = server.book<Tables>();
    ClientGameServerOffline2OnlineResponse answer;
    answer.set_userid(server.player().id);
    if (tables.referee && tables.referee->isRunning()) {
        tables.referee->isPlayerAway = false;
        *answer.mutable_tableinfo() = tableInfo(tables);
        answer.set_offline2onlinegamescene(tables.referee->scene());
    } else {
        tables.referee = nullptr;
        tables.seats.clear();
    }
    server.tell(answerTo(RETURN_TO_GAME), answer);
}

}  // namespace

// Ties the functions above to their commands. The handlers keep a reference to the server and look
// up the book at each call, so they see the table of that moment.
void serveTables(GamePeer& server) {
    server.atLogin.push_back([&server](LoginResponse& answer) { greet(server, answer); });
    server.on(ENTER_GAME, showRooms);
    server.on<GameServerQuickStartRequest>(
        QUICK_START, [&server](const auto& request) { seatPlayer(server, request, answerTo(QUICK_START)); });
    // This answer goes out under the request's own command, not under answerTo() as with the
    // others.
    server.on<GameServerQuickStartRequest>(QUICK_START_AGAIN, [&server](const auto& request) {
        seatPlayer(server, request, QUICK_START_AGAIN);
    });
    server.on(CHANGE_TABLE, [&server] { changeTable(server); });
    server.on(RETURN_TO_GAME, [&server] { returnToHand(server); });
    server.on(LEAVE_SEAT, leaveSeat);
    server.on<GameServerLeaveTableRequest>(
        LEAVE_TABLE, [&server](const auto& request) { leaveTable(server, request.tableid()); });
    // Actions that arrive while he sits at no table are dropped.
    server.on<GameServerLogicData>(GAME_LOGIC, [&server](const auto& action) {
        if (const auto& referee = server.book<Tables>().referee) referee->hear(action);
    });
    server.on(TABLE_CHAT, hearChat);
}
