#pragma once

#include "FittedLabel.h"

// The reward for staying at a table: shows how long it takes yet, then what it
// is, and a tap claims it. TableNews counts the seconds and tells of the answer.
class OnlineRewardButton : public engine::Node {
public:
    static OnlineRewardButton* create();
    bool init() override;

private:
    void onOnlineRewardUpdate();
    static void onShowOnlineReward();

    engine::Ref<FittedLabel> state_;
};
