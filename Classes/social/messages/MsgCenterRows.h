#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/TableView.h"

struct SSystemMessage;
namespace GameServer {
class SingleChatMsg;
}

// The rows of the message centre's three lists. Each is built for one entry and
// never filled again: a button that is being pressed while its list changes can't
// come to mean somebody else.

// A conversation, or the system messages: face, name and what is unread.
class UserListTableViewCell : public engine::TableCell {
public:
    static constexpr engine::Size size{250, 88};

    static UserListTableViewCell* create(std::uint64_t user, std::function<void()> remove);
    bool init(std::uint64_t user, std::function<void()> remove);

    std::uint64_t user() const { return user_; }

private:
    void addPlayer(std::function<void()> remove);

    std::uint64_t user_ = 0;
};

// A line of a conversation, behind the id of its writer.
class MsgListTableViewCell : public engine::TableCell {
public:
    static constexpr float height = 72;

    static MsgListTableViewCell* create(const GameServer::SingleChatMsg& line, float width);
    bool init(const GameServer::SingleChatMsg& line, float width);

    const std::string& text() const { return text_; }

private:
    std::string text_;
};

// A friend request with its two answers.
class SysMsgListTableViewCell : public engine::TableCell {
public:
    static constexpr float height = 196;
    using Answer = std::function<void(bool accept)>;

    static SysMsgListTableViewCell* create(const SSystemMessage& message, float width, Answer answer);
    bool init(const SSystemMessage& message, float width, Answer answer);
};
