#pragma once

#include <deque>
#include <vector>

#include "ClientGameServer/clientgameserver.pb.h"

// What coupons buy in the prize shop, and win in the lottery.
struct Prizes {
    static constexpr int phoneCard = 1, teaSet = 2, chips = 3;  // one of each kind

    Prizes();
    GameServer::ExchangeProduct* find(int id);  // null when there is none

    std::vector<GameServer::ExchangeProduct> products;
    int turnCost = 2;
    std::deque<int> draws;  // what the next turns win; after them chance decides
};

// What a player has spent his coupons on, oldest first.
struct CouponHistory {
    std::vector<GameServer::CouponChangeHis> changes;
};
