#pragma once

#include "engine/Node.h"

class GamePlayLayer;

// What happens around a table besides the hand: chips that the pool or the
// server gives away, and messages of the loudspeaker, each as a banner.
class TableNews : public engine::Node {
public:
    static TableNews* create(GamePlayLayer* table);
    bool init(GamePlayLayer* table);

    void InitShowMsg();  // those of the loudspeaker that wait now

private:
    void observeRewards();
    void countDownReward();

    engine::Weak<GamePlayLayer> table_;
};
