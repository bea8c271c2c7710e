#pragma once

#include <cstdint>
#include <deque>
#include <string>

#include "engine/Object.h"

struct STakeChanceWinnerBroad {
    std::uint64_t userId = 0;
    std::string nickname;
    std::int32_t productId = 0;
};

// The latest winners of the lottery, oldest first. It hears of the others from the
// server, for as long as their panel is shown; the lottery adds the player himself.
class CTakeChanceWinnerData : public engine::Object {
public:
    static constexpr int mostWinners = 20;

    static CTakeChanceWinnerData& sharedData();
    static void destroyData();  // the next sharedData() is an empty one
    bool init();

    // Posts NOTIFICATION_TAKECHANCE_WINNERUPDATA.
    void onAddWinner(std::uint64_t userId, const std::string& nickname, std::int32_t productId);
    void cleanData() { winners_.clear(); }

    int getWinnerCount() const { return static_cast<int>(winners_.size()); }
    const STakeChanceWinnerBroad* getWinner(int index) const;  // null when there is none

private:
    std::deque<STakeChanceWinnerBroad> winners_;
};
