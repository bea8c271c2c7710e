/*
 * Holds the prizes of the lottery in one shared object and fetches them when it has none. A query
 * either posts the ready notification at once or sends a request, whose answer replaces the prizes
 * and the cost before the same notification goes out. Callers therefore read the list only when
 * told.
 */
#include "CTakeChanceAwardList.h"

#include <algorithm>

#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "Utility.h"

using namespace engine;
using namespace GameServer;

namespace {

Ref<CTakeChanceAwardList> shared;

}  // namespace

CTakeChanceAwardList& CTakeChanceAwardList::sharedList() {
    if (!shared) shared = make<CTakeChanceAwardList>();
    return *shared;
}

void CTakeChanceAwardList::destoryList() { shared = nullptr; }

bool CTakeChanceAwardList::init() {
    listen<QueryTryLuckListRsp>(this, NOTIFICATION_TAKECHANCE_AWARDLIST_RESPONSE,
                                [this](const auto& answer) { onAwardListResponse(answer); });
    return true;
}

void CTakeChanceAwardList::queryAwardList() const {
    if (awards_.empty()) return sender().RequestTakeChanceAwardsList(Utility::getGameType());
    // This is posted within the call itself, so a caller must be observing before it asks.
    post(NOTIFICATION_TAKECHANCE_AWARDLIST_DATAREADY);
}

void CTakeChanceAwardList::onAwardListResponse(const QueryTryLuckListRsp& answer) {
    cleanAwards();
    for (const ExchangeProduct& product : answer.products()) addAward(product);
    cost_ = answer.costcouponnum();
    post(NOTIFICATION_TAKECHANCE_AWARDLIST_DATAREADY);
}

void CTakeChanceAwardList::addAward(const ExchangeProduct& product) {
    // Prizes beyond the ninth are dropped without notice.
    if (getAwardsCount() < mostAwards) awards_.push_back(product);
}

int CTakeChanceAwardList::getIndexByProductID(std::int32_t id) const {
    const auto found = std::ranges::find(awards_, id, &ExchangeProduct::productid);
    return found == awards_.end() ? -1 : static_cast<int>(found - awards_.begin());
}

const ExchangeProduct* CTakeChanceAwardList::getAward(int index) const {
    // The pointer leads into the vector, so it holds only until the prizes are cleaned or a new
    // answer comes.
    return index >= 0 && index < getAwardsCount() ? &awards_[index] : nullptr;
}

const ExchangeProduct* CTakeChanceAwardList::getAwardByProductID(std::int32_t id) const {
    // An unknown id gives index -1, which getAward turns into null.
    return getAward(getIndexByProductID(id));
}
