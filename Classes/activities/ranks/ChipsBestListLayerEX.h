#pragma once

#include <functional>

#include "Boards.h"
#include "CellList.h"
#include "engine/Label.h"
#include "engine/Menu.h"

// The page of one leaderboard: the player's own line above the list. A board with
// periods also has a switch between this one and the last, and their rewards.
class ChipsBestListLayerEX : public engine::Layer {
public:
    static ChipsBestListLayerEX* create(int board);
    bool init(int board);

    std::function<void()> claim;  // the player wants the last period's reward

private:
    const RankListInfo& shown() const { return boards::record(board_, period_); }

    void addSwitch();
    void addList();
    void showSwitch();
    void showOwnLine();
    void showList();

    // The own line: of the current period, of the last one, and of a board without periods.
    void create_self0();
    void create_self1();
    void createPlainSelf();
    void addOwnPlace(engine::Point at);
    void addOwnValue(float y);
    void addRewardButton(engine::MenuItem::Callback callback);

    void onChangeType();
    void onAward_benjie();
    void onAward_shangjie();
    void ShowTips();

    int board_ = 0;
    boards::Period period_ = boards::Period::current;

    engine::Ref<engine::Node> ownLine_;  // drawn anew for every change; holds the reward panel too
    engine::Ref<CellList> list_;
    engine::Ref<engine::Node> nobody_;
    engine::Ref<engine::PictureItem> switch_;  // null without periods
    engine::Ref<engine::Node> badge_;
    engine::Ref<engine::Label> lastCaption_, currentCaption_;
};
