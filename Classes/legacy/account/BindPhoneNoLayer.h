#pragma once

#include <string>

#include "OkCancelForm.h"
#include "engine/EditBox.h"

// Hears of every close first, and then of the button.
class BindPhoneNoLayerDelegate {
public:
    virtual void onBindPhoneNoLayerDidClose() {}
    virtual void onBindPhoneNoLayerDidOK(const std::string& /*number*/) {}
    virtual void onBindPhoneNoLayerDidCancel() {}
};

// Asks for a phone number and hands it on as it was typed, also an empty one.
// Only its two buttons close it.
class BindPhoneNoLayer : public OkCancelForm {
public:
    static BindPhoneNoLayer* create();
    bool init() override;
    void close() override;

    engine::Weak<BindPhoneNoLayerDelegate> delegate;

private:
    void onOK() override;
    void onCancel() override;

    engine::Ref<engine::EditBox> number_;
};
