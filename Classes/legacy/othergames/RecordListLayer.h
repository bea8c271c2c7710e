#pragma once

#include <string>
#include <vector>

#include "ModalLayer.h"
#include "engine/TableView.h"

struct RecordListItem {
    int number = 0;
    int handType = 0;
    bool win = false;
};

// The hands that were played in the bull game, in a panel at the left of the
// table. Touches beside it are for the table; only its button closes it.
class RecordListLayer : public ModalLayer, public engine::TableViewSource {
public:
    static RecordListLayer* create();
    bool init() override;

    // They show when the panel opens or the lists are next updated, the last one in sight.
    void SetData(std::vector<RecordListItem> records) { coming_ = std::move(records); }
    static std::string GetstrOxTypebyInt(int handType);

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override { return isInPanel(touch.location); }

private:
    void onBestListUpdated();
    int numberOfCellsInTableView(engine::TableView*) override { return static_cast<int>(records_.size()); }
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView*, int row) override;

    std::vector<RecordListItem> records_, coming_;
    engine::Ref<engine::TableView> table_;
};
