/*
 * Shows what is new in the lobby: marks for unread notices and finished tasks, loudspeaker
 * messages, a voucher notice and a chain of pop-ups. The messages lie in two boards of the store,
 * and popsUp marks those that still have to be shown. Notifications set that mark or just call
 * popUpNext, which opens one message if none is open and goes on to the next when it closes. The
 * older edition has no voucher notice, and its loudspeaker doesn't depend on the offer wall.
 */
#include "LobbyNews.h"

#include <algorithm>

#include "CActivityImage.h"
#include "CDoraMsgBox.h"
#include "Layout.h"
#include "Loudspeaker.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "VersionSwitchManager.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int voucherNoticeZ = 255, newsZ = 2000;
constexpr float loudspeakerPause = 5, vouchersLookedAfter = 3;  // seconds

// The pop-up of the first message that still waits for one and can be shown by now.
template <class Message>
ModalLayer* makeNext(MessageBoard<Message>& board, auto make) {
    // Important messages come before normal ones. The mark is cleared only when a pop-up has
    // really been made: if make returns null, the message keeps its turn for a later call and the
    // search moves on to the next one.
    for (auto* list : {&board.important, &board.normal}) {
        for (Message& message : *list) {
            ModalLayer* popUp = message.popsUp ? make(message) : nullptr;
            if (!popUp) continue;
            message.popsUp = false;
            return popUp;
        }
    }
    return nullptr;
}

// The server wants these to pop up.
template <class Message>
void letPopUp(MessageBoard<Message>& board, const auto& ids) {
    for (auto* list : {&board.important, &board.normal}) {
        // The |= only adds marks. With ids {7}, message 7 will pop up, while message 8 keeps
        // whatever mark it had, so one that is already waiting isn't lost.
        for (Message& message : *list) message.popsUp |= std::ranges::count(ids, message.id()) > 0;
    }
}

void letNoActivityPopUp() {
    for (auto* list : {&store().m_Activities.important, &store().m_Activities.normal}) {
        for (SActivityMsg& activity : *list) activity.popsUp = false;
    }
}

ModalLayer* makeBox(const SSysNoticeMsg& notice) {
    auto* box = CDoraMsgBox::create(MSGBOX_OK, notice.m_strTitle, notice.m_strContent);
    box->setTouchOutToClose(true);
    return box;
}

}  // namespace

LobbyNews* LobbyNews::create(Layer& lobby, LobbyActions& actions, Edition edition) {
    return make<LobbyNews>(lobby, actions, edition);
}

bool LobbyNews::init(Layer& lobby, LobbyActions& actions, Edition edition) {
    isOlder_ = edition == Edition::Older;
    lobby_ = &lobby;
    actions_ = &actions;
    newNotice_ = makeImage({"img_MainMenu_ActivityNew.png", isOlder_ ? Point{1004, 628} : Point{108, 1119}});
    newTask_ = makeImage({"img_MainMenu_ActivityNew.png", {454, 50}});
    addChild(newNotice_);
    addChild(newTask_);

    observe(this, NOTIFICATION_NOTICE_UPDATE, [this](const Payload&) { updateNoticeNewStatusImage(); });
    // An avatar download counts too, because a message whose pop-up couldn't be made before may be
    // ready now.
    for (const auto name : {NOTIFICATION_SYSTEMNOTICE_IMPORTENT, NOTIFICATION_GOTACTIVITY_IMPORTENT,
                            NOTIFICATION_AVATAR_DOWNLOAD_SUCESS}) {
        observe(this, name, [this](const Payload&) { popUpNext(); });
    }
    listen<GameServer::ForcePopNotificationNotify>(this, NOTIFICATION_SYSTEMNOTICE_POPUP,
                                                   [this](const auto& list) {
                                                       // The marks have to be set first, since popUpNext
                                                       // goes by them alone.
                                                       letPopUp(store().m_Notices, list.notificationid());
                                                       popUpNext();
                                                   });
    listen<GameServer::ForcePopActivityNotify>(this, NOTIFICATION_ACTIVITY_POPUP, [this](const auto& list) {
        letPopUp(store().m_Activities, list.activityid());
        popUpNext();
    });
    schedule("Time2ShowMsg", loudspeakerPause, [this](float) {
        // Asked at each tick and not once in init, so the messages start or stop when the offer
        // wall is switched while the lobby is open.
        if (isOlder_ || isOfferWallOn()) showLoudspeakerMessage();
    });
    if (isOlder_) return true;
    observe(this, NOTIFICATION_HUAFEIQUAN_EXCHANGE, [this](const Payload&) { showExangeHuaFeiQuanNoti(); });
    // Looks again every 3 seconds besides listening for the notification; m_bHuaFeiNoticeShown
    // keeps the repeated calls from opening a second notice.
    schedule("updateforfive", vouchersLookedAfter, [this](float) { showExangeHuaFeiQuanNoti(); });
    return true;
}

void LobbyNews::onEnter() {
    Node::onEnter();
    store().m_vecXiaolabaHistory.clear();
    updateNoticeNewStatusImage();
    // Messages that came in before the lobby was entered get their turn here, without waiting for
    // another notification.
    popUpNext();
}

// One at a time: when it closes, the next one follows.
void LobbyNews::popUpNext() {
    if (news_) return;
    // The callback takes a copy of the pointer, so a tap on the picture doesn't need this node.
    const auto makePicture = [actions = actions_](const SActivityMsg& activity) {
        return CActivityImage::create(activity, [actions] {
            letNoActivityPopUp();  // he sees them all there
            actions->onShowActivity();
        });
    };
    // Activities get their turn only when no notice is left that can be shown.
    ModalLayer* next = makeNext(store().m_Notices, makeBox);
    if (!next) next = makeNext(store().m_Activities, makePicture);
    if (!next) return;
    // The next search is put off by a timer of 0 seconds, so the closing pop-up can leave news_
    // first. Called directly, popUpNext could still find the slot full and return, and the chain
    // would end there.
    next->gone = [this] { scheduleOnce("next", 0, [this] { popUpNext(); }); };
    news_.show(next, lobby_, newsZ);
}

void LobbyNews::updateNoticeNewStatusImage() {
    // In the present edition a new version lights both marks, whatever has been read or finished.
    // In the older one it lights neither, and the task mark stays hidden.
    const bool isOutdated = !isOlder_ && store().m_MyUserInfo.hasNewVersion();
    newNotice_->setVisible(isOutdated || !store().isAllNoticeReaded());
    newTask_->setVisible(isOutdated || (!isOlder_ && store().m_nFinishTaskCount > 0));
}

// Phone credit that could not be paid out has come back as coupons.
void LobbyNews::showExangeHuaFeiQuanNoti() {
    if (store().m_bHuaFeiNoticeShown) return;
    popView* notice = voucherNotice_.show(popView::create(), lobby_, voucherNoticeZ);
    notice->popFailedMessage([actions = actions_] { actions->onShowBackpack(); },
                             [actions = actions_] { actions->onshowExpiry(); });
    // Marks the return as announced. The amounts are set to zero and EXCHANGE_FAILED is flushed as
    // false, so the settings no longer report this failure after a restart.
    store().m_bHuaFeiNoticeShown = true;
    store().m_nHuaFeiReturned = store().m_nCouponsForHuaFei = 0;
    Settings::shared().setBool(EXCHANGE_FAILED, false);
    Settings::shared().flush();
}
