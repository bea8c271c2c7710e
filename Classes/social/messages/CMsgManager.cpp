/*
 * Files private lines by player and friend requests in a list, and tells listeners by
 * notifications what comes in and how the unread counts move. A received line is added first, then
 * counted, then announced, so that listeners find it in the store. Each conversation has its own
 * unread count beside the running total unread_, and whoever changes one must move the other;
 * requests are counted by the length of their list.
 */
#include "CMsgManager.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "CDataManager.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using engine::post;

CMsgManager& CMsgManager::SharedMsgManager() {
    static CMsgManager manager;
    return manager;
}

// ---- Conversations ---------------------------------------------------------

FriendConversation& CMsgManager::conversationWith(std::uint64_t user) {
    // operator[] makes the conversation when there is none, which is how addEmptyMessageWithFriend
    // gets an empty one.
    FriendConversation& conversation = conversations_[user];
    conversation.friendId = user;
    return conversation;
}

void CMsgManager::sendMessage(const std::string& text, std::uint64_t user) {
    GameServer::SingleChatMsg line;
    line.set_useridfrom(myId());
    line.set_useridto(user);
    line.set_msg(text);
    sender().SingleChatMsg(line.useridfrom(), user, text);
    addMessage(line, user, false);
}

void CMsgManager::onReceiveFriendMessage(const GameServer::SingleChatMsg& message) {
    const std::uint64_t from = message.useridfrom();
    if (from == 0 || from == SYSTEM_USER_ID) return;  // such a conversation could never be opened
    addMessage(message, from, true);
    // The same test as in addMessage, which leaves the total alone; if the two differed, the badge
    // would drift from the conversations.
    if (from != current_) increaseFriendMessageUnreadCount(1);
    post(NOTIFICATION_RECV_FRIEND_MSG, ReceivedChatNotice{from, message});
}

void CMsgManager::addMessage(const GameServer::SingleChatMsg& message, std::uint64_t user, bool received) {
    FriendConversation& conversation = conversationWith(user);
    if (received && user != current_) ++conversation.unread;
    conversation.messages.push_back(message);
}

void CMsgManager::addEmptyMessageWithFriend(std::uint64_t user) { conversationWith(user); }

void CMsgManager::removeConversationWithFriend(std::uint64_t user) {
    // extract takes the entry out but keeps it alive in removed, so its unread lines can still
    // leave the total.
    if (const auto removed = conversations_.extract(user)) {
        decreaseFriendMessageUnreadCount(removed.mapped().unread);
    }
}

// ---- Unread lines ----------------------------------------------------------

int CMsgManager::GetOneFriendMessageUnreadCount(std::uint64_t user) const {
    const auto found = conversations_.find(user);
    return found == conversations_.end() ? 0 : found->second.unread;
}

void CMsgManager::updateFriendMessageUnreadCount(int count, std::uint64_t user) {
    const auto found = conversations_.find(user);
    if (found == conversations_.end()) return;
    // Moves the total by the difference: from 3 unread to 0, exchange gives back 3 and the total
    // changes by -3.
    increaseFriendMessageUnreadCount(count - std::exchange(found->second.unread, count));
}

void CMsgManager::increaseFriendMessageUnreadCount(int count) {
    unread_ += count;
    post(NOTIFICATION_UNREAD_MSG_COUNT_CHANGED);
}

// ---- System messages -------------------------------------------------------

void CMsgManager::AddSystemMessage(const SSystemMessage& message) {
    if (SSystemMessage* held = GetSameSystemMessage(message)) {
        held->request = message.request;
        return;
    }
    // A list doesn't move its elements, so pointers to other held messages outlast this.
    systemMessages_.push_front(message);
    post(NOTIFICATION_UNREAD_MSG_COUNT_CHANGED);
    post(NOTIFICATION_RECV_SYSTEM_MSG);
}

SSystemMessage* CMsgManager::GetSameSystemMessage(const SSystemMessage& message) {
    if (message.kind != SSystemMessage::friendRequest) return nullptr;
    const auto found = std::ranges::find(systemMessages_, message.request.useridadd(),
                                         [](const auto& held) { return held.request.useridadd(); });
    return found == systemMessages_.end() ? nullptr : &*found;
}

SSystemMessage* CMsgManager::GetSystemMessage(int index) {
    if (index < 0 || index >= std::ssize(systemMessages_)) return nullptr;
    return &*std::next(systemMessages_.begin(), index);
}

bool CMsgManager::holds(const SSystemMessage* message) const {
    // Compares addresses and reads nothing through the pointer, so that one whose message is gone
    // can be asked about.
    return std::ranges::any_of(systemMessages_, [message](const auto& held) { return &held == message; });
}

void CMsgManager::RemoveSystemMessage(const SSystemMessage* held) {
    if (systemMessages_.remove_if([held](const auto& each) { return &each == held; }) > 0) {
        post(NOTIFICATION_UNREAD_MSG_COUNT_CHANGED);
    }
}

// The fresh object also puts the current and the latest conversation back to SYSTEM_USER_ID.
void CMsgManager::forgetAll() {
    *this = {};
    post(NOTIFICATION_UNREAD_MSG_COUNT_CHANGED);
}
