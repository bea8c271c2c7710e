#pragma once

#include <functional>

#include "FittedLabel.h"
#include "ModalLayer.h"
#include "TournamentRooms.h"

// A page over the room list with a room's prizes and rules, and one button.
// The hall's title bar stays within reach.
class CompetitionPage : public ModalLayer {
public:
    bool init(const tournament::Room& room, const std::string& buttonTitle, std::function<void()> pressed);
    bool SignUpForTouch(engine::Point world) const { return isInPanel(world); }
    bool ccTouchBegan(const engine::Touch& touch) override;

protected:
    void press();

private:
    void addRewards(const tournament::Room& room);
    void addRules(const tournament::Room& room);

    std::function<void()> pressed_;
    tournament::ClickGuard guard_;
};

class CompetitionSignUp : public CompetitionPage {
public:
    static CompetitionSignUp* create(const tournament::Room& room, std::function<void()> signUp);
};

// After the sign-up: how many of the players are there.
class CompetitionWaitingStart : public CompetitionPage {
public:
    static CompetitionWaitingStart* create(const tournament::Room& room, std::function<void()> leave);
    bool init(const tournament::Room& room, std::function<void()> leave);

    void UpdateWaitingPersonNum();
    void OnExitTournament() { press(); }

private:
    int needed_ = 0;
    engine::Ref<FittedLabel> count_;  // null for a closed room
};
