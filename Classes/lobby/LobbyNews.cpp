#include "LobbyNews.h"

#include <algorithm>

#include "Layout.h"
#include "LobbyHeights.h"
#include "Loudspeaker.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "VersionSwitchManager.h"
#include "engine/Notifications.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int voucherNoticeZ = 255, aboveAll = 2000;
constexpr float loudspeakerPause = 5, vouchersLookedAfter = 3;  // seconds

// The first important message, which from now on is one of many.
template <class Message>
Message takeImportant(MessageBoard<Message>& board) {
    const Message message = board.important.front();
    board.important.erase(board.important.begin());
    board.normal.push_back(message);
    return message;
}

// The server wants these to pop up.
template <class Message, class Ids>
void makeImportant(MessageBoard<Message>& board, const Ids& ids) {
    for (const auto id : ids) {
        const auto found = std::ranges::find(board.normal, static_cast<std::uint64_t>(id), &Message::id);
        if (found == board.normal.end()) continue;
        board.important.push_back(*found);
        board.normal.erase(found);
    }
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
    observe(this, NOTIFICATION_SYSTEMNOTICE_IMPORTENT,
            [this](const Payload&) { onShowImprotantSysNotice(); });
    observe(this, NOTIFICATION_GOTACTIVITY_IMPORTENT, [this](const Payload&) { onSHowImprotantActivity(); });
    listen<GameServer::ForcePopNotificationNotify>(
        this, NOTIFICATION_SYSTEMNOTICE_POPUP, [this](const auto& list) {
            makeImportant(store().m_Notices, list.notificationid());
            onShowImprotantSysNotice();
        });
    listen<GameServer::ForcePopActivityNotify>(this, NOTIFICATION_ACTIVITY_POPUP, [this](const auto& list) {
        makeImportant(store().m_Activities, list.activityid());
        onSHowImprotantActivity();
    });
    schedule("Time2ShowMsg", loudspeakerPause, [this](float) {
        if (isOlder_ || isOfferWallOn()) showLoudspeakerMessage();
    });
    if (isOlder_) return true;
    observe(this, NOTIFICATION_HUAFEIQUAN_EXCHANGE, [this](const Payload&) { showExangeHuaFeiQuanNoti(); });
    schedule("updateforfive", vouchersLookedAfter, [this](float) { showExangeHuaFeiQuanNoti(); });
    return true;
}

void LobbyNews::onEnter() {
    Node::onEnter();
    store().m_vecXiaolabaHistory.clear();
    updateNoticeNewStatusImage();
    onShowImprotantSysNotice();
}

void LobbyNews::onShowImprotantSysNotice() {
    if (store().m_Notices.important.empty() || notice_ || activity_) return;
    const SSysNoticeMsg notice = takeImportant(store().m_Notices);
    auto* box = CDoraMsgBox::create(MSGBOX_OK, notice.m_strTitle, notice.m_strContent);
    box->setTouchOutToClose(true);
    notice_.show(box, lobby_, aboveAll);
}

void LobbyNews::onSHowImprotantActivity() {
    if (store().m_Activities.important.empty() || notice_ || activity_) return;
    activity_.show(CActivityImage::create(takeImportant(store().m_Activities)), lobby_, aboveVenues);
    activity_->setCallBack([actions = actions_] { actions->onShowActivity(); });
}

void LobbyNews::updateNoticeNewStatusImage() {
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
    store().m_bHuaFeiNoticeShown = true;
    store().m_nHuaFeiReturned = store().m_nCouponsForHuaFei = 0;
    Settings::shared().setBool(EXCHANGE_FAILED, false);
    Settings::shared().flush();
}
