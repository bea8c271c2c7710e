/*
 * Keeps the friends and the search results, and stands between the screens and the server.
 * Requests go out through the sender, answers come in through takeList() and takeFound(), and a
 * notification tells the screens to read again. Records lie in a map by id, while positions come
 * from a separate order that sort_my_friends() rebuilds.
 */
#include "FriendsManager.h"

#include "CDataManager.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

namespace {

// Seconds until the list is asked for again: when it has come, and when not.
constexpr std::int64_t freshFor = 1800, patience = 10;

}  // namespace

FriendsManager& FriendsManager::sharedFriendsManager() {
    static FriendsManager manager;
    return manager;
}

void FriendsManager::request_my_friends() {
    const std::int64_t now = engine::clock::wallTime();
    // For a list asked for at second 1000 and complete, the held one serves up to 2800; if it
    // isn't complete, a new request is allowed from 1011.
    if (now - askedAt_ <= (list_ == List::Whole ? freshFor : patience)) {
        return engine::post(NOTIFICATION_MY_FRIENDS_UPDATED);
    }
    list_ = List::Asked;
    askedAt_ = now;
    // A new number for each request makes takeList() pass over the parts that answer an older one.
    sender().GetFriendList(myId(), ++sequence_);
}

void FriendsManager::add_user_as_friend(std::uint64_t user) { sender().AddFriend(myId(), user, ""); }

void FriendsManager::remove_friendship(std::uint64_t user) { sender().RemoveFriend(myId(), user); }

void FriendsManager::search_user(std::uint64_t user) {
    clear_user_search_result();
    wanted_ = user;
    sender().SearchUser(user);
}

bool FriendsManager::get_my_friend(User& out, int position) const {
    if (position < 0 || position >= std::ssize(order_)) return false;
    // An id removed since the last sort still has its position; the lookup then fails and the
    // answer is false.
    return get_my_friend_by_uid(out, order_[static_cast<std::size_t>(position)]);
}

bool FriendsManager::get_my_friend_by_uid(User& out, std::uint64_t user) const {
    const auto found = friends_.find(user);
    if (found == friends_.end()) return false;
    out = found->second;
    return true;
}

bool FriendsManager::get_user_search_result(User& out, int position) const {
    if (position < 0 || position >= std::ssize(found_)) return false;
    out = found_[static_cast<std::size_t>(position)];
    return true;
}

// An answer that can't be used is told too, so that a waiting screen stops waiting.
void FriendsManager::takeList(const GameServer::GetFriendListResponse& part) {
    if (part.result() == GameServer::enumResultSuccess && part.userid() == myId() &&
        part.sessionid() == sequence_) {
        // The old list has stayed until now, in case that no answer would come.
        if (list_ == List::Asked) {
            // Happens at the first part only. The later ones find the state Arriving and add to
            // what is there.
            clear_my_friends();
            list_ = List::Arriving;
        }
        for (const User& user : part.userinfos()) add_friend(user);
        if (!part.end()) return;
        list_ = List::Whole;
        sort_my_friends();
    }
    engine::post(NOTIFICATION_MY_FRIENDS_UPDATED);
}

void FriendsManager::takeFound(const User& user) {
    // A second answer for the same player is dropped, so he isn't listed twice.
    if (user.userid() == wanted_ && found_.empty()) add_user_search_result(user);
}

void FriendsManager::add_friend(const User& user) { friends_.emplace(user.userid(), user); }

void FriendsManager::sort_my_friends() {
    order_.clear();
    // The map is sorted by id, so friends 30, 7 and 12 get the positions 7, 12, 30.
    for (const auto& [id, user] : friends_) order_.push_back(id);
}

void FriendsManager::forgetAll() {
    clear_my_friends();
    sort_my_friends();
    clear_user_search_result();
    wanted_ = 0;
    // Makes the list older than both limits, so the next request goes out whatever state list_ is
    // in.
    askedAt_ = 0;
}
