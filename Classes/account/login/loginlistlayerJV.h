#pragma once

#include "AccountForm.h"

class loginlistlayerDelegateJV {
public:
    virtual void onNewLoginDidClose() {}
};

// The lobby's dialog to change the account. Without a saved account it shows the
// login that was tried last.
class loginlistlayerJV : public AccountForm {
public:
    static loginlistlayerJV* create();
    bool init() override;

    void close() override;

    engine::Weak<loginlistlayerDelegateJV> delegate;

private:
    void onCloseLoginLayer() { newLoginCloseLayer(); }
    void noNetwork() override;

    PopupSlot<ConfirmationLayer> noNetwork_;
};
