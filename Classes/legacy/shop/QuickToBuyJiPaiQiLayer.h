#pragma once

#include <cstdint>

#include "QuickToBuyLayer.h"

enum QTBLtypeJiPaiQi : int {};

// Offers the card counter to a player who has none. No screen opens it.
class QuickToBuyJiPaiQiLayer : public Offer {
public:
    // Amount and occasion change nothing: the offer is always the same.
    static QuickToBuyJiPaiQiLayer* create(std::int64_t amount, QTBLtypeJiPaiQi occasion);
    bool init() override;

    engine::Weak<QuickToBuyLayerDelegate> delegate;

private:
    void updataInfo() override;
    void tellClosed() override;
};
