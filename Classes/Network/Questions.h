#pragma once

#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <vector>

// Something that the game server was asked.
struct Question {
    int answer = 0;       // the command that its answer carries
    std::string request;  // its body, which tells what it was about
    // In seconds: how long the game has listened in vain, and how long the player waits.
    double silence = 0, patience = std::numeric_limits<double>::infinity();
    bool isWanted = true;        // until the player has left, or wants to be somewhere else
    std::function<void()> send;  // what waits for the next login has this until then

    // Whether the player still waits for it.
    bool isAwaited() const;
};

// What was asked on this connection and has not been answered yet. Answers to one kind
// of question come in the order of asking, so each belongs to the oldest that is left.
// The sender writes them down, and doesn't ask the same again while its answer may still
// come; the receiver takes them out.
class Questions {
public:
    static Questions& shared();

    void add(Question question);
    std::optional<Question> take(int answer);

    bool isAwaited(int answer) const;
    // The player waits anew for what he has asked before; false when that isn't on its way.
    bool repeat(const Question& question);
    // Such an answer is missing for so long that the connection must be dead.
    bool isOverdue(int answer);

    // The rooms and seats that the player has asked for will come, but he doesn't want
    // them any more.
    void giveUpPlaces();
    // He has left: none of this is for the next one.
    void giveUp();
    // Tells the player of each answer that he has waited for in vain, and posts
    // NOTIFICATION_NOT_ANSWERED with its command. The answer may still come.
    void tellSilence();
    // The connection has ended: nothing that was sent will be answered any more.
    void clear();
    // After a login, or a return to the hand that was left: sends what the player still
    // waits for, and forgets the rest.
    void sendUnsent();

private:
    std::vector<Question> list_;
    double listenedAt_ = 0;
};

// The one list, for short.
inline Questions& questions() { return Questions::shared(); }
