#pragma once

#include <functional>
#include <optional>
#include <utility>
#include <vector>

#include "CA.h"
#include "GCButton.h"
#include "ModalLayer.h"
#include "WheelSpin.h"

// The lucky wheel. A spin costs chips and the server names the prize; the wheel
// then turns until its pointer rests on that prize, and shows the win.
class CWheelGameLayer : public ModalLayer {
public:
    // What the wheel asks of the screen that opened it.
    struct Venue {
        std::function<void()> onShowFristPay;  // the player wants chips, or needs them
        std::function<void()> onCloseWheel;
    };

    // Null when the layout file is missing or damaged.
    static CWheelGameLayer* create();
    bool init() override;
    void SetVenue(Venue venue) { venue_ = std::move(venue); }

    void close() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    void addWheel(const WheelLayout& layout);
    void addPrizes(const WheelLayout& layout);
    void addDescription(const WheelLayout& layout);
    void addWinPanel(const WheelLayout& layout);

    void onBtnStart();
    void onBtnPay();
    void onAuto();
    void onSpinResponse();
    void onNoResponse();
    void turn(float seconds);
    void showWin();
    void hideWin();
    void endSpin();
    void showChips();

    Venue venue_;
    std::vector<WheelReward> sectors_;  // as they were drawn; the server may send others meanwhile
    std::optional<WheelSpin> spin_;     // from the server's yes until the win has been seen
    WheelWin win_;
    bool isAuto_ = false;

    engine::Ref<engine::Node> disc_, pointerTip_, backdrop_, winPanel_;
    engine::Ref<GCButton> start_, auto_;
    engine::Ref<engine::Label> chips_, winAmount_, winKind_;
};
