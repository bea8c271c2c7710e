#pragma once

#include "PayChooser.h"

class ChoosePayLayerDelegate {
public:
    virtual void OnChoosePayLayerDidClose() {}
};

// The ways to pay, as a panel over a table or a hall. Cards, which take a form
// to type in, are not among them.
class ChoosePayLayer : public PayChooser {
public:
    static ChoosePayLayer* create();
    bool init() override;

    // With Alipay on the phone: orders at once, and keeps out of sight unless that fails.
    void onGoZhifuBaoIfHaveIt();

    engine::Weak<ChoosePayLayerDelegate> delegate;

private:
    bool offers(PayType type) const override { return type != PAY_PHONE_CARD && type != PAY_JUNCARD; }
    void orderFailed() override { setVisible(true); }
    void tellClosed() override;
};
