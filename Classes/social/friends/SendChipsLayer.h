#pragma once

#include <cstdint>
#include <string>

#include "FittedLabel.h"
#include "ModalLayer.h"
#include "engine/EditBox.h"

class SendChipsLayerDelegate {
public:
    virtual void onSendChipsLayerDidClose() {}
    // The player has named an amount that he may give; the dialog is closed already.
    virtual void onSendChipsLayerWillSend(std::uint64_t /*amount*/, std::uint64_t /*receiver*/,
                                          const std::string& /*nickname*/) {}
};

// Asks how many chips to give to another player, and checks the amount against
// the limits and the chips that he had when it opened. It sends nothing; ChipGift
// does the rest.
class SendChipsLayer : public ModalLayer, public engine::EditBoxDelegate {
public:
    static SendChipsLayer* create();
    bool init() override;

    void setReceiver(std::uint64_t user, const std::string& nickname);
    engine::Weak<SendChipsLayerDelegate> delegate;

    void closeLayer();
    void close() override { closeLayer(); }
    void onExit() override;

private:
    void addTexts(engine::Node& panel, std::uint64_t balance);
    void addButtons(engine::Node& panel);
    void editBoxTextChanged(engine::EditBox*, const std::string& text) override;
    void onOk();

    engine::Ref<engine::EditBox> input_;
    engine::Ref<FittedLabel> preview_;
    std::uint64_t most_ = 0;
    std::uint64_t receiver_ = 0;
    std::string nickname_;
};
