#pragma once

#include <string>

#include "BindPhoneNoLayer.h"
#include "ConfirmationLayer.h"
#include "ControlAvatar.h"
#include "PopupSlot.h"
#include "StagedPopup.h"
#include "SuserFullInfo.h"
#include "engine/EditBox.h"

class MyProfileLayerDelegate {
public:
    virtual void onMyProfileLayerDidClose() {}
    // The page is closed already. What a logout means is the owner's business.
    virtual void onMyProfileLayerDidLogout() {}
};

// The older page about one player: his figures, possessions, badges and gift. On
// his own page the player can also pick a portrait, change his nickname and log out.
class MyProfileLayer : public StagedPopup,
                       public BindPhoneNoLayerDelegate,
                       public ConfirmationLayerDelegate,
                       public engine::EditBoxDelegate {
public:
    static MyProfileLayer* create();
    bool init() override;
    void onEnter() override;

    // Once, right after creating it.
    void setInitUserInfo(const SuserFullInfo& user);

    void closeLayer();
    void close() override { closeLayer(); }

    // No button that can be pressed leads to these.
    void onRegister();
    void onClickBindPhoneNo();
    void onKickOut();

    void editBoxEditingDidEnd(engine::EditBox*) override;
    void onConfirmationLayerDidOK(void*) override;
    void onBindPhoneNoLayerDidOK(const std::string& number) override;

    engine::Weak<MyProfileLayerDelegate> delegate;

private:
    void addValue(engine::Point left, const std::string& text, float width);
    void addFigures();
    void addOwnControls();
    void showinformation(bool isMe);
    void AddIdentitysp();
    void addServerPicture(const std::string& path, const VornControl& frame);

    void onChangeMyAvatar();
    void onLogout();

    SuserFullInfo user_;
    engine::Ref<ControlAvatar> avatar_;
    engine::Ref<engine::EditBox> nickname_;
    PopupSlot<ConfirmationLayer> question_;
    PopupSlot<BindPhoneNoLayer> phone_;
};
