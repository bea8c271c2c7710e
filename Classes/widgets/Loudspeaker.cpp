/*
 * Works off the stored messages from the front, one for each call or each tick of a timer on the
 * screen.
 */
#include "Loudspeaker.h"

#include "CDataManager.h"
#include "CurtainDownMsg.h"

void showLoudspeakerMessage() {
    constexpr int bannerKind = 1;  // the others stand in the list only
    auto& waiting = store().m_vecXiaolabaHistory;
    if (waiting.empty()) return;
    if (waiting.front().m_nType == bannerKind) CurtainDownMsg::showMsg(waiting.front().m_strText);
    // Removed even without a banner, so that other kinds don't block the queue.
    waiting.erase(waiting.begin());
}

void showLoudspeakerMessages(engine::Node& screen) {
    constexpr float pause = 5;
    if (store().m_vecXiaolabaHistory.empty()) return screen.unschedule("Time2ShowMsg");
    screen.schedule("Time2ShowMsg", pause, [&screen](float) {
        showLoudspeakerMessage();
        // Messages that come later need a new call.
        if (store().m_vecXiaolabaHistory.empty()) screen.unschedule("Time2ShowMsg");
    });
}
