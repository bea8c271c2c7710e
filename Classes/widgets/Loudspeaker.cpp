#include "Loudspeaker.h"

#include "CDataManager.h"
#include "CurtainDownMsg.h"

void showLoudspeakerMessage() {
    constexpr int bannerKind = 1;  // the others stand in the list only
    auto& waiting = store().m_vecXiaolabaHistory;
    if (waiting.empty()) return;
    if (waiting.front().m_nType == bannerKind) CurtainDownMsg::showMsg(waiting.front().m_strText);
    waiting.erase(waiting.begin());
}
