#pragma once

#include "ExchangePopup.h"

// Turns coupons into chips: how many, then a summary to be confirmed. Who wants
// phone credit for them is sent to the lobby, which opens the voucher shop.
class CouponExchange : public ExchangePopup {
public:
    static CouponExchange* create();
    bool init() override;

private:
    void initUIChooseExangeLayer();
    void toPresentExangeHuaFei();

    void initUIShouldExangeLayer();
    void toEnsureInDuihuanquan();

    void initUIHaveExangeLayer();
    void toEndEnsureInDuihuanquan();

    int coupons_ = 0;  // to be exchanged
    engine::Ref<engine::Node> warning_;
};
