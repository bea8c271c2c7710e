#pragma once

#include <cstdint>
#include <string_view>

#include "CImgNum.h"
#include "HandResult.h"
#include "ModalLayer.h"
#include "PopupSlot.h"
#include "engine/Menu.h"

// Another hand, or away from the table.
class DouDiZhuGameEndSummaryLayerDelegate {
public:
    virtual void onDouDiZhuGameEndSummaryLayerDidOK() {}
    virtual void onDouDiZhuGameEndSummaryLayerDidCancel() {}
    virtual void onDouDiZhuGameEndSummaryLayerMingPaiStart() {}
};

// The panel that ends every hand: who won, what everybody won or lost, and
// whether to go on. Online it decides by itself after a while. A player who is
// out of chips is offered some, and a cheaper room.
class DouDiZhuGameEndSummaryLayer : public ModalLayer {
public:
    static DouDiZhuGameEndSummaryLayer* create(const HandResult& result);
    bool init(const HandResult& result);

    // Starts the count-down; there is none offline.
    void ShowTiming(int seconds);

    // The delegate hears of "continue" offline and of "quit" outside
    // tournaments. Continuing online changes the table, which replaces it all.
    engine::Weak<DouDiZhuGameEndSummaryLayerDelegate> delegate;

private:
    void showResult(const HandResult& result);
    void showScore(std::int64_t score, engine::Point from, engine::Point to);
    void showCount(int count, engine::Point place);
    void addButton(std::string_view picture, engine::Point place,
                   void (DouDiZhuGameEndSummaryLayer::*tapped)());

    void elapesTime();
    void GoonGamePlayer();
    void closeGamePlayer();

    engine::Ref<CImgNum> countDown_;
    engine::Ref<engine::Menu> buttons_;
    PopupSlot<ModalLayer> offer_;
    int secondsLeft_ = 0;
    // As it was when the hand ended: chips that come meanwhile don't change the way on.
    bool shortOfChips_ = false;
    std::int64_t bestRoom_ = -1;
};
