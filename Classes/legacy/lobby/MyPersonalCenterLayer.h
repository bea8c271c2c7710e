#pragma once

#include "ControlAvatar.h"
#include "PersonalCentre.h"
#include "SuserFullInfo.h"

class MyPersonalCenterLayerDelegate {
public:
    virtual void onMyPersonalCenterLayerDidClose() {}
};

// The older lobby's personal centre. It lies across, and shows the player's own
// picture beside the strip of built-in portraits; a touch on it saves the portrait
// in the middle of the strip.
class MyPersonalCenterLayer : public PersonalCentre {
public:
    static MyPersonalCenterLayer* create();
    bool init() override;

    // Once, right after creating it.
    void setInitUserInfo(const SuserFullInfo& user);
    // A player without a picture of his own gets the usual one of his gender.
    void upUserInfoGender() override;

    engine::Weak<MyPersonalCenterLayerDelegate> delegate;

private:
    void onChangeMyAvatar() override;
    void tellClosed() override;

    engine::Ref<ControlAvatar> avatar_;
};
