/*
 * Keeps a short queue of winners in one shared object that is made at the first call of
 * sharedData(). Server notices and direct calls both go through onAddWinner, which keeps the limit
 * and tells the observers.
 */
#include "CTakeChanceWinnerData.h"

#include "CDataManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"

using namespace engine;

namespace {

Ref<CTakeChanceWinnerData> shared;

}  // namespace

CTakeChanceWinnerData& CTakeChanceWinnerData::sharedData() {
    if (!shared) shared = make<CTakeChanceWinnerData>();
    return *shared;
}

void CTakeChanceWinnerData::destroyData() { shared = nullptr; }

bool CTakeChanceWinnerData::init() {
    listen<GameServer::TryLuckNotify>(this, NOTIFICATION_TAKECHANCE_ADDWINNER, [this](const auto& news) {
        // The lottery adds the player himself, so taking his own notice as well would list him
        // twice.
        if (news.userid() == myId()) return;
        onAddWinner(news.userid(), news.usernick(), news.productid());
    });
    return true;
}

void CTakeChanceWinnerData::onAddWinner(std::uint64_t userId, const std::string& nickname,
                                        std::int32_t productId) {
    // With 20 held, the 21st pushes out the oldest and the count stays at 20.
    if (getWinnerCount() == mostWinners) winners_.pop_front();
    winners_.push_back({userId, nickname, productId});
    // Posted after the push, so that observers who read the list at once find the new winner in
    // it.
    post(NOTIFICATION_TAKECHANCE_WINNERUPDATA);
}

const STakeChanceWinnerBroad* CTakeChanceWinnerData::getWinner(int index) const {
    return index >= 0 && index < getWinnerCount() ? &winners_[index] : nullptr;
}
