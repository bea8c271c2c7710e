#pragma once

#include "CDoraMsgBox.h"
#include "PopupSlot.h"
#include "Product.h"
#include "engine/TableView.h"

// The tab of the older shop where flowers, loudspeakers and VIP are had for chips.
// While it is hidden its list takes no touch.
class CExchangeLayer : public engine::Layer,
                       public engine::TableViewSource,
                       public engine::TableViewDelegate {
public:
    static CExchangeLayer* create();
    bool init() override;
    void onEnter() override;

    // Whether the player can have it now; he is told why not.
    static bool mayExchange(const SExchangeInfo& entry);
    static void onSureExchangeOK(const SExchangeInfo& entry);

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

private:
    void requestExchangeList();
    void onExchangeResponse();

    engine::Ref<engine::TableView> table_;
    PopupSlot<CDoraMsgBox> question_;
};
