/*
 * Offers props or gifts in two lists, the categories on one side and the goods of the chosen
 * category on the other. Type and receiver are set first; entering then asks for the categories,
 * whose answer selects the first one and asks for its goods. Both requests go through awaitRows,
 * which shows the loading text and drops outdated answers. A touched prop is confirmed and bought
 * from here, while a touched gift is handed to a question of its own.
 */
#include "BuyStuffLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "LargePanel.h"
#include "Layout.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "StuffCatalogTableViewCell.h"
#include "StuffTableViewCell.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;
using GameServer::GiftInfo;
using GameServer::PropertyInfo;

namespace {

// From the middle of the panel.
constexpr Rect catalogList{{-188, -91}, {117, 175}};
constexpr VornControl stuffList{{252, 168}, {62, 0}};
constexpr VornText loadingText{"loading", white, "Arial", 13, {}, {0, 0}};

constexpr float longestWait = 10;  // seconds
constexpr int giftQuestionZ = 128;

// Props and gifts travel in two messages of the same fields.
template <class Info>
Info as(const StuffOnSale& stuff) {
    Info info;
    info.set_id(stuff.id);
    info.set_name(stuff.name);
    info.set_price(stuff.price);
    info.set_picurl(stuff.pic);
    info.set_type(stuff.category);
    return info;
}

}  // namespace

BuyStuffLayer* BuyStuffLayer::create() { return make<BuyStuffLayer>(); }

bool BuyStuffLayer::init() {
    if (!Layer::init()) return false;
    Node* shelf = largePanel::addShelf(*this);
    addCatalogView(*shelf);
    addStuffView(*shelf);
    loading_ = makeText(loadingText);
    shelf->addChild(loading_);
    return true;
}

// The list asks catalog_ and selected_ afresh each time it fills a row, so a change to either
// shows after reloadData.
void BuyStuffLayer::addCatalogView(Node& shelf) {
    catalogView_ = CellList::create(catalogList.size, StuffCatalogTableViewCell::size);
    catalogView_->setPosition(catalogList.origin);
    catalogView_->count = [this] { return std::ssize(catalog_); };
    catalogView_->fillWith<StuffCatalogTableViewCell>(
        [this](auto& row, int index) { row.setInfo(catalog_.at(index), index == selected_); });
    catalogView_->touched = [this](int index) { stuffCatalogTableCellTouched(index); };
    shelf.addChild(catalogView_);
}

void BuyStuffLayer::addStuffView(Node& shelf) {
    stuffView_ = TileStrip::create(stuffList.size.width);
    place(stuffView_, stuffList);
    stuffView_->tiles().count = [this] { return std::ssize(stuff_); };
    shelf.addChild(stuffView_);
}

// Has to come before the layer enters, because onEnter asks for the categories of type_ and
// nothing is requested here. A target of 0 stands for the buyer himself. The tiles need a cell
// class that fits the type, hence the two branches.
void BuyStuffLayer::setStuffTypeAndTarget(StuffType type, std::uint64_t target) {
    type_ = type;
    receiver_ = target;
    CellList& tiles = stuffView_->tiles();
    if (type == StuffType::property) {
        tiles.fillWith<StuffTableViewCell>(
            [this](auto& tile, int index) { tile.setInfo(as<PropertyInfo>(stuff_.at(index))); });
        tiles.touched = [this](int index) { stuffTableCellTouched(stuff_.at(index)); };
    } else {
        tiles.fillWith<GiftTableViewCell>(
            [this](auto& tile, int index) { tile.setInfo(as<GiftInfo>(stuff_.at(index))); });
        tiles.touched = [this](int index) { giftTableCellTouched(stuff_.at(index)); };
    }
}

void BuyStuffLayer::onEnter() {
    Layer::onEnter();
    requestStuffCatalog();
}

// ---- What is on sale -------------------------------------------------------

// Shows that a request is under way. Only the answer to the latest one counts.
template <class Row>
TakeRows<Row> BuyStuffLayer::awaitRows(void (BuyStuffLayer::*take)(std::vector<Row>)) {
    loading_->setVisible(true);
    // Running out of time merely hides the loading text. The request stays valid, and a later
    // answer is still taken.
    scheduleOnce("loading", longestWait, [this] { loading_->setVisible(false); });
    return [this, take, request = ++latestRequest_](std::optional<std::vector<Row>> rows) {
        // Also drops an answer that comes when the layer is no longer on stage.
        if (request != latestRequest_ || !isRunning()) return;
        loading_->setVisible(false);
        // No rows at all means that there was no usable answer, and the lists stay empty. An empty
        // vector is an answer and goes on to the handler, which posts its notification.
        if (rows) (this->*take)(std::move(*rows));
    };
}

void BuyStuffLayer::requestStuffCatalog() {
    catalog_.clear();
    // Reloaded together with the clearing, since rows read catalog_ by index and a list that still
    // counted the old ones would ask for entries that are gone.
    catalogView_->reloadData();
    queryStuffCatalog(type_, this, awaitRows(&BuyStuffLayer::onStuffCatalogResponse));
}

void BuyStuffLayer::onStuffCatalogResponse(std::vector<StuffCatalog> catalog) {
    catalog_ = std::move(catalog);
    catalogView_->showFromStart();
    // Opens the first category by the same way as a touch, which sends the second request. With no
    // categories there is no entry 0 to open.
    if (!catalog_.empty()) stuffCatalogTableCellTouched(0);
    post(NOTIFICATION_STUFFCATALOG_UPDATED);
}

void BuyStuffLayer::stuffCatalogTableCellTouched(int index) {
    // Set before the reload, as each row compares its index with it to show whether it is chosen.
    selected_ = index;
    catalogView_->reloadData();
    if (type_ != StuffType::none) requestStuff(catalog_.at(index).id);
}

void BuyStuffLayer::requestStuff(std::int32_t category) {
    stuff_.clear();
    stuffView_->tiles().reloadData();
    queryStuff(type_, category, this, awaitRows(&BuyStuffLayer::onStuffResponse));
}

void BuyStuffLayer::onStuffResponse(std::vector<StuffOnSale> stuff) {
    stuff_ = std::move(stuff);
    stuffView_->tiles().showFromStart();
    post(type_ == StuffType::property ? NOTIFICATION_STUFF_UPDATED : NOTIFICATION_GIFT_UPDATED);
}

// ---- Buying ----------------------------------------------------------------

void BuyStuffLayer::stuffTableCellTouched(const StuffOnSale& property) {
    if (store().m_MyUserInfo.m_llScore < property.price) {
        return TipLayer::showNotice(localized("Your chips are not enough"));
    }
    // Copied, because the parameter refers into stuff_, which another request clears while the
    // question is still open.
    pendingProperty_ = property;
    const std::string name = localized(property.name);
    // Names the receiver just when there is one: with receiver_ at 0 the question speaks of buying
    // alone.
    const std::string question = receiver_ == 0
                                     ? localized("Are you sure, spend $%llu to buy %s?", property.price, name)
                                     : localized("Are you sure, spend $%llu to buy %s and send to %s(%llu)?",
                                                 property.price, name, nickname_, receiver_);
    confirmation_.show(ConfirmationLayer::create(CFTL_OK_CANCEL, question, this), this);
}

void BuyStuffLayer::onConfirmationLayerDidOK(void*) {
    const std::uint64_t buyer = myId();
    // A receiver of 0 is turned into the buyer's own id here, so the request carries a real
    // receiver in both cases.
    sender().BuyProperty(buyer, receiver_ == 0 ? buyer : receiver_, as<PropertyInfo>(pendingProperty_));
}

void BuyStuffLayer::giftTableCellTouched(const StuffOnSale& gift) {
    auto* question = giftConfirmation_.show(CSure2BuyGift::create(as<GiftInfo>(gift)), this, giftQuestionZ);
    // The slot may hand back nothing, and then there is no question to set up.
    if (!question) return;
    question->setPosition({contentSize().width / 2, contentSize().height / 2});
    question->setUserID(receiver_);
    // Makes the question report its closing to onSure2BuyGiftClose below.
    question->delegate = this;
}

void BuyStuffLayer::onSure2BuyGiftClose() {
    // Passes the end of the gift question on as the end of this layer. Having a delegate is
    // optional.
    if (delegate) delegate->onBuyStuffLayerDidClose();
}
