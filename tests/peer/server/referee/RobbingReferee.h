#pragma once

#include <deque>

#include "Referee.h"

// ZavaRu and the wild-card game. The first who calls would be landlord. Those who
// haven't refused to call may rob him of it, and if one does, he may rob it back.
// Then everybody may double, the landlord first. Each rob and each double makes
// the multiplier twice as high; who shows his cards raises it by more the fewer
// of them he has seen.
class RobbingReferee : public Referee {
public:
    explicit RobbingReferee(Seating seating);

    std::string tableRules() const override;
    std::string scene() const override;

private:
    void tellReady() override;
    void begin(int firstSeat) override;
    bool take(const GameServer::GameServerLogicData& action) override;
    void decide(bool isComputer) override;

    bool show(int seat, int cardsSeen);
    void tellShownCards(int seat);
    void answer(bool yes);
    void call(bool yes);
    void rob(bool yes);
    void openDoubling();
    void doubleStake(bool yes);
    void askNext(Phase phase, int seat, bool yes);
    void turnBottomUp();

    template <class Scene>
    Scene sceneAs() const;

    using Answers = std::array<int, 3>;  // 1 yes, 0 no, -1 while a seat hasn't spoken
    Answers calls_{}, robs_{}, doubles_{};
    std::array<bool, 3> shows_{};
    std::deque<int> toAsk_;
    int caller_ = nobody, claimant_ = nobody;
    bool startsShown_ = false;  // the player has asked for it; holds until a deal is played
};
