#pragma once

#include "HandFlow.h"

class GamePlayUIComponLayerDUV;
namespace DouDiZhu {
class DouDiZhuOffline2OnlineGameScene;
class DouDiZhuServerLandScore;
}  // namespace DouDiZhu

// The table of the classic game, online, against the computer or in a
// tournament. The landlord is whoever bids the most points, one to three.
class GamePlayLayerDouDiZhu : public HandFlow {
public:
    static GamePlayLayerDouDiZhu* create();
    bool init() override;

protected:
    void dealt() override;
    void handStops() override;
    void markPass(int screenSeat) override;
    void requestAutoPlay(int seat, bool start) override;
    void requestNextHand(int seat) override;
    int secondsToPrepare() const override;
    void ChangeAvatarScore(int screenSeat, std::int64_t chips) override;

private:
    // Who bids next, and the points he may bid besides none.
    struct Bidding {
        int seat = -1;
        int least = 0, most = 0;
    };

    void observeBidding();
    void observeTournament();
    void OnLandScore(const DouDiZhu::DouDiZhuServerLandScore& bid);
    void OnOff2OnlineGameScene(const DouDiZhu::DouDiZhuOffline2OnlineGameScene& scene);
    void askForBid(const Bidding& bidding, int seconds);
    void UpdateCPTPlayerScore(int screenSeat);
    void firstChangeRank();

    engine::Ref<GamePlayUIComponLayerDUV> bids_;  // the controls, with the bids of this game
    Bidding first_;
    std::array<engine::Ref<engine::Label>, TableSeats::count> points_;  // in a tournament
};
