#pragma once

#include "ConfirmationLayer.h"
#include "StagedPopup.h"

class SettingsLayerDelegate {
public:
    virtual void onSettingsLayerDidclose() {}
    virtual void onSettingsLayerWillLogout() {}
};

// Switches for music, sound and the portraits of other players, each stored when
// it is flipped; above them the account, with the way to another one.
class SettingsLayer : public StagedPopup, public ConfirmationLayerDelegate {
public:
    static SettingsLayer* create();
    bool init() override;

    void closeLayer();
    void close() override { closeLayer(); }

    // An opener may ask whether to log out, with this user data and the pop-up as
    // the question's delegate.
    static constexpr std::intptr_t logoutQuestion = 1;
    void onConfirmationLayerDidOK(void* userData) override;

    engine::Weak<SettingsLayerDelegate> delegate;

private:
    void addAccountRow();
    // `row` counts from the top. `flipped` comes after the setting is stored.
    void addSwitch(int row, std::string_view caption, std::string_view setting, bool isOn,
                   std::function<void(bool on)> flipped = nullptr);
};
