#pragma once

#include <cstdint>
#include <functional>

#include "CountBadge.h"
#include "FriendsLayer.h"
#include "MoneyDragonTaskLayer.h"
#include "MsgCenterLayer.h"
#include "PopupSlot.h"
#include "XiaolabaLayer.h"

// Legacy: a lobby's ways to the friends, the messages, the loudspeaker and the tasks,
// and the two counts that go with them. The screens open over its parent.
class LobbySocial : public engine::Node, public FriendsLayerDelegate, public CMsgCenterLayerDelegate {
public:
    static LobbySocial* create();
    bool init() override;

    void onShowFriends();
    void onShowMessageCenter();
    void onShowTask();
    void onControlBroadcastClicked();
    std::function<void(std::uint64_t user)> showProfile;  // when the friends screen asks for it

    const CountBadge& unreadCount() const { return *unread_; }
    const engine::Label& loudspeakerCount() const { return *loudspeakers_; }

private:
    void updateUnReadMsgCount();
    void onXiaolabaNoUpdated();
    void onShowUserProfile(std::uint64_t user) override;
    void onMsgCenterLayerDidClose() override;

    engine::Ref<CountBadge> unread_;
    engine::Ref<engine::Label> loudspeakers_;
    PopupSlot<FriendsLayer> friends_;
    PopupSlot<MsgCenterLayer> messages_;
    PopupSlot<MoneyDragonTaskLayer> tasks_;
    PopupSlot<XiaolabaLayer> loudspeaker_;
};
