#pragma once

#include <cstdint>
#include <string>

#include "BuyStuffLayer.h"
#include "ModalLayer.h"
#include "StuffType.h"
#include "engine/Label.h"

class SendStuffLayerDelegate {
public:
    virtual void onSendStuffLayerDidClose() {}
};

// The pop-up in which the player buys a prop or a gift for somebody. It is as
// large as the window; the opener tells it what and for whom in the same frame.
//
//     auto* chooser = chooser_.show(SendStuffLayer::create(), this);
//     chooser->setStuffTargetAndToUserID(StuffType::gift, user);
class SendStuffLayer : public ModalLayer, public BuyStuffLayerDelegate {
public:
    static SendStuffLayer* create();
    bool init() override;

    // For a prop, whose question names the target; without one the player buys it for himself.
    void setStuffTypeAndTarget(StuffType type, std::uint64_t target);
    void setTargetNickname(const std::string& nickname) { nickname_ = nickname; }
    // For a gift.
    void setStuffTargetAndToUserID(StuffType type, std::uint64_t user) { setStuffTypeAndTarget(type, user); }

    engine::Weak<SendStuffLayerDelegate> delegate;
    void close() override;

    void onEnter() override;
    void onBuyStuffLayerDidClose() override { close(); }

private:
    void setTitleStringByType(StuffType type);
    void onShowBuyStuff();

    StuffType type_ = StuffType::none;
    std::uint64_t receiver_ = 0;
    std::string nickname_;
    engine::Ref<engine::Label> title_;
    PopupSlot<BuyStuffLayer> buyStuff_;
};
