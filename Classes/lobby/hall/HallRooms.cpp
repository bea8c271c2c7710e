#include "HallRooms.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"
#include "TipLayer.h"

namespace {

constexpr int tipSeconds = 8;

SMatchListItemInfo getMatchListItemInfo(const DouDiZhu::DouDiZhuEnterGameResponseCell& room) {
    return {.baseScore = room.basescore(),
            .minScore = room.has_minscoreplay() ? std::optional(room.minscoreplay()) : std::nullopt,
            .capScore = room.scorelimitwinlose(),
            .isTest = room.fortest()};
}

}  // namespace

std::vector<SMatchListItemInfo> SortEnterGameResponseCell() {
    const auto& lists = store().answers->m_mapDUVEnterGameResponse;
    const auto list = lists.find(store().m_nGameType);
    if (list == lists.end()) return {};
    const auto& all = list->second.supportedbasescores();
    const auto tooDear = std::ranges::find_if(
        all, [](const auto& room) { return room.minscoreplay() > store().m_MyUserInfo.m_llScore; });
    const int best = std::max(static_cast<int>(tooDear - all.begin()) - 1, 0);

    std::vector<SMatchListItemInfo> rooms;
    for (int i = 0; i < all.size(); ++i) {
        const auto& room = all.Get((best + i) % all.size());
        if (room.available()) rooms.push_back(getMatchListItemInfo(room));
    }
    return rooms;
}

void startIn(const SMatchListItemInfo& room) {
    sender().QuickStart(store().m_nGameType, static_cast<std::uint64_t>(room.baseScore));
}

void connectForRoom() {
    store().m_bButtonWaits = true;
    TipLayer::showNotice(localized("connecting ..."), tipSeconds);
    sender().ConnectDispatch();
}
