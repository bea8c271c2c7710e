#pragma once

#include <string_view>
#include <vector>

#include "ChipsBestListLayerEX.h"
#include "engine/ScrollView.h"
#include "mycellex.h"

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
    bool isWaiting() const { return !page_; }  // for the answer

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
    void updateBadges();
    void onHelp();

    int board_ = 0;

    engine::Ref<engine::ScrollView> strip_;
    float stripGoal_ = 0;  // the offset that it is moving to
    std::vector<engine::Ref<mycellex>> cells_;
    engine::Ref<engine::Node> spinner_;
    engine::Ref<ChipsBestListLayerEX> page_;
};
