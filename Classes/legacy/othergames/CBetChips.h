#pragma once

#include <cstdint>

#include "AmountSlider.h"
#include "FittedLabel.h"
#include "engine/Menu.h"

class CBetChipsDelegate {
public:
    virtual void onBetChipsClosed() {}
    virtual void onBetChipsBet(std::int64_t /*amount*/) {}
};

// The button to raise in a betting game. The first press opens a slider above
// it, the second bets the chosen amount.
class CBetChips : public engine::Node {
public:
    static CBetChips* create(std::int64_t minimum, std::int64_t maximum, std::uint32_t step);
    bool init(std::int64_t minimum, std::int64_t maximum, std::uint32_t step);
    engine::Weak<CBetChipsDelegate> delegate;

    // Begins anew at the minimum; ends that cross change nothing.
    void SetScore(std::int64_t minimum, std::int64_t maximum, std::uint32_t step);
    std::int64_t getMinScore() const { return minimum_; }
    std::int64_t getMaxScore() const { return maximum_; }
    std::int64_t getCurrScore() const { return slider_->amount(); }
    std::uint32_t getStep() const { return step_; }
    void ResetCurrScore() { slider_->slideTo(0); }

    // While the title is the text for going all in, a press bets this amount at once.
    void SetShowHandState(std::int64_t amount) { showHand_ = amount; }
    void SetBtnTitleString(std::string_view text);
    void SetBtnTitleCoclor(engine::Color color) { title_->setColor(color); }

    bool Enabled() const { return button_->isEnabled(); }
    void Enabled(bool enabled);
    void OnlyBetChipsBtnShow(bool only) { panel_->setVisible(!only); }
    bool isInSlider(engine::Point point) const;
    void OnClose();

private:
    void addPanel();
    void takeSpan(std::int64_t minimum, std::int64_t maximum, std::uint32_t step);
    void UpdataCurrScore(std::int64_t amount);
    void OnBetChips();

    std::int64_t minimum_ = 0, maximum_ = 0, showHand_ = 0;
    std::uint32_t step_ = 0;
    engine::Ref<engine::MenuItem> button_, top_;
    engine::Ref<engine::Node> panel_;
    engine::Ref<AmountSlider> slider_;
    engine::Ref<FittedLabel> title_, amount_;
};
