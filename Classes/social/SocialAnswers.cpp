/*
 * Registers handlers that carry the server's messages into the friend store and the inbox. Live
 * news and the answers to requests end in the same helpers, so a friend won or lost is treated
 * alike whoever began it. Answers whose result is tested change no store when they report a
 * failure. Apart from these rows, a watch on logins empties the stores when another account comes
 * in.
 */
#include "SocialAnswers.h"

#include <utility>

#include "Answers.h"
#include "CMsgManager.h"
#include "FriendsManager.h"

using namespace answers;
using namespace GameServer;

namespace {

// ---- Friends ---------------------------------------------------------------

void friendsHaveChanged() {
    // Sorted before the news goes out, so that those who listen find the list in order.
    friends().sort_my_friends();
    post(NOTIFICATION_MY_FRIENDS_UPDATED);
}

void winFriend(const BasicUserInfo& user) {
    friends().add_friend(user);
    friendsHaveChanged();
}

void loseFriend(std::uint64_t user) {
    friends().remove_friend(user);
    friendsHaveChanged();
}

void takeFoundUser(const GameServerSearchUserResponse& answer) {
    if (answer.result() == enumResultSuccess) friends().takeFound(answer.basicuserinfo());
    // Posted after a failed search too, so a screen that waits for the result hears of the end.
    post(NOTIFICATION_USER_SEARCH_RESULT_UPDATED);
}

void addFriendRows(NetworkMsgReceiver& receiver) {
    using namespace command;
    // The list goes to the store as it came: this row neither tests a result nor posts a
    // notification.
    receiver.handle<GetFriendListResponse>(answerTo(FRIEND_LIST),
                                           [](const auto& part) { friends().takeList(part); });
    receiver.handle<GameServerSearchUserResponse>(answerTo(SEARCH_USER), takeFoundUser);
    // Each change comes in two forms: the other player made it, or the player himself.
    receiver.handle<AcceptFriendRequest>(ACCEPT_FRIEND, [](const auto& news) {
        // Protobuf gives an empty user for a member that isn't set; without this test a friend
        // with id 0 would be added.
        if (news.has_userinfoaccept()) winFriend(news.userinfoaccept());
    });
    receiver.handle<AcceptFriendResponse>(ACCEPT_FRIEND_ANSWER, [](const auto& answer) {
        if (answer.result() == enumResultSuccess && answer.has_userinfoaccepted()) {
            winFriend(answer.userinfoaccepted());
        }
    });
    // The broadcast is acted on as it stands, while the answer below has to report success first.
    receiver.handle<RemoveFriendBC>(REMOVE_FRIEND_BC,
                                    [](const auto& news) { loseFriend(news.useridremove()); });
    receiver.handle<RemoveFriendResponse>(answerTo(REMOVE_FRIEND), [](const auto& answer) {
        if (answer.result() == enumResultSuccess) loseFriend(answer.useridremoved());
    });
    // The lambda returns the name as a copy, which it must, as the user it is read from ends with
    // the call. If the store fills nothing in, the name is empty.
    receiver.friendName = [](std::uint64_t id) {
        BasicUserInfo user;
        friends().get_my_friend_by_uid(user, id);
        return user.usernick();
    };
}

// ---- Requests and lines ----------------------------------------------------

void takeWaitingRequests(const GetAddFriendRequestListResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    for (const BasicUserInfo& user : answer.userinfos()) {
        // Builds the same kind of request that a live one brings, with the asker as the one who
        // adds and this player as the one added, so the inbox can treat both alike.
        SSystemMessage message;
        message.request.set_useridadd(user.userid());
        message.request.set_useridadded(me().m_uUserID);
        *message.request.mutable_userinfoadd() = user;
        inbox().AddSystemMessage(message);
    }
}

void takeWaitingLines(const GetOfflineMsgResponse& answer) {
    if (answer.result() != enumResultSuccess) return;
    for (const SingleChatMsg& line : answer.msgs()) inbox().onReceiveFriendMessage(line);
}

void addMessageRows(NetworkMsgReceiver& receiver) {
    using namespace command;
    receiver.handle<AddFriendRequest>(ADD_FRIEND, [](const auto& request) {
        if (request.has_userinfoadd()) inbox().AddSystemMessage({SSystemMessage::friendRequest, request});
    });
    receiver.handle<GetAddFriendRequestListResponse>(answerTo(FRIEND_REQUESTS), takeWaitingRequests);
    receiver.handle<SingleChatMsg>(CHAT_MESSAGE,
                                   [](const auto& line) { inbox().onReceiveFriendMessage(line); });
    receiver.handle<GetOfflineMsgResponse>(answerTo(OFFLINE_MESSAGES), takeWaitingLines);
}

// Sees to it that an account finds nothing of the one before it.
class AccountWatch : public engine::Object {
public:
    bool init() {
        listen<LoginResponse>(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE, [this](const auto& answer) {
            // The id is read from me(), not from the answer, so me() has to hold the new account
            // before this notification is handled.
            if (answer.result() == 0) loggedIn(me().m_uUserID);
        });
        return true;
    }

private:
    void loggedIn(std::uint64_t user) {
        // The new owner is stored in either case. If 7 logs in, then 7 again after a lost line,
        // the second login returns here and the conversations stay; a login of 8 then clears
        // everything.
        if (std::exchange(owner_, user) == user) return;
        friends().forgetAll();
        inbox().forgetAll();
        store().m_strXiaolabaInput.clear();
    }

    // 0 until the first login, which therefore clears the stores as well.
    std::uint64_t owner_ = 0;
};

}  // namespace

void addSocialAnswers(NetworkMsgReceiver& receiver) {
    addFriendRows(receiver);
    addMessageRows(receiver);
    // The static reference keeps the watch alive until the program ends, and a second call makes
    // no second one.
    static const engine::Ref<AccountWatch> watch = engine::make<AccountWatch>();
}
