/*
 * Lists the player's own props in a strip and sells one of them after a question. Entering the
 * layer sets up the two observers and then asks for the list; the response takes the loading tip
 * away and has the strip show the result. A tap on a tile goes through askToSell to the
 * confirmation, whose OK sends the sale. Between the question and the OK only the prop's id is
 * kept.
 */
#include "MyPropertyLayer.h"

#include <limits>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "LargePanel.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float stripWidth = 355;
constexpr int longestWait = 10;  // seconds

// What the player gets for a prop, as a percentage of its price, rounded down: 99 at 50 percent
// makes 4950 and then 49.
std::int64_t salePrice(const GameServer::PropertyInfo& property) {
    std::int64_t hundredfold = 0;
    // The builtin returns true when the product does not fit and leaves a wrapped number behind,
    // so the largest value is put in its place before the division.
    if (__builtin_mul_overflow(property.price(), property.sellpercentage(), &hundredfold)) {
        hundredfold = std::numeric_limits<std::int64_t>::max();
    }
    return hundredfold / 100;
}

}  // namespace

MyPropertyLayer* MyPropertyLayer::create() { return make<MyPropertyLayer>(); }

bool MyPropertyLayer::init() {
    if (!Layer::init()) return false;
    strip_ = PropertyStrip::create(stripWidth, store().m_MyUserInfo.m_uUserID);
    // The strip hands over a temporary made for this tap, so askToSell copies what it needs and
    // keeps no reference.
    strip_->chosen = [this](const auto& property) { askToSell(property); };
    largePanel::addShelf(*this)->addChild(strip_);
    return true;
}

void MyPropertyLayer::onEnter() {
    Layer::onEnter();
    // Both observers are set before the first request, so that its answer finds a listener.
    observe(this, NOTIFICATION_MYPROPERTY_RESPONSE, [this](const Payload&) { onMyPropertyResponse(); });
    observe(this, NOTIFICATION_MYPROPERTY_RELOAD, [this](const Payload&) { onReloadMyProperty(); });
    onReloadMyProperty();
}

void MyPropertyLayer::onReloadMyProperty() {
    requestMyProperty();
    TipLayer::showWait(localized("loading"), longestWait);
    // Kept so that the response can tell this tip from one shown later.
    loadingTip_ = TipLayer::current();
}

void MyPropertyLayer::onMyPropertyResponse() {
    // After a sale the news of it has taken the tip's place, and stays to be read.
    if (loadingTip_ == TipLayer::current()) TipLayer::destoryTip();
    strip_->showAnswer();
}

void MyPropertyLayer::askToSell(const GameServer::PropertyInfo& property) {
    // The answer comes after this method has returned, so the id has to outlive the property.
    propertyToSell_ = property.id();
    const std::string question =
        localized("Are you sure, sell %s for $%llu?", localized(property.name()), salePrice(property));
    confirmation_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, question, this), this);
}

void MyPropertyLayer::onConfirmationLayerDidOK(void*) {
    // The price in the question is for reading only: the request carries just the user and the
    // prop's id.
    sender().SellProperty(store().m_MyUserInfo.m_uUserID, propertyToSell_);
}
