#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <vector>

// Something that the game server was asked.
struct Question {
    int answer = 0;       // the command that its answer carries
    std::string request;  // its body, which tells what it was about
    std::uint64_t asker = 0;
    double patientUntil = std::numeric_limits<double>::infinity();
    bool isWanted = true;  // until the player wants to be somewhere else instead

    // Whether the player still waits for it.
    bool isAwaited() const;
};

// What was asked on this connection and has not been answered yet. Answers to one kind
// of question come in the order of asking, so each belongs to the oldest that is left.
// The sender writes them down, and doesn't ask the same again while its answer is
// awaited; the receiver takes them out.
class Questions {
public:
    static Questions& shared();

    void add(const Question& question) { list_.push_back(question); }
    std::optional<Question> take(int answer);

    bool isAwaited(int answer) const;
    bool isAwaited(int answer, const std::string& request) const;

    // The rooms and seats that the player has asked for will come, but he doesn't want
    // them any more.
    void giveUpPlaces();
    // Tells the player of each answer that he has waited for in vain, and posts
    // NOTIFICATION_NOT_ANSWERED with its command. The answer may still come.
    void tellSilence();
    // The connection has ended: nothing will be answered any more.
    void clear();

private:
    std::vector<Question> list_;
    double toldUntil_ = 0;
};

// The one list, for short.
inline Questions& questions() { return Questions::shared(); }
