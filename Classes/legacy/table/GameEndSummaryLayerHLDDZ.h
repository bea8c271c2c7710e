#pragma once

#include <array>

#include "DouDiZhuGameEndSummaryLayer.h"
#include "FittedLabel.h"
#include "OlderResultPanel.h"

// The older result of a ZavaRu hand: who won, the scores, and all that raised the stake.
class GameEndSummaryLayerHLDDZ : public OlderResultPanel {
public:
    static GameEndSummaryLayerHLDDZ* create();
    bool init() override;
    engine::Weak<DouDiZhuGameEndSummaryLayerDelegate> delegate;

    // In the order of the scores.
    void SetNickName(const std::string& first, const std::string& second, const std::string& third);
    void SetIsDizhuWin(bool win);
    void SetLBValue(std::int64_t myScore, std::int64_t seat0Score, std::int64_t seat2Score, int rocket,
                    int bombs, int spring, int robs, int shownCards, int doublings);
    // How often the landlord was robbed, cards were shown and the stake was doubled.
    void showQiangDiZhuCountNo(int count) { showCount(*robs_, count); }
    void ShowMingPaiNo(int count) { showCount(*shown_, count); }
    void ShowDoubleNo(int count) { showCount(*doublings_, count); }
    // Each empties its row, which reset() leaves as it is.
    void cleanQiangDiZhuCountNo() { robs_->cleanNumImg(); }
    void cleanMingPaiNo() { shown_->cleanNumImg(); }
    void cleanDoubleNo() { doublings_->cleanNumImg(); }

    void onCancel() override;

private:
    void leaveWith(void (DouDiZhuGameEndSummaryLayerDelegate::*choice)());

    std::array<engine::Ref<FittedLabel>, 3> names_;
    engine::Ref<CImgNum> robs_, shown_, doublings_;
    engine::Ref<engine::Node> landlordWins_, farmersWin_;
};

// That of a LaiZi hand is the same.
class GameEndSummaryLayerLZDDZ : public GameEndSummaryLayerHLDDZ {
public:
    static GameEndSummaryLayerLZDDZ* create() { return engine::make<GameEndSummaryLayerLZDDZ>(); }
};
