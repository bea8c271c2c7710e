/*
 * Lays out the general result panel for a classic hand, with its own places, two backgrounds and
 * two buttons. Scores, counts and the clock are left to OlderResultPanel, whose clock calls
 * onCancel() when it runs out, just as the Cancel button does.
 */
#include "GameEndSummaryLayer.h"

#include "Layout.h"

using namespace engine;

namespace {

constexpr OlderResultPanel::Places places{.myScore = {657, 428},
                                          .seat0Score = {656, 379},
                                          .seat2Score = {656, 329},
                                          .rocket = {434, 276},
                                          .bombs = {610, 276},
                                          .spring = {773, 276},
                                          .clock = {568, 197}};

}  // namespace

GameEndSummaryLayer* GameEndSummaryLayer::create() { return make<GameEndSummaryLayer>(); }

bool GameEndSummaryLayer::init() {
    if (!OlderResultPanel::init("doudizhu/img_GamePlay_CardNoDUV.png", places)) return false;
    // Added after the digits of the base, yet meant to lie behind them: the base gives its digits
    // and clock a higher order.
    addChild(makeImage({"img_PopupWindows6_Background.png", {568, 319}}));
    addChild(makeImage({"doudizhu/img_GameEnd_Small_BG.png", {568, 356}}));
    addButton("bn_Confirmation_Cancel_s01.png", "", "Cancel", {423, 198}, [this] { onCancel(); });
    addButton("bn_Confirmation_OK_s01.png", "", "OKOnGold", {711, 198}, [this] { onOK(); });
    return true;
}

void GameEndSummaryLayer::onOK() {
    // The delegate is told first, while the digits are still there; only then are they emptied and
    // the panel closed.
    if (delegate) delegate->onGameEndSummaryLayerDidOK();
    reset();
    close();
}

void GameEndSummaryLayer::onCancel() {
    if (delegate) delegate->onGameEndSummaryLayerDidCancel();
    reset();
    close();
}
