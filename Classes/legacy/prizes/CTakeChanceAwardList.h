#pragma once

#include <cstdint>
#include <vector>

#include "ClientGameServer/clientgameserver.pb.h"
#include "engine/Object.h"

// The prizes that the lottery offers, one for each cell, and what a turn costs.
// It fills itself from the server's answers, for as long as the lottery is shown.
class CTakeChanceAwardList : public engine::Object {
public:
    static constexpr int mostAwards = 9;

    static CTakeChanceAwardList& sharedList();
    static void destoryList();  // the next sharedList() is an empty one
    bool init();

    // NOTIFICATION_TAKECHANCE_AWARDLIST_DATAREADY follows: at once when prizes are
    // held, else with the server's answer.
    void queryAwardList() const;
    void cleanAwards() { awards_.clear(); }
    void addAward(const GameServer::ExchangeProduct& product);

    int getAwardsCount() const { return static_cast<int>(awards_.size()); }
    int getIndexByProductID(std::int32_t id) const;  // -1 when there is none
    // Null when there is none.
    const GameServer::ExchangeProduct* getAward(int index) const;
    const GameServer::ExchangeProduct* getAwardByProductID(std::int32_t id) const;
    int getCostCoupon() const { return cost_; }

private:
    void onAwardListResponse(const GameServer::QueryTryLuckListRsp& answer);

    std::vector<GameServer::ExchangeProduct> awards_;
    int cost_ = 0;
};
