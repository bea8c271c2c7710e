#pragma once

#include <optional>

#include "PersonalCentre.h"
#include "SuserFullInfo.h"

class MyPersonalCenterLayerDelegateJV {
public:
    virtual void onMyPersonalCenterLayerDidClose() {}
};

// The lobby's page 我的: the player's portrait, name and figures, and the way to
// another account.
class MyPersonalCenterLayerJV : public PersonalCentre {
public:
    static MyPersonalCenterLayerJV* create();
    bool init() override;

    // Once, right after creating it.
    void setInitUserInfo(const SuserFullInfo& user);

    // A swipe below the strip turns it too.
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;

    engine::Weak<MyPersonalCenterLayerDelegateJV> delegate;

private:
    void myScrollViewInit();
    void ChangeAvatarName(int portrait);
    void onChangeAccount();
    void tellClosed() override;

    engine::Ref<FittedLabel> portraitName_;
    std::optional<float> swipeStart_;
};
