#pragma once

#include <cstdint>

#include "CImgNum.h"
#include "LoginAwardPopup.h"

// Tells the player how many chips he gets for logging in today.
class LoginAwardLayerJV : public LoginAwardPopup {
public:
    static LoginAwardLayerJV* create();
    bool init() override;

    // The number of days in a row is not shown.
    void setLoginBonus(int day, std::int64_t amount);

private:
    engine::Ref<CImgNum> number_;
};
