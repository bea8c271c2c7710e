/*
 * Declares which of the lobby's entries the older lobby replaces; constructors and all other
 * entries are inherited from LobbyActions, and the best list gets a popup slot that lives as long
 * as this object.
 */
#pragma once

#include "LobbyActions.h"

// The older lobby's own screens and pages behind the same entries.
class OlderLobbyActions : public LobbyActions {
public:
    using LobbyActions::LobbyActions;

    void onShowSettings() override;
    void onShowHelp() override;
    void onshowExpiry() override;
    AccountForm* makeAccountForm() const override;
    RegistrationForm* makeRegistration() const override;

private:
    void openMall() override;
    void openBestList() override;
    ModalLayer* makePersonalCentre() const override;
    ModalLayer* makeActivities() const override;

    PopupSlot<ModalLayer> bestList_;
};
