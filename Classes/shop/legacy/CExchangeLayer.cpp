/*
 * Lists what can be had for chips and sends the request for one thing after a question. Entering
 * the layer sets up the observer and then asks for the list. The table reads the entries from
 * products() by index, so this layer holds no copy of them. A tap passes mayExchange before the
 * question is shown, and its OK leads to onSureExchangeOK.
 */
#include "CExchangeLayer.h"

#include <map>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CZhiFuMgr.h"
#include "CZhiFuOper.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "TipLayer.h"
#include "addFitted.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

// At 104 a row, a height of 530 shows five whole rows and the edge of a sixth.
constexpr Rect view{{168, 0}, {800, 530}};
constexpr Size rowSize{800, 104};
constexpr VornImage rowGround{"img_Payment_ProductItem_Background.png", {400, 52}};
constexpr Point iconAt{76, 52};
constexpr VornText nameLine{"", white, "Arial Bold", 28, {380, 44}, {330, 52}};
constexpr VornText priceLine{"", white, "Arial", 26, {230, 44}, {645, 52}};
constexpr int questionZ = 1000, loadingSeconds = 5;

// By product type; other things have no picture.
const std::map<std::int64_t, std::string_view> icons = {
    {1, "img_MyProperty_FlowerIcon.png"},
    {2, "img_Payment_ProductItemXiaolaba.png"},
    {4, "img_Payment_ProductItemVip.png"},
};

}  // namespace

CExchangeLayer* CExchangeLayer::create() { return make<CExchangeLayer>(); }

bool CExchangeLayer::init() {
    if (!Layer::init()) return false;
    table_ = TableView::create(this, view.size);
    table_->setPosition(view.origin);
    table_->setTableDelegate(this);
    addChild(table_);
    return true;
}

void CExchangeLayer::onEnter() {
    Layer::onEnter();
    // Set before the request, so that its answer finds a listener.
    observe(this, NOTIFICATION_EXCHANGE_RESPONSE, [this](const Payload&) { onExchangeResponse(); });
    requestExchangeList();
}

void CExchangeLayer::requestExchangeList() {
    // The notice is given five seconds; an answer that comes sooner takes it away.
    TipLayer::showNotice(localized("loading"), loadingSeconds);
    payments().queryExchangeList();
}

void CExchangeLayer::onExchangeResponse() {
    TipLayer::destoryTip();
    // Reloading comes first, so that the scroll goes to the top of the new list and not of the old
    // one.
    table_->reloadData();
    table_->scrollToTop();
}

// ---- Rows ------------------------------------------------------------------

int CExchangeLayer::numberOfCellsInTableView(TableView*) { return products().getExchangeListSize(); }
Size CExchangeLayer::cellSizeForTable(TableView*) { return rowSize; }

TableCell* CExchangeLayer::tableCellAtIndex(TableView* table, int index) {
    SExchangeInfo entry;
    if (!products().getExchangeInfo(index, entry)) return nullptr;
    TableCell* row = table->dequeueCell();
    if (!row) row = TableCell::create();
    // A reused row still carries the pictures and texts of its earlier entry, which would show
    // through the new ones.
    row->removeAllChildren();
    // The type is looked up as a number. One that is not in the map, such as 3, gets neither
    // ground nor picture, just the two texts.
    if (const auto icon = icons.find(wholeNumber(entry.producttype)); icon != icons.end()) {
        row->addChild(makeImage(rowGround));
        row->addChild(makeImage({icon->second, iconAt}));
    }
    // The texts are added after the ground, so that they are drawn over it.
    addFitted(*row, nameLine, entry.productname, Align::Left);
    addFitted(*row, priceLine, format("%lld %s", entry.chips, localized("Gold")), Align::Right);
    return row;
}

// ---- Exchanging ------------------------------------------------------------

void CExchangeLayer::tableCellTouched(TableView*, TableCell* cell) {
    SExchangeInfo entry;
    // mayExchange stands last because it may show a notice: a tap on an entry that is gone ends
    // here without a word.
    if (!products().getExchangeInfo(cell->index(), entry) || !mayExchange(entry)) return;
    auto* question = CDoraMsgBox::create(
        MSGBOX_OK_CANCEL, localized("Exchange"),
        localized("Are sure to exchange with %lld for %s", entry.chips, entry.productname));
    // The entry is captured by value, since the local one ends with this method and the list may
    // be reloaded while the question is open. What is sent is therefore what the question named.
    question->setOKCallBack([entry](auto*) { onSureExchangeOK(entry); });
    question_.show(question, this, questionZ);
}

// An entry with a price of zero is refused without a notice; the other refusals tell the player
// their reason.
bool CExchangeLayer::mayExchange(const SExchangeInfo& entry) {
    if (entry.chips == 0) return false;
    const SuserFullInfo& me = store().m_MyUserInfo;
    // Having exactly the price is enough: 500 chips buy a thing for 500.
    if (!me.m_bPlaying && me.m_llScore >= entry.chips) return true;
    // When the player is at a game and also short of chips, the game is the reason he is given.
    TipLayer::showNotice(me.m_bPlaying ? localized("You are playing game,can not do it.")
                                       : localized("no enough chips"));
    return false;
}

void CExchangeLayer::onSureExchangeOK(const SExchangeInfo& entry) {
    sender().RequestExchangeTool(myId(), entry.producttype + entry.productid);
}
