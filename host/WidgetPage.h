#pragma once

#include "engine/EditBox.h"
#include "engine/Label.h"
#include "engine/TableView.h"

// One page with all widgets of the engine, to look at and to try by hand.
class WidgetPage : public engine::Layer, public engine::TableViewSource, public engine::TableViewDelegate {
public:
    static WidgetPage* create() { return engine::make<WidgetPage>(); }
    bool init() override;

    int numberOfCellsInTableView(engine::TableView*) override { return 100; }
    engine::Size cellSizeForTable(engine::TableView*) override { return {600, 70}; }
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* cell) override;

private:
    void place(engine::Node* node, engine::Point position);
    void addButtons();
    void addControls();
    void addEditBoxes();
    void addBars();
    void say(const std::string& what);

    engine::Ref<engine::Label> heard_;  // what the last widget told
};
