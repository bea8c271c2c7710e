#pragma once

#include <functional>

#include "ModalLayer.h"

// The pop-up of everything about vouchers. The exchanges of the backpack put their
// pages into it; the lobby lets it tell that an exchange has failed.
class popView : public ModalLayer {
public:
    static popView* create();
    bool init() override;

    // Tells that phone credit could not be paid out and has come back as coupons.
    // Two of its buttons lead on, to the backpack and to the voucher shop.
    void popFailedMessage(std::function<void()> toCheck, std::function<void()> toGoDuiHuan);
};
