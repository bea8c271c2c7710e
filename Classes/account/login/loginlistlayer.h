#pragma once

#include "AccountForm.h"

class loginlistlayerDelegate {
public:
    virtual void onNewLoginDidClose() {}
};

// The account form of the older lobby and of the login screen.
class loginlistlayer : public AccountForm {
public:
    enum class Form {
        Dialog,
        // Only the fields, between the login screen's own buttons: it neither dims
        // the screen nor takes its touches.
        Embedded,
    };
    static loginlistlayer* create(Form form = Form::Dialog);
    bool init(Form form);

    void close() override;
    bool ccTouchBegan(const engine::Touch&) override { return form_ == Form::Dialog; }

    engine::Weak<loginlistlayerDelegate> delegate;

private:
    Form form_ = Form::Dialog;
};
