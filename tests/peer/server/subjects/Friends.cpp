// Friends, private lines, gifts of chips and the loudspeaker.

#include "Friends.h"

#include <algorithm>
#include <utility>

#include "Subjects.h"

using namespace GameServer;
using namespace command;

namespace {

// Keeps friendships, friend requests, private lines and chip gifts between accounts, and spends
// the player's loudspeakers. Requests from the client pass through partner, which ties them to the
// current player, and then reach the same functions that tests call to act as somebody else. The
// shared state is the Circle in each account's book. News goes out at once if its receiver is
// logged in; requests and lines for others stay in the Circle until asked for. Computer players
// react through delayed calls.
constexpr std::size_t mostFriends = 200;
constexpr int friendsInOneAnswer = 50;
constexpr std::int64_t leastGift = 20'000, largestGift = 20'000'000;
constexpr double computerThinks = 1;  // seconds

EnumResult resultOf(bool isGranted) { return isGranted ? enumResultSuccess : enumResultFailure; }

bool isHere(GamePeer& server, const Account& account) {
    // Being the server's current player isn't enough: until the first login is counted, he gets no
    // news and lines are kept for him.
    return &account == &server.player() && account.logins > 0;
}

// Whom the player means; null for nobody, for himself, and when he speaks under another's id.
Account* partner(GamePeer& server, std::uint64_t own, std::uint64_t other) {
    return own == server.player().id && other != own ? server.account(other) : nullptr;
}

// False when there was no such request, or one of them has no room.
bool accept(Account& accepting, Account& asking) {
    // The request is removed before the room is checked, so a refusal for lack of room uses it up
    // too and he must be asked again.
    if (std::erase(accepting.book<Circle>().requests, asking.id) == 0) return false;
    // Both sides are checked before either book changes, so a friendship is never entered on one
    // side alone. With 199 friends one more is accepted, with 200 none.
    if (accepting.book<Circle>().friends.size() >= mostFriends) return false;
    if (asking.book<Circle>().friends.size() >= mostFriends) return false;
    makeFriends(accepting, asking);
    return true;
}

void acceptAsComputer(GamePeer& server, Account& computer, Account& asking) {
    // This runs a second after the request, when somebody else may be the player. The friendship
    // is made first and stands even if the asker isn't here to be told.
    if (!accept(computer, asking) || !isHere(server, asking)) return;
    AcceptFriendRequest news;
    news.set_useridaccept(computer.id);
    news.set_useridaccepted(asking.id);
    *news.mutable_userinfoaccept() = computer.basicInfo();
    server.tell(ACCEPT_FRIEND, news);
}

// ---- The player's requests -------------------------------------------------

void searchUser(GamePeer& server, const GameServerSearchUserRequest& request) {
    const Account* found = server.account(request.userid());
    GameServerSearchUserResponse answer;
    answer.set_result(resultOf(found));
    if (found) *answer.mutable_basicuserinfo() = found->basicInfo();
    server.tell(answerTo(SEARCH_USER), answer);
}

void listFriends(GamePeer& server, const GetFriendListRequest& request) {
    GetFriendListResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_userid(server.player().id);
    answer.set_sessionid(request.sessionid());
    for (const std::uint64_t id : server.player().book<Circle>().friends) {
        // A full answer is sent just before the next friend is added, so 120 friends go out as 50,
        // 50 and 20, and exactly 50 as one answer. Clearing the list keeps the user and session
        // ids for the next part.
        if (answer.userinfos_size() == friendsInOneAnswer) {
            server.tell(answerTo(FRIEND_LIST), answer);
            answer.clear_userinfos();
        }
        *answer.add_userinfos() = server.account(id)->basicInfo();
    }
    // The end mark is set on the last answer alone. An empty list still gets one answer, so the
    // client isn't left waiting.
    answer.set_end(true);
    server.tell(answerTo(FRIEND_LIST), answer);
}

void addFriend(GamePeer& server, const AddFriendRequest& request) {
    // A request that names nobody suitable is dropped without an answer.
    if (Account* asked = partner(server, request.useridadd(), request.useridadded())) {
        askAsFriend(server, server.player(), *asked);
    }
}

void acceptFriend(GamePeer& server, const AcceptFriendRequest& request) {
    Account* asking = partner(server, request.useridaccept(), request.useridaccepted());
    AcceptFriendResponse answer;
    // The pointer is tested first, since accept takes a reference. Accepting happens while the
    // answer is being filled in.
    answer.set_result(resultOf(asking && accept(server.player(), *asking)));
    answer.set_useridaccept(request.useridaccept());
    answer.set_useridaccepted(request.useridaccepted());
    // The asker's info is sent even when accepting failed, as long as he was found.
    if (asking) *answer.mutable_userinfoaccepted() = asking->basicInfo();
    server.tell(ACCEPT_FRIEND_ANSWER, answer);
}

void rejectFriend(GamePeer& server, const RejectFriendRequest& request) {
    if (const Account* asking = partner(server, request.useridreject(), request.useridrejected())) {
        // Nobody is told of a rejection, and rejecting a request that isn't there changes nothing.
        std::erase(server.player().book<Circle>().requests, asking->id);
    }
}

void removeFriend(GamePeer& server, const RemoveFriendRequest& request) {
    Account* removed = partner(server, request.useridremove(), request.useridremoved());
    // This must be read before the friendship ends, for the result below depends on it.
    const bool isFriend = removed && server.player().book<Circle>().friends.contains(removed->id);
    if (isFriend) endFriendship(server, server.player(), *removed);
    RemoveFriendResponse answer;
    answer.set_result(resultOf(isFriend));
    answer.set_useridremoved(request.useridremoved());
    server.tell(answerTo(REMOVE_FRIEND), answer);
}

void listRequests(GamePeer& server, const GetAddFriendRequestListRequest&) {
    GetAddFriendRequestListResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_userid(server.player().id);
    for (const std::uint64_t id : server.player().book<Circle>().requests) {
        *answer.add_userinfos() = server.account(id)->basicInfo();
    }
    answer.set_end(true);
    server.tell(answerTo(FRIEND_REQUESTS), answer);
}

void passLineOn(GamePeer& server, const SingleChatMsg& line) {
    if (Account* to = partner(server, line.useridfrom(), line.useridto())) {
        writeLine(server, server.player(), *to, line.msg());
    }
}

void handOverLines(GamePeer& server, const GetOfflineMsgRequest& request) {
    GetOfflineMsgResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_userid(server.player().id);
    answer.set_sessionid(request.sessionid());
    // The exchange empties the stored lines while the loop walks over the old ones, so each line
    // is handed over once and a second request finds none.
    for (const auto& line : std::exchange(server.player().book<Circle>().lines, {}))
        *answer.add_msgs() = line;
    answer.set_end(true);
    server.tell(answerTo(OFFLINE_MESSAGES), answer);
}

void giveChips(GamePeer& server, const GameServerPresentScoreRequest& request) {
    Account* to = partner(server, request.useridfrom(), request.useridto());
    const std::int64_t chips = request.score();
    // The upper limit is the smaller of the largest gift and what the player has: with 15 million
    // chips he can give 15 million, with 10,000 nothing, as that is below the least gift.
    const bool isGiven = to && chips >= leastGift && chips <= std::min(largestGift, server.player().chips);
    if (isGiven) {
        server.player().chips -= chips;
        to->chips += chips;
    }
    GameServerPresentScoreResponse answer;
    answer.set_result(resultOf(isGiven));
    answer.set_useridfrom(request.useridfrom());
    answer.set_useridto(request.useridto());
    // Both fields carry the amount asked for, not the balances, and a refusal repeats it too.
    answer.set_scorefrom(chips);
    answer.set_scoreto(chips);
    server.tell(answerTo(PRESENT_SCORE), answer);
}

// What one says comes back to all, oneself included.
void broadcast(GamePeer& server, const GameServerSetBroadcast& line) {
    // Without a loudspeaker the line is dropped silently; otherwise one is used up per line.
    if (server.player().speakers <= 0) return;
    --server.player().speakers;
    server.tell(LOUDSPEAKER, line);
}

}  // namespace

// ---- What any player does --------------------------------------------------

void makeFriends(Account& one, Account& other) {
    // The books are sets, so repeating this does no harm. It doesn't check the room or clear
    // requests; accept does both before calling it.
    one.book<Circle>().friends.insert(other.id);
    other.book<Circle>().friends.insert(one.id);
}

void askAsFriend(GamePeer& server, Account& asking, Account& asked) {
    Circle& circle = asked.book<Circle>();
    if (circle.friends.contains(asking.id)) return;
    // The request is recorded before a computer's reply is scheduled, because accept grants
    // nothing without it. Asking again adds no second entry, but the one asked is told again.
    if (std::ranges::count(circle.requests, asking.id) == 0) circle.requests.push_back(asking.id);
    if (asked.isComputer) {
        // The lambda holds references, so both accounts must outlive the delay.
        server.later(computerThinks, [&server, &asked, &asking] { acceptAsComputer(server, asked, asking); });
    } else if (isHere(server, asked)) {
        AddFriendRequest news;
        news.set_useridadd(asking.id);
        news.set_useridadded(asked.id);
        *news.mutable_userinfoadd() = asking.basicInfo();
        server.tell(ADD_FRIEND, news);
    }
}

void writeLine(GamePeer& server, Account& from, Account& to, const std::string& text) {
    SingleChatMsg line;
    line.set_useridfrom(from.id);
    line.set_useridto(to.id);
    line.set_msg(text);
    if (to.isComputer) {
        if (from.isComputer) return;  // they would never stop
        // The reply calls this function with the roles swapped. Its receiver is then no computer,
        // so it is told or stored and the exchange ends there.
        server.later(computerThinks,
                     [&server, &from, &to] { writeLine(server, to, from, "好啊，来一局！"); });
    } else if (isHere(server, to)) {
        server.tell(CHAT_MESSAGE, line);
    } else {
        to.book<Circle>().lines.push_back(line);
    }
}

void endFriendship(GamePeer& server, Account& leaving, Account& left) {
    leaving.book<Circle>().friends.erase(left.id);
    left.book<Circle>().friends.erase(leaving.id);
    // Only the one who was left hears of it here. When the player himself leaves, removeFriend
    // answers him instead.
    if (!isHere(server, left)) return;
    RemoveFriendBC news;
    news.set_useridremove(leaving.id);
    news.set_useridremoved(left.id);
    server.tell(REMOVE_FRIEND_BC, news);
}

void serveFriends(GamePeer& server) {
    server.on(SEARCH_USER, searchUser);
    server.on(FRIEND_LIST, listFriends);
    server.on(ADD_FRIEND, addFriend);
    server.on(ACCEPT_FRIEND, acceptFriend);
    server.on(REJECT_FRIEND, rejectFriend);
    server.on(REMOVE_FRIEND, removeFriend);
    server.on(FRIEND_REQUESTS, listRequests);
    server.on(CHAT_MESSAGE, passLineOn);
    server.on(OFFLINE_MESSAGES, handOverLines);
    server.on(PRESENT_SCORE, giveChips);
    server.on(LOUDSPEAKER, broadcast);
}
