#pragma once

#include "Referee.h"

// The classic game: everybody bids once, up to three points, and the highest bid
// makes the landlord.
class BiddingReferee : public Referee {
public:
    explicit BiddingReferee(Seating seating);

    std::string tableRules() const override;
    std::string scene() const override;

private:
    void tellReady() override;
    void begin(int firstSeat) override;
    bool take(const GameServer::GameServerLogicData& action) override;
    void decide(bool isComputer) override;
    bool bid(int points);
    int highestBid() const;

    std::array<int, 3> bids_{};  // -1 while a seat hasn't spoken
};
