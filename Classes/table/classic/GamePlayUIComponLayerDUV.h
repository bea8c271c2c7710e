#pragma once

#include "TableControls.h"

// The controls of a table of the classic game, where players bid points for the
// landlord's cards.
class GamePlayUIComponLayerDUV : public TableControls {
public:
    static GamePlayUIComponLayerDUV* create();
    bool init() override;

    enum BidButton { NoBid = 1, OnePoint, TwoPoints, ThreePoints };
    void ShowAllLandScoreBtn(bool show) { bids_.show(show); }
    void SetLandScoreBtnEnable(BidButton button, bool enabled) { bids_.setEnabled(button, enabled); }

    // What a seat bid: 0 to 3 points, or that it passed in play.
    static constexpr int passed = 99;
    void ShowHogLandtimes(int seat, int kind);
    void HideHogLandTimes() { removeAction(); }

    // Plain words beside a seat, in place of its bubble.
    void ShowActionTip(int seat, std::string_view text);
    void HideActionTip(int seat) override;
    void HideAllActionTips() override;

protected:
    void sendReady(int seat) override;
    void sendPass(int seat) override;
    void sendPlay(int seat, const std::vector<int>& cards) override;
    std::int64_t baseScore() const override;
    std::string_view rechargeEvent() const override { return "DUVOnOpenQuickMoney"; }

private:
    void removeWords(int seat);

    ButtonRow bids_;
    std::array<engine::Weak<engine::Label>, TableSeats::count> words_;
};
