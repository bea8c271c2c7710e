#include "GameEndSummaryLayer.h"

#include "Layout.h"

using namespace engine;

GameEndSummaryLayer* GameEndSummaryLayer::create() { return make<GameEndSummaryLayer>(); }

bool GameEndSummaryLayer::init() {
    if (!OlderResultPanel::init("doudizhu/img_GamePlay_CardNoDUV.png", {568, 197})) return false;
    addChild(makeImage({"img_PopupWindows6_Background.png", {568, 319}}));
    addChild(makeImage({"doudizhu/img_GameEnd_Small_BG.png", {568, 356}}));
    addButton("bn_Confirmation_Cancel_s01.png", "", "Cancel", {423, 198}, [this] { onCancel(); });
    addButton("bn_Confirmation_OK_s01.png", "", "OK", {711, 198}, [this] { onOK(); });
    mine_ = addLine({657, 428});
    seat0_ = addLine({656, 379});
    seat2_ = addLine({656, 329});
    rocket_ = addLine({434, 276});
    bombs_ = addLine({610, 276});
    spring_ = addLine({773, 276});
    return true;
}

void GameEndSummaryLayer::SetLBValue(std::int64_t myScore, std::int64_t seat0Score, std::int64_t seat2Score,
                                     int huoJian, int zhaDan, int chunTian) {
    showScore(*mine_, myScore);
    showScore(*seat0_, seat0Score);
    showScore(*seat2_, seat2Score);
    showCount(*rocket_, huoJian, 1);
    showCount(*bombs_, zhaDan);
    showCount(*spring_, chunTian, 1);
}

void GameEndSummaryLayer::onOK() {
    if (delegate) delegate->onGameEndSummaryLayerDidOK();
    close();
}

void GameEndSummaryLayer::onCancel() {
    if (delegate) delegate->onGameEndSummaryLayerDidCancel();
    close();
}
