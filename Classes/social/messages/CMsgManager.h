#pragma once

#include <cstdint>
#include <list>
#include <map>
#include <string>
#include <vector>

#include "ClientGameServer/clientgameserver.pb.h"

// Stands for the system messages among the conversations. Nobody writes to it.
inline constexpr std::uint64_t SYSTEM_USER_ID = 10000;

// All that the player and one other player have written to each other.
struct FriendConversation {
    int unread = 0;
    std::uint64_t friendId = 0;
    std::vector<GameServer::SingleChatMsg> messages;  // oldest first
};

// Something that waits for the player's answer; it counts as unread until then.
struct SSystemMessage {
    static constexpr int friendRequest = 1;

    int kind = friendRequest;
    GameServer::AddFriendRequest request;
};

// What NOTIFICATION_RECV_FRIEND_MSG carries.
struct ReceivedChatNotice {
    std::uint64_t sender = 0;
    GameServer::SingleChatMsg message;
};

// Private conversations and friend requests, and how many of them are unread.
// They live in memory only; the server tells after each login what came meanwhile.
// A change of the counts posts NOTIFICATION_UNREAD_MSG_COUNT_CHANGED.
class CMsgManager {
public:
    static CMsgManager& SharedMsgManager();

    // Lines and requests together, as the badges show it.
    int unreadCount() const { return unread_ + GetUnReadSystemMessageCount(); }

    // ---- Conversations -----------------------------------------------------

    // The line is filed at once; the server doesn't confirm it.
    void sendMessage(const std::string& text, std::uint64_t user);
    void onReceiveFriendMessage(const GameServer::SingleChatMsg& message);
    // Files a line, and leaves the total of unread ones alone.
    void addMessage(const GameServer::SingleChatMsg& message, std::uint64_t user, bool received);
    void addEmptyMessageWithFriend(std::uint64_t user);
    void removeConversationWithFriend(std::uint64_t user);

    const std::map<std::uint64_t, FriendConversation>& getFriendConversations() const {
        return conversations_;
    }
    int GetFriendConversationCount() const { return static_cast<int>(conversations_.size()); }
    bool conversationsContainFriend(std::uint64_t user) const { return conversations_.contains(user); }

    // The one on the screen, whose lines are read as they come.
    void setCurrentConversationUId(std::uint64_t user) { current_ = user; }
    std::uint64_t getCurrentConversationUid() const { return current_; }
    // The one that the message centre opens with.
    void setLatestConversationUId(std::uint64_t user) { latest_ = user; }
    std::uint64_t getLatestConversationUid() const { return latest_ == 0 ? SYSTEM_USER_ID : latest_; }

    // ---- Unread lines ------------------------------------------------------

    int GetOneFriendMessageUnreadCount(std::uint64_t user) const;
    // Sets one conversation's count; the total follows.
    void updateFriendMessageUnreadCount(int count, std::uint64_t user);

    int getFriendMessageUnreadCount() const { return unread_; }
    void setFriendMessageUnreadCount(int count) { unread_ = count; }  // tells nobody
    void increaseFriendMessageUnreadCount(int count);
    void decreaseFriendMessageUnreadCount(int count) { increaseFriendMessageUnreadCount(-count); }

    // ---- System messages, newest first -------------------------------------

    // A second request of the same player quietly takes the place of his first.
    void AddSystemMessage(const SSystemMessage& message);
    // These two give the held message, valid until it is removed; or null.
    SSystemMessage* GetSameSystemMessage(const SSystemMessage& message);
    SSystemMessage* GetSystemMessage(int index);
    bool holds(const SSystemMessage* message) const;
    void RemoveSystemMessage(const SSystemMessage* held);
    int GetUnReadSystemMessageCount() const { return static_cast<int>(systemMessages_.size()); }

    // Another account has logged in.
    void forgetAll();

private:
    FriendConversation& conversationWith(std::uint64_t user);

    std::uint64_t latest_ = SYSTEM_USER_ID, current_ = SYSTEM_USER_ID;
    int unread_ = 0;
    std::map<std::uint64_t, FriendConversation> conversations_;
    std::list<SSystemMessage> systemMessages_;
};

// The one store of conversations, for short.
inline CMsgManager& inbox() { return CMsgManager::SharedMsgManager(); }
