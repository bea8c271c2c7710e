#pragma once

#include <cstdint>
#include <functional>

#include "AmountSlider.h"
#include "FittedLabel.h"
#include "ModalLayer.h"
#include "engine/Menu.h"

// Asks how many chips the player takes to a seat. It opens on the most that he may and can.
class CSitdownCfg : public ModalLayer {
public:
    using Callback = std::function<void(CSitdownCfg* dialog)>;  // for OK

    static CSitdownCfg* create(std::int64_t minScore, std::int64_t maxScore, std::int64_t possessScore,
                               Callback callback);
    bool init(std::int64_t minScore, std::int64_t maxScore, std::int64_t possessScore, Callback callback);
    void SetCallback(Callback callback) { callback_ = std::move(callback); }

    // Kept for the caller.
    void SetSeatID(int seat) { seat_ = seat; }
    int GetSeatID() const { return seat_; }

    // Other limits; the chosen amount stays until the player changes it.
    void SetScore(std::int64_t minScore, std::int64_t maxScore, std::int64_t possessScore);
    void SetMinScore(std::int64_t score) { SetScore(score, max_, possess_); }
    void SetMaxScore(std::int64_t score) { SetScore(min_, score, possess_); }
    void SetPossessScore(std::int64_t score) { SetScore(min_, max_, score); }

    std::int64_t GetTakeInScore() const { return takeIn_; }
    void SetTakeInScore(std::int64_t score);
    std::int64_t ClampTakeInScore(std::int64_t score) const;  // the minimum wins
    bool IsLawfulTakeInScore(std::int64_t score) const { return min_ <= score && score <= max_; }

    void onEnter() override;

private:
    void addButtons(engine::Node& panel);
    std::int64_t upperLimit() const;
    void step(int direction);
    void enableSteps();
    void onOK();

    Callback callback_;
    int seat_ = 0;
    std::int64_t min_ = 0, max_ = 0, possess_ = 0, takeIn_ = 0;
    engine::Ref<FittedLabel> minLabel_, maxLabel_, possessLabel_, takeInLabel_;
    engine::Ref<engine::MenuItem> add_, lessen_;
    engine::Ref<AmountSlider> slider_;
};
