/*
 * Lists the prizes that vouchers can buy and carries out the exchange. Entering the page sends a
 * numbered request; the answers are gathered in products_, from which the table reads its rows. A
 * tap on a row goes through OnExchange, which either sends the purchase at once or opens the
 * address form first, whose answer then leads to the same DidodaPurchase. The server's reply
 * corrects the stock and may bring a code to show.
 */
#include "DidodaPurchaseLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "CTakeChanceLayer.h"
#include "CurtainDownMsg.h"
#include "DidodaStuffTableViewCell.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "TipLayer.h"
#include "Utility.h"

using namespace engine;
using namespace GameServer;

namespace {

constexpr Rect productList{{112, 16}, {912, 516}};
constexpr int codeSeconds = 10;

}  // namespace

DidodaPurchaseLayer* DidodaPurchaseLayer::create() { return make<DidodaPurchaseLayer>(); }

bool DidodaPurchaseLayer::init() {
    if (!DidodaPage::init(Tab::exchange)) return false;
    list_ = CellList::create(productList.size, DidodaStuffTableViewCell::size);
    list_->setPosition(productList.origin);
    // Asked anew by the table, so products_ may change, but reloadData must follow or the rows no
    // longer match it.
    list_->count = [this] { return std::ssize(products_.items()); };
    list_->fillWith<DidodaStuffTableViewCell>([this](auto& row, int index) {
        row.setInfo(products_.items().at(index));
        // The handler keeps the index and looks up the product at the tap. It is set together with
        // the row's contents, so a row filled again for another index exchanges what it shows.
        row.onExchange = [this, index] { OnExchange(products_.items().at(index)); };
    });
    space().addChild(list_);
    return true;
}

void DidodaPurchaseLayer::onEnter() {
    DidodaPage::onEnter();
    listen<QueryExchangeProductListRsp>(this, NOTIFICATION_DIDODA_PURCHASE_PRODUCTS_UPDATED,
                                        [this](const auto& page) { onDidodaStuffUpdated(page); });
    listen<ExchangeProductRsp>(this, NOTIFICATION_DIDODA_PURCHASE_RESPONSE,
                               [this](const auto& answer) { onDidodaPurchaseResponse(answer); });
    // Sent last, when both listeners are in place to hear the answer.
    requestStuff();
}

void DidodaPurchaseLayer::close() {
    // The delegate hears of it first, while the page is still open.
    if (delegate) delegate->onDidodaPurchaseLayerDidClose();
    DidodaPage::close();
}

void DidodaPurchaseLayer::showDidodaTransaction() {
    history_.show(DidodaTransactionLayer::create(), this)->delegate = this;
}

void DidodaPurchaseLayer::onGoodLuck() { addChild(CTakeChanceLayer::create()); }

// ---- The prizes ------------------------------------------------------------

void DidodaPurchaseLayer::requestStuff() {
    // Raised before use, so the first request has number 1; products_ and the server must be given
    // the same number.
    products_.expect(++requestNumber_);
    list_->reloadData();
    sender().RequestDidodaPurchaseStuff(requestNumber_, Utility::getGameType());
}

void DidodaPurchaseLayer::onDidodaStuffUpdated(const QueryExchangeProductListRsp& page) {
    // The list goes back to its start only when take() reports success; otherwise the table is
    // left as it is.
    if (products_.take(page, page.products())) list_->showFromStart();
}

// ---- Exchanging ------------------------------------------------------------

void DidodaPurchaseLayer::OnExchange(const ExchangeProduct& product) {
    // Remembered because the address form answers later and passes on only the address, not the
    // product.
    selectedProduct_ = product.productid();
    // A price equal to the balance is accepted: 60 vouchers buy a prize for 60, while 59 bring the
    // message and no request.
    if (store().m_MyUserInfo.m_nCoupon < product.couponnum()) {
        return CurtainDownMsg::showMsg(localized("no enough jinhua"));
    }
    if (product.productstock() <= 0) return CurtainDownMsg::showMsg(localized("no enough inventory"));
    if (product.producttype() == enumExchangeProductTypeGoods) return showDidodaMailInfo();
    // An empty address: the name, ID, contact and address fields are sent as empty strings.
    DidodaPurchase({});
}

void DidodaPurchaseLayer::showDidodaMailInfo() {
    mailForm_.show(DidodaMailInfoLayer::create(), this)->delegate = this;
}

void DidodaPurchaseLayer::DidodaPurchase(const MailAddress& address) {
    ExchangeProductReq request;
    request.set_userid(myId());
    request.set_productid(selectedProduct_);
    request.set_gamecode(Utility::getGameType());
    request.set_username(address.name);
    request.set_useridcard(address.idCard);
    request.set_usertel(address.contact);
    request.set_useradress(address.address);
    sender().DidodaPurchse(request);
}

void DidodaPurchaseLayer::onDidodaPurchaseResponse(const ExchangeProductRsp& answer) {
    for (ExchangeProduct& product : products_.items()) {
        // The server's figure replaces the old one, and nothing is counted down here. If the
        // product is not in the list, no row changes.
        if (product.productid() == answer.productid()) product.set_productstock(answer.newstock());
    }
    list_->reloadData();
    // Only some answers carry a code; without one the new stock is the only sign of the exchange
    // here.
    if (answer.has_productcode())
        TipLayer::showNotice(localized("Code: %s", answer.productcode()), codeSeconds);
}
