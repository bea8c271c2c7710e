/*
 * Shows how many messages are unread and how many loudspeakers the player has, and opens the
 * screens that belong to them. One handler brings both counts up to date from the inbox and the
 * data store, whichever of four notifications comes. Friends, messages and tasks open through
 * needServer(), the loudspeaker at once. The screens are added to parent(), so this node must be
 * in a lobby before one of them is opened.
 */
#include "LobbySocial.h"

#include "CMsgManager.h"
#include "Layout.h"
#include "LobbyHeights.h"
#include "NotificationNames.h"
#include "Statistical.h"
#include "engine/Notifications.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr Point unreadAt{358, 48};
constexpr VornText loudspeakers{"", white, "Arial Bold", 18, {}, {600, 927}};

}  // namespace

LobbySocial* LobbySocial::create() { return make<LobbySocial>(); }

bool LobbySocial::init() {
    setVisible(false);
    unread_ = CountBadge::create(unreadAt);
    addChild(unread_);
    loudspeakers_ = makeText(loudspeakers);
    addChild(loudspeakers_);

    const auto update = [this](const Payload&) {
        updateUnReadMsgCount();
        onXiaolabaNoUpdated();
    };
    for (const auto name : {NOTIFICATION_UNREAD_MSG_COUNT_CHANGED, NOTIFICATION_XIAOLABANO_UPDATED,
                            NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE}) {
        observe(this, name, update);
    }
    // Run once by hand, since the counts would otherwise stay unset until the first notification.
    update({});
    return true;
}

void LobbySocial::updateUnReadMsgCount() { unread_->setCount(inbox().unreadCount()); }

void LobbySocial::onXiaolabaNoUpdated() {
    loudspeakers_->setText(shortCount(store().m_MyUserInfo.m_nSpeakerCount));
}

void LobbySocial::onShowFriends() {
    needServer(EGTEnterGameType::none, "showfriendsclick",
               [this] { friends_.show(FriendsLayer::create(), parent(), aboveVenues)->delegate = this; });
}

void LobbySocial::onShowMessageCenter() {
    needServer(EGTEnterGameType::none, "messagecenterclick", [this] {
        messages_.show(MsgCenterLayer::create(), parent(), aboveVenues)->delegate = this;
        // Reaches the new screen through messages_, so it has to follow show().
        messages_->SetCurrentUser(inbox().getLatestConversationUid());
    });
}

void LobbySocial::onShowTask() {
    needServer(EGTEnterGameType::none, "showtaskclick",
               [this] { tasks_.show(MoneyDragonTaskLayer::create(SYSTEM_TASKS), parent(), aboveVenues); });
}

void LobbySocial::onControlBroadcastClicked() {
    Statistical::AddUpACountevent("xiaolabamainmenuclick");
    loudspeaker_.show(XiaolabaLayer::create(), parent(), aboveVenues);
}

// Without a showProfile callback the request is dropped.
void LobbySocial::onShowUserProfile(std::uint64_t user) {
    if (showProfile) showProfile(user);
}

// A friends screen that is still open goes together with the message centre.
void LobbySocial::onMsgCenterLayerDidClose() {
    if (friends_) friends_->closeLayer();
}
