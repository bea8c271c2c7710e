#pragma once

#include "FittedLabel.h"

// How many chips lie in the table's pool. A tap tells what they are for.
class RewardPoolButton : public engine::Node {
public:
    static RewardPoolButton* create();
    bool init() override;

private:
    void UpdateJiangChiNo();
    static void onClickJiangChi();

    engine::Ref<FittedLabel> amount_;
};
