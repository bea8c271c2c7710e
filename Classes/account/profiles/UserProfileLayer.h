#pragma once

#include <cstdint>

#include "CUserProfileMenu.h"
#include "ChipGift.h"
#include "PopupSlot.h"
#include "RemotePicture.h"
#include "SendStuffLayer.h"
#include "StagedPopup.h"
#include "SuserFullInfo.h"
#include "TileStrip.h"

class UserProfileLayerDelegate {
public:
    virtual void onUserProfileLayerDidClose() {}
};

// Another player's figures and props, with buttons to give him chips and to make
// him a friend. It knows only his id at first, and fills as the answers come.
class UserProfileLayer : public StagedPopup {
public:
    static UserProfileLayer* create();
    bool init() override;

    // Once, right after creating it.
    void set_uid(std::uint64_t user);
    // Keeps a record for the buttons, without showing it.
    void setInitUserInfo(const SuserFullInfo& record);

    // The button that kicks him from the table is hidden until an opener shows it.
    void ShowKickOut() { kickOut_->setVisible(true); }
    void HideKickOut();
    void kickOutEnable(bool enabled) { kickOut_->setEnabled(enabled); }

    void closeLayer();
    void close() override { closeLayer(); }

    engine::Weak<UserProfileLayerDelegate> delegate;

private:
    void addFacts();
    void addActions();
    engine::MenuItem* addAction(const std::string& picture, int order, std::function<void()> pressed);

    void requestUserProperty() { props_->request(); }
    void onFriendDetailInfoResponse();
    void onUserPropertyResponse();
    void onKickOut();

    std::uint64_t user_ = 0;
    SuserFullInfo record_;

    engine::Ref<RemotePicture> portrait_;
    engine::Ref<FittedLabel> id_, nickname_, chips_, winRate_, level_;
    engine::Ref<engine::ProgressBar> experience_;
    engine::Ref<PropertyStrip> props_;

    CUserProfileMenu row_;
    engine::Ref<engine::MenuItem> gift_, sendChips_, addFriend_, kickOut_;
    engine::Ref<ChipGift> chipGift_;
    PopupSlot<SendStuffLayer> chooser_;

public:
    // ---- Legacy ---------------------------------------------------------------

    void onSendStuff();
    static void onKickOutVIP();
};
