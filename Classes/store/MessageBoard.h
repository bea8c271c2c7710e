#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// The m_nType of messages that stand apart as important.
inline constexpr int IMPORTANT_MESSAGE = 0x10000;

// A notice of the game server to all players.
struct SSysNoticeMsg {
    int m_nType = 0;
    int m_nState = 0;  // when it arrived: 1 read before, 2 new
    std::string m_strTitle;
    std::string m_strSummary;
    std::string m_strContent;
    std::string m_strTimeAdded;
    std::string m_strForcePopTime;
    std::uint64_t m_ullNoticeID = 0;
    bool popsUp = false;  // over the lobby, as soon as nothing else does

    std::uint64_t id() const { return m_ullNoticeID; }
    const std::string& date() const { return m_strTimeAdded; }
};

// An event with prizes that players can take part in.
struct SActivityMsg {
    int m_nType = 0;
    int m_nState = 0;  // 3 under way, 4 over
    std::string m_strTitle;
    std::string m_strSummary;
    std::string m_strContent;
    std::string m_strExpiredTime;
    std::string m_strPicUrl;
    std::int64_t m_nActivityID = 0;
    bool popsUp = false;  // as soon as its picture is here, too

    std::uint64_t id() const { return static_cast<std::uint64_t>(m_nActivityID); }
    const std::string& date() const { return m_strExpiredTime; }
};

// The messages of one kind, in the order of their dates, and which of them the
// player has read. The read marks outlive the program.
template <class Message>
class MessageBoard {
public:
    explicit MessageBoard(std::string_view settingsKey) : settingsKey_(settingsKey) {}

    std::vector<Message> normal;
    std::vector<Message> important;
    int size() const { return static_cast<int>(normal.size() + important.size()); }

    // Files a message in its list, in place of one with the same id; an important one
    // will pop up. A full list lets go of the oldest ones.
    void add(const Message& message);
    void remove(std::uint64_t id);
    bool has(std::uint64_t id) const;
    // For a list that is told anew. The read marks stay, and what has popped up doesn't again.
    void clear();
    // For the next player, to whom none has popped up yet.
    void forgetPlayer() {
        clear();
        poppedUp_.clear();
    }

    void markRead(std::uint64_t id);
    bool isRead(std::uint64_t id) const;
    bool isAllRead() const;
    void loadMarks();
    // Forgets the marks of messages that are gone.
    void tidyMarks();

private:
    void saveMarks() const;

    std::string settingsKey_;
    std::vector<std::uint64_t> read_;
    std::set<std::uint64_t> poppedUp_;  // before the list was cleared
};

extern template class MessageBoard<SSysNoticeMsg>;
extern template class MessageBoard<SActivityMsg>;
