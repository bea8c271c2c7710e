#pragma once

#include "CellList.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "DidodaPage.h"
#include "PagedAnswer.h"

class DidodaTransactionLayerDelegate {
public:
    virtual void onDidodaTransactionLayerDidClose() {}  // the player wants out of the shop too
    virtual void onDidodaTransactionLayerDidOk() {}     // he has gone back to the prizes
};

// Every change of the player's vouchers, as the server has recorded it. A tap on
// the row of a card shows the card's code.
class DidodaTransactionLayer : public DidodaPage {
public:
    static DidodaTransactionLayer* create();
    bool init() override;

    engine::Weak<DidodaTransactionLayerDelegate> delegate;
    void close() override;

    void onEnter() override;

private:
    void addColumnTitles();
    void onOtherTab() override;
    void requestDidodaTransaction();
    void onDidodaTransactionUpdated(const GameServer::QueryCouponChangeHisRsp& page);

    PagedAnswer<GameServer::CouponChangeHis> records_;
    engine::Ref<CellList> list_;
};
