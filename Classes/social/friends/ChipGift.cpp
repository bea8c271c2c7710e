/*
 * Leads a gift of chips from one dialog to the next. offer() opens the dialog for the amount,
 * whose answer is kept in two fields while the question is open, and the OK to that question sends
 * the request. The tip waits for the success notification, so a mere OK claims nothing.
 */
#include "ChipGift.h"

#include <limits>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "PlayerFacts.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr int dialogZ = 1000, questionZ = std::numeric_limits<int>::max();
constexpr int tipSeconds = 3;

}  // namespace

ChipGift* ChipGift::create() { return make<ChipGift>(); }

bool ChipGift::init() {
    observe(this, NOTIFICATION_SEND_CHIPS_SUCCESS, [this](const Payload&) { onSendChipsSuccess(); });
    return true;
}

void ChipGift::offer(std::uint64_t receiver, const std::string& nickname) {
    auto* dialog = dialog_.show(SendChipsLayer::create(), parent(), dialogZ);
    dialog->setReceiver(receiver, nickname);
    dialog->delegate = this;
}

void ChipGift::onSendChipsLayerWillSend(std::uint64_t amount, std::uint64_t receiver,
                                        const std::string& nickname) {
    // The OK callback brings neither amount nor receiver, so both must be kept before the question
    // opens; they are also what its text names.
    amount_ = amount;
    receiver_ = receiver;
    const std::string text = localized("Are you sure to send $%llu chips to %s(ID:%llu)", amount,
                                       nameOrId(nickname, receiver), receiver);
    question_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, text, this), parent(), questionZ);
}

void ChipGift::onConfirmationLayerDidOK(void*) { sender().SendChips(myId(), receiver_, amount_); }

void ChipGift::onSendChipsSuccess() { TipLayer::showRemark(localized("chips sent"), tipSeconds); }
