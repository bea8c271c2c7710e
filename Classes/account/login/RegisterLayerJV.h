#pragma once

#include "RegistrationForm.h"

// The registration, as a pop-up of the lobby.
class RegisterLayerJV : public RegistrationForm {
public:
    static RegisterLayerJV* create();
    bool init() override;

    // As a screen with nothing beneath it: it brings a ground along, and sees to
    // the connection itself.
    static RegisterLayerJV* createAsScreen();
};
