#pragma once

#include <memory>

#include "CCardOtherUserLayerLZDDZ.h"
#include "CCardSelectLayerLZDDZ.h"
#include "RobbingFlow.h"
#include "SelectLaiziCardLayer.h"
#include "WildRules.h"

// The wild-card table, in a room or in a tournament. With the landlord's cards one
// rank is drawn, whose cards may stand for any other in this hand.
class GamePlayLayerLaiZiDouDiZhu : public RobbingFlow {
public:
    static GamePlayLayerLaiZiDouDiZhu* create();
    bool init() override;

    void OnSendDiZhuCard(int landlord, const Cards& landlordCards, int wildCard) override;
    void OnOff2OnlineGameScene(const RestoredTable& scene) override;
    void changeheadcallback(bool shown) override;  // the wild card too

protected:
    void handBegins() override;
    void clearTable() override;
    bool keepsLandlordCards() const override { return true; }
    int kindsOf(const Cards& cards) const override { return rules_->kindsOf(cards); }
    void layCards(const SeatCards& play, bool fromHand) override;

private:
    SelectLaiziCardLayer* addReveal();
    void LaiZiDongHuaDelay();

    std::shared_ptr<WildRules> rules_ = std::make_shared<WildRules>();
    engine::Ref<CCardSelectLayerLZDDZ> wildHand_;
    engine::Ref<CCardOtherUserLayerLZDDZ> wildOpponents_;
    engine::Weak<SelectLaiziCardLayer> reveal_;
    int wildCard_ = -1;
};
