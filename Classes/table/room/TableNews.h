#pragma once

#include "engine/Node.h"

class GamePlayLayer;

// What happens around a table besides the hand: chips that the pool or the
// server gives away, and messages of the loudspeaker, each as a banner.
class TableNews : public engine::Node {
public:
    static TableNews* create(GamePlayLayer* table);
    bool init(GamePlayLayer* table);

private:
    void observeRewards();
    void countDownReward();
    void Time2ShowMsg();

    engine::Weak<GamePlayLayer> table_;
};
