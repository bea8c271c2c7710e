/*
 * Draws a three by three grid of prize pictures and plays the steps of a win: the lights' run, the
 * prize's flight to the chest and the chest's opening. Each step takes a callback and starts
 * nothing further itself, so the caller decides what follows. A cell number means the same
 * throughout, as index into cells_, as argument of placeOf and as what LightWalk delivers. The
 * pictures and lights are made once in init and afterwards only changed, shown or hidden.
 */
#include "PrizeGrid.h"

#include "CTakeChanceAwardList.h"
#include "Layout.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr int columns = 3, cellCount = 9;
constexpr Point firstCell{188, 390}, cellStep{150, -140};
constexpr float lightOpacities[] = {255, 191, 127};

constexpr VornImage closedChest{"bn_GamePlay_OnlineRewardTexas_s01.png", {618, 110}};
constexpr const char* openChest = "img_TakeChance_TreasureChestsOpen.png";
constexpr VornImage glow{"img_GameAction_KickLight.png", closedChest.position};
constexpr int glowZ = -1, lightZ = 1, flyingZ = 2;

constexpr float beat = 0.5f;  // seconds of each movement

// Rows go downwards because cellStep.y is negative: cell 5 is row 1, column 2, so it lies at 188 +
// 300 = 488 and 390 - 140 = 250.
Point placeOf(int cell) {
    const int row = cell / columns, column = cell % columns;
    return firstCell + Point{cellStep.x * static_cast<float>(column), cellStep.y * static_cast<float>(row)};
}

}  // namespace

PrizeGrid* PrizeGrid::create() { return make<PrizeGrid>(); }

bool PrizeGrid::init() {
    for (int cell = 0; cell < cellCount; ++cell) {
        addChild(makeImage({"img_TakeChance_Cell.png", placeOf(cell)}));
        auto* prize = RemotePicture::create(unknownPrize);
        prize->setPosition(placeOf(cell));
        addChild(prize);
        cells_.emplace_back(prize);
    }
    for (const float opacity : lightOpacities) {
        auto* light = Sprite::create("img_TakeChance_GridLight.png");
        light->setOpacity(opacity);
        light->setVisible(false);
        addChild(light, lightZ);
        lights_.emplace_back(light);
    }
    chest_ = makeImage(closedChest);
    addChild(chest_);
    return true;
}

void PrizeGrid::showAwards(const CTakeChanceAwardList& list) {
    // An empty list leaves the pictures as they are; the remainder below would otherwise divide by
    // zero.
    if (list.getAwardsCount() == 0) return;
    for (int cell = 0; cell < cellCount; ++cell) {
        // With four awards, cells 4 to 7 repeat awards 0 to 3, and cell 8 shows award 0 again.
        cells_.at(cell)->showServerPicture(list.getAward(cell % list.getAwardsCount())->productpicurl());
    }
}

void PrizeGrid::removeAllAwards() {
    for (const auto& cell : cells_) cell->showServerPicture("");
}

void PrizeGrid::runLightsTo(int cell, std::function<void()> done) {
    // The walk lives inside the lambda, which is mutable so that it can advance it. The lights are
    // drawn before the test for the end, so all three are left lit on the prize until
    // awardMoveToTreasureChests hides them.
    schedule("walk", 0, [this, walk = LightWalk(cell), done = std::move(done)](float seconds) mutable {
        walk.advance(seconds);
        showLights(walk.lights());
        if (!walk.hasEnded()) return;
        unschedule("walk");
        done();
    });
}

void PrizeGrid::showLights(const LightWalk::Lights& cells) {
    for (std::size_t light = 0; light < cells.size(); ++light) {
        lights_.at(light)->setVisible(cells[light] != LightWalk::unlit);
        // An unlit light is given a position as well, which doesn't matter while it is hidden.
        lights_.at(light)->setPosition(placeOf(cells[light]));
    }
}

void PrizeGrid::awardMoveToTreasureChests(int cell, std::function<void()> done) {
    for (const auto& light : lights_) light->setVisible(false);
    const Sprite& shown = *cells_.at(cell);
    // Shares are taken of the scale the picture has in its cell, which needn't be 1.
    const auto scaled = [&](float share) {
        return scaleTo(beat, shown.scaleX() * share, shown.scaleY() * share);
    };

    // A copy flies while the picture in the cell stays. It starts at one and a half times the
    // size, shrinks to the cell's size in one beat and to half of that on its way in the next, so
    // done is called after one second.
    auto* prize = makeImage({shown.picture(), shown.position()});
    prize->setScale(shown.scaleX() * 1.5f, shown.scaleY() * 1.5f);
    addChild(prize, flyingZ);
    prize->runAction(sequence({scaled(1), together({scaled(0.5f), moveTo(beat, closedChest.position)}),
                               call(std::move(done)), removeSelf()}));
}

void PrizeGrid::doOpenTreasureChest(std::function<void()> done) {
    chest_->setPicture(openChest);
    Sprite* light = makeImage(glow);
    addChild(light, glowZ);
    light->runAction(together({rotateBy(6, 360), fadeOut(2)}));
    // This second action decides how long the glow lasts: after one beat it calls done and removes
    // the sprite, with the turn and the fading still under way. The chest itself stays open until
    // closeTreasureChest.
    light->runAction(sequence({delay(beat), call(std::move(done)), removeSelf()}));
}

void PrizeGrid::closeTreasureChest() { chest_->setPicture(closedChest.image); }
