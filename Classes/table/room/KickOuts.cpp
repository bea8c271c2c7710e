/*
 * Carries a kick from the player's wish to its end. Try2KickOut checks the rules and puts the
 * target into waiting_; the server is asked at once, or after the hand by
 * Time2DealKickOutFromVector. The server's first answer plays the kick at the table, and when it
 * ends the kicker's own client sends KickUserOut. The second answer takes the target off the
 * kicker's list, or tells the kicked player who did it.
 */
#include "KickOuts.h"

#include "CDataManager.h"
#include "CDoraMsgBox.h"
#include "CLanguageManager.h"
#include "GamePlayLayer.h"
#include "Layout.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "TipLayer.h"

using namespace engine;

namespace {

void tell(const std::string& text) { TipLayer::showNotice(text, 5); }

bool isUserPlaying(std::uint64_t user) {
    const int seat = store().GetMyTableSeatIdByUserId(user);
    return store().GetMyTableUserInfoBySeatID(seat).m_bPlaying;
}

}  // namespace

KickOuts* KickOuts::create(GamePlayLayer* table) { return make<KickOuts>(table); }

bool KickOuts::init(GamePlayLayer* table) {
    using Kick = GameServer::KickUserFromTableResponse;
    table_ = table;
    observe(this, NOTIFICATION_KICKUSEROUT_REQUEST, [this](const Payload& payload) {
        if (const auto* target = payload.as<SuserFullInfo>()) Try2KickOut(*target);
    });
    listen<Kick>(this, NOTIFICATION_GAMESERVER_TRYKICKUSEROUT_RESPONSE,
                 [this](const auto& kick) { KickUserOutAction(kick.useridkick(), kick.useridkicked()); });
    listen<Kick>(this, NOTIFICATION_GAMESERVER_KICKUSEROUT_RESPONSE,
                 [this](const auto& kick) { OnKickUserOutResponse(kick); });
    return true;
}

void KickOuts::Try2KickOut(const SuserFullInfo& target) {
    if (target.m_uUserID == 0) return;
    // Without VIP or a card nothing is put on the list; the box offers the way to the shop
    // instead.
    if (store().m_MyUserInfo.m_nVipLevel == 0 || store().getMyKickCardCount() < 1) {
        return offerCards([this] { table_->openMall(GamePlayLayer::Tools); });
    }
    if (!isSeated() || !canBeKicked(target)) return;
    // Also kept when the server is asked right away: the entry goes when the kick is confirmed, so
    // an attempt that came to nothing can be asked again after a hand.
    waiting_.push_back(target);
    if (isUserPlaying(target.m_uUserID)) {
        tell(localized("System will kick player out of the game when game stop"));
    } else {
        ask(target);
    }
}

void KickOuts::Time2DealKickOutFromVector() {
    for (const SuserFullInfo& target : waiting_) {
        // Counted anew for each target, as the cards may run out on the way; the rest of the list
        // then stays as it is.
        if (store().getMyKickCardCount() < 1) return offerCards([] { post(NOTIFICATION_OPEN_MALL); });
        if (!isSeated()) return;
        // Who has left the table or is in a hand again is passed over, but stays on the list.
        if (canBeKicked(target) && !isUserPlaying(target.m_uUserID)) ask(target);
    }
}

bool KickOuts::isSeated() {
    if (store().m_MyUserInfo.m_nSeatID >= 0) return true;
    tell(localized("Seat first"));
    return false;
}

bool KickOuts::canBeKicked(const SuserFullInfo& target) {
    if (target.m_nVipLevel != 0) {
        tell(localized("VIP can not kick VIP out of the game"));
        return false;
    }
    // Who is no longer at the table has no screen seat, and this case is refused without a notice.
    return table_->getUIposFromUserID(target.m_uUserID) >= 0;
}

void KickOuts::offerCards(std::function<void()> toShop) {
    auto* box = CDoraMsgBox::create(MSGBOX_OK_CANCEL, localized("Kick out failed"),
                                    localized("Kick out without VIP or no enough cards"));
    box->setOKCallBack([toShop = std::move(toShop)](auto*) { toShop(); });
    offer_.show(box, table_, heights::kickOut);
}

void KickOuts::ask(const SuserFullInfo& target) {
    sender().TryKickUserOut(target.m_uUserID, store().m_nGameType, store().m_MyUserInfo.m_nTableID);
}

void KickOuts::KickUserOutAction(std::uint64_t kicker, std::uint64_t kicked) {
    const ControlAvatar* from = table_->avatar(table_->getUIposFromUserID(kicker));
    const ControlAvatar* to = table_->avatar(table_->getUIposFromUserID(kicked));
    // The flight needs both ends, so with either player gone there is no kick to show and none is
    // sent.
    if (!from || !to) return;
    std::function<void()> ended;
    // Everyone else gets an empty function; otherwise each client at the table that shows the kick
    // would send it too.
    if (kicker == myId()) ended = [this, kicked] { OnGameActionKickEnd(kicked); };
    table_->actions().playKickOut(from->position(), to->position(), Rect{{}, wideSize}.center(), ended);
}

void KickOuts::OnGameActionKickEnd(std::uint64_t kicked) {
    sender().KickUserOut(kicked, store().m_nGameType, store().m_MyUserInfo.m_nTableID);
}

void KickOuts::OnKickUserOutResponse(const GameServer::KickUserFromTableResponse& kick) {
    if (kick.useridkicked() == myId()) {
        // He is out of the table, so his own plans to kick others here are void.
        cleanKickOut();
        SuserFullInfo kicker;
        if (store().GetUserFullInfo(kick.useridkick(), kicker)) post(NOTIFICATION_KICKEDOUT, kicker);
    } else if (kick.useridkick() == myId()) {
        std::erase_if(waiting_, [&](const auto& target) { return target.m_uUserID == kick.useridkicked(); });
    }
}
