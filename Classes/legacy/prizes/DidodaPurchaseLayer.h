/*
 * Declares the shop page, which is also the delegate of the two popups it opens, the address form
 * and the voucher history. What they report comes back as calls on the page: an accepted address
 * continues the purchase that was begun, and a closed history closes the shop too.
 */
#pragma once

#include <cstdint>
#include <string>

#include "CellList.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "DidodaMailInfoLayer.h"
#include "DidodaPage.h"
#include "DidodaTransactionLayer.h"
#include "PagedAnswer.h"
#include "PopupSlot.h"

class DidodaPurchaseLayerDelegate {
public:
    virtual void onDidodaPurchaseLayerDidClose() {}
};

// The shop in which vouchers buy prizes. One that comes by mail asks for the
// address first; any other is exchanged at a tap.
class DidodaPurchaseLayer : public DidodaPage,
                            public DidodaMailInfoLayerDelegate,
                            public DidodaTransactionLayerDelegate {
public:
    static DidodaPurchaseLayer* create();
    bool init() override;

    // Opens the lottery over the shop.
    void onGoodLuck();

    engine::Weak<DidodaPurchaseLayerDelegate> delegate;
    void close() override;

    void onEnter() override;
    // Buys selectedProduct_, so OnExchange must have run before. Leaving the form without an
    // address is not overridden, so then nothing is bought.
    void onDidodaMailInfoLayerDidCloseWithInfo(const MailAddress& address) override {
        DidodaPurchase(address);
    }
    // Shop and history look like tabs of one screen, so leaving one must leave both.
    void onDidodaTransactionLayerDidClose() override { close(); }

private:
    void onOtherTab() override { showDidodaTransaction(); }
    void showDidodaTransaction();

    void requestStuff();
    void onDidodaStuffUpdated(const GameServer::QueryExchangeProductListRsp& page);

    void OnExchange(const GameServer::ExchangeProduct& product);
    void showDidodaMailInfo();
    void DidodaPurchase(const MailAddress& address);
    void onDidodaPurchaseResponse(const GameServer::ExchangeProductRsp& answer);

    PagedAnswer<GameServer::ExchangeProduct> products_;
    // Number of the latest request for products; 0 until the first is sent.
    std::uint32_t requestNumber_ = 0;
    // Id of the product tapped last, even if its exchange was refused; -1 before any tap.
    std::int32_t selectedProduct_ = -1;

    engine::Ref<CellList> list_;
    PopupSlot<DidodaMailInfoLayer> mailForm_;
    PopupSlot<DidodaTransactionLayer> history_;
};
