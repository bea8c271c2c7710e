#pragma once

#include "RegistrationForm.h"

// The registration as the older lobby opens it.
class RegisterLayer : public RegistrationForm {
public:
    static RegisterLayer* create();
    bool init() override;
};
