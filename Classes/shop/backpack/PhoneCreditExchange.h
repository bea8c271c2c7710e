#pragma once

#include <string>

#include "ExchangePopup.h"
#include "engine/EditBox.h"

// Turns one-yuan vouchers into phone credit: how many and for which number, then
// both once more to be confirmed.
class PhoneCreditExchange : public ExchangePopup, public engine::EditBoxDelegate {
public:
    static PhoneCreditExchange* create();
    bool init() override;

    void editBoxReturn(engine::EditBox* box) override;

private:
    void popViewInitUI();
    void addNumberBox();
    void toEnsure();

    void toExangeLayer();
    void toInfoSuccessSure();
    void toInfoSuccessBack();

    std::string phoneNumber_;
    int vouchers_ = 1;  // to be exchanged
    engine::Ref<engine::Node> warning_;
};
