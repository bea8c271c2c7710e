#pragma once

#include <functional>
#include <vector>

#include "LightWalk.h"
#include "RemotePicture.h"

class CTakeChanceAwardList;

// The nine cells of the lottery with their prizes, the lights that run around
// them, and the chest that collects what is won.
class PrizeGrid : public engine::Node {
public:
    static constexpr const char* unknownPrize = "img_TakeChanceAward_ImageDefault.png";

    static PrizeGrid* create();
    bool init() override;

    // A list that is too short for the cells begins again.
    void showAwards(const CTakeChanceAwardList& list);
    void removeAllAwards();

    // Each of these calls back when it has played out.
    void runLightsTo(int cell, std::function<void()> done);
    void awardMoveToTreasureChests(int cell, std::function<void()> done);
    void doOpenTreasureChest(std::function<void()> done);
    void closeTreasureChest();

private:
    void showLights(const LightWalk::Lights& cells);

    std::vector<engine::Ref<RemotePicture>> cells_;
    std::vector<engine::Ref<engine::Sprite>> lights_;
    engine::Ref<engine::Sprite> chest_;
};
