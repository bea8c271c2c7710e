#pragma once

#include <string>

#include "OkCancelForm.h"
#include "engine/EditBox.h"

// Hears of every close first, and then of the reason.
class ChangePasswordLayerDelegate {
public:
    virtual void onChangePasswordLayerDidClose() {}
    virtual void onChangePasswordLayerDidOK() {}  // the password is changed
    virtual void onChangePasswordLayerDidCancel() {}
};

// Changes the password of the account that is logged in, at the account service
// and among the saved ones. Passwords leave the phone only over TLS.
class ChangePasswordLayer : public OkCancelForm {
public:
    static ChangePasswordLayer* create();
    bool init() override;
    void close() override;

    engine::Weak<ChangePasswordLayerDelegate> delegate;

private:
    void onOK() override;
    void onCancel() override;
    // The key of what is wrong with the fields; null when nothing is.
    const char* findMistake() const;
    void setAsking(bool isAsking);
    void DoChangePSW();
    void onChangePSWReSult(const std::string& answer, const std::string& account,
                           const std::string& password);

    engine::Ref<engine::EditBox> old_, new_, confirmation_;
    bool isAsking_ = false;
};
