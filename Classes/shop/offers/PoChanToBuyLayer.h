#pragma once

#include <cstdint>

#include "Offer.h"

// For a player whose chips no longer do for his table: offers him a pack, and a
// cheaper room if there is one. However it ends, answers about leaving the table
// count again afterwards (CDataManager::m_bIgnoreLeaveAnswers).
class PoChanToBuyLayer : public Offer {
public:
    static constexpr std::int64_t noLowerHall = -1;

    static PoChanToBuyLayer* create(std::int64_t lowerHall, int gameType, std::int64_t leastChips);
    bool init(std::int64_t lowerHall, int gameType, std::int64_t leastChips);
    void removed() override;

private:
    void updataInfo() override;
    bool hasEnough() const override;
    void onQTBLbuy() override;
    void onGoToLowHall();

    int gameType_ = 0;
    std::int64_t enoughChips_ = 0;
};
