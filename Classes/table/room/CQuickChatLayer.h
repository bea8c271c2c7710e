#pragma once

#include "ModalLayer.h"
#include "engine/TableView.h"

// A few ready phrases over the table. A tap on one says it to everybody there
// and closes the list.
class CQuickChatLayer : public ModalLayer, public engine::TableViewSource, public engine::TableViewDelegate {
public:
    static CQuickChatLayer* create();
    bool init() override;

    // Makes it a part of another panel, in place of its own.
    void standOn(engine::Node* other);
    // A thick rule across the list, around this point.
    void drawALine(engine::Point at);

    int numberOfCellsInTableView(engine::TableView* table) override;
    engine::Size cellSizeForTable(engine::TableView* table) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;
    void tableCellTouched(engine::TableView* table, engine::TableCell* cell) override;
    void tableCellHighlight(engine::TableView* table, engine::TableCell* cell) override;
    void tableCellUnhighlight(engine::TableView* table, engine::TableCell* cell) override;

private:
    void onSendChat(int phrase);

    engine::Ref<engine::Node> ground_;
};
