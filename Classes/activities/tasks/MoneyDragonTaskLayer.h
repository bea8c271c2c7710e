#pragma once

#include <vector>

#include "FittedLabel.h"
#include "TabbedPage.h"
#include "Task.h"
#include "engine/TableView.h"

class MoneyDragonTaskLayerDelegate {
public:
    virtual void onMoneyDragonTaskLayerDidClose() {}
};

// The player's daily and system tasks with their awards, over the lobby or a
// table. A finished one has a button that collects its award.
class MoneyDragonTaskLayer : public TabbedPage, public engine::TableViewSource {
public:
    static MoneyDragonTaskLayer* create(TaskName tab);
    bool init(TaskName tab);

    engine::Weak<MoneyDragonTaskLayerDelegate> delegate;

    void setCurrentTab(TaskName tab);
    void closeLayer();
    void close() override { closeLayer(); }

private:
    FittedLabel* addCount(std::string_view icon, engine::Point place);
    void showPurse();
    void reload();
    void onTab(std::size_t index) override;

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView* table) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* table, int index) override;
    void onGetDayAward(const Task& task);

    TaskName tab_ = SYSTEM_TASKS;
    std::vector<Task> tasks_;  // as the list shows them
    engine::Ref<engine::TableView> list_;
    engine::Ref<FittedLabel> chips_, vouchers_;
};
