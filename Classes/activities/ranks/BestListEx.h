#pragma once

#include <string_view>
#include <vector>

#include "AwaitedAnswer.h"
#include "ChipsBestListLayerEX.h"
#include "Commands.h"
#include "engine/ScrollView.h"
#include "mycellex.h"

namespace GameServer {
class GetRankRewardResponse;
}

// The leaderboards: a strip of their names that the arrows move round and round,
// and below it the page of the one in the middle. It asks the server for all of
// them once, and shows no page before the answer.
class BestListEx : public engine::Layer, public engine::ScrollViewDelegate {
public:
    static BestListEx* create();
    bool init() override;

    // The next board, and the one before.
    void myScrollViewLeft();
    void myScrollViewRight();
    void closeLayer();

    // Whether a text will do as a nickname; if not, the player is told why.
    static bool IsContainOk(std::string_view text);

    void keyBackClicked() override { closeLayer(); }
    void scrollViewDidScroll(engine::ScrollView* strip) override;

private:
    void addButtons();
    void myScrollViewInit();
    void moveStrip(float way);
    void onCurrentitem(int board);
    void onCreateChild();
    void rank_get_update();
    void requestReward(int board);
    void onRankAwardUpdated(const GameServer::GetRankRewardResponse& answer);
    void onHelp();

    int board_ = 0;
    AwaitedAnswer boards_{*this, command::RANKS}, reward_{*this, command::RANK_REWARD};

    engine::Ref<engine::ScrollView> strip_;
    float stripGoal_ = 0;  // the offset that it is moving to
    std::vector<engine::Ref<mycellex>> cells_;
    engine::Ref<engine::Node> spinner_;
    engine::Ref<ChipsBestListLayerEX> page_;
};
