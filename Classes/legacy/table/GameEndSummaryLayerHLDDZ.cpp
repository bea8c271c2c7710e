/*
 * Extends the general result panel by three names, a picture of the winning side and three more
 * counts. The setters fill it in, and then each of the three buttons, or the clock by way of
 * onCancel(), ends in leaveWith(). The base's reset() empties only the base's own rows, so names,
 * winner and the added counts stay until they are set again or cleaned one by one.
 */
#include "GameEndSummaryLayerHLDDZ.h"

#include "CDataManager.h"
#include "GameType.h"
#include "addFitted.h"

using namespace engine;
using Delegate = DouDiZhuGameEndSummaryLayerDelegate;

namespace {

// Names and scores share these heights, so a name set in one position stands beside the score of
// the same position. There is one height for each entry of names_.
constexpr float rowsY[] = {441, 401, 363}, nameX = 423, scoreX = 600;
constexpr Size nameBox{137, 37};
constexpr OlderResultPanel::Places places{.myScore = {scoreX, rowsY[0]},
                                          .seat0Score = {scoreX, rowsY[1]},
                                          .seat2Score = {scoreX, rowsY[2]},
                                          .rocket = {610, 228},
                                          .bombs = {805, 228},
                                          .spring = {434, 228},
                                          .clock = {796, 401}};

}  // namespace

GameEndSummaryLayerHLDDZ* GameEndSummaryLayerHLDDZ::create() { return make<GameEndSummaryLayerHLDDZ>(); }

bool GameEndSummaryLayerHLDDZ::init() {
    if (!OlderResultPanel::init("doudizhu/img_GamePlay_Timing_bg.png", places)) return false;
    addChild(makeImage({"doudizhu/img_GameEnd_Small1_BG.png", {568, 316}}));
    addChild(landlordWins_ = makeImage({"doudizhu/img_GameEnd_DiZhu_Win.png", {568, 518}}));
    addChild(farmersWin_ = makeImage({"doudizhu/img_GameEnd_NongMin_Win.png", {568, 518}}));
    // Neither side has won until SetIsDizhuWin() is called, which shows exactly one of the two.
    landlordWins_->setVisible(false);
    farmersWin_->setVisible(false);

    const std::string blue = "doudizhu/bn_Confirmation_Cancel_HLDDZ_s01.png";
    addButton(blue, "doudizhu/bn_Confirmation_Cancel_HLDDZ_s03.png", "Cancel", {363, 127}, [this] {
        onCancel();
    })->setEnabled(store().m_nGameType != GAME_TOURNAMENT_ZAVARU);
    addButton(blue, "", "OK", {779, 127},
              [this] { leaveWith(&Delegate::onDouDiZhuGameEndSummaryLayerDidOK); });
    addButton("doudizhu/bn_Confirmation_MingPai_HLDDZ_s01.png", "", "MingPai", {568, 127},
              [this] { leaveWith(&Delegate::onDouDiZhuGameEndSummaryLayerMingPaiStart); });

    for (std::size_t row = 0; row < names_.size(); ++row) {
        names_[row] =
            addFitted(*this, {"", white, "Arial Bold", 28, nameBox, {nameX, rowsY[row]}}, Align::Left);
    }
    robs_ = addLine({434, 270});
    shown_ = addLine({610, 270});
    doublings_ = addLine({805, 270});
    return true;
}

void GameEndSummaryLayerHLDDZ::SetNickName(const std::string& first, const std::string& second,
                                           const std::string& third) {
    names_[0]->setText(first);
    names_[1]->setText(second);
    names_[2]->setText(third);
}

void GameEndSummaryLayerHLDDZ::SetIsDizhuWin(bool win) {
    landlordWins_->setVisible(win);
    farmersWin_->setVisible(!win);
}

void GameEndSummaryLayerHLDDZ::SetLBValue(std::int64_t myScore, std::int64_t seat0Score,
                                          std::int64_t seat2Score, int rocket, int bombs, int spring,
                                          int robs, int shownCards, int doublings) {
    // The method of the same name here hides the one with six values, so that one has to be called
    // with its class name.
    OlderResultPanel::SetLBValue(myScore, seat0Score, seat2Score, rocket, bombs, spring);
    showQiangDiZhuCountNo(robs);
    ShowMingPaiNo(shownCards);
    ShowDoubleNo(doublings);
}

void GameEndSummaryLayerHLDDZ::onCancel() { leaveWith(&Delegate::onDouDiZhuGameEndSummaryLayerDidCancel); }

// Takes the delegate's method for the button pressed, so that the ways out share one order: close,
// tell, empty. Here the delegate is called after close(), unlike in GameEndSummaryLayer, but the
// digits are still set at that moment. Without a delegate the panel closes and is emptied all the
// same.
void GameEndSummaryLayerHLDDZ::leaveWith(void (Delegate::*choice)()) {
    close();
    if (delegate) (delegate.get()->*choice)();
    reset();
}
