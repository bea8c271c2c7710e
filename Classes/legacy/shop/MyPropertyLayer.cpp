/*
 * Shows the player's props and sells one of them after a question. onEnter() registers for the two
 * notifications before it sends the first request; the response then ends the waiting tip and
 * fills the strip, and a reload notification starts the same round again. A tap on a prop goes to
 * askToSell(), and the OK of its question sends the sale.
 */
#include "MyPropertyLayer.h"

#include "Amount.h"
#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "LargePanel.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float stripWidth = 355;

std::int64_t salePrice(const GameServer::PropertyInfo& property) {
    // Multiplied first and divided last, in whole numbers: a price of 5 at 50 percent gives 250 /
    // 100 = 2, with the fraction dropped.
    return product<std::int64_t>(property.price(), property.sellpercentage()) / 100;
}

}  // namespace

MyPropertyLayer* MyPropertyLayer::create() { return make<MyPropertyLayer>(); }

bool MyPropertyLayer::init() {
    if (!Layer::init()) return false;
    strip_ = PropertyStrip::create(stripWidth, myId());
    strip_->chosen = [this](const auto& property) { askToSell(property); };
    largePanel::addShelf(*this)->addChild(strip_);
    return true;
}

void MyPropertyLayer::onEnter() {
    Layer::onEnter();
    observe(this, NOTIFICATION_MYPROPERTY_RESPONSE, [this](const Payload&) { onMyPropertyResponse(); });
    observe(this, NOTIFICATION_MYPROPERTY_RELOAD, [this](const Payload&) { onReloadMyProperty(); });
    onReloadMyProperty();
}

void MyPropertyLayer::onReloadMyProperty() {
    requestMyProperty();
    waiting_.show();
}

void MyPropertyLayer::onMyPropertyResponse() {
    waiting_.dismiss();
    strip_->showAnswer();
}

void MyPropertyLayer::askToSell(const GameServer::PropertyInfo& property) {
    // Kept here because the sale is sent later, from a callback that isn't told which prop the
    // question was about.
    propertyToSell_ = property.id();
    const std::string question =
        localized("Are you sure, sell %s for $%llu?", localized(property.name()), salePrice(property));
    confirmation_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, question, this), this);
}

void MyPropertyLayer::onConfirmationLayerDidOK(void*) { sender().SellProperty(myId(), propertyToSell_); }
