#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "ClientGameServer/clientgameserver.pb.h"

// The player's friends, and whom his last search has found. Screens ask through
// it and read it again on NOTIFICATION_MY_FRIENDS_UPDATED and
// NOTIFICATION_USER_SEARCH_RESULT_UPDATED; only the server's answers change it.
class FriendsManager {
public:
    using User = GameServer::BasicUserInfo;

    static FriendsManager& sharedFriendsManager();

    // ---- Asking the server -------------------------------------------------

    // Fetches the list, unless the held one is fresh or on its way: then the
    // screens are told at once.
    void request_my_friends();
    void add_user_as_friend(std::uint64_t user);
    void remove_friendship(std::uint64_t user);
    void search_user(std::uint64_t user);  // forgets the last results

    // ---- Reading; false leaves "out" as it is ------------------------------

    int get_my_friends_count() const { return static_cast<int>(friends_.size()); }
    bool get_my_friend(User& out, int position) const;  // in the order of their ids
    bool get_my_friend_by_uid(User& out, std::uint64_t user) const;
    bool isFriend(std::uint64_t user) const { return friends_.contains(user); }

    int get_user_search_result_count() const { return static_cast<int>(found_.size()); }
    bool get_user_search_result(User& out, int position) const;

    // ---- What the answers do -----------------------------------------------

    // A list comes in parts; the screens hear of it after the last one.
    void takeList(const GameServer::GetFriendListResponse& part);

    // Whom a search has found, unless the player has looked for somebody else since.
    void takeFound(const User& user);

    // The positions follow these three only at the next sort_my_friends().
    void add_friend(const User& user);  // one who is there keeps his record
    void remove_friend(std::uint64_t user) { friends_.erase(user); }
    void clear_my_friends() { friends_.clear(); }
    void sort_my_friends();

    void add_user_search_result(const User& user) { found_.push_back(user); }
    void clear_user_search_result() { found_.clear(); }

    // Another account has logged in.
    void forgetAll();

private:
    enum class List { Asked, Arriving, Whole };

    std::map<std::uint64_t, User> friends_;
    std::vector<std::uint64_t> order_;
    std::vector<User> found_;
    std::uint64_t wanted_ = 0;  // by the latest search
    List list_ = List::Asked;
    std::int64_t askedAt_ = 0;    // seconds since 1970
    std::uint32_t sequence_ = 0;  // tells the latest request's answer from older ones
};

// The one friend store, for short.
inline FriendsManager& friends() { return FriendsManager::sharedFriendsManager(); }
