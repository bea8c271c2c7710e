#pragma once

#include <cstdint>
#include <string>

#include "Offer.h"

// When the player ran short.
enum QTBLtype : int { QTBL_CHOOSE_ROOM = 0, QTBL_END_GAME = 1 };

class QuickToBuyLayerDelegate {
public:
    virtual void OnQuickToBuyLayerDidClose() {}
};

// Tells a player how many chips he needs, and offers the smallest pack that has
// so many. For a window that lies across.
class QuickToBuyLayer : public Offer {
public:
    static QuickToBuyLayer* create(std::int64_t leastChips, QTBLtype occasion);
    // For a player who isn't short, but asks for more himself.
    static QuickToBuyLayer* createForTopUp();
    bool init(std::int64_t leastChips, QTBLtype occasion);

    // Other words than its own; call them after adding it.
    using Offer::setdiscrible;
    using Offer::settitle;

    engine::Weak<QuickToBuyLayerDelegate> delegate;

private:
    void updataInfo() override;
    bool hasEnough() const override;
    void onQTBLbuy() override;
    void tellClosed() override;

    std::int64_t leastChips_ = 0;
    QTBLtype occasion_{};
    bool isTopUp_ = false;
};
