#pragma once

#include <cstdint>
#include <string>

#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "SendChipsLayer.h"

// The road of a gift of chips: the amount, the question whether the player is
// sure, the request, and the tip when it is done. It shows nothing itself and
// opens its dialogs over its parent, a layer as large as the window.
//
//     addChild(gift_ = ChipGift::create());
//     gift_->offer(user, nickname);
class ChipGift : public engine::Node, public SendChipsLayerDelegate, public ConfirmationLayerDelegate {
public:
    static ChipGift* create();
    bool init() override;

    void offer(std::uint64_t receiver, const std::string& nickname);

private:
    void onSendChipsLayerWillSend(std::uint64_t amount, std::uint64_t receiver,
                                  const std::string& nickname) override;
    void onConfirmationLayerDidOK(void*) override;
    void onSendChipsSuccess();

    PopupSlot<SendChipsLayer> dialog_;
    PopupSlot<ConfirmationLayer> question_;
    std::uint64_t amount_ = 0, receiver_ = 0;  // what the question is about
};
