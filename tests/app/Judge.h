#pragma once

#include <deque>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "Game.h"
#include "engine/Object.h"

// Holds what the player wishes for, is told and sees against the server's books. One
// wish is paid once, and by the way chosen last. A refusal is told, but not as the
// answer to another wish. And once nothing is under way, both sides know the same purse
// and the same seat. It throws at the first thing that doesn't fit.
class Judge {
public:
    explicit Judge(Game& game) : game_(game) {}

    void watch();     // in every frame, and before he acts
    void lookAway();  // after a while in which he has seen nothing
    void compareBooks();

private:
    using Seen = engine::Weak<engine::Node>;
    struct Question {
        int answer;   // its command
        Seen screen;  // on top when it was asked
        double askedAt;
    };
    struct Refusal {
        Seen screen, tip;  // when it came
        int answer;
        bool isOfAnother;  // since he has asked for the same again
        double tellBy;
    };

    void takeQuestions();
    void takeReplies();
    void watchRefusals();
    void watchPayments();

    Game& game_;
    Seen lastTop_;  // in the frame before
    std::size_t questionsSeen_ = 0, repliesSeen_ = 0;
    std::deque<Question> questions_;
    std::vector<Refusal> refusals_;
    std::map<std::pair<const Account*, std::string>, std::size_t> ordersSettled_;  // by buyer and product
};
