/*
 * Holds the helpers that the tournament screens call: looking up a room, wording prizes and
 * refusals, reacting to a lost connection, and making buttons with a limit on clicks. They read
 * the store afresh on each call and keep nothing, except for the guard's last time.
 */
#include "TournamentRooms.h"

#include "NotificationNames.h"
#include "TipLayer.h"
#include "engine/Services.h"

using namespace engine;

// Gives a copy, which stays good when the store's list changes.
std::optional<tournament::Room> tournament::findRoom(const Tournament::Room& named) {
    for (const Room& room : store().GetSupportTournamentGameRoomList(store().m_nGameType)) {
        if (isAbout(room, named)) return room;
    }
    return {};
}

std::string tournament::rewardText(std::int64_t amount) {
    return amount > 0 ? std::to_string(amount) + text("duvCPTRoomListJindou")
                      : text("duvCPTRoomListWuJiangli");
}

void tournament::showTip(std::string_view key, int seconds) { TipLayer::showWait(text(key), seconds); }

void tournament::showRefusal(int result, int seconds) {
    enum { signedUpAlready = 1, tooFewChips = 2 };
    // Other results show nothing.
    if (result == signedUpAlready) showTip("duvCPTTips_AlreadyApply", seconds);
    if (result == tooFewChips) showTip("duvCPTTips_ScoreNoEnough", seconds);
}

void tournament::OnNotificationDisconnect(const Payload&) {
    if (store().m_bServerConneted_v()) return;
    showTip("disconnect,out game", 2);
    post(NOTIFICATION_GOTO_MAINMENU);
}

GCButton* tournament::makeButton(const std::string& picture, const std::string& title, Point at,
                                 std::function<void()> clicked) {
    auto* button = GCButton::CreateWithFile(picture, "", "", [clicked](auto*) { clicked(); });
    button->SetButtonTitleWithFile(title);
    button->setPosition(at);
    return button;
}

bool tournament::ClickGuard::accepts() {
    // A refused click doesn't move the time: after one at 10.0, a click at 10.6 is dropped and one
    // at 11.0 passes.
    if (last_ && clock::now() - *last_ < 1) return false;
    last_ = clock::now();
    return true;
}
